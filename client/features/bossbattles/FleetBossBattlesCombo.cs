namespace Game.FleetBossBattles;

/// <summary>
/// The chain that a fleet closes link by link with people of its crews. Each that is closed strengthens all ships, and another begins,
/// up to a limit.
/// </summary>
public sealed class FleetBossBattlesCombo : ISerializable
{
    private FleetBossBattlesComboNode[]? nodes;
    private string[]? traits;
    private int restartNumber;
    private int restartLimit;
    private int[]? previousNodeCounts;
    private FleetBossBattlesComboEffect? nextEffect;
    private FleetBossBattlesComboEffect[]? activeEffects;
    private int rerollCount;
    private int rerollLimit;
    private Cost? rerollPrice;
    private int damage;

    public IReadOnlyList<FleetBossBattlesComboNode> Nodes => nodes ?? [];
    /// <summary>Those that the links may hide. One can be there more than once.</summary>
    public IReadOnlyList<string> Traits => traits ?? [];
    /// <summary>How many have been closed before this one.</summary>
    public int RestartNumber => restartNumber;
    public int RestartLimit => restartLimit;
    public IReadOnlyList<int> PreviousNodeCounts => previousNodeCounts ?? [];
    public FleetBossBattlesComboEffect? NextEffect => nextEffect;
    public IReadOnlyList<FleetBossBattlesComboEffect> ActiveEffects => activeEffects ?? [];
    public int RerollCount => rerollCount;
    public int RerollLimit => rerollLimit;
    public Cost? RerollPrice => rerollPrice;
    /// <summary>What the boss loses when the chain closes, in percent.</summary>
    public int Damage => damage;

    /// <summary>Then there is no open chain any more.</summary>
    public bool ReachedRestartLimit => restartNumber > restartLimit;

    /// <summary>Everybody fills one link of a chain.</summary>
    public bool CanUnlock => !Nodes.Any(node => node.UnlockedCharacter is { IsCurrent: true });

    /// <summary>Whether there is nothing new to be shown.</summary>
    public static bool HaveEqualStates(FleetBossBattlesCombo? a, FleetBossBattlesCombo? b) => a is null || b is null ? a == b
        : a.restartNumber == b.restartNumber && a.Nodes.Count(node => node.IsActivated) == b.Nodes.Count(node => node.IsActivated);

    /// <summary>A ship as it enters the battle: with what all closed chains add to it.</summary>
    public ShipInfo Strengthen(ShipInfo ship)
    {
        var strong = ship.ShallowCopy();
        strong.hull = Raise("max_hull", ship.hull);
        strong.shields = (int)Raise("max_shields", ship.shields);
        strong.attack = (int)Raise("attack", ship.attack);
        strong.accuracy = (int)Raise("accuracy", ship.accuracy);
        strong.evasion = (int)Raise("evasion", ship.evasion);
        strong.critBonus = (int)Raise("crit_bonus", ship.critBonus);
        return strong;

        long Raise(string stat, long value) =>
            (long)(value * (1 + ActiveEffects.Where(effect => effect.Stat == stat).Sum(effect => (decimal)effect.Value * effect.Multiplier) / 100));
    }

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeArray("nodes", ref nodes);
        s.SerializeArray("traits", ref traits);
        s.Serialize("restart_number", ref restartNumber);
        s.Serialize("restart_limit", ref restartLimit);
        s.SerializeArray("previous_node_counts", ref previousNodeCounts);
        s.Serialize("next_effect", ref nextEffect);
        s.SerializeArray("active_effects", ref activeEffects);
        s.Serialize("reroll_count", ref rerollCount);
        s.Serialize("reroll_limit", ref rerollLimit);
        s.Serialize("reroll_price", ref rerollPrice);
        s.Serialize("damage", ref damage);
    }
}
