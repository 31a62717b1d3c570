/// <summary>How a faction thinks of the player: in the shuttle bay a bar with words, in the factions' shops a ring around its emblem.</summary>
public sealed class GalacticHubFactionInstance : Component
{
    public const float FullReputation = 1000;

    private const float Turn = 359.9f;

    private readonly WebSprite reputationSprite = null!;
    /// <summary>
    /// The nullable parts may be missing from a layout; each use below skips a missing one, so one
    /// class serves both the bar and the ring.
    /// </summary>
    private readonly Text? factionName;
    private readonly Text? reputationText;
    private readonly ProgressBar? currentRepSlider;
    private readonly RingArc? ring;
    private readonly SceneObject gHubFactionMaxRep = null!;
    private readonly SceneObject? gHubFactionCurrent;
    private readonly Box light = null!;
    private readonly NotificationIcon? gift;
    private readonly Button? btn;
    private Action? _onClick;

    public void Show(Faction faction)
    {
        reputationSprite.ImageRef = faction.reputation_item_icon ?? faction.icon;
        factionName?.Value = faction.name ?? "";
        reputationText?.Value = faction.discovered ? faction.GetReputationLabel() ?? "" : LanguageManager.Get("FactionItemUndiscovered");
        // The colour follows the faction's own icon, even when the emblem shows the reputation
        // item's.
        var color = FactionColors.Of(faction.icon);
        (light.Color, light.To) = (color.WithAlpha(0.22f), color.WithAlpha(0));
        if (currentRepSlider is not null) (currentRepSlider.FillColor, currentRepSlider.FillTo) = (color, color);
        currentRepSlider?.Value = faction.reputation / FullReputation;
        currentRepSlider?.Object.SetActive(!faction.HasHighestReputation);
        // The highest standing fills the whole Turn whatever the number; otherwise the share is
        // held between 0 and 1, so 250 of 1000 sweeps 89.975 and a negative reputation sweeps
        // nothing.
        if (ring is not null) (ring.Color, ring.Sweep) = (color, faction.HasHighestReputation ? Turn : Turn * Math.Clamp(faction.reputation / FullReputation, 0, 1));
        gHubFactionMaxRep.SetActive(faction.HasHighestReputation);
    }

    /// <param name="isCurrent">Whether it is the one that the screen is about.</param>
    /// <param name="onClick">Leads over to it.</param>
    public void Show(Faction faction, bool isCurrent, Action onClick)
    {
        Show(faction);
        _onClick = onClick;
        gHubFactionCurrent?.SetActive(isCurrent);
        // A mark, not a tally: 1 when the faction is among those with a gift, else 0.
        gift?.SetCount(FactionShopsPlace.WithGift.Contains(faction) ? 1 : 0);
        btn?.Object.Name = faction.name ?? "";
    }

    /// <summary>
    /// Does nothing until the overload with onClick has run, since the plain Show never sets
    /// _onClick.
    /// </summary>
    private void Press() => _onClick?.Invoke();
}
