/*
 * Shows the same template twice, once with only primary set and once with only secondary.
 */
namespace App;

internal sealed class SeatMarkSample : Sample
{
    protected override void Show()
    {
        Add<SelectionFeaturedIcon>("SeatMark").Set(primary: true, secondary: false);
        Add<SelectionFeaturedIcon>("SeatMark").Set(primary: false, secondary: true);
    }
}
