using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>What world/skirmishes.json says of all skirmishes.</summary>
internal sealed class SkirmishPlan(World world)
{
    private readonly JsonNode _json = world["skirmishes"];

    public int Price => _json.Int("start_cost");

    /// <summary>What a battle is paid with: the most that comes back by itself, and the seconds for each.</summary>
    public int Intel => _json.Int("intel");
    public int SecondsForIntel => _json.Int("seconds_for_intel");

    /// <summary>How often the player can draw other effects, for what, and what is said of it.</summary>
    public int Draws => _json.Int("rerolls");
    public int DrawPrice => _json.Int("reroll_cost");
    public string DrawText => _json.Text("reroll_info");

    /// <summary>The share of its hull that a favoured ship has on top, and that which any gets back after a battle.</summary>
    public double MoreHull => _json.Number("bonus_hull");
    public double Repair => _json.Number("repair");

    /// <summary>The easiest first.</summary>
    public IReadOnlyList<SkirmishLevelPlan> Levels => [.. _json["difficulties"]!.AsObject().Select(level => new SkirmishLevelPlan(level.Key, level.Value!))];

    public SkirmishLevelPlan Level(string name) => Levels.First(level => level.Name == name);
}

/// <summary>A difficulty of all skirmishes.</summary>
internal sealed class SkirmishLevelPlan(string name, JsonNode json)
{
    public string Name => name;

    /// <summary>The rarity of the ships that can go.</summary>
    public int Least => json.Int("min");
    public int Most => json.Int("max");

    /// <summary>One after the other, and what the last of them brings.</summary>
    public IReadOnlyList<SkirmishOpponentPlan> Opponents => [.. json["opponents"].Objects().Select(opponent => new SkirmishOpponentPlan(opponent))];
    public JsonNode Prize => json["prize"]!;
}

/// <summary>Somebody against whom a skirmish is fought.</summary>
internal sealed class SkirmishOpponentPlan(JsonObject json)
{
    /// <summary>The symbol of who it is, and of the ship, which has a name of its own.</summary>
    public string Face => json.Text("face");
    public string Ship => json.Text("ship");
    public string ShipName => json.Text("ship_name");

    /// <summary>How much stronger it is than others of its kind.</summary>
    public double Toughness => json.Number("toughness");
    public double Power => json.Number("power");
    public int Points => json.Int("points");
}
