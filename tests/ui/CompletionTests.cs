/*
 * Checks that things whose time has run out are reported to the server without the player's doing.
 * Each test opens the HUD, leaps ahead in time and waits for the result, then runs on to catch a
 * repeated report.
 */
using LocalServer;

namespace Tests;

public sealed class CompletionTests : GameTest
{
    [Fact]
    public void WhatHasRunOutIsToldToTheServerOnce()
    {
        Open<HUD>();
        Assert.Contains(Character.Get.crew, member => member.id == 37);
        var shuttle = Character.Get.AllShuttles().First(one => one is { state: Shuttle.State.InProcess, expires_in.IsIncomplete: true });
        Time.Leap(TimeSpan.FromHours(11));
        RunUntil(() => Character.Get.crew.TrueForAll(member => member.id != 37));
        RunUntil(() => shuttle.state == Shuttle.State.Completed);
        RunUntil(() => Character.Get.stimpack is null && Sees(LanguageManager.Get("StimPackExpiredNotification")));
        Assert.Contains(Character.Get.crew, member => member.id == 36);
        Frames(200);
        // The reload shows that the server, too, has dropped the pack.
        LoadPlayer();
        Assert.Null(Character.Get.stimpack);
        Assert.Empty(ServerLog);
    }

    /// <summary>Else the same error would come every second.</summary>
    [Fact]
    public void WhatFailsIsNotAskedAgain()
    {
        Open<HUD>();
        // Only this request fails, so the error panel can be put down to it.
        Server.Switches.Faults["item/expire_crew"] = Fault.Error(500);
        Time.Leap(TimeSpan.FromHours(2));
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        UIMgr.Instance.ClosePanel<ErrorPanel>();
        // A second attempt within these frames would open the panel again.
        Frames(300);
        Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>());
    }
}
