/*
 * Drives the contest panel of an event's voyage against the local server, from choosing a crew
 * member to the result. Tests of the panel start with Begin, which signs in, opens it and sets the
 * crew's strength, and mostly go on with Fight for a whole contest. Tests that need a voyage under
 * way start with Watch instead, which sends a ship and opens the details. Both kinds find the
 * voyage through its event's id, and the last theory checks the sums of the rolls without any
 * panel.
 */
using Game;
using LocalServer;
using ServerState.Voyage;
using Voyages;

namespace Tests.Features.Voyages;

/// <summary>The bridge on which an event's voyage is stopped: choosing, rolling, and what comes of it.</summary>
public sealed class EncounterPanelTests : GameTest
{
    /// <summary>
    /// Set by Begin. Tests that start with Watch must not use it.
    /// </summary>
    private VoyageEventContestPanel _panel = null!;

    /// <summary>
    /// Looked up at each use, so it follows the service's present state. Once the voyage is claimed
    /// there is none, and tests then ask the service directly and expect null.
    /// </summary>
    private static Voyage Voyage => VoyageService.Instance.FindEventVoyage(9167)!;

    private void Begin(int strength)
    {
        LoadConfig();
        SignInWithFewImmortals();
        _panel = Open<VoyageEventContestPanel>();
        Train(strength);
        RunUntil(() => Sees("Whom do you send?"));
    }

    /// <summary>
    /// Lower and upper bound become the same, which takes the spread out of the skills. The tests
    /// win with 2000 and lose with 0. The edit is made on the server's player, not on the client's
    /// copy.
    /// </summary>
    private void Train(int strength) => Server.Edit(player =>
    {
        foreach (var ability in player.Character["crew"].Objects().SelectMany(member => member["skills"]!.AsObject()))
            (ability.Value!["range_min"], ability.Value["range_max"]) = (strength, strength);
    });

    /// <summary>
    /// Ends once the results are confirmed. What follows, an open gate or a crew member who is out,
    /// is left to the caller to wait for.
    /// </summary>
    private void Fight(string name)
    {
        Answer(name);
        Answer("Engage");
        RunUntil(() => Sees("Results"));
        Answer("Results");
    }

    [Fact]
    public void EachVictoryOpensAGateAndADefeatCanBeSaved()
    {
        Begin(2000);
        Assert.Equal((0, 5), (_panel.CurrentContestIndex, _panel.Encounter.contests.Count));
        Fight("Ilka");
        RunUntil(() => Sees("The gate is open") && Sees("+30") && Sees("×1.25"));
        Answer("Go on");
        RunUntil(() => Sees("The Map Reader"));
        Assert.Equal(1, _panel.CurrentContestIndex);

        // From here on contests are lost. The first was won at 2000 and has raised the multiplier
        // to 1.25.
        Train(0);
        var tokens = _panel.RevivalToken!.Quantity;
        Fight("Thalen");
        RunUntil(() => Sees("Thalen is out"));
        // Whoever decides about merits sees them.
        RunUntil(() => App.Pressable.Find("meritsBtn") is not null);
        Answer("Bring back, try again");
        Answer("Bring them back");
        RunUntil(() => Sees("Whom do you send?"));
        // Bringing Thalen back costs one token and keeps both the contest and the multiplier of
        // 1.25. When the last token is spent the item may be gone, which counts as 0.
        Assert.Equal((1, 1.25f, tokens - 1), (_panel.CurrentContestIndex, _panel.Encounter.encounterVPMultiplier, _panel.RevivalToken?.Quantity ?? 0));

        Fight("Thalen");
        // This time the defeat is accepted. The voyage moves on to the third contest, the second
        // stays failed, and the multiplier falls from 1.25 to 1.
        Answer("Go on");
        RunUntil(() => Sees("The Drill Sergeant"));
        Assert.Equal((1, EncounterContestData.State.failed), (_panel.Encounter.encounterVPMultiplier, _panel.Encounter.contests[1].state));
        // Thalen is still out, so choosing him offers to bring him back.
        Answer("Thalen");
        Assert.True(Sees("Bring back"));
    }

