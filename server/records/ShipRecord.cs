using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>A ship of a player's, or one as the world has it.</summary>
internal sealed partial class ShipRecord(JsonObject json, Call? call = null) : WireRecord(json, call)
{
    public const string List = "ships";

    /// <summary>The key of the id of the one that the captain flies.</summary>
    public const string Current = "current_ship_id";

    public string Symbol => Json.Text("symbol");
    public string Name { get => Json.Text("name"); set => Set("name", value); }
    public int ArchetypeId => Json.Int("archetype_id");
    public string Model => Json.Text("model");
    public int Rarity => Json.Int("rarity");

    /// <summary>Counts from 0.</summary>
    public int Level => Json.Int("level");
    public int MaxLevel => Json.Int("max_level");

    /// <summary>One of its numbers by its name, such as "hull".</summary>
    public int this[string stat] { get => Json.Int(stat); set => Set(stat, value); }

    public int Antimatter => Json.Int("antimatter");

    /// <summary>One of <see cref="ShipStatus"/>.</summary>
    public string Status { get => Json.Text("passive_status", ShipStatus.Idle); set => Set("passive_status", value); }

    public int Hull => Json.Int("hull");
    public int Attack => Json.Int("attack");
    public int Accuracy => Json.Int("accuracy");
    public int Evasion => Json.Int("evasion");

    /// <summary>What it can do in a battle, each an <see cref="ActionRecord"/>.</summary>
    public JsonArray Actions => Json["actions"]!.AsArray();

    public double AttacksPerSecond => Json.Number("attacks_per_second");

    /// <summary>The damage that its weapons could do in a second, and that which it withstands.</summary>
    public double Firepower => Attack * AttacksPerSecond;
    public double Endurance => Json.Int("shields") + Hull;

    /// <summary>The skill that each of the battle stations calls for.</summary>
    public IReadOnlyList<string> Stations => [.. Json["battle_stations"].Objects().Select(station => station.Text("skill"))];

    /// <summary>The schematics of which it is built.</summary>
    public int SchematicId => Json.Int("schematic_id");
    public JsonNode SchematicIcon => Json["schematic_icon"]!;

    /// <summary>How many schematics the next level takes; below 0 at the highest one.</summary>
    public int NextLevelCost => Json.Int("schematic_gain_cost_next_level");

    public static IEnumerable<ShipRecord> Of(PlayerState player, Call? call = null) => player.Character[List].Objects().Select(ship => new ShipRecord(ship, call));

    /// <summary>All that there are in the world. Their ids are those of their kinds.</summary>
    public static IEnumerable<ShipRecord> All(World world) => world["ships"].Objects().Select(ship => new ShipRecord(ship));

    /// <summary>Those of somebody who signs in only after this.</summary>
    public static IEnumerable<ShipRecord> Untold(PlayerState player) => player.Character[List].Objects().Select(ship => new ShipRecord(ship) { IsUntold = true });

    /// <summary>The one that a captain flies.</summary>
    public static ShipRecord CurrentOf(PlayerState player, Call? call = null) => Of(player, call).First(ship => ship.Id == player.Character.Int(Current));

    /// <summary>Has the ship be as it is now, wherever it is.</summary>
    public void Renew(JsonObject improved)
    {
        foreach (var (key, value) in improved)
        {
            if (key != "passive_status" && !JsonNode.DeepEquals(Json[key], value))
                Set(key, value?.DeepClone());
        }
    }
}

/// <summary>What a ship can be busy with.</summary>
internal static class ShipStatus
{
    public const string Idle = "idle";
    public const string InVoyage = "inVoyage";
}
