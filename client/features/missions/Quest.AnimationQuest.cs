public partial class Quest
{
    /// <summary>A scene that plays by itself.</summary>
    public sealed class AnimationQuest : Quest
    {
        public string[]? animation_keys;
        public string? text;
        public bool letterbox = true;

        public override bool OpenUI(MasteryLevel mastery)
        {
            if (!base.OpenUI(mastery)) return false;
            MissionMessages.CompleteAnimation(id, _ => Continue(), ErrorPanel.DoStandardError);
            return true;
        }

        protected override void SerializeKind(IStreamSerializer s)
        {
            s.SerializeArray("animation_keys", ref animation_keys);
            s.Serialize("text", ref text);
            s.Serialize("letterbox", ref letterbox);
        }
    }
}
