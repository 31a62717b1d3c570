/// <summary>Gives several parts one colour: one of a palette, or any other. It may be changed at any time, also by clips.</summary>
public sealed class TargetsColorController : Component
{
    private (Color Color, bool AffectsAlpha)? _applied;

    public bool useDynamicColor { get; set; }
    public Color dynamicColor { get; set; } = Color.White;

    /// <summary>Whether the parts also take the opacity of the colour, in place of keeping theirs.</summary>
    public bool affectAlpha { get; set; }

    public List<Color> palette { get; set; } = [];

    /// <summary>The place in the palette. Beyond its ends the nearest colour counts.</summary>
    public int selectedIndex { get; set; }

    /// <summary>Pictures, boxes and particles.</summary>
    public List<SceneObject> targets { get; set; } = [];

    public static void ApplyColorToTargets(IEnumerable<SceneObject> targets, Color color, bool affectAlpha)
    {
        Color Tint(Color old) => affectAlpha ? color : color.WithAlpha(old.A);
        foreach (var target in targets)
        {
            if (target.Get<Graphic>() is { } graphic) graphic.Color = Tint(graphic.Color);
            if (target.Get<Particles>() is { } particles) (particles.Color, particles.OtherColor) = (Tint(particles.Color), Tint(particles.OtherColor));
        }
    }

    public void ApplyNow()
    {
        if (!useDynamicColor && palette.Count == 0) return;
        var color = useDynamicColor ? dynamicColor : palette[Math.Clamp(selectedIndex, 0, palette.Count - 1)];
        if (_applied == (color, affectAlpha)) return;
        _applied = (color, affectAlpha);
        ApplyColorToTargets(targets, color, affectAlpha);
    }

    protected override void OnEnabled()
    {
        _applied = null;
        ApplyNow();
    }

    protected override void OnFrame() => ApplyNow();
}
