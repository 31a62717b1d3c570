using System.Text.Json;

namespace LocalServer;

/// <summary>
/// Goes through the log of a battle again: every shot must have the chances that the seeds of the ships give it, every hit must
/// belong to a shot, every repair to an action, and the damage must lead to the result.
/// </summary>
internal sealed class BattleReplay(BattleRecord battle)
{
    private readonly BattleShip[] _ships = [new(battle, battle.Player), new(battle, battle.Enemy)];

    public static bool Proves(BattleRecord battle, string log, string result) => Proves(battle, log, result, out _);

    /// <param name="left">What the battle has left of the hulls of both ships, the player's first.</param>
    public static bool Proves(BattleRecord battle, string log, string result, out (long Own, long Enemy) left)
    {
        var replay = new BattleReplay(battle);
        try
        {
            return JsonSerializer.Deserialize<List<BattleEvent?>>(log) is { } events && replay.Leads(events, result);
        }
        catch (JsonException)
        {
            return false;
        }
        finally
        {
            left = (replay._ships[0].Hull, replay._ships[1].Hull);
        }
    }

    private bool Leads(List<BattleEvent?> events, string result)
    {
        var time = 0f;
        foreach (var happened in events)
        {
            if (happened is not { Actor: 0 or 1 } || !(happened.Time >= time) || !IsPossible(happened, _ships[happened.Actor], _ships[1 - happened.Actor]))
                return false;
            time = happened.Time;
        }
        // A frame may begin just before the end, and be a long one.
        return time <= battle.TimeLimit + 5 && result == (_ships[0].IsLost ? BattleEnd.Lost : _ships[1].IsLost ? BattleEnd.Won : BattleEnd.Timeout);
    }

    private static bool IsPossible(BattleEvent happened, BattleShip ship, BattleShip other) => happened.Type switch
    {
        BattleEvent.Fire => ship.CanAnswer(happened) && ship.Fires(happened),
        BattleEvent.Hit => other.HasFired(happened) && ship.TakesHit(happened),
        BattleEvent.Reflection => ship.TakesReflection(happened),
        BattleEvent.ActionStart => ship.Acts(happened),
        BattleEvent.ShieldRegen => ship.GrowsShields(happened),
        BattleEvent.RepairShield => ship.CanAnswer(happened) && ship.RepairsShields(happened),
        BattleEvent.HullRegen => ship.LosesHull(happened.HullChange),
        BattleEvent.RepairHull => ship.CanAnswer(happened) && ship.RepairsHull(happened),
        BattleEvent.ForceCooldown or BattleEvent.Overcharge => ship.CanAnswer(happened),
        _ => true,
    };
}
