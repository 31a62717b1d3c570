/*
 * Builds the entry of an arena opponent from a captain, a ship and its crew, copying the ship's
 * battle numbers and joining the crew's actions to the ship's own.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Somebody whom the player can challenge in the arena, with the ship as it enters a battle.</summary>
internal sealed class ArenaOpponentRecord(JsonObject json) : WireRecord(json, call: null)
{
    private static readonly string[] _ofShip = ["symbol", "rarity", "shields", "hull", "attack", "accuracy", "evasion", "crit_chance", "crit_bonus", "shield_regen", "attacks_per_second"];

    public ArenaOpponentRecord(Captain captain, int rank, ShipRecord ship, IEnumerable<CrewRecord> crew) : this(new JsonObject
    {
        ["id"] = captain.Id,
        ["player_id"] = captain.Id,
        ["rank"] = rank,
        ["name"] = captain.Name,
        ["icon"] = captain.Avatar["icon"]!.DeepClone(),
        ["ship_icon"] = ship.Json["icon"]!.DeepClone(),
        ["ship_name"] = ship.Json.Text("name"),
        ["ship_level"] = ship.Level,
    })
    {
        // A JSON node can have only one parent, so each value is cloned before it is set here. The
        // ship must have a value for every key listed.
        foreach (var key in _ofShip)
            Set(key, ship.Json[key]!.DeepClone());
        Set("actions", new JsonArray([.. ship.Json["actions"].Objects().Concat(crew.Select(member => member.Action.Json)).Select(action => action.DeepClone())]));
    }
}
