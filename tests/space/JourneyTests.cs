using KelmSpace;

namespace Tests;

public sealed class JourneyTests : SpaceTest
{
    /// <summary>Whatever happens to the download, the ship is seen on its way, and it arrives.</summary>
    [Fact]
    public void TheShipIsSeenInWarpUntilTheNextPlaceHasCome()
    {
        ArriveAtHome();
        //PIC
        var target = Character.Get.navMap!.AllLocations.First(place => place.system != Character.Get.location.system);
        var journey = Ship.StartRoutine(Ship.WarpTo(target));
        Frames(55);
        //PIC
        Frames(25);
        //PIC
        Frames(40);
        //PIC
        RunUntil(() => !Ship.inWarp);
        Frames(14);
        //PIC
        RunUntil(() => journey.IsDone);
        Frames(14);
        //PIC
        Frames(200);
        //PIC
    }
}
