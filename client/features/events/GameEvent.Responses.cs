public sealed partial class GameEvent
{
    /// <summary>Comes with a reply that has begun an event.</summary>
    public sealed class EventStartedEphemeral : ISerializable
    {
        public int event_id;

        public GameEvent? Event => Character.Get.FindEvent(event_id);

        public void Serialize(IStreamSerializer s) => s.Serialize("event_id", ref event_id);
    }

    /// <summary>How an event that is over has ended for the player.</summary>
    public sealed class ResolutionResponse : ISerializable
    {
        public int final_rank;
        public int final_squad_rank;
        /// <summary>Why the squadron has no rank.</summary>
        public string? no_squad_reason;
        public int winning_faction_id;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("final_rank", ref final_rank);
            s.Serialize("final_squad_rank", ref final_squad_rank);
            s.Serialize("no_squad_reason", ref no_squad_reason);
            s.Serialize("winning_faction_id", ref winning_faction_id);
        }
    }
}
