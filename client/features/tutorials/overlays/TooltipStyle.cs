/// <summary>How large a tutorial's words are.</summary>
public sealed class TooltipStyle : ISerializable
{
    /// <summary>The share of the screen that the box is wide.</summary>
    public float width;
    public float minFontSize;
    public float maxFontSize;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("width", ref width);
        s.Serialize("minFontSize", ref minFontSize);
        s.Serialize("maxFontSize", ref maxFontSize);
    }
}
