/*
 * Sends the interface back to the HUD and completes at the end of the frame, in a routine of the
 * TutorialManager, so the next command does not start within the same call.
 */
using System.Collections;

/// <summary>Leads back to the home screen.</summary>
[TutorialCommandType("returnToHUD")]
public sealed class ReturnToHUDCommand : TutorialCommand
{
    public override void Serialize(IStreamSerializer s) { }

    public override void Execute(Action onComplete) => TutorialManager.instance.StartRoutine(Return(onComplete));

    private static IEnumerator Return(Action onComplete)
    {
        UIMgr.Instance.ReturnToHUD();
        yield return Wait.EndOfFrame;
        onComplete();
    }
}
