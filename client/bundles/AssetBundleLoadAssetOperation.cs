using System.Runtime.CompilerServices;

/// <summary>An asset on its way out of a bundle. It can be awaited, too.</summary>
public class AssetBundleLoadAssetOperation(AssetBundleManager manager, string bundleName, string assetName)
    : AssetBundleLoadOperation(manager, bundleName)
{
    private Bundle? m_AssetBundle;
    private AssetLoading? m_Request;

    protected override string ContentName => assetName;
    protected override bool HasRequest => m_Request is not null;
    protected override bool IsRequestDone => m_Request!.IsDone;

    /// <summary>The asset as <see cref="Bundle.Load"/> gives it; null until it is done, and when there is none.</summary>
    public object? GetAsset()
    {
        if (m_AssetBundle is not { IsDestroyed: true }) return m_Request?.Asset;
        Log.Error($"GET: Loaded asset bundle exists, but AssetBundle is null : {assetName} from {bundleName}");
        return null;
    }

    public TaskAwaiter<object?> GetAwaiter() => Finish().GetAwaiter();

    protected override void Begin(Bundle bundle)
    {
        m_AssetBundle = bundle;
        m_Request = bundle.LoadLater(assetName);
    }

    private async Task<object?> Finish()
    {
        while (!IsDone) await Loop.NextFrame();
        return GetAsset();
    }
}
