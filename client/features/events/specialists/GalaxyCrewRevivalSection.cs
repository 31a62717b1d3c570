/// <summary>Lies over the card of somebody who rests: for how long, and what it costs to wake them.</summary>
public sealed class GalaxyCrewRevivalSection : Component
{
    private readonly Text nameText = null!;
    private readonly Text timerText = null!;
    private readonly Text priceValue = null!;
    private readonly WebSprite priceIcon = null!;

    private Crew? _crew;
    private DateTime _cooldownEnd;
    private Action<Crew>? _revive;

    /// <param name="cooldownEnd">In universal time.</param>
    /// <param name="resetCost">What it costs without smelling salts.</param>
    public void Set(Crew crew, DateTime cooldownEnd, Cost? resetCost, Action<Crew> revive)
    {
        (_crew, _cooldownEnd, _revive) = (crew, cooldownEnd, revive);
        nameText.Value = crew.name ?? "";
        var consumable = GalaxyCrewRevivalPanel.ReviveConsumable;
        priceIcon.ImageRef = consumable?.icon ?? resetCost?.CurrencyIconRef;
        priceValue.Value = FormatUtil.FormatAmount(consumable is null ? resetCost?.amount ?? 0 : 1);
        Object.SetActive(true);
        this.Follow(ShowTime, Seconds.Passed);
    }

    public void HideRevivalInfo() => Object.SetActive(false);

    private void ShowTime()
    {
        var left = _cooldownEnd - Clock.UtcNow;
        timerText.Value = left.ToClock();
        if (left <= TimeSpan.Zero) HideRevivalInfo();
    }

    private void Revive() => _revive?.Invoke(_crew!);
}
