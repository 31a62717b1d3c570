/// <summary>Gives a bundle back once, however often it is asked to.</summary>
public sealed class AssetBundleUnloadGuard(string bundleName)
{
    private bool isUnloaded;

    public void Unload()
    {
        if (isUnloaded) return;
        isUnloaded = true;
        if (AssetBundleManager.exists) AssetBundleManager.instance.UnloadAssetBundleDelayed(bundleName);
    }
}
