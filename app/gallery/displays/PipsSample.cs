/*
 * Shows a bar of pips for each rarity in the crew, lowest first, with one bonus pip from rarity 3
 * up.
 */
namespace App;

internal sealed class PipsSample : Sample
{
    protected override void Show()
    {
        foreach (var crew in Character.Get.crew.DistinctBy(c => c.rarity).OrderBy(c => c.rarity))
            Add<PIPBar>("Pips", width: 120).Show(crew.rarity, bonus: crew.rarity > 2 ? 1 : 0);
    }
}
