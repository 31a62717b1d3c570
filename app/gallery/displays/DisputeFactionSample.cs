/*
 * Shows each faction of the first known dispute, or nothing when there is none.
 */
namespace App;

internal sealed class DisputeFactionSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        if (Character.Get.GetKnownDisputes() is not [{ } dispute, ..]) return;
        foreach (var faction in dispute.factionDatas)
        {
            // Cleared before Set, so that the item takes all points as not yet viewed.
            faction.previouslyViewedPoints = 0;
            Add<DisputeFactionItem>("DisputeFaction").Set(dispute, faction);
        }
    }
}
