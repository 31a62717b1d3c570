/*
 * Turns game events into JSON payloads and sends them either at once or in batches. TrackEvent has
 * BuildRequest make the payload, then hands it to the AnalyticsService or to the
 * PersistentBatchManager, whose expired batches reach the service through OnBatchExpired. The
 * constructor sets up and starts this chain; Stop ends the heartbeat and stores the open batch.
 */
using Core.Coroutines;
using Core.Platform.SDK.Analytics.Batch;

namespace Core.Platform.SDK.Analytics;

using static Core.Serialization.JsonSerializable;

/// <summary>Collects events and reports them in batches. Those that were not sent yet survive a restart.</summary>
public sealed class AnalyticsTracker
{
    private const string _storageKey = "analytics_event_batch";
    private const int _defaultBatchCapacity = 100;
    private const double _defaultBatchTimeout = 60;

    private readonly PlatformService _platform;
    private readonly AnalyticsService service;
    private readonly PersistentBatchManager<AnalyticsEventRequest> batchManager;
    private readonly BatchSettings _defaultBatchSettings;

    public AnalyticsTracker(PlatformService platform, PlatformRequester requester, CoroutineService coroutineService, int batchTimeoutSeconds, int batchMaxSize)
    {
        _platform = platform;
        service = new(platform, requester);
        batchManager = new(coroutineService, _storageKey, _defaultBatchCapacity, _defaultBatchTimeout, heartbeatInterval: 1);
        _defaultBatchSettings = new(batchTimeoutSeconds, batchMaxSize, HeartbeatInterval: 1);
        batchManager.OnBatchExpired += service.SendAnalyticsEventBatch;
        // A flush before Start only turns over an empty batch, which the service ignores. After
        // Start it would send the restored events at once instead of letting them wait.
        RevertBatchSettings(flush: true);
        batchManager.Start();
    }

    public void TrackEvent(IAnalyticsEvent analyticsEvent, bool sendImmediately = false)
    {
        var request = BuildRequest(analyticsEvent);
        // An immediate event bypasses the batch, so it is not stored and doesn't survive a
        // restart.
        if (sendImmediately) service.SendAnalyticsEvent(request);
        else batchManager.Add(request);
    }

    /// <summary>Changes the settings, which hold from the next batch on; a flush begins it at once.</summary>
    public void UpdateBatchSettings(BatchSettings settings, bool flush = false)
    {
        batchManager.SetCapacity(settings.MaxSize);
        batchManager.SetTimeoutSeconds(settings.TimeoutSeconds);
        batchManager.SetHeartbeat(settings.HeartbeatInterval);
        if (flush) batchManager.Flush();
    }

    public void RevertBatchSettings(bool flush = false) => UpdateBatchSettings(_defaultBatchSettings, flush);

    /// <summary>Stops the reports, and keeps what was not sent for the next tracker.</summary>
    internal void Stop() => batchManager.Stop();

    private AnalyticsEventRequest BuildRequest(IAnalyticsEvent analyticsEvent)
    {
        var stream = JsonSaveStream.Spawn().Init(JsonSaveStream.JsonType.Object);
        analyticsEvent.Serialize(stream);
        // The shard goes beside the event's own keys at the top level, and is left out when null
        // or empty.
        if (_platform.Shard is { Length: > 0 } shard) stream.Serialize("shard", ref shard!);
        stream.Conclude();
        // The text has to be taken before Recycle gives the stream back for reuse.
        var request = new AnalyticsEventRequest(stream.ToString());
        stream.Recycle();
        return request;
    }

    public readonly record struct BatchSettings(int TimeoutSeconds, int MaxSize, float HeartbeatInterval);
}
