/*
 * Searches the ship's actions for a behavior: which bonuses are running, and how soon a status can
 * be had.
 */
namespace ShipBattle.Behaviors.Extensions;

public static class UnitExtensions
{
    public static bool HasActiveAction(this ShipBattleUnit unit, CondensedStatType bonus)
    {
        foreach (var action in unit.actions)
            if (action.Active && action.BonusType == bonus) return true;
        return false;
    }

    /// <summary>The largest number when no action of the ship gives the status.</summary>
    public static float TimeUntilStatus(this ShipBattleUnit unit, UnitStatus status)
    {
        // The status must match exactly, not merely share a flag. Matches ready in 4 and 9 seconds
        // give 4.
        var shortest = float.MaxValue;
        foreach (var action in unit.actions)
            if (action.Status == status) shortest = Math.Min(shortest, action.TimeUntilReady());
        return shortest;
    }
}
