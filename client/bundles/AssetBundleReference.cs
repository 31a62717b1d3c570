/// <summary>The name of an asset and of its bundle, as in the server's records.</summary>
public sealed class AssetBundleReference : ISerializable
{
    public string? asset;
    public string? bundle;

    /// <summary>Loads the asset, which takes a reference on the bundle.</summary>
    public AssetBundleLoadOperation Load() => AssetBundleManager.instance.LoadAssetAsync(bundle ?? "", asset ?? "");

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("bundle", ref bundle);
        s.Serialize("asset", ref asset);
    }
}
