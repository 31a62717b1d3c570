using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>One ship while the log of its battle is checked.</summary>
internal sealed class BattleShip
{
    private const uint RollSides = 10000;

    private readonly long _maxShields, _maxHull, _strongestShot;
    private readonly Dictionary<int, long> _shots = [];
    private uint _seed;
    private long _shields, _hull;
    private int _lastShot;

    public BattleShip(BattleRecord battle, BattleUnitRecord ship)
    {
        _seed = (uint)ship.Seed;
        _shields = _maxShields = ship.MaxShields;
        (_maxHull, _hull) = (ship.MaxHull, ship.Hull);
        _strongestShot = StrongestShot(ship, [.. battle.Config["condensed_to_raw"].Ints()]);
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
    public bool HasFired(int shot, long damage) => _shots.Remove(shot, out var fired) && fired == damage;

    public bool TakesHit(BattleEvent hit)
    {
        var ofShields = hit.Disrupted != 0 ? 0 : Math.Min(_shields, hit.Damage);
        _shields -= ofShields;
        return hit.HullDamage >= 0 && hit.HullDamage <= hit.Damage - ofShields && ChangesHull(-hit.HullDamage);
    }

    public bool TakesReflection(BattleEvent hit)
    {
        var ofShields = hit.Disrupted != 0 ? 0 : Math.Min(_shields, hit.Reflected);
        _shields -= ofShields;
        return hit.Reflected >= 0 && ChangesHull(ofShields - hit.Reflected);
    }

    public bool GrowsShields(long points)
    {
        _shields = Math.Min(_maxShields, _shields + points);
        return points >= 0;
    }

    public bool ChangesHull(long points)
    {
        _hull = Math.Clamp(_hull + points, 0, _maxHull);
        return true;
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
    private static long StrongestShot(BattleUnitRecord ship, int[] levels)
    {
        var stats = ship.Stats;
        var actions = ship.Actions.Objects().ToList();
        int Best(string key, string ofPhase) => actions.SelectMany(action => action["charge_phases"].Objects().Select(phase => phase[ofPhase])
            .Append(key == ofPhase ? action[key] : action["ability"]?[key])).Max(amount => (int?)amount) ?? 0;

        var level = Math.Max(0, Array.FindLastIndex(levels, value => value <= stats.Int("attack")));
        var ability = Best("amount", "ability_amount");
        var attack = stats.Int("attack") - levels[level] + levels[Math.Min(levels.Length - 1, level + Best("bonus_amount", "bonus_amount") + ability)];
        var critical = 100 + (stats.Int("crit_bonus") + ability * actions.Count) / 100;
        return (long)attack * Math.Max(100, ability) / 100 * critical / 100;
    }
}
