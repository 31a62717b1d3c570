/// <summary>Waits until a stage of the conflict has been played.</summary>
[TutorialCommandType("conflict_wait")]
public sealed class ConflictWaitCommand : TutorialCommand
{
    private int complete_stage;

    public override void Serialize(IStreamSerializer s) => s.Serialize("complete_stage", ref complete_stage);

    public override void Execute(Action onComplete) =>
        UIMgr.Instance.LoadPanel(typeof(ConflictPanel)).Then(panel => ((ConflictPanel)panel).WaitForStageComplete(complete_stage, onComplete));
}
