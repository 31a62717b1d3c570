/*
 * Shows the details of one crew member, with routes and dismissal enabled.
 */
using Game;

namespace App;

internal sealed class CrewInfoSample : Sample
{
    protected override void Show()
    {
        var info = Add<CrewInfoDisplay>("CrewInfo", width: 900);
        // Whoever is busy or immortal counts as 0, so the idle member with the highest maxRarity
        // wins.
        var crew = Character.Get.crew.MaxBy(c => c.ActiveStatus == CrewActiveStatus.Idle && !c.IsImmortal ? c.maxRarity : 0)!;
        info.Bind(crew, enableRoutes: true);
        info.EnableCrewDismiss(crew, null);
    }
}
