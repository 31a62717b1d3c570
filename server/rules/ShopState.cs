using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What is kept of a faction's shop: which of the goods that take turns lie there, until when, and how much of them the player has bought.</summary>
internal sealed record ShopState(int Turn, DateTimeOffset Until)
{
    public Dictionary<string, int> Bought { get; init; } = [];

    public static ShopState Read(JsonNode kept) => new(kept.Int("turn"), Moment.Read(kept["until"]!)) { Bought = kept["bought"]!.AsObject().ToDictionary(good => good.Key, good => (int)good.Value!) };

    public JsonObject Write() => new()
    {
        ["turn"] = Turn,
        ["until"] = Moment.CountDown(Until),
        ["bought"] = new JsonObject(Bought.Select(good => KeyValuePair.Create(good.Key, (JsonNode?)good.Value))),
    };
}
