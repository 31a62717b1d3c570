/*
 * Plays the hangar screen against the local server: offers that run out, shuttles that land, hired
 * ones, new bays, tokens and the points of factions. A test opens ShuttleBayPanel, changes the
 * clock with Time.Leap, the player with Server.Edit or the server's answers with Server.Switches,
 * and waits until the texts on the screen follow. Edits reach the client only through a new load
 * or a later answer, so their order before LoadPlayer matters. Several tests end by asking that
 * ServerLog is empty.
 */
using LocalServer;

namespace Tests.Features.Shuttles;

/// <summary>The hangar with its gates, the missions on offer and the factions.</summary>
public class ShuttleBayTests : GameTest
{
    private static bool IsOpen<T>() where T : UIPanel => UIMgr.Instance.IsPanelOpen<T>();

    /// <summary>
    /// Gives the path of the gate on which the mission's name stands, or null if it stands on none.
    /// Two paths can be compared even if the objects were built anew in between.
    /// </summary>
    private static string? Gate(string mission) => SceneTree.FindAll<ShuttleGate>().FirstOrDefault(gate => gate.Object.GetAllInChildren<Text>().Any(text => text.Value == mission))?.Object.Path;

    /// <summary>Bright buttons invited to shops that weren't open yet.</summary>
    [Theory]
    [InlineData(5, "Level 6", "Get a charter")]
    [InlineData(7, "Get a charter", "Level 6")]
    public void ALockedShopSaysWhenItOpens(int level, string seen, string unseen)
    {
        LoadConfig();
        // All items are taken away, so the player has no charter and the shop for them is what the
        // panel has to speak of.
        SignInAsRisen(level, player => player.Character["items"] = new System.Text.Json.Nodes.JsonArray());
        Open<ShuttleBayPanel>();
        // Both texts are asked for in both cases: below level 6 only the level may be seen, from
        // there on only the invitation.
        Assert.Equal((true, false), (Sees(seen), Sees(unseen)));
    }

    [Fact]
    public void AnOfferThatRunsOutLeavesTheListAndTheServerHasAnother()
    {
        var bay = Open<ShuttleBayPanel>();
        var count = bay.Count;
        Assert.True(Sees("Soup Run"));
        // One second more than an hour and a half, which is enough for "Soup Run" to run out.
        Time.Leap(TimeSpan.FromSeconds(5401));
        Frames(70);
        Assert.False(Sees("Soup Run"));
        // The list shrinks by itself first. The replacement comes only with the request below.
        Assert.Equal(count - 1, bay.Count);
        // 850 is the mission that has just run out. Asking the server about it is what brings
        // another, and the count is as before.
        ShuttleMessages.Update(850).Send();
        RunUntil(() => bay.Count == count);
        Assert.Empty(ServerLog);
    }

    /// <summary>It comes in where its time was seen, and the server may fail to answer the welcome.</summary>
    [Fact]
    public void AShuttleLandsAtItsGateAndIsWelcomedOnce()
    {
        Open<ShuttleBayPanel>();
        RunUntil(() => Sees("On its way"));
        // Noted while the shuttle is still away, to be compared with its gate after landing.
        var gate = Gate("Seedlings in Transit");
        Time.Leap(TimeSpan.FromHours(2));
        RunUntil(() => !Sees("On its way"));
        Assert.Equal(gate, Gate("Seedlings in Transit"));

        // This fault stays until it is cleared, so the first welcome fails however often it is
        // sent.
        Server.Switches.Faults["shuttle/complete"] = Fault.Error(503);
        Press("Welcome back");
        RunUntil(IsOpen<ErrorPanel>);
        Frames(30);
        // Cleared before the second press. The button has to be there again after the failure, or
        // the rewards could not be fetched any more.
        Server.Switches.Faults.Clear();
        UIMgr.Instance.ClosePanel<ErrorPanel>();
        Frames(30);
        Press("Welcome back");
        RunUntil(() => IsOpen<RewardsPanel>() && Tweens.HaveArrived);
        // The hangar makes room for the rewards and comes back by itself after "Continue".
        Assert.False(IsOpen<ShuttleBayPanel>());
        Press("Continue");
        RunUntil(IsOpen<ShuttleBayPanel>);
    }

