/// <summary>One goal of a collection, and what reaching it brings.</summary>
public sealed class CryostasisMilestone : ISerializable
{
    /// <summary>How many members it takes; 0 when all goals have been reached.</summary>
    public int goal;
    public Reward[] rewards = [];
    public Buff[] buffs = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("goal", ref goal);
        if (s.SerializeArray("rewards", ref rewards) && s.isLoading) rewards = [.. rewards.OrderBy(reward => reward.quantity)];
        s.SerializeArray("buffs", ref buffs);
    }
}

/// <summary>All goals of one collection.</summary>
public sealed class CryoCollectionContainer : ISerializable
{
    public List<CryostasisMilestone> milestones = [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("collection_info", ref milestones);
}
