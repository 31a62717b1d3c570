/// <summary>Names a picture of the game's data: one of its own, or one among others in an atlas.</summary>
public sealed class ImageRef : ISerializable
{
    public string? file;
    public string? spriteAtlasInfo;

    public ImageRef() { }

    public ImageRef(string? file, string? spriteAtlasInfo = null) => (this.file, this.spriteAtlasInfo) = (file, spriteAtlasInfo);

    /// <summary>Whoever is shown at full length has a picture of the face under the same name, for small and round places.</summary>
    public ImageRef Face => new(file?.Replace("crew_full_body/", "crew/", StringComparison.Ordinal), spriteAtlasInfo);

    /// <summary>The other way round, for large places.</summary>
    public ImageRef Figure => new(file?.Replace("crew/", "crew_full_body/", StringComparison.Ordinal), spriteAtlasInfo);

    public static bool Equivalent(ImageRef? a, ImageRef? b) =>
        a == b || a is not null && b is not null && a.file == b.file && a.spriteAtlasInfo == b.spriteAtlasInfo;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("file", ref file);
        s.Serialize("atlas_info", ref spriteAtlasInfo);
    }
}
