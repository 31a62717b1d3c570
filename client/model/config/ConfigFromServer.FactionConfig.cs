public sealed partial class ConfigFromServer
{
    /// <summary>What a faction thinks of the player, from hostile to devoted.</summary>
    public sealed class FactionConfig : ISerializable
    {
        private const int LowestReputation = -2000;

        /// <summary>The buckets in ascending order. The last has no upper bound.</summary>
        public List<ReputationBucket> reputationBuckets = [];

        public void Serialize(IStreamSerializer s) => s.SerializeList("reputation_buckets", ref reputationBuckets);

        public ReputationBucket? FindReputationBucket(int reputation) => reputationBuckets.ElementAtOrDefault(IndexOf(reputation));

        public ReputationBucket? FindNextReputationBucket(int reputation) =>
            reputationBuckets.ElementAtOrDefault(Math.Max(0, IndexOf(reputation)) + 1);

        /// <summary>A whole number from 0 to 100.</summary>
        public float PercentageTowardNextReputationBucket(int reputation)
        {
            var at = IndexOf(reputation);
            if (at < 0 || at == reputationBuckets.Count - 1) return 100;
            var lower = at == 0 ? LowestReputation : reputationBuckets[at - 1].upperBound;
            return MathF.Floor((float)(reputation - lower) / (reputationBuckets[at].upperBound - lower + 1) * 100);
        }

        private int IndexOf(int reputation) => reputationBuckets.FindIndex(bucket => bucket.upperBound >= reputation);

        public sealed class ReputationBucket : ISerializable
        {
            public string? name;
            /// <summary>The highest reputation that still belongs to the bucket.</summary>
            public int upperBound;

            public void Serialize(IStreamSerializer s)
            {
                s.Serialize("name", ref name);
                if (s.isLoading && s.HasKey("upper_bound") && s.GetValue("upper_bound") is null) upperBound = int.MaxValue;
                else s.Serialize("upper_bound", ref upperBound);
            }
        }
    }
}
