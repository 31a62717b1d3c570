/*
 * Puts up subtitles and bars if the data asks for them, triggers the scenes by their keys and
 * completes only when the animation manager calls back. The panels are closed in that same
 * callback.
 */
using KelmSpace;

/// <summary>Plays scenes at the place where the ship is, with subtitles and bars as in the cinema.</summary>
[TutorialCommandType("play_animation")]
public sealed class PlayAnimationCommand : TutorialCommand
{
    private string[] animation_keys = [];
    private string? text;
    private bool letterbox = true;

    public override void Serialize(IStreamSerializer s)
    {
        s.SerializeArray("animation_keys", ref animation_keys);
        s.Serialize("text", ref text);
        s.Serialize("letterbox", ref letterbox);
    }

    public override void Execute(Action onComplete)
    {
        if (!string.IsNullOrEmpty(text)) UIMgr.Instance.EnsurePanel<NPESubtitlesPanel>(panel =>
        {
            // The words are set before the panel is toggled, so that it does not appear with older
            // ones.
            panel.narrativeText.Value = text;
            UIMgr.Instance.TogglePanel(typeof(NPESubtitlesPanel));
        });
        if (letterbox) UIMgr.Instance.GotoPanel<CinematicBarsPanel>();
        AnimationQuestMgr.instance.TriggerEvent(animation_keys, () =>
        {
            // Both panels are closed without asking whether this command opened them.
            UIMgr.Instance.ClosePanel<CinematicBarsPanel>();
            UIMgr.Instance.ClosePanel<NPESubtitlesPanel>();
            onComplete();
        }, "cutscene");
    }
}
