namespace Engine;

/// <summary>The colours a widget has in its five states, and how long it takes from one to the other.</summary>
public readonly record struct WidgetColors(Color Normal, Color Lit, Color Pressed, Color Selected, Color Disabled)
{
    /// <summary>The colours of the one thing to do on a screen.</summary>
    public static WidgetColors Main { get; } = new(Hex("#ECA50B"), Hex("#C88014"), Hex("#FDD26A"), Hex("#ECA50B"), Hex("#4A4E57"));

    /// <summary>The colours of all other widgets.</summary>
    public static WidgetColors Quiet { get; } = new(Hex("#1A3354"), Hex("#2D4971"), Hex("#618AB6"), Hex("#1A3354"), Hex("#162236"));

    /// <summary>A factor for all colours.</summary>
    public float Multiplier { get; init; } = 1;

    /// <summary>The time from one colour to the next, in seconds.</summary>
    public float FadeTime { get; init; } = 0.15f;

    public Color Of(WidgetState state)
    {
        var color = state switch
        {
            WidgetState.Lit => Lit,
            WidgetState.Pressed => Pressed,
            WidgetState.Selected => Selected,
            WidgetState.Disabled => Disabled,
            _ => Normal,
        };
        return new(color.R * Multiplier, color.G * Multiplier, color.B * Multiplier, color.A);
    }

    private static Color Hex(string text) => Color.Parse(text);
}
