/*
 * Shows three stars, the first two active and the last inactive.
 */
namespace App;

internal sealed class EarnedStarSample : Sample
{
    protected override void Show()
    {
        for (var i = 0; i < 3; i++) Add<StarDisplay>("EarnedStar").SetActive(i < 2);
    }
}
