using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Makes ship battles: the player's ship with its crew against an opponent that grows with the captain.</summary>
internal static class Battles
{
    private static readonly string[] _growing = ["shields", "hull", "attack", "accuracy", "evasion", "crit_chance", "shield_regen"];
    private static readonly string[] _enduring = ["shields", "hull"];
    private static readonly string[] _stats = ["attack", "attacks_per_second", "accuracy", "evasion", "crit_chance", "crit_bonus", "shield_regen"];

    /// <summary>The levels of a battle quest as the player has them, with those whom the player would meet.</summary>
    public static JsonArray Levels(Call call, JsonObject entry)
    {
        var known = call.World["missions"].Objects().SelectMany(mission => mission["quests"].Objects()).First(quest => quest.Int("id") == entry.Int("id"))["mastery_levels"]!;
        return new([.. entry["mastery_levels"].Objects().Select((own, i) =>
        {
            var level = own.DeepClone().AsObject();
            level["opponent"] = Grow(call, known[i]!["opponent"]!.AsObject(), call.World["battles"]["difficulties"]![i]!.AsObject());
            return level;
        })]);
    }

    public static BattleRecord Make(Call call, string type, JsonObject opponent) => Make(call, type, opponent, Crewed(call, call.CurrentShip, Stations.Seated(call).Select(member => member.Json)));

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

    /// <summary>The opponent at the captain's level. It withstands any ship long enough for abilities to count, also one that is far better than others at that level.</summary>
    private static JsonObject Grow(Call call, JsonObject opponent, JsonObject difficulty)
    {
        var grown = opponent.DeepClone().AsObject();
        var factor = 1 + (call.Character.Int("level") - 1) * difficulty.Number("growth_per_captain_level");
        foreach (var stat in _growing)
            grown[stat] = (int)(opponent.Int(stat) * factor);

        var ship = call.CurrentShip;
        var lasts = (grown.Int("shields") + grown.Int("hull")) * (double)grown.Int("evasion") / ship.Attack / ship.Accuracy;
        foreach (var stat in _enduring)
            grown[stat] = (int)(grown.Int(stat) * Math.Max(1, difficulty.Int("endurance") / lasts));
        return grown;
    }

    /// <summary>A ship of the player's as it enters a battle, with the crew at its stations.</summary>
    public static BattleUnitRecord Crewed(Call call, JsonObject ship, IEnumerable<JsonObject> crew)
    {
        var unit = Ship(call, ship, ship.Text("model"));
        var bonuses = new JsonObject();
        foreach (var member in crew)
        {
            foreach (var (stat, bonus) in member["ship_battle"]!.AsObject())
                bonuses[stat] = bonuses.Int(stat, 0) + (int)bonus!;
            unit["actions"]!.AsArray().Add(member["action"]!.DeepClone());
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
