/// <summary>How large a tutorial's words are, and whether one sees who speaks.</summary>
public sealed class TooltipStyle : ISerializable
{
    /// <summary>The share of the screen that the box is wide.</summary>
    public float width;
    public float minFontSize;
    public float maxFontSize;
    /// <summary>Where the speaker would stand before something that the player needs.</summary>
    public bool hidesSpeaker;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("width", ref width);
        s.Serialize("minFontSize", ref minFontSize);
        s.Serialize("maxFontSize", ref maxFontSize);
        s.Serialize("hidesSpeaker", ref hidesSpeaker);
    }
}
