using System.Collections;
using System.Globalization;

/// <summary>Puts the player's number on the clipboard, for friends and the support, and says so for a while.</summary>
public sealed class KelmidCopyButton : Component
{
    private const float FeedbackTime = 5;

    private readonly SceneObject _copiedFeedback = null!;
    private Routine? _feedback;

    // The screen may be left before that is over.
    protected override void OnDisabled() => _copiedFeedback.SetActive(false);

    private void Copy()
    {
        Clipboard.Text = Account.Instance.kelmid.ToString(CultureInfo.InvariantCulture);
        AppsFlyerDelegate.TrackShare();
        _feedback?.Stop();
        _feedback = StartRoutine(ShowFeedback());
    }

    private IEnumerator ShowFeedback()
    {
        _copiedFeedback.SetActive(true);
        yield return Wait.Seconds(FeedbackTime);
        _copiedFeedback.SetActive(false);
    }
}
