using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Rewards that a player can get, made of what they are of.</summary>
internal static class Offers
{
    private static readonly string[] _shipDetails = ["actions", "antimatter", "attacks_per_second", "crit_bonus", "crit_chance", "max_level", "model", "shield_regen", "traits_hidden"];

    /// <summary>A crew member, items, money, supplies or a coupon.</summary>
    public static JsonObject Of(World world, string symbol, int quantity) =>
        world.Find("crew", symbol) is { } crew ? Crew(world, crew)
        : world.Find("items", symbol) is { } item ? Item(world, item, quantity)
        : Money(symbol, quantity) is { } money ? money
        : world.Find("archetypes", symbol) is { } grant && grant.Text("type") == "stimpack_grant" ? Supplies(grant)
        : world.Find("coupons", symbol) is { } coupon ? Coupons.Describe(coupon, quantity)
        : throw new GameError(400, "There is no such reward");

    /// <summary>Several, as data names them with their quantities: {"honor": 50}.</summary>
    public static IEnumerable<JsonObject> All(World world, JsonNode quantities) =>
        quantities.AsObject().Select(reward => Of(world, reward.Key, (int)reward.Value!));

    /// <summary>Of which the player takes one.</summary>
    /// <param name="options">With their quantities, as in <see cref="All"/>.</param>
    /// <param name="heldBy">The feature that opens the choice; otherwise the client does when the player signs in.</param>
    public static JsonObject Choice(World world, JsonNode options, string? heldBy = null)
    {
        var choice = new JsonObject
        {
            ["type"] = "behold", ["symbol"] = "open_hand", ["quantity"] = 1, ["rarity"] = 4, ["name"] = "One of your choice", ["icon"] = world.Find("archetypes", "open_hand")!["icon"]!.DeepClone(),
            ["options"] = new JsonArray([.. All(world, options).Select((option, number) =>
            {
                option["option_id"] = number + 1;
                return option;
            })]),
        };
        if (heldBy is not null)
            choice["escrow_system"] = heldBy;
        return choice;
    }

    /// <summary>Copies rewards, those of one kind as one, which is how clients keep them.</summary>
    public static IEnumerable<JsonObject> Together(IEnumerable<JsonObject> rewards) =>
        rewards.GroupBy(reward => (reward.Text("type"), reward.Text("symbol", ""))).Select(same =>
        {
            var sum = same.First().DeepClone().AsObject();
            sum["quantity"] = same.Sum(reward => reward.Int("quantity"));
            return sum;
        });

    public static JsonObject Crew(World world, JsonObject archetype)
    {
        var reward = Records.CrewTexts(archetype);
        reward["type"] = "crew";
        reward["id"] = archetype.Int("id");
        reward["rarity"] = archetype.Int("max_rarity");
        reward["quantity"] = 1;
        // What they can do when they come aboard.
        reward["skills"] = CrewSkills.At(world, archetype, rarity: 1, level: 1);
        reward["action"] = CrewActions.Of(world, archetype, archetype.Int("id")).Json;
        reward.Remove("short_name");
        reward.Remove("max_rarity");
        return reward;
    }

    /// <summary>Null when it is none that has a look of its own.</summary>
    public static JsonObject? Money(string symbol, int quantity) => Currency.All.FirstOrDefault(currency => currency.Symbol == symbol)?.Look is not { } look ? null : new()
    {
        ["type"] = "currency",
        ["symbol"] = symbol,
        ["quantity"] = quantity,
        ["name"] = look.Name,
        ["icon"] = new JsonObject { ["file"] = look.Icon, ["atlas_info"] = look.Atlas },
    };

    private static JsonObject Supplies(JsonObject archetype) => new()
    {
        ["type"] = "StimpackGrant",
        ["id"] = archetype.Int("id"),
        ["symbol"] = archetype.Text("symbol"),
        ["name"] = archetype.Text("name"),
        ["flavor"] = archetype.Text("flavor"),
        ["rarity"] = archetype.Int("rarity"),
        ["icon"] = archetype["icon"]!.DeepClone(),
        ["quantity"] = 1,
    };

    private static JsonObject Item(World world, JsonObject archetype, int quantity)
    {
        var reward = new JsonObject
        {
            ["type"] = archetype.ContainsKey("ship") ? "schematic" : "item",
            ["id"] = archetype.Int("id"),
            ["symbol"] = archetype.Text("symbol"),
            ["name"] = archetype.Text("name"),
            ["flavor"] = archetype.Text("flavor"),
            ["rarity"] = archetype.Int("rarity"),
            ["item_type"] = archetype.Text("type"),
            ["icon"] = Records.Picture($"items/{archetype.Text("symbol")}"),
            ["quantity"] = quantity,
        };
        if (archetype["bonuses"] is { } bonuses)
            reward["bonuses"] = bonuses.DeepClone();
        if (!archetype.ContainsKey("ship"))
            return reward;
        // A reward shows only the ship's name and picture. Whole calendars are full of them.
        var ship = Records.ShipTexts(world.Find("ships", archetype.Text("ship"))!);
        foreach (var detail in _shipDetails)
            ship.Remove(detail);
        reward["ship"] = ship;
        return reward;
    }
}
