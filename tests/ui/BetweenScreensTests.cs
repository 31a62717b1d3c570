/*
 * Checks how panels give way to one another: a question keeps later panels waiting, a way into
 * another screen leads back, and a failed request raises an error only where the player has to
 * know. The tests press real buttons and then let the screens settle with Rest, RunUntil or Frames
 * before they look. Reach.Faults searches the open screens for a panel lying over a question, and
 * one test provokes that very fault. Server switches make requests fail from a chosen moment on.
 */
using App;
using Game;
using Game.Shop;
using Kelm.Scripts.UI.Panels;
using LocalServer;
using ServerState.Voyage;
using Tests.Features.Shop;
using Voyages;

namespace Tests.UI;

/// <summary>A question over which something else would open, ways that lead back, and what is said when a list can't be had.</summary>
public sealed class BetweenScreensTests : ShopTest
{
    private static bool IsOpen<T>() where T : UIPanel => UIMgr.Instance.IsPanelOpen<T>();

    /// <summary>The answer may make an end of what was to open.</summary>
    [Theory]
    [InlineData("Not now", true)]
    [InlineData("Call home", false)]
    public void ADilemmaWaitsForTheAnswerToAQuestion(string answer, bool comes)
    {
        Open<VoyageDetailsPanel>();
        var voyage = VoyageService.Instance.GetActiveVoyage()!;
        Press("Call home");
        Shown<ConfirmationPopupPanel>();
        // The dilemma is queued while the question stands open, which is the clash this test is
        // about.
        Do(VoyageMessages.QueueDilemma(voyage.id, "the_last_orchard"));
        RunUntil(() => voyage.WaitsForDecision, seconds: 40);
        // Being due is not enough: the frames give the dilemma time to push in, and it must not.
        Frames(120);
        Assert.Equal((true, false), (IsOpen<ConfirmationPopupPanel>(), IsOpen<VoyageDilemmaPanel>()));
        Assert.Empty(Reach.Faults());
        Answer(answer);
        Frames(120);
        Rest();
        // After "Not now" the voyage goes on and the dilemma opens. After "Call home" the voyage
        // is recalled, so the waiting dilemma must be dropped.
        Assert.Equal((comes, comes ? Voyage.State.started : Voyage.State.recalled), (IsOpen<VoyageDilemmaPanel>(), voyage.state));
    }

    /// <summary>A mission list with a quest's popup above it: both are there again.</summary>
    [Fact]
    public void ADialogComesBackWithWhatLiesBelowIt()
    {
        var disputes = Open<DisputePanel>();
        // Takes an item that is complete or current, since the test needs one whose press opens
        // the quest's popup.
        Press(disputes.Object.GetAllInChildren<TimelineQuestItem>().First(item => item.State is TimelineQuestItem.QuestState.complete or TimelineQuestItem.QuestState.current).Object.GetInChildren<Button>()!);
        var popup = Shown<QuestPopup>();
        popup.Object.GetAllInChildren<BalanceButton>().Find(balance => balance.currency == Currency.PremiumPurchasable)!.Object.Get<Button>()!.OnClick.Raise();
        Shown<ShopPanel>();
        Press("backBtn");
        // Waits for both layers, because bringing back only the popup or only the list would lose
        // part of the player's way.
        RunUntil(() => popup.isEntered && disputes.isEntered && !IsOpen<ShopPanel>());
        Rest();
        Assert.Empty(Reach.Faults());
        Frames(30);
        // One Escape closes just the popup on top. The list below must stay entered.
        UIMgr.Instance.OnEscapeKeyPressed();
        Rest();
        Assert.Equal((false, true), (popup.isEntered, disputes.isEntered));
    }

    /// <summary>Whoever has played it again, too: it leads on to nothing, and there may be stars left to win beside it. A flight on the way changes nothing.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void WhoeverChoosesNoTeamIsBackAtTheMissions(bool hasPlayed, bool flies)
    {
        Open<HUD>();
        Run(UIMgr.Instance.EnsurePanelAsync<SectorMapUIPanel>());
        var disputes = Open<DisputePanel>();
        var node = disputes.Object.GetAllInChildren<TimelineQuestItem>().First(item => item is { State: TimelineQuestItem.QuestState.complete, Quest.questType: Quest.QuestType.ConflictQuest });
        var place = Conflict.ConflictQuest.From(Do(MissionMessages.ConflictInfo(node.Quest!.id, false, Quest.MasteryLevel.Standard))).placeSymbol!;
        // For a flight the captain must be elsewhere already. Otherwise the place is set to that
        // of the conflict, so that no flight is needed.
        if (flies) Assert.NotEqual(place, Character.Get.location.place);
        else Character.Get.location.place = place;
        Press(node.Object.GetInChildren<Button>()!);
        Shown<QuestPopup>();
        Press("actionBtn");
        var team = Shown<ConflictCrewSelectPanel>();
        Frames(30);
        if (hasPlayed)
        {
            // The snapshot is taken before the panel closes, because its Context is needed to
            // resume the way afterwards. The missions must not be back after the closing alone, so
            // that their return is the work of Resume.
            var chosen = (ConflictCrewSelectPanel.ConflictCrewSelectPanelSnapshot)((ISnapshotable)team).CreateSnapshot();
            team.CloseForGood();
            Assert.False(disputes.isEntered);
            chosen.Context.Resume();
        }
        else UIMgr.Instance.OnEscapeKeyPressed();
        // Both ways, Escape and Resume, have to end here with the team panel gone.
        Shown<DisputePanel>();
        Assert.False(IsOpen<ConflictCrewSelectPanel>());
    }

