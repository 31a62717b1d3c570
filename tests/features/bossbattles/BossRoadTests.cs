/*
 * Walks through the boss battle screens as a player would, opening panels, pressing buttons or
 * answering by their text, and naming the panel that has to show next. Root, Battle and Valour
 * read the shared game state anew at each use, so a value that is compared later has to be copied
 * first. Tests that begin with Open leave the loading to it, and the others load the config and
 * sign in to prepare something beforehand. Whether an announcement comes up depends on the attacks
 * remembered in FleetBossBattlesPlayerPrefs, which some tests therefore fill by hand.
 */
using Game.FleetBossBattles;
using Game.FleetBossBattles.UI;
using Game.FleetBossBattles.UI.Announcements;
using Game.FleetBossBattles.UI.Widgets;
using Game;
using Game.ShipCollection;

namespace Tests.Features.BossBattles;

/// <summary>The ways of a captain who fights bosses.</summary>
public sealed class BossRoadTests : GameTest
{
    private static FleetBossBattlesRoot Root => FleetBossBattlesRoot.Get();

    private static FleetBossBattle Battle(string symbol) => Root.GetBattle(symbol)!;

    private static int Valour => Account.Instance.GetCurrency(Currency.FleetBossBattlesEnergy);

    /// <summary>
    /// The list is opened first so that the boss panel has a panel beneath it to lead back to.
    /// </summary>
    private void See(string symbol)
    {
        Open<FleetBossBattlesPanel>();
        FleetBossBattlesBossInfoPanel.OpenFor(symbol);
        Shown<FleetBossBattlesBossInfoPanel>();
    }

