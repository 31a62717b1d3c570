public sealed partial class Rewards
{
    /// <summary>A reply that only tells what an action granted.</summary>
    public class EphemeralResponse : ISerializable
    {
        public Rewards? rewards;

        public virtual bool HasRewards => rewards is { Empty: false };

        public virtual void Serialize(IStreamSerializer s) => s.Serialize("rewards", ref rewards);
    }

    /// <summary>The end of a quest, which can also raise the captain's level and the quest's mastery.</summary>
    public class EphemeralQuestResponse : EphemeralResponse
    {
        public Rewards? levelUpRewards;
        public Quest.MasteryProgress masteryProgress = new();

        public override bool HasRewards => base.HasRewards || levelUpRewards is { Empty: false };

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            s.Serialize("level_rewards", ref levelUpRewards);
            masteryProgress.Serialize(s);
        }
    }
}
