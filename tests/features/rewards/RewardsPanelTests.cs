/*
 * Drives the results screen from its builder to the screen that follows it, after victories,
 * defeats, shuttle trips and duels. The constructor signs a veteran in and gets the special reward
 * popup out of the way, so a test begins with no reveal open. Most tests then go through Show,
 * press buttons by their label and run frames until the expected state is reached. Callbacks
 * handed to the builder count in _ends, which tells whether the player was led on and how often.
 * Dispose puts the static ad provider back, since one test replaces it.
 */
using Corvane.Ads;
using ShipBattle.Stats;

namespace Tests;

/// <summary>The end of a mission, and the captain's new level after it.</summary>
public sealed class RewardsPanelTests : GameTest
{
    /// <summary>
    /// Counts the callbacks that lead on. xUnit makes a new instance for each test case, so it
    /// begins at zero.
    /// </summary>
    private int _ends;

    public RewardsPanelTests()
    {
        LoadConfig();
        SignInAsVeteran();
        Open<SpecialRewardPopup>().RequestSkip();
        RunUntil(() => !UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
    }

    /// <summary>
    /// Looked up anew at each use. The null is waved away, so the panel must have been made before
    /// this is read.
    /// </summary>
    private static RewardsPanel Panel => UIMgr.Instance.FindPanel<RewardsPanel>()!;

    public override void Dispose()
    {
        // The provider is static and would outlive the test that set it, so later tests would
        // still be offered its films.
        VideoAds.AdProvider = new NullAdProvider();
        base.Dispose();
    }

    [Theory]
    [InlineData(true, false, Quest.QuestType.ConflictQuest, "Mission accomplished", null)]
    [InlineData(true, true, Quest.QuestType.Invalid, "Outstanding success", null)]
    [InlineData(false, true, Quest.QuestType.Invalid, "Mission complete", "Train your crew, and try again")]
    [InlineData(false, false, Quest.QuestType.ShipBattleQuest, "Not this time", "Improve your ship, and try again")]
    public void ItSaysHowItWentAndWhatWouldHelp(bool isWon, bool isShuttle, Quest.QuestType type, string title, string? advice)
    {
        Show(RewardsPanel.Build().Success(isWon).IsShuttle(isShuttle).FromQuestType(type));
        Assert.True(Sees(title));
        // Both pieces of advice end in the same words. Looking for that ending among the active
        // texts therefore shows that a row without advice has neither of them, and a row with
        // advice has one.
        Assert.Equal(advice is not null, Panel.Object.GetAllInChildren<Text>().Any(text => text.Object.IsActive && text.Value.EndsWith("and try again", StringComparison.Ordinal)));
        if (advice is not null) Assert.True(Sees(advice));
    }

    [Fact]
    public void AVictoryAfterADefeatGivesNoAdvice()
    {
        Show(RewardsPanel.Build().Success(false));
        Press("Continue");
        RunUntil(() => !Panel.isEntered);
        Frames(60);
        // Built without Success, which counts as a victory, as the title shows. It comes after a
        // defeat so that an advice text left over from the earlier results would be noticed.
        Show(RewardsPanel.Build());
        Assert.True(Sees("Mission accomplished"));
        Assert.False(Sees("Train your crew, and try again"));
    }

    [Fact]
    public void ADefeatLeadsToWhatCanBeImproved()
    {
        Show(RewardsPanel.Build().Success(false).FromQuestType(Quest.QuestType.ShipBattleQuest).Advice("BattleShipCanImprove"));
        Assert.True(Sees("Your ship can be better"));
        Press("To your ships");
        Shown<Game.ShipCollection.ShipDetailsPanel>().Return();
        // Returning from the ship's details leads back to the results, which still wait for their
        // own Continue.
        Answer("Continue");
        RunUntil(() => !Panel.isEntered);

        // The last of the crew is chosen, and a null is put before her in the list below: the
        // button has to pass over the empty place and must not fall back on the first of the whole
        // crew.
        var member = Character.Get.crew[^1];
        Show(RewardsPanel.Build().Success(false).Crew([null, member]));
        Assert.Null(App.Pressable.Find("To your ships"));
        // Somebody who was there, and not whoever stands first in the quarters.
        Press("To your crew");
        Assert.Equal(member, Shown<CrewDetailsPanel>().SelectedCrew);
    }

    [Theory]
    [InlineData("BattleUsedNoAbility")]
    [InlineData("BattleAbilitiesWaited")]
    [InlineData("BattleStationWasEmpty")]
    [InlineData("BattleBetterCrewAboard")]
    public void WhatTheNextTryMendsLeadsNowhereElse(string advice)
    {
        // The secondary callback is the one behind "Play again", so _ends reaches 1 only if that
        // button is there and works.
        Show(RewardsPanel.Build().Success(false).FromQuestType(Quest.QuestType.ShipBattleQuest).Advice(advice).OnSecondaryConfirm(() => _ends++));
        Assert.True(Sees(LanguageManager.Get(advice)));
        Assert.All(["To your ships", "To your crew", "Crew in the shop"], button => Assert.Null(App.Pressable.Find(button)));
        Answer("Play again");
        RunUntil(() => _ends == 1);
    }

    /// <summary>
    /// The same statistics are shown three times: after a quest, where the numbers must stay away,
    /// after an arena victory, where they appear, and after an arena defeat, where the advice has
    /// to be seen as well.
    /// </summary>
    [Fact]
    public void ADuelIsComparedOnlyAfterTheArena()
    {
        ShipStats.Reporter own = new(), enemy = new();
        own.ReportDamageDealt(3000);
        enemy.ReportDamageDealt(1000);
        // A hull of 40 out of 100 is the "40%" expected below.
        own.ReportFinalHull(40, 100);
        BattleStatistics duel = new(own.Collect(), enemy.Collect());
        Show(RewardsPanel.Build().BattleStats(duel).FromQuestType(Quest.QuestType.ShipBattleQuest));
        Assert.False(Sees("3,000"));
        Panel.Close();

        Show(RewardsPanel.Build().BattleStats(duel).PvpResults(new() { divisionId = Character.Get.pvpDivisions![0].id }));
        Assert.All(["3,000", "1,000", "40%"], text => Assert.True(Sees(text)));
        var bars = Panel.Object.GetAllInChildren<DuelStat>()[0].Object.GetAllInChildren<ProgressBar>();
        // Each bar shows a side's share of the damage of both: 3000 / (3000 + 1000) = 0.75 and
        // 1000 / 4000 = 0.25. The test waits for these values instead of reading them at once.
        RunUntil(() => bars[0].Value == 0.75f && bars[1].Value == 0.25f);
        Panel.Close();

        // Whoever has lost it learns why, too.
        Show(RewardsPanel.Build().Success(false).BattleStats(duel).PvpResults(new() { divisionId = Character.Get.pvpDivisions![0].id }).Advice("BattleUsedNoAbility"));
        Assert.True(Sees(LanguageManager.Get("BattleUsedNoAbility")));
    }

    /// <summary>Two shuttles are back, and the player presses one after the other.</summary>
    [Fact]
    public void ResultsWaitForEachOtherAndForThePlayer()
    {
        Show(RewardsPanel.Build().Rewards(Money(100)).OnConfirm(() => _ends++));
        // This one and the next are asked for while the first results are still open. They must
        // come up one by one, in the order of asking, each after a press on Continue.
        RewardsPanel.Build().Rewards(Money(200)).IsShuttle(true).WhenHome().Show();
        RewardsPanel.Build().Rewards(Money(300)).IsShuttle(true).WhenHome().Show();
        RunUntil(() => Sees("100"));
        Press("Continue");
        RunUntil(() => Sees("200"));
        // The first callback has run once by the time the second results are seen. The queued ones
        // have no callback, so the count tells nothing about them.
        Assert.Equal(1, _ends);
        Press("Continue");
        RunUntil(() => Sees("300"));
        // After the last one, the next mission can be chosen.
        Press("Continue");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ShuttleBayPanel>());

        // The player has gone elsewhere before the answer came.
        Open<CrewDetailsPanel>();
        // WhenHome keeps the results back while the crew details are open; closing that panel is
        // what lets them appear.
        RewardsPanel.Build().Rewards(Money(400)).IsShuttle(true).WhenHome().Show();
        // Sixty frames give results that come too early the time to show themselves.
        Frames(60);
        Assert.False(Panel.isEntered);
        UIMgr.Instance.ClosePanel<CrewDetailsPanel>();
        RunUntil(() => Sees("400"));

        static Rewards Money(int amount) => new() { loot = [RewardSamples.Money(Currency.Nonpremium, "nonpremium", amount)] };
    }

