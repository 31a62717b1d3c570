using Timeline;

public partial class Quest
{
    /// <summary>The place of a level in a quest's list of them.</summary>
    public enum MasteryLevel
    {
        Invalid = -1,
        Standard,
        Elite,
        Epic,
    }

    /// <summary>How an attempt changed the mastery of a quest.</summary>
    public sealed class MasteryProgress : ISerializable
    {
        public CompletionProgress? progress;
        /// <summary>The level that the attempt opened; Invalid when there is none.</summary>
        public MasteryLevel masteryUnlocked = MasteryLevel.Invalid;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("progress", ref progress);
            s.SerializeEnum("mastery_unlocked", ref masteryUnlocked);
        }

        public sealed class CompletionProgress : ISerializable
        {
            public MasteryLevel level;
            public Completion before;
            public Completion after;

            public void Serialize(IStreamSerializer s)
            {
                s.SerializeEnum("level", ref level);
                s.SerializeInline("before", ref before);
                s.SerializeInline("after", ref after);
            }
        }
    }
}
