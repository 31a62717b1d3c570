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
        var choice = new RewardRecord(RewardType.Choice, "open_hand", 1)
        {
            Rarity = 4,
            Name = "One of your choice",
            Icon = world.Find("archetypes", "open_hand")!["icon"]!.DeepClone(),
            Options = All(world, options),
        };
        if (heldBy is not null)
            choice.HeldBy = heldBy;
        return choice;
    }

    /// <summary>Copies rewards, those of one kind as one, which is how clients keep them.</summary>
    public static IEnumerable<JsonObject> Together(IEnumerable<JsonObject> rewards) =>
        rewards.Select(reward => new RewardRecord(reward)).GroupBy(reward => (reward.Type, reward.Symbol)).Select(same => same.First().Times(same.Sum(reward => reward.Quantity)).Json);

    public static JsonObject Crew(World world, JsonObject archetype)
    {
        var texts = Records.CrewTexts(archetype);
        texts.Remove("short_name");
        texts.Remove("max_rarity");
        return new RewardRecord(texts)
        {
            Type = RewardType.Crew,
            Of = archetype.Int("id"),
            Rarity = archetype.Int("max_rarity"),
            Quantity = 1,
            // What they can do when they come aboard.
            Skills = CrewSkills.At(world, archetype, rarity: 1, level: 1),
            Action = CrewActions.Of(world, archetype, archetype.Int("id")).Json,
        };
    }

    /// <summary>Null when it is none that has a look of its own.</summary>
    public static JsonObject? Money(string symbol, int quantity) => Currency.All.FirstOrDefault(currency => currency.Symbol == symbol)?.Look is not { } look ? null
        : new RewardRecord(RewardType.Currency, symbol, quantity) { Name = look.Name, Icon = new JsonObject { ["file"] = look.Icon, ["atlas_info"] = look.Atlas } }.Json;

    private static JsonObject Supplies(JsonObject archetype)
    {
        var reward = Named(RewardType.Supplies, archetype);
        (reward.Icon, reward.Quantity) = (archetype["icon"]!.DeepClone(), 1);
        return reward;
    }

    /// <summary>One of the world's things, with what it is called there.</summary>
    private static RewardRecord Named(string type, JsonObject archetype) => new(type)
    {
        Of = archetype.Int("id"),
        Symbol = archetype.Text("symbol"),
        Name = archetype.Text("name"),
        Flavor = archetype.Text("flavor"),
        Rarity = archetype.Int("rarity"),
    };

    private static JsonObject Item(World world, JsonObject archetype, int quantity)
    {
        var isSchematic = archetype.ContainsKey("ship");
        var reward = Named(isSchematic ? RewardType.Schematic : RewardType.Item, archetype);
        (reward.ItemType, reward.Icon, reward.Quantity) = (archetype.Text("type"), Records.Picture($"items/{archetype.Text("symbol")}"), quantity);
        if (archetype["bonuses"] is { } bonuses)
            reward.Bonuses = bonuses.DeepClone();
        if (!isSchematic)
            return reward;
        // A reward shows only the ship's name and picture. Whole calendars are full of them.
        var ship = Records.ShipTexts(world.Find("ships", archetype.Text("ship"))!);
        foreach (var detail in _shipDetails)
            ship.Remove(detail);
        reward.Ship = ship;
        return reward;
    }
}
