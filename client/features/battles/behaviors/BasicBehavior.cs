using ShipBattle.Behaviors.Extensions;

namespace ShipBattle.Behaviors;

/// <summary>Uses whatever is ready, one bonus of a kind at a time.</summary>
public sealed class BasicBehavior(ShipBattleUnit unit) : IBehavior
{
    public ActionState? SelectAction()
    {
        foreach (var action in unit.actions)
            if (action.Ready && !unit.HasActiveAction(action.BonusType)) return action;
        return null;
    }
}
