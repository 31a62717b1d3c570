/*
 * Plays the stamps for success and failure at the same time, next to each other.
 */
namespace App;

internal sealed class ResultStampSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var (success, failure) = (Add<SuccessFailureOverlay>("ResultStamp"), Add<SuccessFailureOverlay>("ResultStamp"));
        // Set before either stamp plays, so that both have the same delay.
        success.CloseDelay = failure.CloseDelay = 4;
        Later(success.PlaySuccess);
        Later(failure.PlayFailure);
    }
}
