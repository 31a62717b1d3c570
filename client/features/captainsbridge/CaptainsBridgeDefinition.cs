using System.Globalization;

namespace Game.CaptainsBridge;

/// <summary>One bridge. Raising its buffs unlocks the rewards of its level, one after the other.</summary>
public sealed class CaptainsBridgeDefinition : ISerializable
{
    public int id;
    public int level;
    public int maxLevel;
    public List<CaptainsBridgeBuff> buffs = [];
    /// <summary>The rewards by the level minus 1.</summary>
    public Dictionary<string, BridgeRewards> rewardsPerLevel = [];
    public List<int> claimedRewardsPositions = [];
    public string? Symbol;

    public Signal LevelChanged { get; } = new();
    public Signal RewardsInfoChanged { get; } = new();

    public bool ReachedMaxLevel => level == maxLevel;

    /// <summary>The share of all buff levels that is reached.</summary>
    public float Progress
    {
        get
        {
            var own = buffs.Where(buff => buff.bridgeId == id).ToList();
            var most = own.Sum(buff => buff.maxLevel);
            return most == 0 ? 0 : (float)own.Sum(buff => buff.level) / most;
        }
    }

    public void Serialize(IStreamSerializer s)
    {
        var before = level;
        s.Serialize("level", ref level);
        s.Serialize("group_symbol", ref Symbol);
        s.Serialize("id", ref id);
        // The buffs of the next level are others, whatever their ids.
        if (level != before) buffs.Clear();
        var hasRewards = s.SerializeList("buffs", ref buffs);
        s.SerializeOrEmpty("rewards_per_level", ref rewardsPerLevel);
        hasRewards |= s.SerializeList("claimed_rewards_positions", ref claimedRewardsPositions);
        if (hasRewards) RewardsInfoChanged.Raise();
        if (level != before) LevelChanged.Raise();
        s.Serialize("max_level", ref maxLevel);
    }

    public IReadOnlyList<Reward> RewardsOfLevel(int bridgeLevel) =>
        rewardsPerLevel.GetValueOrDefault((bridgeLevel - 1).ToString(CultureInfo.InvariantCulture))?.Rewards ?? [];
}

public sealed class BridgeRewards : ISerializable
{
    private List<Reward> rewards = [];

    public IReadOnlyList<Reward> Rewards => rewards;

    public void Serialize(IStreamSerializer s) => s.SerializeList("rewards", ref rewards);
}
