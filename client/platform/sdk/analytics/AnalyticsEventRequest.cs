namespace Core.Platform.SDK.Analytics;

using static Core.Serialization.JsonSerializable;

/// <summary>The JSON text of an event that is to be sent.</summary>
public sealed class AnalyticsEventRequest : ISerializable
{
    private string _payload = "";

    public AnalyticsEventRequest() { }
    public AnalyticsEventRequest(string payload) => _payload = payload;

    public string Payload => _payload;

    public void Serialize(IStreamSerializer s) => s.Serialize("payload", ref _payload);
}
