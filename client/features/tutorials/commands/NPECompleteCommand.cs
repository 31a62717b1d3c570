/// <summary>The player knows the game.</summary>
[TutorialCommandType("npe_complete")]
public sealed class NPECompleteCommand : TutorialCommand
{
    private bool skip_content;

    public override void Serialize(IStreamSerializer s) => s.Serialize("skip_content", ref skip_content);

    public override void Execute(Action onComplete)
    {
        Account.Instance.SetNPEComplete(true);
        AppsFlyerDelegate.TrackNPEComplete();
        // With skip_content the tutorial goes on only after the server has accepted the request,
        // which Send repeats after a failure once the error is closed. Otherwise it goes on at
        // once.
        if (skip_content) TutorialRequest.Send(CharacterMessages.SkipNPEContent, onComplete);
        else onComplete();
    }
}
