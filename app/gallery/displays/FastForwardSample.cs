/*
 * Shows the fast-forward button as its template makes it.
 */
namespace App;

internal sealed class FastForwardSample : Sample
{
    protected override void Show() => Add<FastForwardButton>("FastForward");
}
