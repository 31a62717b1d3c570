namespace Pvp;

/// <summary>What the best so many percent of a division get.</summary>
public sealed class RewardTier : ISerializable
{
    public int percentage;
    public Reward[] rewards = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("percentage", ref percentage);
        s.SerializeArray("rewards", ref rewards);
    }

    /// <summary>The last rank that gets it, in a division of a size.</summary>
    public int PredictedRank(int size) => size * percentage / 100;
}

public sealed class MonthRewardTiers : ISerializable
{
    public RewardTier[]? tiers;

    public void Serialize(IStreamSerializer s) => s.SerializeArray("tiers", ref tiers);
}
