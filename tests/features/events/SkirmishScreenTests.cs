/*
 * Walks through a skirmish: the dashboard with its choice of ship, the battle start with its
 * stations, and the rewards between battles. SignIn has to come first, since the event is found
 * only once the player is loaded. Skirmish.OpenUI then picks the panel by the progress of the run,
 * and Shown waits for it. Most tests press their way on from there; one reads a bare record
 * without any screen, and others bring in server errors or a leap in time.
 */
using App;
using Game.ShipCollection;
using LocalServer;
using static GameEvent.SkirmishEventContent;

namespace Tests.Features.Events;

/// <summary>The screens of a skirmish, from the choice of a ship to the choice between loot and repair.</summary>
public sealed class SkirmishScreenTests : GameTest
{
    private const int Event = 9161;

    private static GameEvent Running => GameEvent.FindByInstanceId(Event)!;
    private static GameEvent.SkirmishEventContent Skirmish => Running.SkirmishContent!;

    /// <summary>
    /// The progress is written last, over what the server sent, and only into the client's copy.
    /// The server keeps its own, so a test in which it has to agree edits that too. Without a value
    /// the run stands where the server's record has it.
    /// </summary>
    private void SignIn(string? progress = null)
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
        if (progress is not null) Skirmish.currentProgress = progress;
    }

    [Fact]
    public void ARecordThatLacksSomethingAnswersNothing()
    {
        // The difficulty has no opponents here and the battle index lies past the only entry of
        // traits, so each lookup must come back empty instead of throwing.
        var content = Read<GameEvent.SkirmishEventContent>("""
            {'current_difficulty': 'epic', 'battle_index': 7, 'reroll_info': 'One.\\nTwo.', 'bonus_crew': ['ilka'], 'bonus_traits': ['spy'],
             'battle_traits': [{'traits': ['cook']}], 'difficulty_lockout': {'elite': {'min': 3, 'max': 4}}, 'event_ships': [12],
             'opponents': {'normal': [{'opponent': {'id': 0, 'name': 'Toll'}, 'vp': 5}]}}
            """);
        // The record holds an escaped backslash and an n, two characters after parsing, and they
        // must come out as a real line break.
        Assert.Equal("One.\nTwo.", content.rerollInfo);
        Assert.Equal((null, null, 0, null, 0), (content.CurrentDifficultyConfig, content.CurrentOpponent, content.CurrentBattleTraits.Length, content.Ship, content.BonusHull));
        // The bounds of 3 and 4 both belong to the allowed range, so 2 and 5 are locked out. A
        // difficulty without an entry, like epic, locks out no ship.
        Assert.Equal([false, true, true, false], new[] { 2, 3, 4, 5 }.Select(rarity => !content.IsShipLockedOut("elite", new() { rarity = rarity })));
        Assert.False(content.IsShipLockedOut("epic", new() { rarity = 1 }));

        content.battleIndex = 0;
        Merge(content, "{'current_difficulty': 'normal'}");
        Assert.Equal("Toll", content.CurrentOpponent!.name);
        // An empty list in a merge replaces the old one. If it were passed over, Toll would still
        // be found.
        Merge(content, "{'opponents': {'normal': [], 'elite': []}}");
        Assert.Null(content.CurrentOpponent);
        // In turn a bonus by symbol, by a trait of the event, by a trait of the battle at index 0,
        // and none.
        Assert.Equal([true, true, true, false], new OwnedCrew[] { new() { symbol = "ilka" }, new() { traits = ["spy"] }, new() { traits = ["cook"] }, new() { traits = ["noble"] } }.Select(content.CrewHasBonus));
    }

    [Theory]
    [InlineData(ProgressAvailable, typeof(SkirmishEventDashboard))]
    [InlineData(ProgressFailed, typeof(SkirmishEventDashboard))]
    [InlineData(ProgressComplete, typeof(SkirmishEventDashboard))]
    [InlineData(ProgressReady, typeof(SkirmishBattleStartPanel))]
    [InlineData(ProgressSuccess, typeof(EventRewardsPanel))]
    [InlineData(ProgressDisconnected, typeof(ConfirmationPopupPanel))]
    public void TheEventLeadsToWhereTheRunStands(string progress, Type panel)
    {
        SignIn(progress);
        // The events panel lies underneath, so that the escape further down has somewhere to lead
        // back to.
        EventsPanel.Open(Skirmish.Parent!);
        Shown<EventsPanel>();
        Skirmish.OpenUI();
        // The type is known only at run time, so the panel is looked up by it and must have
        // finished entering.
        RunUntil(() => UIMgr.Instance.FindPanel(panel) is { isEntered: true });
        if (UIMgr.Instance.FindPanel(panel) is SkirmishPanel)
        {
            Rest();
            UIMgr.Instance.OnEscapeKeyPressed();
            Shown<EventsPanel>();
        }
        // Only a run that was cut off goes on: the question comes first, and the battle screen
        // must wait until it is confirmed.
        if (progress != ProgressDisconnected) return;
        Rest();
        Assert.False(UIMgr.Instance.IsPanelOpen<SkirmishBattleStartPanel>());
        Skirmish.OnConfirmDisconnected();
        Shown<SkirmishBattleStartPanel>();
    }

    [Fact]
    public void AShipIsChosenInTheCollectionAndPaidForWithIntel()
    {
        SignIn(ProgressAvailable);
        // SignIn changed only the client. Setting out is answered from the server's record, which
        // has to allow a new run as well.
        Server.Edit(player => player.FindEvent(Event)["content"]!["progress"] = ProgressAvailable);
        EventsPanel.Open(Running);
        Shown<EventsPanel>();
        Skirmish.OpenUI();
        Shown<SkirmishEventDashboard>();
        Assert.True(Sees("Elite"));
        Press("chevron_right");
        Assert.True(Sees("Epic") && Sees("First you need a ship for this."));
        // Without a ship there is no button to set out, not even a disabled one to find.
        Assert.Null(Pressable.Find("Set out"));
        Answer("Choose a ship");
        var ships = Shown<ShipDetailsPanel>();
        Assert.True(Sees("Ships with 4–5 stars") && !Sees("Kestrel Lark"));
        Assert.Equal("Quiet Argument", ships.SelectedShip!.Ship.name);
        Answer("Take this ship");
        Shown<SkirmishEventDashboard>();
        // The chosen difficulty has to outlast the way to the collection and back, or the ship
        // would be taken for Elite.
        Assert.True(Sees("Epic") && Sees("Quiet Argument") && Sees("Hull bonus +59,473"));
        Answer("Set out");
        Shown<SkirmishBattleStartPanel>();
        Assert.True(Sees("1/5") && Sees("The Fine Print"));
        Assert.Equal(40, Account.Instance.GetCurrency(Currency.Intel));
        Answer("Fight");
        Assert.True(Sees("Not every station is filled"));
        Answer("Cancel");
        // Nobody is offered another run before this one is over.
        UIMgr.Instance.OnEscapeKeyPressed();
        Shown<EventsPanel>();
    }

    [Fact]
    public void BetweenTwoBattlesThereIsLootOrARepair()
    {
        // No progress is given, so the server's own record counts: a won battle, the second of
        // five.
        SignIn();
        Skirmish.OpenUI();
        Shown<EventRewardsPanel>();
        Assert.True(Sees("2/5") && Sees("38,768"));
        // Going on is offered only once the choice is made, and taking the loot also takes the
        // repair away.
        Assert.Null(Pressable.Find("Continue"));
        Answer("Take the loot");
        RunUntil(() => Pressable.Find("Continue") is not null);
        Assert.Null(Pressable.Find("Mend the hull"));
        var first = Loot();
        Answer("Fish out more");
        Answer("OK");
        RunUntil(() => Skirmish.rerollsAvailable == 1);
        // What was taken before still stands there, also after a look into the shop.
        RunUntil(() => Loot() > first);
        var all = Loot();
        LookAway(UIMgr.Instance.FindPanel<EventRewardsPanel>()!);
        // The panel may need some frames to build its list again, so the same sum is waited for
        // and not asserted at once.
        RunUntil(() => Loot() == all && Pressable.Find("Fish out more") is not null);
        Answer("Continue");
        Shown<SkirmishBattleStartPanel>();
        Assert.True(Sees("3/5"));
    }

    /// <summary>
    /// Adds up the visible texts of the bonus list. Only the digits of a text count, so "1,200"
    /// gives 1200, and a text without digits counts as 1. "x25" beside a bare name makes 26.
    /// </summary>
    private static int Loot() => SceneTree.FindFirst<EventRewardsPanel>()!.Object.GetAllInChildren<RewardScrollView>().Find(view => view.Name == "bonusRewardList")!
        .Object.GetAllInChildren<Text>().Where(text => text.Object.IsVisibleInHierarchy()).Sum(text => int.TryParse(string.Concat(text.Value.Where(char.IsDigit)), out var count) ? count : 1);

    [Fact]
    public void ASecondPressOnAStationPutsThePickerAway()
    {
        SignIn(ProgressReady);
        Skirmish.OpenUI();
        var stations = Shown<SkirmishBattleStartPanel>().Object.GetInChildren<SkirmishBattleStationsDisplay>()!;
        // The third press shows that putting the picker away leaves the station ready to be
        // pressed again.
        foreach (var isChoosing in new[] { true, false, true })
        {
            Press(stations.Slots[0].button);
            Rest();
            Frames(30);
            Assert.Equal(isChoosing, stations.IsChoosing);
        }
    }

    [Fact]
    public void AWholeHullNeedsNoRepair()
    {
        SignIn();
        // Changed before the screen opens, so that it is built with a whole hull.
        Skirmish.hull = Skirmish.maxHull;
        Skirmish.OpenUI();
        Shown<EventRewardsPanel>();
        RunUntil(() => Pressable.Find("Take the loot") is not null);
        Assert.False(Sees("Mend the hull") || Sees("or"));

        // What costs prisms comes to lie where the loot was taken. Whoever presses on gets none of it.
        var (loot, prisms) = (Pressable.Find("Take the loot")!.Rect.WorldRect.Center + new Vector2(170, 0), Account.Instance.premiumPurchasable);
        Novelty.Time = 0.3;
        Frames(60);
        Player.Click(loot);
        RunUntil(() => Sees("Fish out more"));
        Frames(30);
        // Shows that the button which costs prisms really lies under the point. Without this,
        // prisms left untouched by the second click would prove nothing.
        Assert.Equal("_rerollButton", Novelty.Target(Canvas.Pick(loot)?.Object)?.Name);
        Player.Click(loot);
        Rest();
        Assert.Equal(prisms, Account.Instance.premiumPurchasable);
    }

    [Fact]
    public void WhatTheServerRefusesIsTakenBack()
    {
        SignIn(ProgressReady);
        Skirmish.OpenUI();
        var panel = Shown<SkirmishBattleStartPanel>();
        var stations = panel.Object.GetInChildren<SkirmishBattleStationsDisplay>()!;
        // The array is a copy from before the press, while the roster is the live object.
        // Comparing them later shows that this same roster was put back.
        var (before, roster) = (stations.Roster!.ToArray(), stations.Roster);
        Press(stations.Slots[0].button);
        Rest();
        // Set when the picker is already open, and only for adding crew, so nothing before the
        // choice can fail.
        Server.Switches.Faults["battle_stations/add_crew_for_event"] = Fault.Error(400);
        Answer("Quenby Ashdown");
        // Only the end of the phase is told as such.
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Assert.False(Sees("This phase is over"));
        Answer("OK");
        Assert.Equal(before!, roster.ToArray()!);
        Assert.True(panel.isEntered);
    }

    [Fact]
    public void WhenThePhaseIsOverTheScreenGoes()
    {
        SignIn(ProgressReady);
        Skirmish.OpenUI();
        Shown<SkirmishBattleStartPanel>();
        // The same signal comes twice. While the phase runs it must leave the screen alone, and
        // only after the leap of 30 hours may it close it.
        Character.Get.EventsChanged.Raise();
        Rest();
        Assert.True(UIMgr.Instance.IsPanelOpen<SkirmishBattleStartPanel>());
        Time.Leap(TimeSpan.FromHours(30));
        Character.Get.EventsChanged.Raise();
        RunUntil(() => Sees("This phase is over"));
        Assert.False(UIMgr.Instance.IsPanelOpen<SkirmishBattleStartPanel>());
    }
}
