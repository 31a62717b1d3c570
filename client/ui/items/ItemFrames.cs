/// <summary>How a frame says what its content is worth: its edge has the colour of the rarity, and so has the light that rises in it.</summary>
public static class ItemFrames
{
    private const float Light = 0.38f;
    private const float FaintLight = 0.12f;

    private static Color Dark { get; } = Color.Parse("#0A1428");

    /// <summary>A rarity that has no colour of its own gets that of the first.</summary>
    public static Color ColorOf(int rarity)
    {
        var colors = UIConfig.UIColor.RarityColors;
        return rarity >= 1 && rarity <= colors.Length ? colors[rarity - 1] : colors[0];
    }

    /// <summary>As <see cref="ColorOf"/>, but bright enough to shine in the dark.</summary>
    public static Color LightOf(int rarity) => Color.Lerp(ColorOf(rarity), Color.White, 0.2f);

    public static void ShowRarity(this Box frame, int rarity)
    {
        var light = LightOf(rarity);
        // What is common should not draw the eye.
        var isPlain = rarity is < 2 or > 5;
        (frame.EdgeColor, frame.EdgeTo) = (light.WithAlpha(isPlain ? 0.55f : 0.95f), light.WithAlpha(isPlain ? 0.3f : 0.5f));
        // Mixed with the blue of the panels, gold would turn grey.
        frame.To = isPlain ? Color.Lerp(Dark, light, FaintLight) : Color.Lerp(Color.Black, ColorOf(rarity), Light);
    }
}
