/// <summary>Names an asset in a bundle, as the server's records do.</summary>
public sealed class AssetBundleReference : ISerializable
{
    public string? asset;
    public string? bundle;

    /// <summary>Takes a reference on the bundle.</summary>
    public AssetBundleLoadOperation Load() => AssetBundleManager.instance.LoadAssetAsync(bundle ?? "", asset ?? "");

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("bundle", ref bundle);
        s.Serialize("asset", ref asset);
    }
}
