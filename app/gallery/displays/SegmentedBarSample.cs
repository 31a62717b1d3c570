/*
 * Shows a bar at 780 of 850 that then moves to 420, with the move handed to Later after its start
 * is set.
 */
namespace App;

internal sealed class SegmentedBarSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var bar = Add<BattleBar>("SegmentedBar", width: 500);
        bar.SetMax(850);
        bar.value = 780;
        Later(() => bar.AnimateTo(420));
    }
}
