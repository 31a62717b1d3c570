using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A kind of item, as the world has it for everybody.</summary>
internal sealed partial class ItemKind(JsonObject json) : WireRecord(json, call: null)
{
    private const string ShipKey = "ship", Xp = "xp_value", Parts = "recipe", Special = "jackpot", Details = "definition", Effects = "bonuses",
        Time = "time_modifier", Challenge = "cr_modifier", Rewards = "reward_modifier";

    public string Symbol => Json.Text("symbol");
    public string Name => Json.Text("name");
    public string Flavor => Json.Text("flavor");
    public int Rarity => Json.Int("rarity");

    /// <summary>One of <see cref="ItemType"/>.</summary>
    public string Type => Json.Text("type");

    /// <summary>What it raises when it is worn or taken along, by the numbers of the settings.</summary>
    public JsonObject? Bonuses => Json[Effects]?.AsObject();

    /// <summary>The same for whoever makes something.</summary>
    public JsonObject? CraftingBonuses => Json["crafting_bonuses"]?.AsObject();

    /// <summary>The symbol of the ship that schematics are for; null for everything else.</summary>
    public string? Ship => (string?)Json[ShipKey];

    /// <summary>What somebody of the crew learns from it; null for nothing.</summary>
    public int? Experience => (int?)Json[Xp];

    /// <summary>The symbols of its parts, and how many of each it takes; null for what nobody can make.</summary>
    public JsonObject? Recipe => Json[Parts]?.AsObject();

    /// <summary>What a specialist may make on top; null where it takes none.</summary>
    public SpecialtyPlan? Specialty => Json[Special] is JsonObject special ? new(special) : null;

    /// <summary>What it adds to skills against those who bar a voyage's way, and to the chance of a critical there.</summary>
    public JsonObject? VoyageBonuses => Json["voyage_bonuses"]?.AsObject();
    public int VoyageCritical => Json.Int("crit", 0);

    /// <summary>How many encounters it avoids, and whether it brings the next one at once.</summary>
    public int AvoidedEncounters => Json.Int("skip_encounter_charges", 0);
    public bool BringsEncounter => Json.Is("can_be_used_for_fast_forward");

    /// <summary>What it does for a shuttle: its time in seconds, how hard the mission is, and how much more it brings.</summary>
    public double ShuttleTime => Json.Number(Time, 0);
    public int ShuttleChallenge => Json.Int(Challenge, 0);
    public int ShuttleRewards => Json.Int(Rewards, 0);

    /// <summary>The faction that a charter is for.</summary>
    public int FactionId => Json[Details]!.Int("faction_id");

    /// <summary>How many hours equipment of the continuum lasts, and who can wear it.</summary>
    public int Hours => Json[Details]!.Int("duration");
    public int HighestWearer => Json[Details]!.Int("max_rarity_requirement");
    public IReadOnlyList<string> WearerTraits => [.. Json[Details]!["traits_requirement"].Texts()];
    public bool WantsAllTraits => Json[Details]!.Text("traits_requirement_operator") != "or";

    public static IEnumerable<ItemKind> All(World world) => world["items"].Objects().Select(item => new ItemKind(item));

    public static ItemKind? Find(World world, int id) => world["items"].WithId(id) is { } item ? new(item) : null;

    public static ItemKind? Find(World world, string symbol) => world.Find("items", symbol) is { } item ? new(item) : null;

    /// <summary>So many of them, as a player has them.</summary>
    public JsonObject Stack(int id, int quantity)
    {
        var item = Json.DeepClone().AsObject();
        foreach (var key in (string[])[ShipKey, Xp, Parts, Special, Details])
            item.Remove(key);
        item["id"] = id;
        item["archetype_id"] = Id;
        item["icon"] = Icon;
        item["quantity"] = quantity;
        return item;
    }

    public JsonObject Icon => Records.Picture($"items/{Symbol}");
}
