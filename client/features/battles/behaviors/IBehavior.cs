namespace ShipBattle.Behaviors;

/// <summary>Commands a ship.</summary>
public interface IBehavior
{
    /// <summary>The action to start now, if any. Asked once in a step.</summary>
    ActionState? SelectAction();
}

public static class BehaviorFactory
{
    public static IBehavior Create(BehaviorType type, ShipBattleUnit unit, BattleRules rules) =>
        type == BehaviorType.Basic ? new BasicBehavior(unit) : new ComboingBehavior(unit, rules);
}
