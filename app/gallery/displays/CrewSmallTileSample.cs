using Game;

namespace App;

/// <summary>Somebody who can be chosen, somebody who is away, and somebody who has a place.</summary>
internal sealed class CrewSmallTileSample : Sample
{
    protected override void Show()
    {
        var crew = Character.Get.crew;
        Add<CrewDisplay>("CrewSmallTile").Bind(crew.MaxBy(c => c.level)!, crew.MaxBy(c => c.level)!.traits, useActiveStatus: true);
        Add<CrewDisplay>("CrewSmallTile").Bind(crew.Find(c => c.ActiveStatus == CrewActiveStatus.OnVoyage)!, useActiveStatus: true);
        var seated = Add<CrewDisplay>("CrewSmallTile");
        seated.Bind(crew[0], crew[0].traits);
        seated.SetEquipped(true);
    }
}