    [Fact]
    public void TheVipLevelsOpenInSightAndLeadBack()
    {
        var panel = Open<ItemsInventoryPanel>();
        // With the day's uses at the limit, pressing a ration leads to the question that offers
        // the VIP levels.
        Account.Instance.replicatorUsesToday = Account.Instance.replicatorLimit;
        Press(panel.Object.GetAllInChildren<ItemDisplay>().First(tile => tile.Object.Parent?.Name == "_rationTypeParent").Object.GetInChildren<Button>()!);
        Answer("VIP levels");
        // The inventory must have stepped aside, or the levels would open where nobody sees them.
        Assert.Equal((true, false), (Shown<VipPanel>().isShown, panel.isEntered));
        Frames(30);
        UIMgr.Instance.OnEscapeKeyPressed();
        RunUntil(() => panel.isEntered);
        Assert.False(IsOpen<VipPanel>());
    }

    [Fact]
    public void NobodyIsAskedToLeaveTheGameWhileSomebodyArrives()
    {
        Open<HUD>();
        Open<Game.CrewCrafting.CrewCraftingRewardMoment>();
        Frames(30);
        UIMgr.Instance.OnEscapeKeyPressed();
        Frames(30);
        // Escape must do nothing at all here: the moment stays open, and no question about leaving
        // appears.
        Assert.Equal((true, false), (IsOpen<Game.CrewCrafting.CrewCraftingRewardMoment>(), IsOpen<ConfirmationPopupPanel>()));
    }

    /// <summary>News that come meanwhile are told after the answer, and leave the question as it is.</summary>
    [Fact]
    public void NewsWaitForTheAnswerToAQuestion()
    {
        Open<HUD>();
        // Not awaited, because the task ends only with the answer, which the test gives further
        // down.
        var answer = ConfirmationPopupPanel.Build().Title("Really?").ConfirmText("Sell").ShowAsync();
        Shown<ConfirmationPopupPanel>();
        UIMgr.Instance.WhenAnswered(() => ConfirmationPopupPanel.Build().Title("News").UseBigConfirm(true).Show());
        Rest();
        // The news has been handed over, yet the first question is still seen and its task still
        // open.
        Assert.Equal((true, false), (Sees("Really?"), answer.IsCompleted));
        Answer("Sell");
        Assert.True(Run(answer));
        RunUntil(() => Sees("News"));
    }

    /// <summary>The checks of all screens rely on this.</summary>
    [Fact]
    public void WhatOpensOverAQuestionIsFound()
    {
        Open<PurchasePopupPanel>();
        // Free of faults before the second panel comes, so what is found below can only stem from
        // that one.
        Assert.Empty(Reach.Faults());
        ConfirmationPopupPanel.Tell("FleetInvitation", "FleetHaveOne");
        Shown<ConfirmationPopupPanel>();
        Assert.Contains(Reach.Faults(), fault => fault.Contains("has opened over the question of PurchasePopupPanel"));
    }

    /// <summary>The goods that were there stay, and the reward isn't followed by an error.</summary>
    [Fact]
    public void WhatWasBoughtIsNotToldAsFailed()
    {
        var panel = Open<FactionStorePanel>();
        var store = panel.Object.GetInChildren<LayoutInsert>()!;
        var (goods, layout) = (store.Tiles.Count, Character.Get.factions.First(static faction => faction.shop_layout is not null).shop_layout!);
        Assert.True(goods > 0);
        // From here on each request fails, after the goods have been loaded once.
        Server.Switches.Faults[Switches.Everything] = Fault.Error(503);
        store.OpenFactionLayout(layout);
        Rest();
        // A failed reload of the layout that is already open keeps the tiles and stays silent.
        Assert.Equal((false, goods), (IsOpen<ErrorPanel>(), store.Tiles.Count));
        // Whoever opens another shop hears why it is empty.
        store.OpenFactionLayout("elsewhere");
        Shown<ErrorPanel>();
    }

    [Fact]
    public void AnAnsweredLetterIsGoneAlsoWhenTheOthersCannotBeHad()
    {
        Open<MailPanel>();
        Press("For the cold watch");
        Rest();
        // Only the mailbox fails, and only once the letter is open. Accepting still works, but the
        // list can't be fetched afresh.
        Server.Switches.Faults["mailbox"] = Fault.Error(503);
        Answer("Accept");
        Assert.Equal((false, false), (IsOpen<ErrorPanel>(), Sees("For the cold watch")));
        // The other letters must stay, so only the answered one is taken out of the list at hand.
        Assert.True(SceneTree.FindFirst<MailPanel>()!.Object.GetInChildren<VirtualList.VirtualVerticalList>()!.ItemCount > 0);
    }
}
