/*
 * Extends the quest response with the completion at one mastery level, as a pair of states before
 * and after, so the change can be read from the response alone.
 */
using Timeline;

namespace Conflict;

public sealed class ConflictCompleteResponse : Rewards.EphemeralQuestResponse
{
    public CompletionProgress? jackpot_progress;

    public override void Serialize(IStreamSerializer s)
    {
        // Without this call the inherited fields would be left out.
        base.Serialize(s);
        s.Serialize("jackpot_progress", ref jackpot_progress);
    }

    public sealed class CompletionProgress : ISerializable
    {
        public Quest.MasteryLevel level;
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
