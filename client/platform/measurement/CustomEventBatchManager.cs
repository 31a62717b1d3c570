using System.Collections;
using System.Text.Json;

namespace CorvaneEngine;

/// <summary>Keeps events until there are enough of them, or a while has passed; also until the next start of the game.</summary>
public static class CustomEventBatchManager
{
    private const string storageKey = "qvm_customEventBatch";

    private static List<OrderedDictionary<string, object>>? customEventBatchData;
    private static bool isActive;
    private static Routine? _send;

    private static List<OrderedDictionary<string, object>> Batch => customEventBatchData ??= LoadBatchFromDisk();

    /// <summary>Begins to send, also what is left of earlier starts.</summary>
    public static void Activate()
    {
        isActive = true;
        AttemptBatchSendSchedule();
    }

    public static void AddCustomEventToBatch(OrderedDictionary<string, object> data)
    {
        data["time"] = (long)(Clock.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;
        Batch.Add(data);
        if (isActive)
        {
            AttemptBatchSendSchedule();
            if (Batch.Count >= ConfigFromServer.Instance.custom_event_batch_batch_limit)
            {
                SendBatchNow();
                return;
            }
        }
        SaveBatchToDisk();
    }

    /// <summary>Gives the request that is under way; null when nothing is sent yet.</summary>
    public static HttpRequest? SendBatchNow()
    {
        if (!isActive) return null;
        var post = Http.Post(CustomEvent.BatchAddress);
        post.ContentType = "application/json";
        // Whatever isn't ASCII is escaped in it.
        post.Body = JsonSerializer.SerializeToUtf8Bytes(Batch);
        Batch.Clear();
        SaveBatchToDisk();
        return post.Send();
    }

    /// <summary>What waits stays in the preferences.</summary>
    [ForgetsPlayer]
    internal static void Reset()
    {
        _send?.Stop();
        (customEventBatchData, isActive, _send) = (null, false, null);
    }

    private static void AttemptBatchSendSchedule()
    {
        if (_send is null or { IsDone: true } && Batch.Count > 0) _send = PlatformService.GetResponseHandler().StartRoutine(SendLater());
    }

    private static IEnumerator SendLater()
    {
        while (Batch.Count > 0)
        {
            yield return Wait.Seconds(ConfigFromServer.Instance.custom_event_batch_delay_period);
            if (Batch.Count > 0) yield return SendBatchNow();
        }
    }

    private static List<OrderedDictionary<string, object>> LoadBatchFromDisk() =>
        SmallerJSON.Json.Deserialize(Preferences.GetText(storageKey, "[]")) is IList saved
            ? [.. saved.OfType<IDictionary<string, object?>>().Select(data => new OrderedDictionary<string, object>(data!))]
            : [];

    private static void SaveBatchToDisk() => Preferences.Set(storageKey, JsonSerializer.Serialize(Batch));
}
