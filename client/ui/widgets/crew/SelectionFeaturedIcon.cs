/// <summary>Marks the crew members chosen first and second for a seat.</summary>
public sealed class SelectionFeaturedIcon : Component
{
    private Box circleImg = null!;
    private Image? starImg;

    public Color primaryHighlightColor { get; set; } = Color.White;
    public Color primaryBackgroundColor { get; set; } = Color.White;
    public Color secondaryHighlightColor { get; set; } = Color.White;
    public Color secondaryBackgroundColor { get; set; } = Color.White;

    public Material? secondaryMaterialColor { get; set; }

    public void Set(bool primary, bool secondary)
    {
        circleImg.Object.SetActive(primary || secondary);
        // Primary wins when both are set. With neither, the secondary colours are still written,
        // but the circle is hidden.
        circleImg.Color = primary ? primaryBackgroundColor : secondaryBackgroundColor;
        circleImg.EdgeColor = primary ? primaryHighlightColor : secondaryHighlightColor;
        // Only the primary choice clears the material; otherwise the star gets the secondary one,
        // which may be null and leaves it without one.
        starImg?.Material = primary ? null : secondaryMaterialColor;
    }
}
