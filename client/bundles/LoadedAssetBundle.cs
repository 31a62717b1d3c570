/// <summary>A bundle in memory, and how many hold it.</summary>
public sealed class LoadedAssetBundle(Bundle bundle, int referencedCount, bool isLoadingDependencies)
    : AssetBundleManager.IDownloadWithDependencies
{
    public Bundle m_AssetBundle { get; } = bundle;
    public int m_ReferencedCount { get; internal set; } = referencedCount;
    public bool IsLoadingDependencies { get; set; } = isLoadingDependencies;
}
