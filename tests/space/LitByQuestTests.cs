/*
 * Checks that a structure tied to a quest stays dark until the quest is completed and the HUD is
 * in view again. The quest's status is set by hand and QuestsChanged raised.
 */
using KelmSpace;

namespace Tests;

public sealed class LitByQuestTests : GameTest
{
    [Fact]
    public void ABeaconComesOnBeforeTheCaptainsEyes()
    {
        LoadConfig();
        LoadPlayer();
        var home = Open<HUD>();
        var beacon = new SceneObject("beacon", active: false).Add<Structure>();
        var lamp = beacon.Object.Add<LitByQuest>();
        (lamp.Mission, lamp.Quest) = ("first_light", "first_light_welcome");
        beacon.Object.SetActive(true);
        Frames(30);
        Assert.Equal(0, beacon.Light);

        // It is lit while something else is on the screen.
        var results = Open<MissionResponsePanel>();
        Character.Get.GetMissionBySymbol("first_light")!.current_quest!.status = Quest.Status.Completed;
        Character.Get.QuestsChanged.Raise();
        // Six seconds pass under the panel, and the light must not have started.
        Frames(60, seconds: 0.1);
        Assert.Equal(0, beacon.Light);
        results.Close();
        // The light flares beyond 1.5 first and then settles at exactly 1, so the order of the two
        // waits matters.
        RunUntil(() => beacon.Light > 1.5f);
        RunUntil(() => beacon.Light == 1);
        Assert.True(home.isEntered);
    }
}
