namespace Game.FleetBossBattles;

/// <summary>What a part in a battle brings from some point on.</summary>
public abstract class RewardDesc : ISerializable
{
    private Reward[]? rewards;

    public IReadOnlyList<Reward> Rewards => rewards ?? [];

    public virtual void Serialize(IStreamSerializer s)
    {
        s.SerializeArray("rewards", ref rewards);
        SerializeThreshold(s);
    }

    protected abstract void SerializeThreshold(IStreamSerializer s);
}

/// <summary>For those who have done so much damage.</summary>
public sealed class DamageReward : RewardDesc
{
    private long minDamage;

    public long MinDamage => minDamage;

    protected override void SerializeThreshold(IStreamSerializer s) => s.Serialize("threshold", ref minDamage);
}

/// <summary>For all who took part, when so much of the boss was destroyed.</summary>
public sealed class DestructionReward : RewardDesc
{
    private int minDestructionPercent;

    public int MinDestructionPercent => minDestructionPercent;

    protected override void SerializeThreshold(IStreamSerializer s) => s.Serialize("threshold", ref minDestructionPercent);
}
