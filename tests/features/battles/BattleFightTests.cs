using App;

namespace Tests.Features.Battles;

/// <summary>A battle with all its displays, as the gallery shows it.</summary>
public class BattleFightTests : GameTest
{
    [Fact]
    public void ARunningBattleNeedsNoMemoryFromFrameToFrame()
    {
        LoadConfig();
        SignInAsVeteran();
        Templates.Create<BattleFight>("BattleFight", new SceneObject("root", isRect: true));
        Frames(600);
        var framesWithNews = 0;
        for (var i = 0; i < 600; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Frames();
            if (GC.GetAllocatedBytesForCurrentThread() != before) framesWithNews++;
        }
        // Shots and actions may need some, but bars, clocks and numbers run all the time.
        Assert.InRange(framesWithNews, 1, 150);
    }
}
