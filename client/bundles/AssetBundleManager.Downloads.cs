using System.Diagnostics;
using System.Text;
using Utility;

public sealed partial class AssetBundleManager
{
    /// <summary>Milliseconds of a frame that downloads may take. Loading screens raise it.</summary>
    public static float maxMsPerFrame = 10;

    private const double MAX_RETRY_DELAY = 30;

    private readonly List<AssetBundleLoadOperation> inProgressOperations = [];
    private readonly Queue<string> preloadQueue = [];
    private int MAX_WWW_REQUESTS = 25;

    public bool isLoading => downloadingWWW.Count > 0 || inProgressOperations.Count > 0;

    /// <summary>Seconds in which no download got further; 0 while there is none.</summary>
    internal double Standstill => downloadingWWW.Count == 0 ? 0 : downloadingWWW.Min(download => download.Standstill);

    protected override void OnFrame()
    {
        foreach (var name in bundlesToUnload.ToArray()) UnloadAssetBundle(name);
        bundlesToUnload.Clear();
        // While the internet is away each try would fail, and each failure count.
        if (ReachabilityVerifier.IsOnline)
        {
            StepDownloads();
            StartDownloads();
        }
        for (var i = 0; i < inProgressOperations.Count;)
        {
            var operation = inProgressOperations[i];
            if (operation.Update()) i++;
            else inProgressOperations.Remove(operation);
        }
        PreloadNext();
    }

    /// <summary>For slow connections: one download at a time from now on.</summary>
    public void ThrottleWWWRequests() => MAX_WWW_REQUESTS = 1;

    /// <summary>Downloads a bundle to the disk, to be there when it is needed: at once, or when nothing else loads.</summary>
    public void PreloadBundle(string assetBundleName, bool immediate)
    {
        var name = RemapVariantName(assetBundleName);
        if (IsOnDisk(name)) return;
        if (!immediate) preloadQueue.Enqueue(name);
        else Fetch(name);
    }

    public string PrintLoadingState()
    {
        var text = new StringBuilder("Downloading WWW:\n");
        foreach (var d in downloadingWWW) text.Append($"{d.assetBundleName}  refs: {d.refCount}  retry: {d.retry}   {d.download?.Error}\n");
        text.Append("\nIn Progress:\n");
        foreach (var operation in inProgressOperations) text.Append(operation.PrintState());
        return text.ToString();
    }

    public void PrintAllAssetCurrentlyLoaded()
    {
        foreach (var name in loadedAssetBundles.Keys) Log.Info(name);
    }

    public string[] GetActivelyLoadedBundlesDebug() => [.. loadedAssetBundles.Keys];

    internal bool IsOnDisk(string assetBundleName) => BundleCache.Has(GetHashForBundle(assetBundleName));

    private int CountOutgoingRequests() => downloadingWWW.Count(download => download.IsDownloading);

    private void StepDownloads()
    {
        var begin = Stopwatch.GetTimestamp();
        for (var i = 0; i < downloadingWWW.Count && Stopwatch.GetElapsedTime(begin).TotalMilliseconds <= maxMsPerFrame;)
        {
            var download = downloadingWWW[i];
            // A listener may remove or add others, so the place is looked up again.
            if (!Step(download)) i++;
            else downloadingWWW.Remove(download);
        }
    }

    /// <summary>Goes on with a download. True when it is over, well or not.</summary>
    private bool Step(DownloadWithRetry download)
    {
        if (download.download is not { } request) return false;
        request.Step();
        var name = download.assetBundleName;
        if (!request.IsDone)
        {
            download.Watch();
            OnDownloadProgress.Raise((name, request.Progress));
            return false;
        }

        if (request is { Bundle: null, Error: "" })
        {
            Log.Error($"Asset Bundle downloaded is null, name: {name} retry: {download.retry}");
            request.Error = "The downloaded bundle is damaged";
            download.retry++;
        }
        if (request.Error.Length > 0)
        {
            if (download.Retry()) return false;
            Fail(download, request.Error);
            return true;
        }

        downloadingWWW.Remove(download);
        if (download.refCount > 0)
        {
            if (LoadProfile.isOn) LoadProfile.instance.RecordBytes(name, (ulong)request.DownloadedBytes);
            loadedAssetBundles[name] = new(request.Bundle!, download.refCount, download.IsLoadingDependencies);
            if (HoldsTemplates(name, request.Bundle!)) Templates.Open(request.Bundle!);
        }
        else
        {
            // Everybody has let go of the bundle meanwhile.
            if (LoadProfile.isOn) LoadProfile.instance.RecordMiddle(name);
            request.Bundle!.Dispose();
            UnloadDependencies(download, name);
        }
        if (LoadProfile.isOn) LoadProfile.instance.RecordEnd(name);
        request.Dispose();
        OnDownloadFinished.Raise((name, ""));
        return true;
    }

    private void StartDownloads()
    {
        var free = MAX_WWW_REQUESTS - CountOutgoingRequests();
        foreach (var download in downloadingWWW)
        {
            if (free <= 0) return;
            // Downloads that have failed begin again by themselves, when they have waited.
            if (download.download is not null) continue;
            download.BeginDownload();
            free--;
        }
    }

    private void PreloadNext()
    {
        if (!isLoading && preloadQueue.TryDequeue(out var name) && !IsOnDisk(name)) Fetch(name);
    }

    private void Fetch(string name)
    {
        LoadAssetBundle(name);
        UnloadAssetBundleInternal(name);
    }

    private void Fail(DownloadWithRetry download, string error)
    {
        var name = download.assetBundleName;
        downloadingWWW.Remove(download);
        download.download!.Dispose();
        if (download.refCount > 0) _lostReferences[name] = download.refCount;
        UnloadDependencies(download, name);
        FailLoad(name, error);
    }

    private void FailLoad(string name, string error)
    {
        downloadingErrors[name] = error;
        foreach (var operation in inProgressOperations)
            if (operation.bundleName == name) operation.Fail(error);
        OnDownloadError.Raise((name, error));
        OnDownloadFinished.Raise((name, error));
    }
}
