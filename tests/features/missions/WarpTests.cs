/*
 * Covers the popup of a quest that can be played again and the repetition of mastered quests, for
 * energy or for a film. Some tests go through the popup and press its buttons, others send the
 * messages directly and so see the server's own rules without those of the popup. Nearly all of
 * them use one quest of the signed-in player, found through Beacon, which is the live object: what
 * a test changes in it shows up when the popup is next opened. OpenBeacon is the usual way in and
 * returns when the popup can be used.
 */
using Corvane.Ads;

namespace Tests.Features.Missions;

/// <summary>The popup of a quest that can be played again, and its repetition by the crew.</summary>
public sealed class WarpTests : GameTest
{
    private const int DarkBeacon = 6102;

    /// <summary>
    /// Looked up at each use, as tests close the popup and open it again; it must exist, or the
    /// next access throws.
    /// </summary>
    private static QuestPopup Popup => UIMgr.Instance.FindPanel<QuestPopup>()!;
    private static WarpButtons Warp => Popup.Object.GetInChildren<WarpButtons>()!;
    /// <summary>
    /// Missions may come without quests, and the comparison with true turns that null into a no.
    /// </summary>
    private static Mission Story => Character.Get.accepted_missions.First(mission => mission.quests?.Exists(quest => quest.id == DarkBeacon) == true);
    private static Timeline.ReplayableQuest Beacon => Story.quests!.Find(quest => quest.id == DarkBeacon)!;

    /// <summary>
    /// Finds hidden parts too, so a test can look at a button that isn't shown, and throws when
    /// none has the name.
    /// </summary>
    private static T Part<T>(string name) where T : Component => Popup.Object.GetAllInChildren<T>(includeInactive: true).First(part => part.Name == name);

    public WarpTests()
    {
        LoadConfig();
        SignInAsVeteran();
    }

    /// <summary>
    /// The provider is static and would reach into the next test, so it is put back before the rest
    /// is taken down.
    /// </summary>
    public override void Dispose()
    {
        VideoAds.AdProvider = new NullAdProvider();
        base.Dispose();
    }

    /// <summary>
    /// Energy divided by cost, rounded down and kept between 1 and 10: 25 / 6 gives 4, 200 / 5
    /// would give 40 and is cut to 10, and 3 / 6 gives 0 and is raised to 1. A cost of 0 must not
    /// divide; 7 energy then gives 7.
    /// </summary>
    [Theory]
    [InlineData(25, 6, 4)]
    [InlineData(200, 5, 10)]
    [InlineData(3, 6, 1)]
    [InlineData(7, 0, 7)]
    public void EnergySaysHowOftenAtOnce(int energy, int cost, int factor) => Assert.Equal(factor, WarpButtons.MultiFactor(energy, cost));

    [Fact]
    public void EachQuestIsRepeatedOrRefusedWithAReason()
    {
        // The ids are copied first, because the replies to the requests below may change the
        // missions. The range makes sure that the check of all quests doesn't pass on an empty
        // list.
        var quests = Character.Get.accepted_missions.SelectMany(mission => mission.quests ?? []).Select(quest => quest.id).ToList();
        Assert.InRange(quests.Count, 10, 100);
        Assert.All(quests, id =>
        {
            var reply = Run(NetMsg.Get("quest/warp").Param("id", id).Param("mastery_level", 0).Param("factor", 1).SendAsync(lockUI: false));
            // A refusal with 400 is a proper answer; anything else, such as a 500, names the quest
            // that caused it.
            Assert.True(reply.StatusCode is 200 or 400, $"{id}: {reply.RequestText}");
        });
    }

    [Fact]
    public void AMasteredQuestIsRepeatedForItsPriceAndRewards()
    {
        OpenBeacon();
        // Taken before the press, so that the difference is what the repetition alone has cost and
        // brought.
        var (energy, credits) = (Account.Instance.GetCurrency(Currency.Energy), Account.Instance.GetCurrency(Currency.Nonpremium));
        Press("warpMultiBtn");
        // A question about the purchase may come in between, and it is confirmed only if it does.
        if (UIMgr.Instance.IsPanelOpen<PurchasePopupPanel>()) Press("confirmBtn");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<RewardsPanel>());
        // The single button shows a price of 3, so 30 energy is ten repetitions, the most that go
        // at once.
        Assert.Equal((energy - 30, credits + 800 + 400), (Account.Instance.GetCurrency(Currency.Energy), Account.Instance.GetCurrency(Currency.Nonpremium)));

