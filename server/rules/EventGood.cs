using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something that is sold while an event runs.</summary>
/// <param name="Item">The symbol of what one gets, so many at once.</param>
/// <param name="Limit">How often everybody can buy it in one event; null for as often as they like.</param>
internal sealed record EventGood(string Symbol, string Item, int Count, JsonObject Price, int? Limit)
{
    /// <param name="json">As the world's data has it.</param>
    public EventGood(JsonObject json) : this(json.Text("symbol"), json.Text("item"), json.Int("count"), json["cost"]!.AsObject(), (int?)json["limit"])
    {
    }
}
