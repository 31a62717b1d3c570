/// <summary>Clips that serve one purpose, such as "travel".</summary>
public sealed class ClipBoardAsset
{
    public string ClipDesignation { get; set; } = "";
    public List<Clip> Clips { get; } = [];
}