    /// <summary>From the list to the boss, through the launch tube into the battle, and back with what it has brought.</summary>
    [Fact]
    public void ABossIsAttacked()
    {
        LoadConfig();
        SignInAsVeteran();
        var ship = Character.Get.ships.Find(ship => ship.symbol == "kestrel_lark")!;
        // The ship and one crew member are set up by message, so that the test can go on to engage
        // without choosing either on screen. A refusal has to fail here and not several panels
        // later.
        Assert.False(Run(NetMsg.Post("fleet_boss_battles/setup_ship").Param("difficulty_id", Battle("hollow_choir_0").DifficultyId).Param("ship", ship.id).Param("slots[0]", 31).SendAsync(lockUI: false)).IsError);
        See("hollow_choir_0");
        // The captain is put where the boss is, on the client's own object, so that the action
        // button can lead to the attack.
        Character.Get.location.place = Battle("hollow_choir_0").PlaceSymbol!;
        // Both are copied now, because the attack changes them in the shared state.
        var (left, valour) = (Battle("hollow_choir_0").Status.Hp, Valour);
        Press("actionButton");
        // The first attack of all.
        Shown<FleetBossBattlesAnnouncementPanel>();
        Answer("Continue");
        Shown<FleetBossBattleAttackPanel>();
        Press("engageButton");
        Answer(LanguageManager.Get("pvpStartBattle"));
        Shown<ShipBattlePanel>();
        // The attack is paid for when the battle panel shows, not when the battle ends.
        Assert.Equal(valour - 1, Valour);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<FleetBossBattlesRewardsPanel>(), "the battle has ended");
        Rest();
        // Any loss will do, since the test does not fix how much damage the battle deals.
        Assert.True(Battle("hollow_choir_0").Status.Hp < left);
        Answer("Continue");
        Shown<FleetBossBattlesBossInfoPanel>();
    }

    [Fact]
    public void ABossThatStillSleepsTellsWhoHasToBeBeatenFirst()
    {
        LoadConfig();
        SignInAsVeteran();
        var panel = Open<FleetBossBattlesPanel>();
        // A virtual list only builds the cards near its view, so it is moved to the last battle
        // before a blocked card is looked for.
        panel.Object.GetInChildren<VirtualList.VirtualHorizontalList>()!.CenterOn(Root.Battles.Count - 1);
        Rest();
        // Cards that are not on screen may exist too, hence the check for visibility.
        var card = SceneTree.FindAll<FleetBossBattleCardBlocked>().First(card => card.Object.IsVisibleInHierarchy());
        var texts = card.Object.GetAllInChildren<Text>().Select(static string? (text) => text.Value).ToList();
        // The battle behind the card is found by the name that the card displays. Its blocker then
        // gives the name that the hint has to contain.
        var own = Root.Battles.First(battle => battle.IsBlocked && texts.Contains(battle.Difficulty!.Name));
        Assert.Contains($"Beat “{Battle(own.BlockerBoss!).Difficulty!.Name}” first", texts);
    }

    /// <summary>The everyday ship stays the same.</summary>
    [Fact]
    public void WhoeverLooksForAShipForABossComesBackWithIt()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
        var (everyday, isBack) = (Character.Get.currentShipId, false);
        // With a boss context the equip button calls the callback and leaves the captain's current
        // ship alone. The id copied above shows that.
        ShipDetailsPanel.OpenWith(() => isBack = true, bossContext: new(Battle("brass_tide_1").Difficulty!, null));
        Shown<ShipDetailsPanel>();
        Answer("equipBtn");
        Assert.Equal((true, everyday), (isBack, Character.Get.currentShipId));
    }

    /// <summary>Somebody was meant for a link that a mate has taken meanwhile.</summary>
    [Fact]
    public void WhoeverIsNotNeededInAChainCanBeChosenAgain()
    {
        var panel = Open<FleetBossBattlesComboChainPanel>();
        var battle = Root.Battles.First(battle => battle.Combo == panel.Combo);
        // Two free links are needed: one that a mate takes, and one that has to stay as it was.
        var cards = panel.Object.GetAllInChildren<ComboNodeCard>().FindAll(card => card.CurrentState == ComboChainIndicatorState.Inactive).Take(2).ToList();
        foreach (var (station, card) in cards.Index())
        {
            // The first card is tied to station 0 and the second to station 1, matching the slots
            // 30 and 33 in the save below.
            card.CrewSlotIndex = station;
            card.SetState(ComboChainIndicatorState.Highlighted, Character.Get.crew[station]);
        }
        var save = new ComboChainStateSave(battle, cards, new() { shipId = battle.Difficulty?.Setup?.shipId ?? 0, slots = [30, 33] });
        // A mate takes the first link after the save was made. The save still counts as current,
        // but the station tied to that link is emptied, so 30 becomes 0 while 33 keeps its place.
        Merge(battle.Combo!.Nodes[cards[0].Index], "{'unlocked_character': {'name': 'Marta Quay'}}");
        Assert.False(save.IsOutdated(battle));
        Assert.Equal([0, 33], save.SavedSetup.slots!);
    }

    /// <summary>Whoever fights along sees once that a chain has closed.</summary>
    [Fact]
    public void AClosedChainIsAnnounced()
    {
        Open<FleetBossBattlesPanel>();
        var battle = Root.Battles.First(battle => battle is { CanAttack: true, Combo.RestartNumber: > 0 });
        // The id is remembered as text, and it makes the captain one who has fought this boss. It
        // has to be there before the boss panel opens, since that is when the announcement is due.
        FleetBossBattlesPlayerPrefs.LatestAttacks.AddItem($"{battle.Status.Id}");
        FleetBossBattlesBossInfoPanel.OpenFor(battle.Symbol!);
        Shown<FleetBossBattlesAnnouncementPanel>();
        Answer("Continue");
        Shown<FleetBossBattlesBossInfoPanel>();
        UIMgr.Instance.OnEscapeKeyPressed();
        Shown<FleetBossBattlesPanel>();
        FleetBossBattlesBossInfoPanel.OpenFor(battle.Symbol!);
        Shown<FleetBossBattlesBossInfoPanel>();
        // An announcement might need some frames to appear, so its absence is only checked after
        // things have settled.
        Rest();
        Assert.False(UIMgr.Instance.IsPanelOpen<FleetBossBattlesAnnouncementPanel>());
    }

    [Fact]
    public void WhatClosedBeforeTheFirstAttackIsNoNews()
    {
        Open<FleetBossBattlesPanel>();
        var battle = Root.Battles.First(battle => battle is { CanAttack: true, Combo.RestartNumber: > 0 });
        // Registering the attack makes the closings up to now old news. Only the restart number
        // raised by one below is new.
        FleetBossBattlesAnnouncementPanel.RegisterAttack(battle);
        Assert.False(HasNews());
        Merge(battle.Combo!, $"{{'restart_number': {battle.Combo!.RestartNumber + 1}}}");
        Assert.True(HasNews());

        // If there is nothing to play, the callback runs before the call returns. A callback that
        // has not run by then means that an animation has begun.
        bool HasNews()
        {
            var hasGoneOn = false;
            FleetBossBattlesAnnouncementPanel.PlayComboAnimationIfNeeded(battle, () => hasGoneOn = true);
            return !hasGoneOn;
        }
    }

    [Fact]
    public void AClosedChainIsToldOfBeforeTheWayLeadsOn()
    {
        Open<FleetBossBattlesPanel>();
        var (battle, hasGoneOn) = (Root.Battles.First(battle => battle is { CanAttack: true, Combo.RestartNumber: > 0 }), false);
        FleetBossBattlesPlayerPrefs.LatestAttacks.AddItem($"{battle.Status.Id}");
        FleetBossBattlesRewardsPanel.Build().Battle(battle).OnConfirm(() => hasGoneOn = true).Show();
        Shown<FleetBossBattlesRewardsPanel>();
        Answer("Continue");
        Shown<FleetBossBattlesAnnouncementPanel>();
        // The first Continue leaves the rewards but must not call OnConfirm yet. That waits for
        // the Continue of the announcement.
        Assert.False(hasGoneOn);
        Answer("Continue");
        RunUntil(() => hasGoneOn);
        Assert.False(UIMgr.Instance.IsPanelOpen<FleetBossBattlesRewardsPanel>());
    }

    [Fact]
    public void WhatAnEndedBattleBringsIsClaimed()
    {
        Open<FleetBossBattlesPanel>();
        // First throws if no battle has a reward pending, so the test cannot run on without its
        // subject.
        var ended = Root.Battles.First(battle => battle.State == FleetBossBattleState.PendingReward);
        Press("See the result");
        Shown<FleetBossBattlesAnnouncementPanel>();
        Answer("Continue");
        Shown<FleetBossBattlesClaimRewardPopup>();
        Answer("Claim");
        Shown<FleetBossBattlesPanel>();
        // The battles are read anew from the root, because the claim shows in the current list:
        // the state has moved on and the entitlement is marked as claimed.
        Assert.Contains(Root.Battles, battle => battle.State != FleetBossBattleState.PendingReward && battle.RewardEntitlement is { Claimed: true });
        Assert.NotNull(ended);
    }

    [Fact]
    public void AnotherShipIsChosenAndTheWayLeadsBack()
    {
        var panel = Open<FleetBossBattleAttackPanel>();
        Press("Change ship");
        var ships = Shown<ShipDetailsPanel>();
        // The one for the boss counts as the one in use, whichever the captain flies.
        Character.Get.currentShipId = Character.Get.ships.First(ship => ship != ships.SelectedShip!.ShipPreviewEntry.characterShip).id;
        // The id was changed directly, so the preview entries are refreshed before the ship is
        // asked whether it is the current one.
        ShipSchematicManager.instance.RefreshPreviewEntries();
        Assert.True(ships.SelectedShip!.IsCurrentShip);
        UIMgr.Instance.OnEscapeKeyPressed();
        // The way back has to reach the very panel it started from, not a second one of the same
        // kind.
        Assert.Same(panel, Shown<FleetBossBattleAttackPanel>());
    }

    /// <summary>The list lies over the stations to the right, so that a press there would choose somebody for the left one.</summary>
    [Fact]
    public void EachStationCanBePressedAfterTheOther()
    {
        var panel = Open<FleetBossBattleAttackPanel>();
        var stations = panel.Object.GetInChildren<BattleStations.BattleStationsDisplay>()!;
        // The picker is inactive until a station is pressed, so the search has to include inactive
        // objects.
        var picker = panel.Object.GetInChildren<SelectCrewPanel>(includeInactive: true)!;
        var seated = new List<Crew>();
        foreach (var slot in stations.Slots.Where(static slot => slot.Object.ActiveSelf))
        {
            Press(slot.button);
            Rest();
            Assert.True(stations.IsChoosing);
            // Somebody without a seat is taken each time, as choosing a seated member would not
            // fill another station.
            seated.Add(picker.AllCrew.First(member => !stations.Roster!.Contains(member)));
            picker.SelectCrew(seated[^1], playerDriven: true);
            Rest();
            Assert.False(stations.IsChoosing);
        }
        // With a single station the test would say nothing about pressing one after the other.
        Assert.True(seated.Count > 1);
        Assert.Equal(seated, seated.Select((_, i) => stations.Roster!.GetCrew(i)));
    }

    /// <summary>Whoever is chosen for a link comes along with the next attack.</summary>
    [Fact]
    public void SomebodyIsSentToTheChain()
    {
        var panel = Open<FleetBossBattlesComboChainPanel>();
        var picker = panel.Object.GetInChildren<ComboNodeCrewListPanel>(includeInactive: true)!;
        // Not every free link has somebody who fits. The loop opens one after the other and stops
        // at the first with candidates, leaving its picker open. A picker without any is closed
        // before the next press.
        foreach (var card in panel.Object.GetAllInChildren<ComboNodeCard>().Where(card => card.CurrentState == ComboChainIndicatorState.Inactive))
        {
            Press(card.Object.GetInChildren<Button>()!);
            Rest();
            Assert.True(picker.isEntered);
            if (!picker.ListSource.IsEmpty) break;
            UIMgr.Instance.OnEscapeKeyPressed();
            Rest();
        }
        // The first candidate is remembered before the press that closes the picker, and the first
        // display in the picker is taken to show the same one.
        var chosen = picker.ListSource.Data[0];
        Press(picker.Object.GetInChildren<CrewDisplay>()!.Object.GetInChildren<Button>()!);
        Rest();
        Assert.False(picker.isEntered);
        Assert.True(Sees("One of yours joins the chain with your next attack."));
        Press("Continue");
        Rest();
        Assert.True(panel.ShipSetupTracker!.InflatedSetup!.roster.Contains((Crew)chosen));
    }

    [Fact]
    public void WhoeverLeavesTheFleetLeavesTheBosses()
    {
        Open<FleetBossBattlesPanel>();
        Account.Instance.fleetInfo.Leave();
        // The panel has to close by itself after the captain has left, and the message is awaited
        // separately afterwards.
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<FleetBossBattlesPanel>());
        RunUntil(() => Sees("You no longer belong to this fleet."));
    }
}
