using Game;

namespace App;

/// <summary>Somebody who can be chosen, and somebody who is away.</summary>
internal sealed class CrewSmallTileSample : Sample
{
    protected override void Show()
    {
        var best = Character.Get.crew.MaxBy(c => c.level)!;
        Add<CrewDisplay>("CrewSmallTile").Bind(best, best.traits, useActiveStatus: true);
        Add<CrewDisplay>("CrewSmallTile").Bind(Character.Get.crew.Find(c => c.ActiveStatus == CrewActiveStatus.OnVoyage)!, useActiveStatus: true);
    }
}
