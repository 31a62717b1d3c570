public sealed partial class NarrativeQuestCommand
{
    /// <summary>A screen of the dialogue.</summary>
    public sealed class NarrativeTutorialState : ISerializable
    {
        /// <summary>
        /// The dialogue begins at id 1. If two screens share an id, the search finds the first in
        /// the list.
        /// </summary>
        public int id;
        public string? speaker_name;
        public ImageRef? speaker_image;
        public string? message;
        public List<NarrativeTutorialStateResponse>? responses;
        /// <summary>
        /// Any value but None wins over the answers: with 5 here, screen 5 follows whatever the
        /// player picks.
        /// </summary>
        public int next = None;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("speaker_name", ref speaker_name);
            s.Serialize("speaker_image", ref speaker_image);
            // The data calls this "text", unlike the field.
            s.Serialize("text", ref message);
            s.SerializeList("responses", ref responses);
            s.Serialize("next", ref next);
        }
    }

    /// <summary>What the player can answer.</summary>
    public sealed class NarrativeTutorialStateResponse : ISerializable
    {
        public string? message;
        /// <summary>
        /// Used only if the screen's own next is None. If this is None as well, the answer ends the
        /// dialogue.
        /// </summary>
        public int next = None;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("text", ref message);
            s.Serialize("next", ref next);
        }
    }
}