    [Fact]
    public void AHiredShuttleStandsBesideTheBaysAndIsInSightOnceItIsBack()
    {
        var bay = Open<ShuttleBayPanel>();
        int Ready() => bay.Object.GetAllInChildren<Text>().Count(static text => text.Value == "A shuttle is ready");
        var free = Ready();
        // There must be a free bay at the start. Otherwise the later comparison would hold with
        // nothing in it.
        Assert.Equal((true, Character.Get.FreeShuttleBays), (free > 0, free));
        Run(ShuttleMessages.Start(850, [Character.Get.FindCrew(31)!], 0, "", isRental: true).SendAsync(lockUI: false));
        RunUntil(() => bay.Object.GetAllInChildren<Text>().Any(static text => text.Value == "Hired, on its way"));
        // The hired shuttle takes none of the player's bays, neither on the screen nor in the
        // count.
        Assert.Equal((free, free), (Ready(), Character.Get.FreeShuttleBays));
        bay.Close();
        Frames(60);
        Time.Leap(TimeSpan.FromHours(12));
        // The player's own shuttles that are back are completed first, so the one "Welcome back"
        // left to press is that of the hired shuttle. FindAll makes a list of its own, so
        // completing them doesn't disturb the loop.
        foreach (var own in Character.Get.AllShuttles().FindAll(static shuttle => shuttle is { IsBack: true, isRental: false })) Run(ShuttleMessages.Complete(own.id).SendAsync(lockUI: false));
        Open<ShuttleBayPanel>();
        Press("Welcome back");
        Shown<RewardsPanel>();
        Assert.Empty(ServerLog);
    }

