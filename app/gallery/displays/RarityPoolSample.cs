using Game.CrewCrafting;
using Engine;

namespace App;

/// <summary>The captain's own crew as a pool of which a part is left.</summary>
internal sealed class RarityPoolSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var crew = Character.Get.crew;
        var left = crew.Take(crew.Count / 2).ToList();
        var pool = Add<VeltroRarityDisplay>("PoolRarities", width: 520);
        Later(() => pool.AnimateTo(left.ToRarityBreakdown(), left.Count, crew.Count));
    }
}
