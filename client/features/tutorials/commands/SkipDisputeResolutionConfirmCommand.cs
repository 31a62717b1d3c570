/// <summary>The next dispute that the player decides asks no further question.</summary>
[TutorialCommandType("skip_dispute_resolution_confirm")]
public sealed class SkipDisputeResolutionConfirmCommand : TutorialCommand
{
    public override void Serialize(IStreamSerializer s) { }

    public override void Execute(Action onComplete)
    {
        UIMgr.Instance.LoadPanel(typeof(DisputePanel)).Then(panel => ((DisputePanel)panel).SkipNextConfirmOnResolve());
        onComplete();
    }
}
