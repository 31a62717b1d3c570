using System.Globalization;

namespace CorvaneEngine;

/// <summary>
/// Something worth counting, for the account server: <c>new CustomEvent("boot").Category("start").Value(3).Send()</c>. Until
/// <see cref="SetServer"/> has been called, which this game doesn't do, events are only kept.
/// </summary>
public sealed class CustomEvent : PlatformService
{
    private static string server = "";
    private static long cid;
    private static long gt;
    private static string pid = "NOTSET";

    private readonly OrderedDictionary<string, object> reportParams = [];

    public CustomEvent(string name) => reportParams["e"] = name;

    private static string Owner => string.Create(CultureInfo.InvariantCulture, $"{cid}/{Uri.EscapeDataString(pid)}/{gt}");

    internal static string BatchAddress => $"{server}report/custom_batch/{Owner}?blah=blah";

    /// <summary>Where events go from now on. Those that are waiting still go to the server before.</summary>
    public static void SetServer(string address, long clientId, string projectId, long playerId)
    {
        CustomEventBatchManager.SendBatchNow();
        (server, cid, pid, gt) = (address, clientId, projectId, playerId);
        CustomEventBatchManager.Activate();
    }

    public CustomEvent Value(string value) => With("v", value);

    public CustomEvent Value(int value) => With("v", value.ToString(CultureInfo.InvariantCulture)).ValueInt(value);

    public CustomEvent ValueInt(int value) => With("vi", value);

    public CustomEvent Category(string category) => With("c", category);

    public CustomEvent Subcategory(string subcategory) => With("sc", subcategory);

    public CustomEvent Gameplace(string place) => With("gp", place);

    /// <summary>Sends it together with others, a while later.</summary>
    public void Send() => CustomEventBatchManager.AddCustomEventToBatch(new(reportParams));

    public void SendImmediate()
    {
        var query = WebRequestUtil.ToQueryString(reportParams.Select(pair => KeyValuePair.Create(pair.Key, Convert.ToString(pair.Value, CultureInfo.InvariantCulture)!)));
        Http.Post($"{server}report/custom/{Owner}?{query}").WithForm([new("x", "y")]).Send();
    }

    private CustomEvent With(string key, object value)
    {
        reportParams[key] = value;
        return this;
    }
}