    /// <summary>Whoever came to the shuttles from his tasks goes back to them.</summary>
    [Fact]
    public void TheWayBackFromTheShuttlesOutlivesTheResults()
    {
        var bay = Open<ShuttleBayPanel>();
        bay.LeadBack(() => _ends++);
        // The results cover the shuttle bay, whose way back was set before. It has to be kept
        // until the bay is left by Return, and then run once.
        Show(RewardsPanel.Build().Rewards(new() { character_xp = 5 }).IsShuttle(true));
        Press("Continue");
        RunUntil(() => bay.isEntered);
        bay.Return();
        Assert.Equal(1, _ends);
    }

    [Fact]
    public void ANewLevelComesBeforeWhatFollows()
    {
        Show(RewardsPanel.Build().Rewards(new() { character_xp = 50 }).OnConfirm(() => _ends++));
        // Set while the results are already open, so the flag is looked at when the player goes
        // on, not when the panel is built.
        Character.Get.levelUpEventHappened = true;
        Press("Continue");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<LevelUpPanel>());
        // The level panel has used up the flag, and the callback still waits: it runs after the
        // second Continue.
        Assert.Equal((0, false), (_ends, Character.Get.levelUpEventHappened));
        Frames(60);
        Press("Continue");
        Assert.Equal(1, _ends);
    }

    /// <summary>Scenes, challenges, results and levels go on in one place, where an impatient player presses again and again: nothing else may lie there.</summary>
    [Fact]
    public void PressingOnInTheSamePlaceLeadsOn()
    {
        // One point serves both clicks. "Play again" is on the same screen, and its callback fails
        // the test if the point should ever lie on it.
        Vector2 place = new(765, -455);
        Show(RewardsPanel.Build().Rewards(new() { character_xp = 50 }).OnConfirm(() => _ends++).OnSecondaryConfirm(() => Assert.Fail("It is played again")));
        Character.Get.levelUpEventHappened = true;
        // The first click waits until "Play again" can be pressed, otherwise missing it would
        // prove nothing.
        RunUntil(() => App.Pressable.Find("Play again") is not null);
        Frames(60);
        Player.Click(place);
        Shown<LevelUpPanel>();
        Frames(60);
        Player.Click(place);
        RunUntil(() => _ends == 1);
    }

    [Fact]
    public void SkippedResultsLeadOnAtOnce()
    {
        RewardsPanel.skipNext = true;
        // Calls the builder directly, as no panel is to be expected here. No frame runs before the
        // check, so the callback must come from within Show, which also takes the flag back to
        // make the skip count once.
        RewardsPanel.Build().OnConfirm(() => _ends++).Show();
        Assert.Equal((1, false), (_ends, RewardsPanel.skipNext));
    }

    [Fact]
    public void NewStarsLightUpAndOpenTheNextLevel()
    {
        var played = Quest.MasteryLevel.Invalid;
        // The stars go from 1 of 3 to 3 of 3, and Elite is named as unlocked. The button hands
        // that level to the callback, which replaces Invalid in played.
        Show(RewardsPanel.Build().FromQuestType(Quest.QuestType.ConflictQuest).MasteryProgress(
            new() { progress = new() { before = new(1, 3), after = new(3, 3) }, masteryUnlocked = Quest.MasteryLevel.Elite }, level => played = level));
        Assert.True(Sees("Completed three times or more."));
        RunUntil(() => App.Pressable.Find("Play Elite") is not null);
        Press("Play Elite");
        RunUntil(() => played == Quest.MasteryLevel.Elite);
    }

    [Fact]
    public void AFilmDoublesTheLoot()
    {
        // Provider, limits and the server's note of the last loot are set before the panel is
        // built. The id 7 stands both in that note and in the builder, and the 300 in both becomes
        // 600 after the film. The offer must then be gone, so that it can't be taken twice.
        VideoAds.AdProvider = new TestAdProvider();
        Account.Instance.environment.videoAdCampaignLimit = new() { ["master_limit"] = new() { chance = 1, period_minutes = 5 }, ["qvm_rewarded_double_rewards"] = new() { chance = 1, period_minutes = 5 } };
        Server.Edit(player => player.Hidden["last_loot"] = System.Text.Json.Nodes.JsonNode.Parse("""{"id": 7, "loot": [{"type": "currency", "symbol": "nonpremium", "quantity": 300}]}"""));
        Show(RewardsPanel.Build().QuestId(7).Rewards(new() { loot = [RewardSamples.Money(Currency.Nonpremium, "nonpremium", 300)] }));
        RunUntil(() => App.Pressable.Find("Double the loot") is not null);
        Press("Double the loot");
        RunUntil(() => UIMgr.Instance.IsPanelOpen<AdFilmPanel>());
        RunUntil(() => Sees("600"));
        Assert.Null(App.Pressable.Find("Double the loot"));
    }

    /// <summary>
    /// Shows the results and has Shown confirm the panel. Tests whose results are queued, held back
    /// or skipped call the builder's own Show instead.
    /// </summary>
    private static void Show(RewardsPanel.Builder builder)
    {
        builder.Show();
        Shown<RewardsPanel>();
    }
}
