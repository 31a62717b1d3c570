using Space;

/// <summary>
/// A faction's own room, with whoever speaks for it behind the counter, and the planet at home outside. The pictures are named after
/// the faction's emblem; where there are none, one looks into space.
/// </summary>
public sealed class FactionCounter : Component
{
    private const double SlideTime = 0.3, RiseTime = 0.25;
    private const float SlideWay = 160, RiseWay = 24;

    private readonly SpaceView sky = null!;
    private readonly SceneObject place = null!;
    private readonly CanvasGroup placeGroup = null!;
    private readonly WebSprite room = null!;
    private readonly GlowSpot light = null!;
    private readonly WebSprite factionReSprite = null!;
    private readonly WebSprite front = null!;
    private float? _figureAt;

    /// <param name="direction">From which side it comes in: 1 for the right, -1 for the left, 0 where nothing was there before.</param>
    public void Show(Faction faction, int direction)
    {
        var emblem = faction.icon?.file?.Split('/')[^1] ?? "";
        room.ImageRef = new($"rooms/shop_{emblem}");
        front.ImageRef = new($"rooms/shop_{emblem}_counter");
        factionReSprite.ImageRef = faction.representative_full_body;
        light.Color = FactionColors.Of(faction.icon).WithAlpha(0.2f);
        if (PlanetOf(faction.home_system) is { } planet) sky.Planet = planet;

        foreach (var moving in new[] { place.Rect, factionReSprite.Rect }) Tweens.Kill(moving);
        Tweens.Kill(placeGroup);
        place.Rect.AnchoredPosition = new(direction * SlideWay, 0);
        place.Rect.TweenAnchoredX(0, SlideTime).Ease(Ease.OutCubic);
        placeGroup.Alpha = 0;
        placeGroup.TweenAlpha(1, SlideTime);
        var figureAt = _figureAt ??= factionReSprite.Rect.AnchoredPosition.Y;
        factionReSprite.Rect.AnchoredPosition = factionReSprite.Rect.AnchoredPosition with { Y = figureAt - RiseWay };
        factionReSprite.Rect.TweenAnchoredY(figureAt, RiseTime).Ease(Ease.OutCubic);
    }

    /// <summary>The planet of "vesper_deep" is PlanetVesper.</summary>
    private static string? PlanetOf(string? system)
    {
        if (system is not { Length: > 0 }) return null;
        var name = system.Split('_')[0];
        var template = $"Planet{char.ToUpperInvariant(name[0])}{name[1..]}";
        return Templates.Exists(template) ? template : null;
    }
}
