/// <summary>One of the levels at which a quest can be played again: what it costs, and what it gives.</summary>
public class QuestMastery : ISerializable
{
    public int id;
    public int energy_cost;
    public bool locked;
    public Reward[]? rewards;
    public Timeline.Completion progress;
    public List<Jackpot>? jackpots;

    /// <summary>All rewards of the level, those of the jackpots first.</summary>
    public Reward[] AllRewards => jackpots is { Count: > 0 }
        ? [.. jackpots.Select(j => j.reward).OfType<Reward>(), .. rewards ?? []]
        : rewards ?? [];

    public int EnergyCostWithoutDiscount => energy_cost;
    public int EnergyCostDiscount => Character.Get.DiscountForEnergyCost(energy_cost);
    public int EnergyCostWithDiscount => energy_cost - EnergyCostDiscount;

    public virtual void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("energy_cost", ref energy_cost);
        s.Serialize("locked", ref locked);
        s.SerializeArray("rewards", ref rewards);
        s.SerializeInline("progress", ref progress);
        s.SerializeList("jackpots", ref jackpots);
    }

    public bool ClaimableJackpot(int jackpotId) => jackpots?.Find(j => j.id == jackpotId) is { CanClaim: true };

    /// <summary>A reward for the level's goals, which as a rule can be taken once.</summary>
    public sealed class Jackpot : ISerializable
    {
        public int id;
        public bool claimed;
        public bool canReclaim;
        public Reward? reward;

        public bool CanClaim => !claimed || canReclaim;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("claimed", ref claimed);
            s.Serialize("can_reclaim", ref canReclaim);

            // The record has one reward, but the server sends a list of one.
            List<Reward>? rewards = reward is null || s.isLoading ? [] : [reward];
            if (s.SerializeList("reward", ref rewards) && rewards is [var first, ..]) reward = first;
            if (reward is null) return;
            reward.jackpot = true;
            reward.claimed = claimed;
        }
    }
}
