using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One ship while the log of its battle is checked.</summary>
internal sealed class BattleShip
{
    private const uint RollSides = 10000;

    // The client's times have been added up step by step.
    private const float Slack = 0.1f;

    // As the client gives the player.
    private const float SecondsToAnswer = 0.8f;

    private readonly BattleUnitRecord _ship;
    private readonly long _maxShields, _maxHull, _strongestShot;
    private readonly int _fastestRegen;
    private readonly Dictionary<int, long> _shots = [];
    private readonly IReadOnlyList<ActionRecord> _actions;
    private readonly Dictionary<int, (int Uses, float Last, bool HasRepaired)> _uses = [];
    private uint _seed;
    private long _shields, _hull, _grown;
    private int _lastShot;
    private float _lastHit = float.NegativeInfinity;

    public BattleShip(BattleRecord battle, BattleUnitRecord ship)
    {
        (_ship, _actions) = (ship, ship.Actions);
        _seed = (uint)ship.Seed;
        _shields = _maxShields = ship.MaxShields;
        (_maxHull, _hull) = (ship.MaxHull, ship.Hull);
        _strongestShot = StrongestShot([.. battle.AttackLevels]);
        _fastestRegen = ship.ShieldRegen + _actions.Sum(action => action.AbilityOf(ActionAbility.ShieldRegen));
    }

    public long Hull => _hull;

    public bool IsLost => _hull < 1;

    /// <summary>Shots that are suppressed count, but nothing is rolled for them.</summary>
    public bool Fires(BattleEvent shot)
    {
        _lastShot++;
        if (shot.Suppressed != 0)
            return true;
        if (shot.Number != _lastShot || shot.HitRoll != Roll())
            return false;
        if (shot.HitRoll >= shot.HitTarget)
            return true;
        _shots[shot.Number] = shot.Damage;
        return shot.CritRoll == Roll() && shot.Damage >= 0 && shot.Damage <= _strongestShot;
    }

    /// <summary>Each shot hits once.</summary>
    public bool HasFired(BattleEvent hit)
    {
        _lastHit = hit.Time;
        return _shots.Remove(hit.Number, out var fired) && fired == hit.Damage;
    }

    /// <summary>What an ability does that waits for a hit of the ship's comes soon after one.</summary>
    public bool CanAnswer(BattleEvent effect) =>
        effect.Action is not { } index || _actions.ElementAtOrDefault(index)?.Condition != ActionCondition.AfterHit || effect.Time <= _lastHit + SecondsToAnswer + Slack;

    public bool TakesHit(BattleEvent hit)
    {
        var ofShields = hit.Disrupted != 0 ? 0 : Math.Min(_shields, hit.Damage);
        _shields -= ofShields;
        return hit.HullDamage >= 0 && hit.HullDamage <= hit.Damage - ofShields && LosesHull(-hit.HullDamage);
    }

    public bool TakesReflection(BattleEvent hit)
    {
        var ofShields = hit.Disrupted != 0 ? 0 : Math.Min(_shields, hit.Reflected);
        _shields -= ofShields;
        return hit.Reflected >= 0 && LosesHull(ofShields - hit.Reflected);
    }

    /// <summary>No action begins while it lasts, nor more often than it may.</summary>
    public bool Acts(BattleEvent start)
    {
        if (_actions.ElementAtOrDefault(start.Action ?? -1) is not { } action)
            return false;
        var before = _uses.GetValueOrDefault(start.Action!.Value, (Uses: 0, Last: float.NegativeInfinity, HasRepaired: false));
        _uses[start.Action!.Value] = (before.Uses + 1, start.Time, false);
        return start.Time >= before.Last + action.Shortest - Slack && (action.Limit < 1 || before.Uses < action.Limit);
    }

    /// <summary>The shields have grown by themselves since the last event.</summary>
    public bool GrowsShields(BattleEvent regen)
    {
        _grown += regen.Number;
        return regen.Number >= 0 && _grown <= (regen.Time + Slack) * _fastestRegen && AddShields(regen.Number);
    }

    public bool RepairsShields(BattleEvent repair) => CanRepair(repair, ActionAbility.RepairShields, _maxShields) && AddShields(repair.Repaired);

    public bool RepairsHull(BattleEvent repair)
    {
        _hull = Math.Min(_maxHull, _hull + repair.Repaired);
        return CanRepair(repair, ActionAbility.RepairHull, _maxHull);
    }

    /// <summary>The other crew is aboard.</summary>
    public bool LosesHull(long change)
    {
        _hull = Math.Clamp(_hull + change, 0, _maxHull);
        return change <= 0;
    }

    private bool AddShields(long points)
    {
        _shields = Math.Min(_maxShields, _shields + points);
        return true;
    }

    /// <summary>An action repairs once each time that it begins, and no more than it says.</summary>
    private bool CanRepair(BattleEvent repair, string ability, long whole)
    {
        if (repair.Action is not { } index || !_uses.TryGetValue(index, out var use) || use.HasRepaired)
            return false;
        _uses[index] = use with { HasRepaired = true };
        return repair.Repaired >= 0 && repair.Repaired <= whole * _actions[index].AbilityOf(ability) / 100;
    }

    // As the client draws them, from the same seed.
    private int Roll()
    {
        _seed ^= _seed << 13;
        _seed ^= _seed >> 17;
        _seed ^= _seed << 5;
        return (int)(_seed % RollSides);
    }

    /// <summary>With the best of all that the ship's actions could do for one shot.</summary>
    private long StrongestShot(int[] levels)
    {
        var bonus = _actions.Select(action => action.MostBonus + action.AbilityOf(ActionAbility.Boost)).DefaultIfEmpty(0).Max();
        var level = Math.Max(0, Array.FindLastIndex(levels, value => value <= _ship.Attack));
        var attack = _ship.Attack - levels[level] + levels[Math.Min(levels.Length - 1, level + bonus)];
        var strike = _actions.Select(action => action.AbilityOf(ActionAbility.Attack)).Append(100).Max();
        var critical = 100 + (_ship.CriticalBonus + _actions.Sum(action => action.AbilityOf(ActionAbility.CriticalBonus))) / 100;
        return (long)attack * strike / 100 * critical / 100;
    }
}
