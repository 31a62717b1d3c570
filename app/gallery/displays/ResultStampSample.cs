namespace App;

internal sealed class ResultStampSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        foreach (var isSuccess in new[] { true, false })
        {
            var stamp = Add<SuccessFailureOverlay>("ResultStamp");
            stamp.CloseDelay = 4;
            stamp.StartRoutine(Play());

            // It hides itself first.
            System.Collections.IEnumerator Play()
            {
                yield return null;
                if (isSuccess) stamp.PlaySuccess();
                else stamp.PlayFailure();
            }
        }
    }
}
