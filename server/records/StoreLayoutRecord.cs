using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>All that a shop of the factions or of an event shows.</summary>
internal sealed class StoreLayoutRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Guards = "refresh_guards", Offer = "offer", Time = "seconds_remain";

    /// <param name="changes">Whether the player can ask for other goods.</param>
    public StoreLayoutRecord(string symbol, bool changes, IEnumerable<StoreTileRecord> tiles) : this(new JsonObject
    {
        ["symbol"] = symbol,
        ["refreshable"] = changes,
        ["grids"] = new JsonArray([.. tiles.Select(tile => tile.Json)]),
    })
    {
    }

    /// <summary>When other goods come by themselves; null where they never do.</summary>
    public DateTimeOffset? End => Json[Guards]?[0]![Offer]![Time] is { } moment ? Moment.Read(moment) : null;

    /// <param name="price">That of other goods before their time.</param>
    public void ChangeAt(DateTimeOffset end, JsonNode price) =>
        Set(Guards, new JsonArray(new JsonObject { [Offer] = new JsonObject { ["cost"] = price.DeepClone(), [Time] = Moment.CountDown(end) } }));

    /// <summary>Answers with it. Only the caller reads it.</summary>
    public void Tell(Call call)
    {
        foreach (var (key, value) in Json)
            call.Ephemeral(key, value);
    }
}
