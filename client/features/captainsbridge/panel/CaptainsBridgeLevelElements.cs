namespace Game.CaptainsBridge.UI;

/// <summary>What a level adds to the room, or takes away, such as a dust sheet. When the level is reached, that happens before the player's eyes.</summary>
public sealed class CaptainsBridgeLevelElements : Component
{
    private const double BetweenTwo = 0.5;

    private readonly CanvasGroup[] elements = [];

    public int activeInLevel { get; set; }

    /// <summary>They are there until the level is reached, and gone from then on.</summary>
    public bool areGone { get; set; }

    /// <summary>Where those that go slide to: a sheet down, a shutter up.</summary>
    public Vector2 way { get; set; } = new(0, -90);

    /// <summary>Lamps and displays flicker before they stay on.</summary>
    public bool flicker { get; set; } = true;

    public string? transporterSoundFX { get; set; }

    public void Enable(int level, bool withAnimation)
    {
        if (withAnimation && level == activeInLevel)
        {
            PlayAnimations().Forget();
            return;
        }
        foreach (var element in elements)
        {
            Tweens.Kill(element);
            element.Alpha = level < activeInLevel == areGone ? 1 : 0;
        }
    }

    /// <summary>First what covered something leaves, then what is new comes.</summary>
    private async Task PlayAnimations()
    {
        if (!areGone) await Loop.Delay(1.2);
        foreach (var element in elements)
        {
            if (IsDestroyed) return;
            await (areGone ? Leave(element) : Come(element));
            await Loop.Delay(BetweenTwo);
        }
        if (!IsDestroyed && transporterSoundFX is not null) UISoundMgr.PlayClip(Sounds.Find(transporterSoundFX));
    }

    private Sequence Leave(CanvasGroup element)
    {
        var place = element.Rect.AnchoredPosition;
        return new Sequence()
            .Append(element.Rect.TweenAnchoredPosition(place + way, 0.9).Ease(Ease.InOutCubic))
            .Insert(0.35, element.TweenAlpha(0, 0.55))
            .AppendCallback(() => element.Rect.AnchoredPosition = place);
    }

    private Sequence Come(CanvasGroup element)
    {
        var steps = new Sequence();
        if (flicker)
        {
            foreach (var (alpha, seconds) in ((float, double)[])[(0.7f, 0.05), (0.1f, 0.07), (0.8f, 0.06), (0.25f, 0.12)]) steps.Append(element.TweenAlpha(alpha, seconds));
        }
        return steps.Append(element.TweenAlpha(1, 0.3));
    }
}
