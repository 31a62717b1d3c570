/*
 * Shows the ring empty, at about a third, just short of full, and full.
 */
namespace App;

internal sealed class ProgressRingSample : Sample
{
    protected override void Show()
    {
        foreach (var share in new[] { 0, 0.35f, 0.999f, 1 }) Add<CircularProgressControl>("ProgressRing").Set(share);
    }
}
