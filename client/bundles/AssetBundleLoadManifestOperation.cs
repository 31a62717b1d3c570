using System.Text;
using System.Text.Json;

/// <summary>The list of all bundles on its way. One that fails stays with the manager, which counts as loading until it starts anew.</summary>
public sealed class AssetBundleLoadManifestOperation(AssetBundleManager manager, string bundleName, string assetName)
    : AssetBundleLoadAssetOperation(manager, bundleName, assetName)
{
    private bool _isRead;

    public override bool Update()
    {
        base.Update();
        if (_isRead || !HasRequest || !IsRequestDone) return true;
        _isRead = true;
        if (GetAsset() is not string json) return Refuse("Asset Bundle Manifest was null object!");
        try
        {
            Manager.assetBundleManifest = BundleManifest.Parse(Encoding.UTF8.GetBytes(json));
            return false;
        }
        catch (JsonException e) { return Refuse($"Asset Bundle Manifest was not null, but was not manifest {e.Message}"); }
    }

    protected override Bundle? FindBundle() => Manager.GetLoadedAssetBundle(bundleName, out _, isManifest: true)?.m_AssetBundle;

    private bool Refuse(string error)
    {
        Log.Error(error);
        Fail(error);
        return true;
    }
}
