/// <summary>The crew member whose portrait stands for a player.</summary>
public sealed class CrewAvatar : ISerializable
{
    public int id;
    public string symbol = "";
    public string name = "";
    public string shortName = "";
    public ImageRef? icon;
    public ImageRef? portrait;
    public ImageRef? fullBody;
    public int maxRarity;
    public ImageRef? background;
    public AssetBundleReference? material;

    /// <summary>
    /// The same calls serve loading and saving, so changing a key here changes both what is
    /// accepted and what is sent.
    /// </summary>
    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        // The three texts are declared non-null and go through SerializeOrEmpty; the image and
        // bundle references may be null and use plain Serialize.
        s.SerializeOrEmpty("symbol", ref symbol);
        s.SerializeOrEmpty("name", ref name);
        s.SerializeOrEmpty("short_name", ref shortName);
        s.Serialize("icon", ref icon);
        s.Serialize("portrait", ref portrait);
        s.Serialize("full_body", ref fullBody);
        s.Serialize("max_rarity", ref maxRarity);
        s.Serialize("background", ref background);
        s.Serialize("material", ref material);
    }
}
