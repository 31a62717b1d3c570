/// <summary>Which content the client uses, and from where.</summary>
public sealed class AssetConfig : ISerializable
{
    /// <summary>The address of the content server; the one in the program's settings counts when this is empty.</summary>
    public string? assetServer;

    public string assetBundleVersion = "";

    /// <summary>The server raises it to have every client clear its stored bundles once.</summary>
    public int assetForceCacheCleanId;

    public void Serialize(IStreamSerializer s) => s.Serialize("asset_force_cache_clean_id", ref assetForceCacheCleanId);
}
