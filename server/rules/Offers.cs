using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Rewards that a player can get, made of what they are of.</summary>
internal static class Offers
{
    /// <summary>A crew member, items, money, supplies or a coupon.</summary>
    public static JsonObject Of(World world, string symbol, int quantity) =>
        world.Find("crew", symbol) is { } crew ? Crew(world, crew)
        : ItemKind.Find(world, symbol) is { } item ? Item(world, item, quantity)
        : Money(symbol, quantity) is { } money ? money
        : world.Find("archetypes", symbol) is { } grant && grant.Text("type") == "stimpack_grant" ? Supplies(grant)
        : world.Find("coupons", symbol) is { } coupon ? Coupons.Describe(coupon, quantity)
        : throw new GameError(400, "There is no such reward");

    /// <summary>A thing with its quantity, as data names it: {"symbol": "honor", "quantity": 50}. Without one it is a single one.</summary>
    public static JsonObject Of(World world, JsonNode thing)
    {
        var named = new RewardRecord(thing.AsObject());
        return Of(world, named.Symbol, named.HasQuantity ? named.Quantity : 1);
    }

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

    public static JsonObject Crew(World world, JsonObject archetype) => new RewardRecord(CrewRecord.Preview(archetype))
    {
        Type = RewardType.Crew,
        Of = archetype.Int("id"),
        Rarity = new CrewRecord(archetype).MaxRarity,
        Quantity = 1,
        // What they can do when they come aboard.
        Skills = CrewSkills.At(world, archetype, rarity: 1, level: 1),
        Action = CrewActions.Of(world, archetype, archetype.Int("id")).Json,
    };

    /// <summary>Null when it is none that has a look of its own.</summary>
    public static JsonObject? Money(string symbol, int quantity) => Currency.All.FirstOrDefault(currency => currency.Symbol == symbol)?.Look is not { } look ? null
        : new RewardRecord(RewardType.Currency, symbol, quantity) { Name = look.Name, Icon = Records.Picture(look.Icon, look.Atlas) }.Json;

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

    private static JsonObject Item(World world, ItemKind item, int quantity)
    {
        var reward = Named(item.Ship is null ? RewardType.Item : RewardType.Schematic, item);
        (reward.ItemType, reward.Icon, reward.Quantity) = (item.Type, item.Icon, quantity);
        if (item.Bonuses is { } bonuses)
            reward.Bonuses = bonuses.DeepClone();
        if (item.Ship is { } ship)
            reward.Ship = ShipRecord.Preview(world.Find("ships", ship)!);
        return reward;
    }
}
