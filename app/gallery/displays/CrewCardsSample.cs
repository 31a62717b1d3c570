using Game.PinnedCrew;

namespace App;

/// <summary>The crew card as lists show it, with what can be said of a crew member.</summary>
internal sealed class CrewCardsSample : Sample
{
    protected override void Show()
    {
        var pins = new StandardPinProvider(Feature.CrewDetails);
        var crew = Character.Get.crew;
        Crew?[] shown =
        [
            crew.Find(c => c.IsImmortal), crew.Find(c => c.ActiveStatus == CrewActiveStatus.OnVoyage), crew.Find(c => c.InOverFlow),
        ];
        foreach (var member in shown)
        {
            var card = Add<CrewCard>("CrewGridCard");
            card.crew = member;
            card.InitializePinDisplay(pins);
        }
    }
}
