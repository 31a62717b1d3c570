/*
 * Plays a scene, tells the server that it was seen, and goes on with the mission. OpenUI puts up
 * the optional subtitles and bars and hands End to the animation manager; End closes both panels
 * and calls Complete, which sends the message. While the reply is awaited, _isEnding keeps the
 * scene from opening again.
 */
using KelmSpace;

public partial class Quest
{
    /// <summary>A scene that plays by itself.</summary>
    public sealed class AnimationQuest : Quest
    {
        public string[]? animation_keys;
        public string? text;
        public bool letterbox = true;

        private bool _isEnding;

        // Until the server has heard of it, the scene is still offered on the home screen.
        public override bool CanOpenUI(MasteryLevel mastery) => !_isEnding && base.CanOpenUI(mastery);

        public override bool OpenUI(MasteryLevel mastery)
        {
            if (!CanOpenUI(MasteryLevel.Standard)) return false;
            if (!string.IsNullOrEmpty(text)) UIMgr.Instance.EnsurePanel<NPESubtitlesPanel>(ShowText);
            if (letterbox) UIMgr.Instance.GotoPanel<CinematicBarsPanel>();
            AnimationQuestMgr.instance.TriggerEvent(animation_keys ?? [], End, "cutscene");
            return true;
        }

        /// <summary>The player has seen the scene. The server never sends it again.</summary>
        public void Complete()
        {
            _isEnding = true;
            // An error doesn't prove that the server missed it: if the status has become Completed
            // meanwhile, the mission goes on as after a success. Otherwise the error is shown, and
            // the scene can be opened again.
            MissionMessages.CompleteAnimation(id).OnSuccess(_ => GoOn(Continue)).OnError(reply => GoOn(status == Status.Completed ? Continue : () => ErrorPanel.DoStandardError(reply))).Send();

            void GoOn(Action next)
            {
                // Cleared before the next step, so that CanOpenUI no longer refuses on its
                // account.
                _isEnding = false;
                next();
            }
        }

        private void ShowText(NPESubtitlesPanel panel)
        {
            panel.narrativeText.Value = text!;
            panel.Open();
        }

        private void End()
        {
            UIMgr.Instance.ClosePanel<CinematicBarsPanel>();
            UIMgr.Instance.ClosePanel<NPESubtitlesPanel>();
            Complete();
        }

        protected override void SerializeKind(IStreamSerializer s)
        {
            s.SerializeArray("animation_keys", ref animation_keys);
            s.Serialize("text", ref text);
            s.Serialize("letterbox", ref letterbox);
        }
    }
}
