/// <summary>Waits until the player has come aboard and answered what must be.</summary>
[TutorialCommandType("wait_for_load_complete")]
public sealed class WaitForLoadCompleteCommand : TutorialCommand
{
    public override void Serialize(IStreamSerializer s) { }

    public override void Execute(Action onComplete)
    {
        if (UIMgr.Instance.FindPanel<AutoSignInPanel>() is { } signIn) signIn.TutorialCanContinue(onComplete);
        else onComplete();
    }
}
