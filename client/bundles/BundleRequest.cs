/// <summary>
/// One try to get a bundle: from the cache when it is there, else from the server. Without a hash it is always downloaded.
/// Files are read, checked and stored beside the game.
/// </summary>
internal sealed class BundleRequest : IDisposable
{
    private readonly string _address;
    private readonly UInt128 _hash;
    private HttpRequest? _download;
    private Task<Bundle?>? _work;

    public BundleRequest(string address, UInt128 hash)
    {
        (_address, _hash) = (address, hash);
        if (BundleCache.Has(hash)) _work = Task.Run(() => BundleCache.Read(hash) is { } bytes ? Open(bytes) : null);
        else Download();
    }

    public bool IsDone { get; private set; }

    /// <summary>The reason of the failure; empty unless it failed.</summary>
    public string Error { get; set; } = "";

    /// <summary>The bundle; null until it is loaded, and when another file came in its place.</summary>
    public Bundle? Bundle { get; private set; }

    /// <summary>Whether the server has answered at all.</summary>
    public bool HasReply => _download is null or { ReplyHeaders.Count: > 0 };

    public float Progress => _download?.Progress ?? 0;

    public long DownloadedBytes => _download?.Received ?? 0;

    /// <summary>Checks the progress, once a frame.</summary>
    public void Step()
    {
        if (IsDone) return;
        if (_work is null)
        {
            if (!_download!.IsDone) return;
            if (_download.Error.Length > 0)
            {
                Error = _download.Error;
                IsDone = true;
                return;
            }
            var bytes = _download.Bytes;
            _work = Task.Run(() => Receive(bytes));
        }
        if (!SideWork.IsDone(_work)) return;
        Bundle = _work.Result;
        if (Bundle is null && _download is null)
        {
            // The stored file was spoilt, so the bundle is downloaded.
            _work = null;
            Download();
        }
        else IsDone = true;
    }

    /// <summary>Ends the try with an error, if it still waits for the server.</summary>
    public void GiveUp() => _download?.Cancel();

    public void Dispose()
    {
        GiveUp();
        // The work takes moments, and must not write anything later on.
        _work?.Wait();
    }

    private static Bundle? Open(byte[] bytes)
    {
        try { return new(bytes); }
        catch (InvalidDataException) { return null; }
    }

    private void Download() => _download = Http.Get(_address).Send();

    private Bundle? Receive(byte[] bytes)
    {
        if (_hash != 0)
        {
            if (BundleCache.HashOf(bytes) != _hash) return null;
            BundleCache.Store(_hash, bytes);
        }
        return Open(bytes);
    }
}
