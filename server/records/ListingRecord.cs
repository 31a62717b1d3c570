using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>An offer of a store, as the backend platform tells clients of it.</summary>
internal sealed class ListingRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const string Hints = "clientDataList";

    public ListingRecord(string symbol, params IEnumerable<(string Name, string Value)> hints) : this(new JsonObject
    {
        ["symbol"] = symbol,
        [Hints] = new JsonArray([.. hints.Select(Hint)]),
    })
    {
    }

    public ListingOfferRecord Offer { set => Set("offer", value.Json); }
    public bool IsActive { set => Set("active", value); }

    /// <summary>Until it closes, or opens again.</summary>
    public long SecondsRemain { set => Set("secondsRemain", value); }

    /// <summary>Whether buying it changes what is on offer.</summary>
    public bool ChangesWhenBought { set => Set("queryAfterPurchase", value); }

    /// <summary>How often it can still be had.</summary>
    public int Left { set => Set("purchasesRemain", value); }

    /// <summary>The captain's level at which there will be a use for it.</summary>
    public int OpensAt { set => Json[Hints]!.AsArray().Add(Hint(("opens_at_level", $"{value}"))); }

    private static JsonNode Hint((string Name, string Value) hint) => new JsonObject { ["name"] = hint.Name, ["value"] = hint.Value };
}

/// <summary>What a listing offers, and for what.</summary>
internal sealed class ListingOfferRecord(JsonObject json) : WireRecord(json, call: null)
{
    public string Symbol { set => Set("symbol", value); }

    /// <summary>In the player's language, each at a place of its own; null where there is none.</summary>
    public IEnumerable<string?> Titles { set => Set("titles", Texts(value)); }
    public IEnumerable<string?> Descriptions { set => Set("descriptions", Texts(value)); }

    public IEnumerable<JsonNode> Pictures
    {
        set => Set("images", new JsonArray([.. value.Select(picture => new JsonObject { ["small"] = picture.DeepClone(), ["large"] = picture.DeepClone() })]));
    }

    /// <summary>What one gets, by its symbol, and how much of it.</summary>
    public IEnumerable<(string Symbol, int Count)> Contents
    {
        set => Set("obtain", new JsonArray([.. value.Select(content => new JsonObject { ["ent"] = "gift_direct_game_reward", ["spec"] = content.Symbol, ["count"] = content.Count })]));
    }

    public (string Currency, int Amount) Price { set => Set("price", new JsonObject { ["type"] = "in_game_currency", ["symbol"] = value.Currency, ["amount"] = value.Amount }); }

    /// <summary>How often the player can have it for nothing.</summary>
    public int Coupons { set => Set("coupons", value); }

    private static JsonArray Texts(IEnumerable<string?> texts) => new([.. texts.Select(text => text is null ? null : JsonValue.Create(text))]);
}