        // What is left pays for no second one, and the results say so.
        Frames(60);
        Assert.True(Sees("Repeat ×1"));
        Assert.Empty(ServerLog);
    }

    [Fact]
    public void AFilmPaysForOne()
    {
        VideoAds.AdProvider = new TestAdProvider();
        // The limits have to be there before the popup opens and decides whether to offer a film.
        Account.Instance.environment.videoAdCampaignLimit = new() { ["master_limit"] = new() { chance = 1, period_minutes = 5 }, ["qvm_rewarded_warp"] = new() { chance = 1, period_minutes = 5 } };
        OpenBeacon();
        var energy = Account.Instance.GetCurrency(Currency.Energy);
        Press("warpVideoBtn");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<RewardsPanel>());
        // The film has paid, so the energy is as before. The popup is gone because OpenBeacon
        // closes it when a repetition begins.
        Assert.Equal((energy, false), (Account.Instance.GetCurrency(Currency.Energy), UIMgr.Instance.IsPanelOpen<QuestPopup>()));
        Assert.Empty(ServerLog);
    }

    [Fact]
    public void WhatFailedToComeIsAskedForAgainBeforeTheQuestBegins()
    {
        // The star stands for all addresses, so the details of the quest can't be loaded when the
        // popup is shown.
        Server.Switches.Faults["*"] = LocalServer.Fault.Error(503);
        Quest? chosen = null;
        Open<QuestPopup>().Close();
        QuestPopup.Build().CurrentQuest(Beacon).OnSelected(quest => chosen = quest).Show();
        Shown<ErrorPanel>().Close();
        Server.Switches.Faults.Clear();
        // The press has to ask for the missing details again; chosen stays null until they are
        // there.
        Press("actionBtn");
        RunUntil(() => chosen?.id == DarkBeacon);
    }

    [Fact]
    public void TheServerRepeatsOnlyWhatIsMasteredAndPaidFor()
    {
        string Ask(Quest.MasteryLevel level, int factor) => Run(MissionMessages.Warp(DarkBeacon, level, factor).SendAsync(lockUI: false)).IsError ? "refused" : "done";
        // One refusal each for a level not mastered, a factor above the ten allowed, and a
        // negative one.
        Assert.Equal("refused", Ask(Quest.MasteryLevel.Epic, 1));
        Assert.Equal("refused", Ask(Quest.MasteryLevel.Standard, 11));
        Assert.Equal("refused", Ask(Quest.MasteryLevel.Standard, -1));

        // A film doubles what a single one has brought, once.
        string Double() => Run(MissionMessages.DoubleRewards(DarkBeacon).SendAsync(lockUI: false)).IsError ? "refused" : "done";
        // The tuple is worked out from left to right, and the test needs that order: doubling is
        // refused while nothing has been repeated, and then comes the repetition it can apply to.
        Assert.Equal(("refused", "done"), (Double(), Ask(Quest.MasteryLevel.Standard, 1)));
        Assert.Equal(("done", "refused"), (Double(), Double()));
        // With the one before, this makes ten repetitions or 30 energy, and the rest doesn't pay
        // for another nine.
        Assert.Equal("done", Ask(Quest.MasteryLevel.Standard, 9));
        Assert.Equal("refused", Ask(Quest.MasteryLevel.Standard, 9));
    }

    [Fact]
    public void TheButtonsSayWhatIsMissing()
    {
        OpenBeacon();
        // Joins the active texts of a button, so the caption and the price are checked together.
        string Shown(string name) => string.Join('|', Part<BuyButton>(name).Object.GetAllInChildren<Text>().Where(text => text.Object.IsActive).Select(text => text.Value));
        Assert.Equal("Repeat ×1|3", Shown("warpBtn"));
        // Everybody can leave a quest to the crew; several times at once is for guests of the house.
        Merge(Account.Instance, "{'vip_level': 0}");
        // Merge changes only the account; the buttons have to be shown again to follow it.
        Warp.Show(false);
        Assert.Equal((true, false), (App.Pressable.Find("warpBtn") is not null, App.Pressable.Find("warpMultiBtn") is not null));
    }

    /// <summary>Who can't play a quest yet reads what to do for it, whatever is missing.</summary>
    [Theory]
    [InlineData(Quest.MasteryLevel.Elite, true, 34, "Win all stars on Standard first")]
    [InlineData(Quest.MasteryLevel.Epic, true, 2, "Epic opens at captain level 20")]
    [InlineData(Quest.MasteryLevel.Standard, false, 2, "Speak with Ilka Voss first")]
    public void AGreyButtonSaysWhy(Quest.MasteryLevel level, bool isLevelLocked, int captain, string reason)
    {
        // Each row leaves another obstacle. At level 34 the captain is high enough, so the missing
        // stars are named; at level 2 the captain's level is named first; on an open Standard only
        // the story before it is left.
        Open<QuestPopup>().Close();
        Merge(Character.Get, $"{{'level': {captain}}}");
        Beacon.masteryLevels![(int)level].locked = isLevelLocked;
        QuestPopup.Build().CurrentQuest(Beacon).MasteryLevel(level).State(TimelineQuestItem.QuestState.locked).Show();
        RunUntil(() => Sees(reason));
        Assert.False(Part<Button>("actionBtn").Interactable);
        Assert.Null(App.Pressable.Find("Repeat ×1"));
    }

    /// <summary>Both before the quest and in its window, as the results will count it.</summary>
    [Fact]
    public void TheLastQuestOfAMissionPromisesWhatTheMissionBrings()
    {
        LoadPlayer();
        Open<QuestPopup>().Close();
        var mission = Character.Get.GetMissionById(6001)!;
        var last = mission.quests![^1];
        var credits = last.masteryLevels![0].rewards!.First(reward => reward.symbol == "nonpremium").quantity;
        // The same quest is shown twice. As the mission's current quest it promises the mission's
        // 500 on top of its own credits; while another quest is current, it promises only its own.
        foreach (var (current, promised) in new[] { (last.id, credits + 500), (DarkBeacon, credits) })
        {
            Merge(mission, $"{{'current_quest': {{'id': {current}, 'quest_type': 'ShipBattleQuest'}}}}");
            QuestPopup.Build().CurrentQuest(last).Show();
            RunUntil(() => Sees($"{promised}"));
        }
    }

    [Fact]
    public void WhoSelectsAQuestGetsAllOfIt()
    {
        LoadPanels();
        Quest? chosen = null;
        var calls = 0;
        // The press comes only after the popup is unlocked, and nothing is waited for afterwards,
        // so the choice has to be reported at once.
        void Choose(Timeline.ReplayableQuest quest)
        {
            QuestPopup.Build().CurrentQuest(quest).OnSelected(full => (chosen, calls) = (full, calls + 1)).Show();
            RunUntil(() => UIMgr.Instance.IsPanelOpen<QuestPopup>() && !UIMgr.Instance.IsAnyUILocked);
            Frames(60);
            Press("actionBtn");
        }
        Choose(Beacon);
        Assert.Equal("gap_beacon", Assert.IsType<Conflict.ConflictQuest>(chosen).placeSymbol);
        // For this story no whole quest is handed over. The callback still runs, with null, and
        // the count of 2 shows one call for each choice.
        Choose(new() { id = 6101, questType = Quest.QuestType.NarrativeQuest, masteryLevels = [new()] });
        Assert.Equal((null, 2), (chosen, calls));
    }

    [Fact]
    public void ShowingAQuestLeavesItsRewardsAlone()
    {
        var mastery = Beacon.masteryLevels![0];
        mastery.rewards = [new() { type = Reward.Type.item, name = "Coil", quantity = 5 }];
        OpenBeacon();
        // The popup works on the rewards it shows, and none of that may be written back into the
        // quest's own list.
        Assert.Equal(5, mastery.rewards[0].quantity);
    }

    [Fact]
    public void WhatCouldBeWonOnceDoesntHideThatTheSameStillComes()
    {
        var mastery = Beacon.masteryLevels![0];
        // Makes a new reward at each call, so the claimed and the unclaimed one are separate
        // objects that agree in all but that.
        Reward Coil(bool claimed) => new() { type = Reward.Type.item, symbol = "coil", name = "Coil", quantity = 1, claimed = claimed };
        mastery.rewards = [Coil(claimed: false)];
        mastery.jackpots = [new() { id = 1, claimed = true, reward = Coil(claimed: true) }];
        OpenBeacon();
        // Both rewards share one tile, and it must not look claimed as long as one of them can
        // still be had.
        Assert.False(Assert.Single(Popup.Object.GetAllInChildren<ItemDisplay>(), tile => tile.Object.GetAllInChildren<Text>().Any(text => text.Value == "Coil")).claimed);
    }

    private void OpenBeacon()
    {
        // The popup is opened and closed once before it is built for the quest. Waiting for the
        // lock to go means waiting for the details, and the frames let the buttons settle before a
        // test presses one.
        Open<QuestPopup>().Close();
        QuestPopup.Build().CurrentQuest(Beacon).OnWarp(UIMgr.Instance.ClosePanel<QuestPopup>).Show();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<QuestPopup>() && !UIMgr.Instance.IsAnyUILocked);
        Frames(60);
    }
}
