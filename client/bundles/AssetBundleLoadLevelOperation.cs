/// <summary>A scene on its way out of a bundle.</summary>
public sealed class AssetBundleLoadLevelOperation(AssetBundleManager manager, string bundleName, string levelName, bool isAdditive)
    : AssetBundleLoadOperation(manager, bundleName)
{
    private SceneLoading? m_Request;

    protected override string ContentName => levelName;
    protected override bool HasRequest => m_Request is not null;
    /// <summary>
    /// The base class asks this only after HasRequest is true, so m_Request is not null here.
    /// </summary>
    protected override bool IsRequestDone => m_Request!.IsDone;

    /// <summary>
    /// Update calls this once the bundle is found; isAdditive true gives isAlone false, so the
    /// other scenes stay.
    /// </summary>
    protected override void Begin(Bundle bundle) => m_Request = Scenes.LoadLater(levelName, isAlone: !isAdditive, bundle);
}
