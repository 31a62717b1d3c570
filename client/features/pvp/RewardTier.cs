namespace Pvp;

/// <summary>The rewards for the best players of a division, up to a percentage.</summary>
public sealed class RewardTier : ISerializable
{
    public int percentage;
    public Reward[] rewards = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("percentage", ref percentage);
        s.SerializeArray("rewards", ref rewards);
    }

    /// <summary>The last rank that gets the rewards, in a division of this many players.</summary>
    public int PredictedRank(int size) => size * percentage / 100;
}

public sealed class MonthRewardTiers : ISerializable
{
    public RewardTier[]? tiers;

    public void Serialize(IStreamSerializer s) => s.SerializeArray("tiers", ref tiers);
}
