using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something that a player gets or could get, as clients show it. <see cref="Offers"/> makes those of the world's things.</summary>
internal sealed class RewardRecord : WireRecord
{
    private const string ByChoice = "escrow_system", Chosen = "options", Made = "instance", Top = "immortal", First = "jackpot";

    public RewardRecord(JsonObject json) : base(json, call: null) => IsUntold = true;

    /// <param name="type">One of <see cref="RewardType"/>.</param>
    public RewardRecord(string type) : this(new JsonObject { ["type"] = type })
    {
    }

    public RewardRecord(string type, string symbol, int quantity) : this(type)
    {
        Symbol = symbol;
        Quantity = quantity;
    }

    /// <summary>One of <see cref="RewardType"/>.</summary>
    public string Type { get => Json.Text("type"); set => Set("type", value); }

    /// <summary>The number of what it is of: a kind of item, a faction, an event.</summary>
    public int Of { get => Id; set => Set("id", value); }
    public string Symbol { get => Json.Text("symbol", ""); set => Set("symbol", value); }
    public int Quantity { get => Json.Int("quantity"); set => Set("quantity", value); }
    public bool HasQuantity => Json.ContainsKey("quantity");

    public JsonNode Name { get => Json["name"]!; set => Set("name", value); }
    public string Flavor { set => Set("flavor", value); }
    public int Rarity { get => Json.Int("rarity", 0); set => Set("rarity", value); }
    public string ItemType { set => Set("item_type", value); }
    public JsonNode Icon { get => Json["icon"]!; set => Set("icon", value); }
    public bool HasLook => Json.ContainsKey("icon");
    public JsonNode Bonuses { set => Set("bonuses", value); }
    public JsonObject Ship { set => Set("ship", value); }

    /// <summary>What a player sees in a shop, who may ask for it when something else has come.</summary>
    public string Seen { set => Set("hash_key", value); }

    /// <summary>What a crew member can do who comes aboard like this.</summary>
    public JsonObject Skills { set => Set("skills", value); }
    public JsonObject Action { set => Set("action", value); }

    /// <summary>What a critical success has won for the first time.</summary>
    public bool IsJackpot { get => Json.ContainsKey(First); set => Set(First, value); }

    /// <summary>A crew member who can get no better.</summary>
    public bool IsImmortal { get => Json.Is(Top); set => Set(Top, value); }

    /// <summary>The paid track of the season that a right opens.</summary>
    public string Track => Json.Text("track");

    /// <summary>For how many days a monthly card holds, and what each one brings.</summary>
    public int Days => Json.Int("days");
    public int Daily => Json.Int("daily");

    /// <summary>The faction for which points of an event count; -1 for none.</summary>
    public int FactionId { get => Json.Int("faction_id", -1); set => Set("faction_id", value); }

    /// <summary>What may be in a box, of which one is.</summary>
    public IReadOnlyList<JsonObject> Contents { get => [.. Json["potential_rewards"].Objects()]; set => Set("potential_rewards", new JsonArray([.. value])); }

    /// <summary>Of which the player takes one, each with its number.</summary>
    public IEnumerable<JsonObject> Options { get => Json[Chosen].Objects(); set => Set(Chosen, Numbered(value)); }

    /// <summary>The feature that opens the choice; "None" when the client does as the player signs in.</summary>
    public string HeldBy { get => Json.Text(ByChoice, "None"); set => Set(ByChoice, value); }

    /// <summary>Those in a pack, of whom the player takes one.</summary>
    public IEnumerable<JsonObject> Choices { get => Json["choices"].Objects(); set => Set("choices", new JsonArray([.. value])); }

    /// <summary>The record that it became.</summary>
    public int Instance { set => Set(Made, new JsonObject { ["id"] = value }); }

    public static JsonArray Numbered(IEnumerable<JsonObject> options) => new([.. options.Select((option, place) => Number(option, place + 1))]);

    public static JsonObject Number(JsonObject option, int number)
    {
        option["option_id"] = number;
        return option;
    }

    /// <summary>The same, to be changed.</summary>
    public RewardRecord Copy() => new(Json.DeepClone().AsObject());

    /// <summary>As many of the same.</summary>
    public RewardRecord Times(int quantity)
    {
        var sum = Copy();
        sum.Quantity = quantity;
        return sum;
    }

    /// <summary>Leaves out what there is to choose from.</summary>
    public RewardRecord WithoutChoice()
    {
        Json.Remove(Chosen);
        Json.Remove(ByChoice);
        return this;
    }

    /// <summary>Leaves out how good the crew member is, which is seen when they come.</summary>
    public void HideImmortal() => Json.Remove(Top);
}

internal static class RewardType
{
    public const string Currency = "currency";
    public const string Energy = "conflict_energy";
    public const string Crew = "crew";
    public const string Item = "item";
    public const string Schematic = "schematic";
    public const string Supplies = "StimpackGrant";

    /// <summary>A <see cref="RightRecord"/>.</summary>
    public const string Right = "entitlement";

    /// <summary>What a faction thinks of the captain.</summary>
    public const string Faction = "faction";

    /// <summary>Influence in a dispute, for one of its sides.</summary>
    public const string Dispute = "dispute";
    public const string EventPoints = "Event";

    /// <summary>Of which the player takes one, when it comes or later.</summary>
    public const string Choice = "behold";
    public const string Pack = "pack";

    /// <summary>A box in which there is one of several things.</summary>
    public const string Box = "loot";
}
