namespace Game.FleetBossBattles.UI;

/// <summary>What is left of a boss, as wide as the screen. It falls while one watches, and flashes where it has been hit.</summary>
public sealed class BossHealthBar : Component
{
    private const double FillTime = 0.6, FallTime = 0.5, FlashTime = 0.6, ShakeTime = 0.2;

    private readonly ProgressBar bar = null!;
    private readonly SceneObject head = null!;
    private readonly Text healthTextLight = null!;
    private readonly Text healthTextDark = null!;
    private readonly Particles? sparks;
    private Tween? _fall;
    private (long Hp, long Maximum)? _shown;
    private double _hp;

    /// <summary>What shakes when the boss is hit.</summary>
    public SceneObject? Boss { get; set; }

    /// <summary>The next value fills the bar anew.</summary>
    public void Forget()
    {
        _fall?.Kill();
        _shown = null;
    }

    public void Show(long hp, long maximum)
    {
        if (_shown == (hp, maximum)) return;
        var isHit = _shown is { } before && before.Maximum == maximum && hp < before.Hp;
        var isFirst = _shown is null;
        _shown = (hp, maximum);
        _fall?.Kill();
        if (isFirst) _hp = 0;
        _fall = Tween.To(this, static bar => bar._hp, static (bar, value) => bar.Fill(value), hp, isFirst ? FillTime : FallTime).Ease(Ease.OutCubic).For(Object);
        // The number is right from the beginning; only a blow lets it run.
        if (isFirst) ShowNumber(hp);
        if (isHit) ShowBlow();
    }

    private void Fill(double hp)
    {
        _hp = hp;
        if (_shown is not { Maximum: > 0 } shown) return;
        bar.Value = (float)(hp / shown.Maximum);
        head.Rect.AnchorMin = head.Rect.AnchorMin with { X = bar.Value };
        head.Rect.AnchorMax = head.Rect.AnchorMax with { X = bar.Value };
        if (hp >= shown.Hp) ShowNumber((long)hp);
    }

    private void ShowNumber(long hp)
    {
        healthTextLight.Value = FormatUtil.FormatAmount(hp);
        healthTextDark.Value = $"/{FormatUtil.FormatAmount(_shown!.Value.Maximum)}";
    }

    private void ShowBlow()
    {
        sparks?.Play();
        Boss?.Rect.ShakePosition(new(4, 4, 0), ShakeTime, vibrations: 8, randomness: 90);
        healthTextLight.Color = Color.Parse("#FFB05C");
        Tween.To(() => 0f, value => healthTextLight.Color = Color.Lerp(Color.Parse("#FFB05C"), Color.White, value), 1, FlashTime).For(Object);
    }
}
