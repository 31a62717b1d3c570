/*
 * Lets the tutorial runner play through screens of the game and watches what it opens, closes or
 * leaves alone. A test prepares a starting state, switches the runner on and then runs frames
 * until a condition holds. The switch is static and so outlives a test object, which is why
 * Dispose turns it off again.
 */
using CorvaneEngine;

namespace Tests.DevTools;

/// <summary>The bot that plays while nobody touches the mouse.</summary>
public sealed class TutorialRunnerTests : SpaceTest
{
    public override void Dispose()
    {
        // Comes before the base clean-up, so that the runner is already off while the rest is
        // taken down.
        TutorialRunner.Enable(false);
        base.Dispose();
    }

    /// <summary>From Play through the first story. Then the star map would have to be opened, which it can't.</summary>
    [Fact]
    public void ItPlaysANewCaptainsFirstSteps()
    {
        AccessToken.ClearTokens();
        Scenes.Load("Start");
        TutorialRunner.Enable(true);
        RunUntil(() => Sees("Open the star map"));
        Assert.Equal("to_the_gap", Character.Get.GetTutorialState("npe"));
    }

    [Fact]
    public void ItPlaysAConflictToItsEndAndTakesTheRewards()
    {
        Open<ConflictPanel>();
        Begin();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<RewardsPanel>());
        Assert.Null(Character.Get.activeConflict);
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<RewardsPanel>());
    }

    [Fact]
    public void OnTheMapItGoesToThePlaceThatTheTutorialLeavesOpen()
    {
        ArriveAtHome();
        Open<HUD>();
        Open<SectorMapUIPanel>();
        RunUntil(() => RenderingStack.Top == RenderingStack.Mode.Map);
        Begin();
        // Gives the runner 180 frames while no lock names a place. The popup must still be closed
        // then, which ties its later opening to the lock.
        Frames(180);
        Assert.False(UIMgr.Instance.IsPanelOpen<TravelConfirmationPopup>());
        SectorMapPanel.instance!.mapLock = Read<LockMapCommand.MapLock>("{'pois': ['tide_market']}");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<TravelConfirmationPopup>());
        Assert.True(Sees(Character.Get.navMap!.FindPlace("tide_market")!.displayName!));
    }

    [Fact]
    public void WhatCannotBePressedAnyMoreWhenItsTimeComesIsNotPressed()
    {
        var panel = Open<TutorialTooltipPanel>();
        var button = panel.Object.GetAllInChildren<Button>().Find(button => button.Key == "Continue")!;
        Begin();
        Frames(60);
        // By now the runner has seen a button that it may press. A press that comes due within the
        // next 300 frames meets a disabled button, and the panel must stay open until the button
        // is enabled again.
        button.Interactable = false;
        Frames(300);
        Assert.True(panel.isEntered);
        button.Interactable = true;
        RunUntil(() => !panel.isEntered);
    }

    private static void Begin()
    {
        TutorialRunner.EnsureExists();
        TutorialRunner.Enable(true);
    }
}
