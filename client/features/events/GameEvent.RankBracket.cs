public sealed partial class GameEvent
{
    /// <summary>What a range of ranks wins.</summary>
    public sealed class RankBracket : ISerializable
    {
        public int first;
        /// <summary>-1 when all further ranks belong to the bracket.</summary>
        public int last;
        public Reward[]? rewards;

        /// <summary>
        /// Both ends belong to the bracket: 11 to 25 holds 11 and 25 but not 26. With -1 as last,
        /// only the lower end is tested.
        /// </summary>
        public bool ContainsRank(int rank) => rank >= first && (last == -1 || rank <= last);

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("first", ref first);
            s.Serialize("last", ref last);
            s.SerializeArray("rewards", ref rewards);
        }
    }

    /// <summary>One step of a ladder of rewards.</summary>
    public sealed class ThresholdReward : ISerializable
    {
        public long points;
        public Reward[]? rewards;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("points", ref points);
            s.SerializeArray("rewards", ref rewards);
        }
    }
}

public static class RankBracketExtensions
{
    /// <summary>
    /// The first bracket that holds the rank wins, so order matters if brackets overlap. Null comes
    /// back for a missing list, for a rank in no bracket and for a bracket without rewards alike.
    /// </summary>
    public static Reward[]? RewardsForRank(this IEnumerable<GameEvent.RankBracket>? brackets, int rank) =>
        brackets?.FirstOrDefault(bracket => bracket.ContainsRank(rank))?.rewards;
}
