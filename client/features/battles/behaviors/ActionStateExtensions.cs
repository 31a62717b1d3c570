/*
 * Tells a behavior whether an ability would be of use at this moment, and how long one full cycle
 * of an action takes.
 */
namespace ShipBattle.Behaviors.Extensions;

public static class ActionStateExtensions
{
    private const int MostMissing = 30;

    /// <summary>Repairs wait until little of them is lost.</summary>
    public static bool IsUsefulYet(this Ability ability, ShipBattleUnit unit, int amount) => ability.type switch
    {
        AbilityType.RepairHull => unit.Hull <= RepairTarget(unit.MaxHull, amount),
        AbilityType.RepairShield => unit.Shields <= RepairTarget(unit.MaxShields, amount),
        AbilityType.ForceCooldown => unit.EnemyActionsCanCooldown,
        AbilityType.Overcharge => unit.CooldownsCanSpeedUp,
        _ => true,
    };

    /// <summary>From one use to the next.</summary>
    public static float RoundTripTime(this ActionState action) => action.Action.duration + action.Action.cooldown;

    /// <summary>
    /// The missing share is capped at 30 percent: of a maximum of 1000, an amount of 20 gives 800,
    /// and an amount of 50 gives 700, not 500.
    /// </summary>
    private static long RepairTarget(long maximum, int amount) => maximum * (100 - Math.Min(amount, MostMissing)) / 100;
}