    /// <summary>It is settled all the same, and neither hurry nor noise remains.</summary>
    [Fact]
    public void WhoeverLeavesDuringTheRollsFindsTheContestSettled()
    {
        Begin(2000);
        Answer("Ilka");
        Answer("Engage");
        // An active fast-forward button shows that the rolls are running, which is the moment to
        // leave.
        RunUntil(() => SceneTree.FindFirst<FastForwardButton>() is { Object.IsActive: true });
        SceneTree.FindFirst<FastForwardButton>()!.StartPulse(isPressed: true);
        Assert.True(FastForwardButton.IsFastForwarding);
        _panel.Close();
        Frames(2);
        // Fast-forwarding is static state and would outlive the panel if closing it didn't end it.
        Assert.False(FastForwardButton.IsFastForwarding || UISoundMgr.IsUISourcePlaying());

        VoyageEventContestPanel.Open(Voyage);
        // The second contest comes up at once, so the first was settled although nobody saw its
        // result. Winning this one makes the index 2.
        RunUntil(() => Sees("The Map Reader"));
        Fight("Thalen");
        Answer("Go on");
        Assert.Equal(2, _panel.CurrentContestIndex);
    }

    [Fact]
    public void ARefusedContestCanBeTriedAgain()
    {
        Begin(2000);
        Answer("Ilka");
        // Set just before "Engage", which sends the request. It fails once with 503, so the same
        // contest goes through when Fight chooses and engages anew.
        Server.Switches.Faults["voyage/execute_encounter_contest"] = Fault.Once(503);
        Answer("Engage");
        Shown<ErrorPanel>().Close();
        Fight("Ilka");
        RunUntil(() => Sees("The gate is open"));
    }

    /// <summary>The event has its favourites, and the list of those aboard says what they have brought.</summary>
    [Fact]
    public void TheListOfThoseAboardNamesTheEventsBonus()
    {
        Begin(2000);
        var list = Run(UIMgr.Instance.EnsurePanelAsync<VoyageDetailsPanel>()).Object.GetInChildren<VoyageCrewList>(includeInactive: true)!;
        list.Show(Voyage);
        // Isolde is one of them, and never has the trait bonus as well.
        var isolde = list.Object.GetAllInChildren<VoyageCrewDisplay>(includeInactive: true).Single(display => display.Object.GetAllInChildren<Text>(includeInactive: true).Any(text => text.Value == "Isolde"));
        // The search includes inactive objects, so finding "+150" isn't enough. Its parent must be
        // active for the bonus to count as shown.
        Assert.Contains(isolde.Object.GetAllInChildren<Text>(includeInactive: true), text => text.Value == "+150" && text.Object.Parent!.ActiveSelf);
    }

    [Fact]
    public void ABoostGoesBackWhenItIsNoUseToTheNextOne()
    {
        Begin(300);
        var slot = _panel.Object.GetInChildren<ContestItemSlotControl>(includeInactive: true)!;
        var window = _panel.Object.GetInChildren<EncounterMainWindow>()!;
        var skill = slot.contestSkills![0];
        // Finds one crew member who has the slot's first skill and one who lacks it. FindIndex
        // gives -1 if there is no such member, so the test needs both kinds aboard.
        var (with, without) = (_panel.CrewsInfo.FindIndex(info => info.skills.Exists(known => known.skill == skill)), _panel.CrewsInfo.FindIndex(info => !info.skills.Exists(known => known.skill == skill)));
        var boost = Character.Get.items.First(item => item is { Type: ItemType.ShuttleConsumable, HasCritBonus: false });
        // Ties the boost to this one skill, whatever the configuration gives it, so that it is of
        // no use to the member without it.
        boost.voyageBonuses = new() { [skill] = new() };
        var general = Character.Get.items.First(item => item.HasCritBonus);
        window.PopulatePlayerDisplay(with);
        slot.OnItemSelected(boost);
        Assert.Same(boost, window.Boost);
        window.PopulatePlayerDisplay(without);
        Assert.Null(window.Boost);
        // A boost with a crit bonus doesn't depend on a skill, so it stays in place when the crew
        // member changes.
        slot.OnItemSelected(general);
        window.PopulatePlayerDisplay(with);
        Assert.Same(general, window.Boost);
    }

