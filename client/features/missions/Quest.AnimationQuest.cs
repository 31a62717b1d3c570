public partial class Quest
{
    /// <summary>A scene that plays by itself.</summary>
    public sealed class AnimationQuest : Quest
    {
        public string[]? animation_keys;
        public string? text;
        public bool letterbox = true;

        /// <summary>There is no stage for such scenes yet. Until the player has seen it, the server keeps the quest.</summary>
        public override bool OpenUI(MasteryLevel mastery) => false;

        /// <summary>The player has seen the scene. The server never sends it again.</summary>
        public void Complete() => MissionMessages.CompleteAnimation(id, _ => Continue(), ErrorPanel.DoStandardError);

        protected override void SerializeKind(IStreamSerializer s)
        {
            s.SerializeArray("animation_keys", ref animation_keys);
            s.Serialize("text", ref text);
            s.Serialize("letterbox", ref letterbox);
        }
    }
}
