/*
 * Shows the challenge marker just as its template makes it, without setting data.
 */
namespace App;

internal sealed class ChallengeMarkerSample : Sample
{
    protected override void Show() => Add<ChallengeMarkerPrefab>("ChallengeMarkerPrefab");
}
