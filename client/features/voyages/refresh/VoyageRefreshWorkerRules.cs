/*
 * Turns JSON text into a table that gives the behaviour for a pair of incoming and ongoing request
 * types. Read parses the text, then GetRules builds the table.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Voyages;

/// <summary>What becomes of requests that come while others are under way, as the content says.</summary>
public sealed class VoyageRefreshWorkerRules(List<VoyageConcurrentRefreshRule> rules)
{
    private static readonly JsonSerializerOptions _format = new(JsonSerializerDefaults.Web) { Converters = { new JsonStringEnumConverter() } };

    public List<VoyageConcurrentRefreshRule> rules { get; } = rules;

    /// <summary>
    /// The JSON literal null gives null, while malformed text throws a JsonException.
    /// </summary>
    public static VoyageRefreshWorkerRules? Read(string json) => JsonSerializer.Deserialize<VoyageRefreshWorkerRules>(json, _format);

    public Dictionary<(RefreshType Incoming, RefreshType Ongoing), ConcurrentBehavior> GetRules()
    {
        var table = new Dictionary<(RefreshType, RefreshType), ConcurrentBehavior>();
        // The first rule for a pair wins; a later one for the same pair is logged and dropped.
        foreach (var rule in rules)
            if (!table.TryAdd((rule.incomingRequest, rule.ongoingRequest), rule.behaviour)) Log.Error("VoyageRefreshWorkerRules: Duplicate keys");
        return table;
    }
}

public sealed record VoyageConcurrentRefreshRule(RefreshType incomingRequest, RefreshType ongoingRequest, ConcurrentBehavior behaviour);
