using Utility;

public sealed partial class AssetBundleManager
{
    /// <summary>A bundle, loaded or on its way.</summary>
    public interface IDownloadWithDependencies
    {
        /// <summary>Whether the references on the bundles that this one needs have been taken.</summary>
        bool IsLoadingDependencies { get; set; }
    }

    /// <summary>A bundle on its way, tried again until it comes.</summary>
    internal sealed class DownloadWithRetry(string assetBundleName, string url, UInt128 hash = default) : IDownloadWithDependencies
    {
        private const double SilencePause = 1;
        private const double Patience = 30;

        private double _silence;
        private long _mostBytes;
        private double _lastGain = Clock.UnscaledTime;
        private double _tryBegan;

        public bool IsLoadingDependencies { get; set; }
        public string assetBundleName { get; } = assetBundleName;
        public BundleRequest? download { get; private set; }
        public int retry { get; set; }
        public int refCount { get; set; } = 1;

        /// <summary>The seconds until the next try.</summary>
        public double retryDelay { get; private set; }

        public bool IsDownloading => download is { IsDone: false };

        /// <summary>The seconds since the download got further than ever before. Tries that fail alike bring nothing.</summary>
        public double Standstill => Clock.UnscaledTime - _lastGain;

        public void BeginDownload()
        {
            download?.Dispose();
            if (LoadProfile.isOn) LoadProfile.instance.RecordStart(assetBundleName);
            download = new(url, hash);
            _tryBegan = Clock.UnscaledTime;
        }

        /// <summary>Checks the progress, once a frame.</summary>
        public void Watch()
        {
            if (download!.DownloadedBytes > _mostBytes) (_mostBytes, _lastGain) = (download.DownloadedBytes, Clock.UnscaledTime);
            // A connection can go dead without an error.
            else if (Clock.UnscaledTime - Math.Max(_tryBegan, _lastGain) > Patience) download.GiveUp();
        }

        /// <summary>Waits or tries again, once a frame. False when there have been tries for too long.</summary>
        public bool Retry()
        {
            if (!download!.HasReply)
            {
                // Without a network no server answers. That says nothing about the bundle and does not count.
                _silence -= Clock.UnscaledDelta;
                if (_silence > 0) return true;
                _silence = SilencePause;
                BeginDownload();
                return true;
            }
            if (retryDelay > 0)
            {
                if (retryDelay > MAX_RETRY_DELAY) return false;
                retryDelay -= Clock.UnscaledDelta;
                if (retryDelay > 0) return true;
            }
            BeginDownload();
            retry++;
            retryDelay = retry >= 3 ? 0.1 * (retry - 2) : 0;
            return true;
        }
    }
}
