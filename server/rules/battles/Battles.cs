using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Makes ship battles: the player's ship with its crew against an opponent.</summary>
internal static class Battles
{
    private static readonly string[] _stats = ["attack", "attacks_per_second", "accuracy", "evasion", "crit_chance", "crit_bonus", "shield_regen"];

    public static BattleRecord Make(Call call, string type, JsonObject opponent) => Make(call, type, opponent, Crewed(call, call.CurrentShip, Stations.Seated(call).Select(member => (member.Station, member))));

    /// <param name="player">The ship that the player takes: see <see cref="Crewed"/>.</param>
    public static BattleRecord Make(Call call, string type, JsonObject opponent, BattleUnitRecord player)
    {
        var data = call.World["battles"].AsObject();
        var config = data["config"]!.DeepClone().AsObject();
        config["condensed_to_raw"] = call.World["config"]["ship"]!["condensed_to_raw"]!.DeepClone();
        return new(new JsonObject
        {
            ["type"] = type,
            ["player"] = player.Json,
            ["enemy"] = Ship(call, opponent, opponent.Text("model", "") is { Length: > 0 } model ? model : call.World.Find("ships", opponent.Text("symbol"))!.Text("model")),
            ["opponent_name"] = opponent["name"]!.DeepClone(),
            ["opponent_icon"] = opponent["icon"]!.DeepClone(),
            ["time_limit"] = data.Int("time_limit"),
            ["config"] = config,
            ["background_battles"] = data["background_battles"]!.DeepClone(),
        });
    }

    /// <summary>A ship of the player's as it enters a battle, with the crew at its stations. Equipment counts where its wearer has the skill that the station asks for.</summary>
    public static BattleUnitRecord Crewed(Call call, ShipRecord ship, IEnumerable<(int Station, CrewRecord Member)> crew)
    {
        var unit = Ship(call, ship, ship.Model);
        var (stations, bonuses) = (ship.Stations, new JsonObject());
        foreach (var (station, member) in crew)
        {
            unit["actions"]!.AsArray().Add(member.Action.DeepClone());
            if (member.Skills[stations[station]].Int("core", 0) == 0)
                continue;
            foreach (var (stat, bonus) in member.ShipBonus)
                bonuses[stat] = bonuses.Int(stat, 0) + (int)bonus!;
        }
        unit["bonuses"] = bonuses;
        return new(unit);
    }

    private static JsonObject Ship(Call call, JsonObject ship, string model)
    {
        var stats = new JsonObject { ["charge_duration"] = call.World["battles"]["charge_duration"]!.DeepClone() };
        foreach (var stat in _stats)
            stats[stat] = ship[stat]!.DeepClone();
        return new JsonObject
        {
            ["model"] = model,
            ["icon"] = (ship["ship_icon"] ?? ship["icon"])!.DeepClone(),
            ["max_shields"] = ship.Int("shields"),
            ["max_hull"] = ship["hull"]!.DeepClone(),
            ["seed"] = call.Random.Next(1, int.MaxValue),
            ["stats"] = stats,
            ["actions"] = ship["actions"]!.DeepClone(),
        };
    }
}