    [Fact]
    public void ANewCaptainHasOneShuttleAndCanBuildAnotherBay()
    {
        LoadConfig();
        LoadPlayer();
        // Exactly the price of the second bay, so that the balance has to be 0 at the end.
        Server.Edit(player => player.Account["premium_earnable"] = 200);
        LoadPlayer();
        Open<ShuttleBayPanel>();
        RunUntil(() => Sees("1/1") && Sees("A shuttle is ready") && Sees("Not built yet"));
        Press("200 Merits");
        // The question comes in with a movement, and "OK" is pressed only when that has ended.
        RunUntil(() => App.Pressable.Find("OK") is not null && Tweens.HaveArrived);
        Press("OK");
        RunUntil(() => Sees("2/2"));
        Assert.Equal(0, Account.Instance.premiumEarnable);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATokenLeadsToItsMission(bool isVeteran)
    {
        LoadConfig();
        if (isVeteran) SignInAsVeteran();
        else
        {
            // A veteran owns a token already. The new captain is given a stack of one charter and
            // is loaded again to see it.
            Server.Edit(player => player.Character["items"]!.AsArray().Add(ItemKind.Find(new World(), "ostran_charter")!.Stack(player.NextId(), 1)));
            LoadPlayer();
        }
        Open<ShuttleBayPanel>();
        Press("Start mission");
        // There is one for nothing beside it.
        Shown<ConfirmationPopupPanel>();
        Answer("confirmBtn");
        Shown<ShuttlePanel>();
        // Both captains have to arrive at the same mission, whatever else they have on offer.
        Assert.True(Sees("Letters for the Ring"));
        Assert.Empty(ServerLog);
    }

    [Fact]
    public void WhoeverWasSentHereFindsBackAfterAMission()
    {
        var (bay, isBack) = (Open<ShuttleBayPanel>(), false);
        bay.Close();
        // The callback is handed over at this opening, and it must still run after a mission, a
        // look away and two steps back.
        bay.OpenBefore(() => isBack = true);
        Rest();
        ShuttlePanel.Show(Character.Get.AllShuttles().First(static shuttle => shuttle.state == Shuttle.State.Revealed));
        LookAway(Shown<ShuttlePanel>()).OnEscapePressed();
        // The first escape leads from the mission to the hangar, and only the second one leaves
        // the hangar and calls back.
        Shown<ShuttleBayPanel>().OnEscapePressed();
        RunUntil(() => isBack);
    }

    [Fact]
    public void ABayIsBoughtForWhatItCosts()
    {
        Open<ShuttleBayPanel>();
        // Noted before the purchase, for afterwards there is one bay more and the next one may
        // have another price.
        var (bays, price) = (Character.Get.shuttleBays, Character.Get.nextShuttleBayCost!.amount);
        var owned = Account.Instance.premiumEarnable;
        Press("bays free");
        Shown<PurchasePopupPanel>();
        // The delay keeps the answer away long enough for the lock to be seen. With an immediate
        // answer the first wait below could miss it.
        Server.Switches.Delay = TimeSpan.FromMilliseconds(100);
        Press("OK");
        // Nobody is to buy a second one because the first is late.
        RunUntil(() => UIMgr.Instance.IsAnyUILocked);
        RunUntil(() => Character.Get.shuttleBays > bays);
        Assert.Equal(owned - price, Account.Instance.premiumEarnable);
    }

    /// <summary>A token is spent at once, so nobody should find out only then that the crew come home too late.</summary>
    [Fact]
    public void AMissionForATokenPromisesOnlyPointsThatItCanStillBring()
    {
        Open<ShuttleBayPanel>();
        RunUntil(() => Sees(LanguageManager.Get("FactionItemEvent")));
        var running = Character.Get.Events.Find(known => known is { IsShuttlePhase: true, IsRunning: true })!;
        // With a later phase to come, a mission that ends too late for this one would still bring
        // points, and the mark would rightly stay.
        running.phases.RemoveAll(phase => phase.index > running.CurrentPhase!.index);
        // Ten minutes are left, too few for the mission to come home in time.
        running.CurrentPhase!.end_time = Timestamp.FromOffset(600);
        RunUntil(() => !Sees(LanguageManager.Get("FactionItemEvent")));
    }

    /// <summary>One whose points are being counted has nothing more to decide.</summary>
    [Fact]
    public void TheFactionsOfAnEventGatherPointsWhileThePlayerLooksOn()
    {
        var bay = Open<ShuttleBayPanel>();
        var lanterns = GameEvent.FindByInstanceId(9151)!;
        var goal = lanterns.CurrentPhaseGoals![0];
        Assert.True(Sees("Your missions decide who wins") && Sees(FormatUtil.FormatAmount(goal.victory_points)));
        // The first goal of the first phase, the same one that is watched on the client as goal.
        Server.Edit(player => player.FindEvent(9151)["phases"]![0]!["goals"]![0]!["own_points"] = 700);
        var before = goal.victory_points;
        Time.Leap(TimeSpan.FromMinutes(1));
        // Nothing is loaded by hand here: the open panel has to fetch the points itself once a
        // minute has passed. More than 700 is allowed, as others may gather points too.
        RunUntil(() => goal.victory_points >= before + 700);
        // What has been added until the player looks in again is there, and not counted first.
        LookAway(bay);
        Frames(60);
        // The amount is read again here and not taken from before, since it may have grown during
        // the look away.
        Assert.True(Sees(FormatUtil.FormatAmount(goal.victory_points)));
        Game.GameEventService.OnPhaseCalculationStarted(9151);
        // The start of the count changes the phase, and raising the event by hand makes the panel
        // look at it.
        Character.Get.EventsChanged.Raise();
        RunUntil(() => !Sees("Your missions decide who wins"));
    }
}
