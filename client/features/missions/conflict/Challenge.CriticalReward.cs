namespace Conflict;

public sealed partial class Challenge
{
    public sealed class CriticalReward : ISerializable
    {
        public bool claimed;
        public bool can_reclaim;
        public List<Reward>? standard_loot;
        public List<Reward>? reward;
        /// <summary>How far above the difficulty a roll must land.</summary>
        public int threshold;

        public bool CanClaim => !claimed || can_reclaim;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("claimed", ref claimed);
            s.Serialize("can_reclaim", ref can_reclaim);
            s.SerializeList("standard_loot", ref standard_loot);
            s.SerializeList("reward", ref reward);
            s.Serialize("threshold", ref threshold);
        }

        /// <summary>The reward that screens show for all of them.</summary>
        public Reward? GetIconicReward() => standard_loot?.FirstOrDefault() ?? reward?.FirstOrDefault();
    }
}
