/*
 * Plays the waiting bars with both their text and their background.
 */
namespace App;

internal sealed class WaitingBarsSample : Sample
{
    protected override void Show() => Add<LoadingServerPrefab>("WaitingBars").Play(showText: true, showBackground: true);
}
