using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Makes ship battles: the player's ship with its crew against an opponent.</summary>
internal static class Battles
{
    public static BattleRecord Make(Call call, string type, JsonObject opponent) => Make(call, type, opponent, Crewed(call, call.CurrentShip, Stations.Seated(call).Select(member => (member.Station, member))));

    /// <param name="player">The ship that the player takes: see <see cref="Crewed"/>.</param>
    public static BattleRecord Make(Call call, string type, JsonObject opponent, BattleUnitRecord player)
    {
        var model = opponent.Text("model", "") is { Length: > 0 } own ? own : new ShipRecord(call.World.Find("ships", new ShipRecord(opponent).Symbol)!).Model;
        return new(type, player, Ship(call, opponent, model), opponent, call.World["battles"].AsObject(), call.World["config"]["ship"]!["condensed_to_raw"]!);
    }

    /// <summary>A ship of the player's as it enters a battle, with the crew at its stations. Equipment counts where its wearer has the skill that the station asks for.</summary>
    public static BattleUnitRecord Crewed(Call call, ShipRecord ship, IEnumerable<(int Station, CrewRecord Member)> crew)
    {
        var unit = Ship(call, ship, ship.Model);
        var (stations, bonuses) = (ship.Stations, new JsonObject());
        foreach (var (station, member) in crew)
        {
            unit.Add(member.Action);
            if (member.AbilityIn(stations[station]).Core == 0)
                continue;
            foreach (var (stat, bonus) in member.ShipBonus)
                bonuses[stat] = bonuses.Int(stat, 0) + (int)bonus!;
        }
        unit.Bonuses = bonuses;
        return unit;
    }

    private static BattleUnitRecord Ship(Call call, JsonObject ship, string model) => new(ship, model, call.Random.Next(1, int.MaxValue), call.World["battles"]["charge_duration"]!);
}
