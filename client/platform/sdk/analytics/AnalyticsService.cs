/*
 * Posts events to the platform as one JSON array and discards what Send returns, so callers don't
 * learn of a failure.
 */
using System.Text;

namespace Core.Platform.SDK.Analytics;

/// <summary>Reports events. Nobody waits for the answer.</summary>
public sealed class AnalyticsService(PlatformService platform, PlatformRequester requester)
{
    public void SendAnalyticsEvent(AnalyticsEventRequest request) => SendAnalyticsEventBatch([request]);

    public void SendAnalyticsEventBatch(IReadOnlyCollection<AnalyticsEventRequest> requests)
    {
        // A flush can hand over an empty batch, as in the constructor of AnalyticsTracker; it
        // causes no request.
        if (requests.Count == 0) return;
        var player = platform.User.id == 0 ? 1 : platform.User.id;
        // Payloads are JSON text already and are joined unescaped: {"a":1} and {"b":2} give
        // [{"a":1},{"b":2}].
        var body = $"[{string.Join(',', requests.Select(request => request.Payload))}]";
        requester.BuildWebRequest(Method.POST, $"/report/custom_batch/{platform.Cid}/{platform.Pid}/{player}",
            "application/json", Encoding.UTF8.GetBytes(body)).Send();
    }
}
