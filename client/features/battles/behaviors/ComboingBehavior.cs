/*
 * Picks the first action in the unit's list that passes IsWorthIt, but only after a random pause
 * since the last selection. MarkSelection starts that pause and draws its length; it runs at
 * construction, at each pick, and when others report an action of their own.
 */
using ShipBattle.Behaviors.Extensions;

namespace ShipBattle.Behaviors;

/// <summary>Thinks for a moment between two actions, and waits until abilities will take effect.</summary>
public sealed class ComboingBehavior : IBehavior
{
    private const float MIN_DELAY = 0.2f;
    private const float MAX_DELAY = 0.6f;

    private readonly ShipBattleUnit _unit;
    private readonly BattleRules _rules;
    private float _lastSelectTime;
    private float _nextDelay;

    public ComboingBehavior(ShipBattleUnit unit, BattleRules rules)
    {
        (_unit, _rules) = (unit, rules);
        MarkSelection();
    }

    /// <summary>Somebody else has started an action, so the next one has to wait.</summary>
    public void MarkSelection()
    {
        _lastSelectTime = _rules.Clock.CurrentTime;
        _nextDelay = _rules.Random.Range(MIN_DELAY, MAX_DELAY);
    }

    public ActionState? SelectAction()
    {
        if (_rules.Clock.CurrentTime - _lastSelectTime < _nextDelay) return null;
        foreach (var action in _unit.actions)
        {
            if (!IsWorthIt(action)) continue;
            MarkSelection();
            return action;
        }
        return null;
    }

    /// <summary>
    /// The pause also applies to the action's own time in its present mode, so one that has only
    /// just become ready is passed over.
    /// </summary>
    private bool IsWorthIt(ActionState action) =>
        action.Ready && action.TimeInMode >= _nextDelay && !OverlapsUselessly(action) && !ShouldWaitForAbility(action) && !WouldBeBlocked(action);

    private bool OverlapsUselessly(ActionState action) =>
        _unit.HasStatus(action.Status) && !action.AbilityWillFire(_unit) && _unit.HasActiveAction(action.BonusType);

    private bool ShouldWaitForAbility(ActionState action)
    {
        if (action.Ability is not { } ability) return false;
        // With the condition already met, the action waits only while the ability's effect would
        // be of little use.
        if (_unit.HasStatus(ability.condition)) return !ability.IsUsefulYet(_unit, action.AbilityAmount);
        if (ability is { condition: UnitStatus.JustHitEnemy, type: AbilityType.ForceCooldown }) return true;
        // Holds the action if the condition can come within one duration plus cooldown: at 5 + 10
        // seconds, a status due in 12 is waited for, one due in 20 isn't.
        return _unit.TimeUntilStatus(ability.condition) <= action.RoundTripTime();
    }

    private bool WouldBeBlocked(ActionState action) => action.Status == UnitStatus.Boarding && _unit.EnemyIsCloaked;
}
