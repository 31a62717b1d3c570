using System.Text.Json.Nodes;

namespace LocalServer;

internal sealed partial class ShipRecord
{
    private const string Plans = "schematic", PlansCost = "schematic_cost";

    private static readonly string[] _growing = ["shields", "hull", "attack", "evasion", "accuracy", "crit_chance", "shield_regen", "antimatter"];
    private static readonly string[] _details = ["actions", "antimatter", "attacks_per_second", "crit_bonus", "crit_chance", "max_level", "model", "shield_regen", "traits_hidden"];

    /// <summary>The symbol of the schematics of which a ship of the world is built, and how many it takes.</summary>
    public string Schematic => Json.Text(Plans);
    public int SchematicCost => Json.Int(PlansCost);

    /// <summary>A ship of somebody's. Its level counts from 0.</summary>
    public static ShipRecord New(World world, JsonObject archetype, int id, int level)
    {
        var (ship, kind) = (Texts(archetype), new ShipRecord(archetype));
        var schematic = ItemKind.Find(world, kind.Schematic)!;
        ship["id"] = id;
        ship["archetype_id"] = kind.Id;
        ship["level"] = level;
        foreach (var stat in _growing)
            ship[stat] = (int)(archetype.Int(stat) * (1 + 0.1 * level));
        ship["schematic_id"] = schematic.Id;
        ship["schematic_icon"] = schematic.Icon;
        ship["schematic_gain_cost_next_level"] = level < kind.MaxLevel ? kind.SchematicCost * (1 + level) : -1;
        ship["battle_stations"] = new JsonArray([.. archetype["battle_stations"].Texts().Select(skill => new JsonObject { ["skill"] = skill })]);
        ship["passive_status"] = ShipStatus.Idle;
        return new(ship);
    }

    /// <summary>The values of a ship at its first level, whoever owns it.</summary>
    public static JsonObject Texts(JsonObject archetype)
    {
        var ship = archetype.DeepClone().AsObject();
        ship.Remove(Plans);
        ship.Remove(PlansCost);
        ship.Remove("battle_stations");
        ship["icon"] = Records.Picture($"ships/{archetype.Text("symbol")}");
        ship["traits_hidden"] = archetype["traits_hidden"]?.DeepClone() ?? new JsonArray();
        foreach (var action in ship["actions"].Objects().Select(action => new ActionRecord(action) { IsUntold = true }))
            action.Icon = Records.Picture($"ship_action_{action.Symbol}", "atlas_qvm_icons2_info");
        return ship;
    }

    /// <summary>As a reward shows it: only the name and the picture. Whole calendars are full of them.</summary>
    public static JsonObject Preview(JsonObject archetype)
    {
        var ship = Texts(archetype);
        foreach (var detail in _details)
            ship.Remove(detail);
        return ship;
    }

    /// <summary>As clients ask for a ship that they have met.</summary>
    public static JsonObject Describe(JsonObject archetype)
    {
        var ship = Texts(archetype);
        ship["type"] = "ship";
        return ship;
    }
}
