/*
 * Shows the button for copying the player's id as its template makes it.
 */
namespace App;

internal sealed class PlayerIdCopySample : Sample
{
    protected override void Show() => Add<KelmidCopyButton>("PlayerIdCopy");
}
