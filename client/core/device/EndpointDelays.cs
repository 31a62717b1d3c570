using System.Text.Json;

namespace Kelm.Scripts.Utility;

/// <summary>Delays of requests in seconds, by address. They come from the resource "endpoint-delays" of builds that try out slow servers.</summary>
public sealed class EndpointDelays
{
    private readonly Dictionary<string, float> _timingsMap;

    private EndpointDelays(Dictionary<string, float> timings) => _timingsMap = timings;

    public static EndpointDelays TryLoad() =>
        new(Resources.Bytes("endpoint-delays") is { } json ? JsonSerializer.Deserialize<Dictionary<string, float>>(json)! : []);

    public float DelayFor(string address) => _timingsMap.GetValueOrDefault(address);
}
