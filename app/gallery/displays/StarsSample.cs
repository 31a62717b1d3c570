/*
 * Shows one row of stars for each maximum rarity in the crew, from the lowest to the highest.
 */
namespace App;

internal sealed class StarsSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        // DistinctBy keeps the first of each maximum, so the first sort decides who that is: 3 of
        // 5 is preferred to 5 of 5.
        foreach (var crew in Character.Get.crew.OrderBy(c => c.rarity == c.maxRarity).DistinctBy(c => c.maxRarity).OrderBy(c => c.maxRarity))
            Add<RarityDisplay>("Stars").AnimateRarity(crew.rarity, crew.maxRarity);
    }
}
