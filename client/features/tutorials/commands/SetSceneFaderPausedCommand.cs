/// <summary>Holds back the fades between scenes, or lets the newest of them go.</summary>
[TutorialCommandType("set_scene_fader_paused")]
public sealed class SetSceneFaderPausedCommand : TutorialCommand
{
    private bool value;

    public override void Serialize(IStreamSerializer s) => s.Serialize("value", ref value);

    public override void Execute(Action onComplete)
    {
        SceneFader.SetPaused(value);
        onComplete();
    }
}