    [Fact]
    public void ALookIntoTheShopChangesNothingUnlessThePhaseIsOver()
    {
        Begin(300);
        Answer("Isolde");
        _panel.Object.GetInChildren<ContestItemSlotControl>()!.OnItemSelected(Character.Get.items.Find(item => item.symbol == "steady_hand"));
        Assert.True(Sees("45%"));
        // Taken before the panel closes, while the choice of crew member and boost is still there
        // to be kept. Calling it brings both back, as the name and the 45% show.
        var back = _panel.Resumer();
        _panel.Close();
        back();
        RunUntil(() => Sees("Isolde Vey") && Sees("45%"));

        back = _panel.Resumer();
        // The end of the phase closes the panel with an error. Going back afterwards must give the
        // error again and not enter the panel.
        GameEventService.OnPhaseCalculationStarted(9167);
        Shown<ErrorPanel>().Close();
        Assert.False(_panel.isEntered);
        back();
        Shown<ErrorPanel>();
        Assert.False(_panel.isEntered);
    }

    /// <summary>There is another voyage under way, which is no event's.</summary>
    [Fact]
    public void ALookIntoTheShopLeadsBackToTheSameShip()
    {
        Watch();
        Assert.True(LookAway(Shown<VoyageDetailsPanel>()).IsRelatedToEventInstanceId(9167));
    }

    /// <summary>Sends a ship to the race, and looks on.</summary>
    private void Watch()
    {
        Open<VoyageInfoPanel>();
        var crew = new List<Crew>();
        // Fills the slots in order with the first idle member who has the skill. Nobody's status
        // changes until the voyage begins, so those already picked have to be left out by hand.
        // First throws if a slot finds nobody.
        foreach (var slot in VoyageService.Instance.GetVoyageDescription("lamplighters_race")!.crewSlots)
            crew.Add(Character.Get.crew.First(member => member.ActiveStatus == CrewActiveStatus.Idle && member.HasSkill(slot.skill) && !crew.Contains(member)));
        Run(VoyageService.Begin("lamplighters_race", 6, crew, null, static _ => { }));
        VoyageDetailsPanel.Open(Voyage);
        Shown<VoyageDetailsPanel>();
    }

    [Fact]
    public void ThingsHelpOnTheWay()
    {
        Watch();
        Answer("Help them");
        Answer("Long Flare");
        Answer("Full speed");
        // After the speed-up it is the contest panel that shows, with the voyage at log index 3.
        Assert.Equal(3, Shown<VoyageEventContestPanel>().Voyage.logIndex);
    }

    [Fact]
    public void EverybodyIsHomeAtOnceWithWhatTheyHaveFound()
    {
        Watch();
        // It takes two answers with the same label before the voyage ends and the summary comes.
        Answer("Call home");
        Answer("Call home");
        Shown<VoyageSummaryPanel>();
        Answer("Unload");
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<VoyageSummaryPanel>());
        // Unloading claims the voyage, and after that the event has none.
        Assert.Null(VoyageService.Instance.FindEventVoyage(9167));
    }

    [Fact]
    public void TheCrewIsFilteredAndLooksAhead()
    {
        Begin(300);
        Assert.Equal(4, Cards().Count);
        // The filters add up: four cards at first, two with the toggle, one with the search as
        // well. "pilot" is in none of the short names, so the search looks at more than those.
        SceneTree.FindAll<Toggle>().First(toggle => toggle.Object.IsActive).IsOn = true;
        Assert.Equal(["Ilka", "Isolde"], Cards());
        SceneTree.FindAll<TextEntry>().First(entry => entry.Object.Name == "searchEntry").Value = "pilot";
        Assert.Equal(["Isolde"], Cards());

        static List<string> Cards() => [.. SceneTree.FindAll<VoyageEventCrewPrefab>().Where(card => card.Object.IsActive).Select(card => card.Crew!.ShortName)];
    }

    /// <summary>
    /// The first two results are the sums, the last two their shares of the greater sum. 40+10+10 =
    /// 60 against 10+10+10 = 30 gives 1 and 0.5. Two sums of 0 give 0 and 0, not the NaN of a
    /// division by zero.
    /// </summary>
    [Theory]
    [InlineData(new[] { 10, 20, 30 }, new[] { 20, 20, 20 }, 1f, 1f)]
    [InlineData(new[] { 0, 0, 0 }, new[] { 0, 0, 0 }, 0f, 0f)]
    [InlineData(new[] { 40, 10, 10 }, new[] { 10, 10, 10 }, 1f, 0.5f)]
    public void TheLightsRunAsFarAsTheSums(int[] own, int[] other, float ownShare, float otherShare)
    {
        var race = new RollResults(own, other, [], []).getVerticalBarSizes(3);
        Assert.Equal((own.Sum(), other.Sum(), ownShare, otherShare), (race[0], race[1], race[2], race[3]));
    }
}
