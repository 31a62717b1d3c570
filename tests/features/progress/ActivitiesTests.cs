/*
 * Plays through the screen of daily tasks against a local server and checks what its rows say, in
 * which order they stand and where their buttons lead. Most tests begin with OpenDay, which seeds
 * seven tasks on the server, loads the player and opens the panel. They then press a button, or
 * push a piece of player data in with Apply, and let frames pass until the screen has followed.
 * Rows are found by the description they show, so the player must be loaded and the rows visible
 * before Row is used.
 */
using CorvaneEngine;
using Game.Activities;

namespace Tests.Features.Progress;

public sealed class ActivitiesTests : GameTest
{
    /// <summary>
    /// Goes from the category to the description in the player's data, and from there to the one
    /// visible row that shows it. Single throws when two visible rows share a description, so the
    /// seeded ones have to differ.
    /// </summary>
    private static ActivityDisplay Row(string category) => SceneTree.FindAll<ActivityDisplay>().Single(row => row.Object.IsVisibleInHierarchy()
        && row.Object.GetAllInChildren<Text>().Any(text => text.Name == "description" && text.Value == Task(category).description));

    private static DailyActivity Task(string category) => Character.Get.dailyActivities.First(activity => $"{activity.category}" == category);

    /// <summary>
    /// Sorted by height, highest first, so the result reads as the list does from top to bottom.
    /// </summary>
    private static IEnumerable<string> Rows() => SceneTree.FindAll<ActivityDisplay>().Where(row => row.Object.IsVisibleInHierarchy()).OrderByDescending(row => row.Transform.Position.Y)
        .Select(row => row.Object.GetAllInChildren<Text>().Single(text => text.Name == "description").Value);

    private static string[] Texts(Component of) => [.. of.Object.GetAllInChildren<Text>().Where(text => text.Object.IsVisibleInHierarchy()).Select(text => text.Value)];

    private static bool IsStamped(ActivityDisplay row) => Texts(row).Contains("CLAIMED");

    /// <summary>A day with a task that is done, one that is under way, and the one that counts them.</summary>
    private ActivitiesPanel OpenDay(int progress = 1)
    {
        LoadConfig();
        AccessToken.SaveInstance(new(Server.NewVeteran(), "", (long)TimeSpan.FromDays(14).TotalMilliseconds));
        Server.Edit(player =>
        {
            // Whole days since the start of 1970, the fraction cut off, mark the seeded tasks as
            // today's. OnTheNextDayThereAreOtherTasks leaps one day past this mark and finds other
            // ones.
            player.Hidden["tasks_day"] = (int)(Time.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalDays;
            var list = player.Character["daily_activities"]!.AsArray();
            // With the default progress name_change stands at 1 of 1 and can be claimed, while
            // crew_training at 1 of 3 still has its action button. Tests address some of these
            // tasks by id in Apply, so id and category have to stay paired.
            foreach (var (id, category, done, goal) in new[] { (1, "daily_meta", 0, 2), (2, "name_change", progress, 1), (3, "crew_training", 1, 3), (4, "conflict", 0, 2), (5, "ship_battle", 0, 2), (6, "scan", 0, 2), (7, "cadet_challenge", 0, 2) })
            {
                list.Add(System.Text.Json.Nodes.JsonNode.Parse($$"""
                    {"id": {{id}}, "category": "{{category}}", "description": "{{category}}", "goal": {{goal}}, "progress": {{done}}, "min_level": 1, "weight": {{20 - id}}, "lifetime": "daily", "area": "{{category}}",
                     "rewards": [{"type": "currency", "symbol": "honor", "quantity": 30, "name": "Honour"}]}
                    """));
            }
        });
        LoadPlayer();
        return Open<ActivitiesPanel>();
    }

    [Fact]
    public void WhatCanBeClaimedComesFirstAndIsClaimedOnce()
    {
        OpenDay();
        // Of the seeded tasks only name_change has reached its goal. The five listed after it in
        // OpenDay aren't among these seven rows, so they stand below it.
        Assert.Equal(["Lanterns over Sarn", "Quantum card", "Monthly card, day 12", "daily_meta", "Today's gift", "Free energy", "name_change"], Rows().Take(7));
        var honour = Account.Instance.honor;
        Press(Row("name_change").Object.GetAllInChildren<Button>().Single(button => button.Name == "_claimButton"));
        RunUntil(() => Account.Instance.honor == honour + 30);
        Rest();
        Assert.True(IsStamped(Row("name_change")));
        // Whole texts are compared, so the stamp "CLAIMED" isn't taken for the button's "Claim".
        Assert.DoesNotContain("Claim", Texts(Row("name_change")));
    }

    /// <summary>Whoever comes late hasn't had any, and reads when there is some again.</summary>
    [Fact]
    public void AfterTheLastFreeEnergyOfADayTomorrowsIsAwaited()
    {
        var now = Time.GetLocalNow().DateTime;
        // Leads to ten in the evening of tomorrow: at 15:00 that is a leap of 31 hours, and even
        // late at night it goes forward. Seven o'clock is then nine hours off, which reads 8h 59m
        // once a moment has passed. The leap comes before OpenDay, so that the tasks are seeded
        // for the day it lands on.
        Time.Leap(now.Date.AddDays(1).AddHours(22) - now);
        OpenDay();
        // The first comes at seven, by the player's own clock.
        RunUntil(() => Texts(Row("energy_boost_window")).Any(text => text.StartsWith("The next in 8h 59m", StringComparison.Ordinal)));
    }

    /// <summary>Whoever has no season yet doesn't get its points either.</summary>
    [Fact]
    public void TheGiftPromisesSeasonPointsOnlyDuringASeason()
    {
        OpenDay();
        Assert.True(ShowsPoints());
        Apply("'character': {'id': " + Character.Get.id + ", 'level': 2, 'daily_rewards_state': {}}");
        RunUntil(() => !ShowsPoints());

        static bool ShowsPoints() => Row("daily_rewards").Object.GetAllInChildren<ItemDisplay>().Any(display => display.Name == "seasonPointsReward");
    }

    [Fact]
    public void MereProgressMovesTheBarAndStampsNothing()
    {
        OpenDay();
        Apply("'character': {'id': " + Character.Get.id + ", 'daily_activities': [{'id': 1, 'progress': 1, 'category': 'daily_meta'}]}");
        // Looks after each frame, because a stamp that showed briefly and went again would escape
        // a single look at the end.
        for (var i = 0; i < 60; i++)
        {
            Frames();
            Assert.False(IsStamped(Row("daily_meta")));
        }
        Assert.Contains("1 of 2", Texts(Row("daily_meta")));
    }

    /// <summary>Its bar is the way to the next guest, and no task's.</summary>
    [Fact]
    public void TheSeasonsBarStaysWhereItIsWhileTheDayGoesOn()
    {
        OpenDay();
        var season = Character.Get.seasonManager.CurrentSeason!;
        // With all points redeemed nothing waits to be claimed, and the row shows the way to the
        // next guest.
        Redeem(season, season.points);
        Rest();
        var bar = SceneTree.FindAll<SeasonActivityDisplay>().Single(row => row.Object.IsVisibleInHierarchy()).Object.GetInChildren<ProgressBar>()!;
        var way = (float)season.points / season.NextGuest!.Value.Tier.points;
        Assert.InRange(way, 0.01f, 0.99f);
        Assert.Equal(way, bar.Value, 0.001f);
        // Nothing in the data has changed; the event alone makes its listeners run, and a bar
        // filled from a task would move here.
        Character.Get.DailyActivitiesChanged.Raise();
        Rest();
        Assert.Equal(way, bar.Value, 0.001f);
    }

    /// <summary>Who has been reached and waits to be fetched isn't announced once more from a later tier.</summary>
    [Fact]
    public void WhatTheSeasonHasReadyComesBeforeWhoIsNext()
    {
        OpenDay();
        var season = Character.Get.seasonManager.CurrentSeason!;
        Redeem(season, season.points);
        RunUntil(() => Status().Contains("comes aboard"));
        // Taking the redeemed points back to 0 makes the tiers already reached wait again, and the
        // count has to replace the guest.
        Redeem(season, 0);
        RunUntil(() => Status().Contains($"Claim {season.NumUnclaimedTierRewards} rewards"));

        static string Status() => string.Join('|', Texts(SceneTree.FindAll<SeasonActivityDisplay>().Single(row => row.Object.IsVisibleInHierarchy())));
    }

    /// <summary>There is one number for what waits, and no badge that seems to count it, too.</summary>
    [Fact]
    public void TheRewardsThatWaitAreCountedInOneWay()
    {
        LoadConfig();
        SignInAsRisen(12, static player => player.Character["seasons"]![0]!["redeemed_points"] = 0);
        var season = Character.Get.seasonManager.CurrentSeason!;
        Do(Game.Season.SeasonMessages.Acknowledge(season.id));
        Assert.True(season.NumUnclaimedTierRewards > 1);
        var home = Open<HUD>();
        Rest();
        Answer("Dailies");
        var badge = SceneTree.FindAll<HomeButtonView>().Single(static button => button.Shown is SeasonPlace).Object.GetInChildren<NotificationIcon>()!;
        Assert.Equal(["!"], Texts(badge));
        home.Close();

        var claim = $"Claim {season.NumUnclaimedTierRewards} rewards";
        Open<ActivitiesPanel>();
        RunUntil(() => Sees(claim));
        // Keeps the texts with a digit in them, so a second number anywhere in the row would fail
        // the test.
        Assert.Equal([claim], Texts(SceneTree.FindAll<SeasonActivityDisplay>().Single(static row => row.Object.IsVisibleInHierarchy())).Where(static text => text.Any(char.IsDigit)));
        Open<SeasonsPanel>();
        RunUntil(() => Sees(claim));
    }

    /// <summary>Up to these points everything has been claimed.</summary>
    private static void Redeem(Game.Season.Season season, int points) =>
        Apply($"'character': {{'id': {Character.Get.id}, 'seasons': [{{'id': {season.id}, 'redeemed_points': {points}, 'redeemed_premium': {points}, 'redeemed_supremium': {points}}}]}}");

    [Fact]
    public void ARowThatIsGivenAwayIsNotStamped()
    {
        OpenDay();
        // Held in a variable because, after Bind, the row shows another description and Row could
        // no longer find it by name_change.
        var row = Row("name_change");
        Apply("'character': {'id': " + Character.Get.id + ", 'daily_activities': [{'id': 2, 'category': 'name_change', 'rewards': []}]}");
        // Emptied rewards are how a task looks once claimed, so these frames let the row begin its
        // stamp before Bind gives it to another task. The 60 frames below would show a stamp or a
        // fading that went on regardless.
        Frames(5);
        row.Bind(null, Task("crew_training"));
        for (var i = 0; i < 60; i++) Frames();
        Assert.False(IsStamped(row));
        Assert.Equal(1, row.Object.GetInChildren<CanvasGroup>()!.Alpha);
    }

    [Fact]
    public void TheMonthlyCardPaysAndTellsWhenItPaysAgain()
    {
        var panel = OpenDay();
        var prisms = Account.Instance.GetCurrency(Currency.PremiumPurchasable);
        Press(SceneTree.FindAll<MonthlyCardActivityDisplay>().Single(row => row is not QuantumMonthlyCardActivityDisplay && row.Object.IsVisibleInHierarchy())
            .Object.GetAllInChildren<Button>().Single(button => button.Name == "_claimButton"));
        RunUntil(() => Account.Instance.GetCurrency(Currency.PremiumPurchasable) == prisms + 50);
        Rest();
        Assert.Contains(Texts(panel), text => text.StartsWith("More in", StringComparison.Ordinal));
    }

    [Fact]
    public void ATaskLeadsToWhereItIsDone()
    {
        var panel = OpenDay();
        Press(Row("crew_training").Object.GetAllInChildren<Button>().Single(button => button.Name == "actionBtn"));
        Shown<CrewDetailsPanel>();
        Assert.False(panel.isEntered);
    }

    /// <summary>The list began at its top again after each look elsewhere.</summary>
    [Fact]
    public void WhoeverComesBackFromATaskFindsTheListAsHeLeftIt()
    {
        OpenDay();
        var view = SceneTree.FindFirst<DailyActivitiesDisplay>()!.Object.GetInChildren<VirtualList.AbstractVirtualList>()!.scrollRect;
        Rest();
        view.VerticalPosition = 0.4f;
        Rest();
        // Read back after Rest, since the list may settle a little off 0.4. The range keeps it
        // away from both ends, where a list that was reset could pass as one that was kept.
        var place = view.VerticalPosition;
        Assert.InRange(place, 0.2f, 0.6f);
        Press(Row("crew_training").Object.GetAllInChildren<Button>().Single(button => button.Name == "actionBtn"));
        Shown<CrewDetailsPanel>().Return();
        var panel = Shown<ActivitiesPanel>();
        Rest();
        Assert.Equal(place, view.VerticalPosition, 0.02);

        // What has become ready stands at the top.
        panel.Resumer();
        panel.Close();
        // Brings conflict to 2 of 2 while the panel is closed, so on opening there is something
        // new to claim, and position 1, the top, is expected instead of the old place.
        Apply("'character': {'id': " + Character.Get.id + ", 'daily_activities': [{'id': 4, 'progress': 2, 'category': 'conflict'}]}");
        Open<ActivitiesPanel>();
        Rest();
        Assert.Equal(1, view.VerticalPosition, 0.02);
    }

    [Fact]
    public void TheExplanationOfACardThatNobodyHasLeadsToTheShop()
    {
        OpenDay();
        SignInToShops();
        Press(SceneTree.FindAll<QuantumMonthlyCardActivityDisplay>().Single(row => row.Object.IsVisibleInHierarchy()).Object.GetAllInChildren<Button>().Single(button => button.Key == "LearnBtn"));
        Answer("To the shop");
        Shown<Game.Shop.ShopPanel>();
    }

    [Fact]
    public void AScanIsMadeOnTheHomeScreen()
    {
        var panel = OpenDay();
        Open<HUD>();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<HUDHideable>());
        // The resumer is the way back: closing the scan shows the tasks again. The second call
        // below goes without one.
        NavigationHelper.NavigateToArea("scan", panel.Resumer());
        RunUntil(() => LocationInfoPanel.Shown is { IsScanning: true });
        Assert.False(panel.isEntered);
        // Whoever closes it is back at his tasks.
        Press(LocationInfoPanel.Shown!.ScanningDisplay.Object.GetAllInChildren<Button>().First(button => button.Sprite?.Name == "close"));
        Shown<ActivitiesPanel>().Close();

        NavigationHelper.NavigateToArea("scan");
        RunUntil(() => LocationInfoPanel.Shown is { IsScanning: true });
        // On the star map it would lie over the systems.
        Answer("HomeStarMap");
        RunUntil(() => HUD.IsMapMode && LocationInfoPanel.Shown is { IsScanning: false });
    }

    [Fact]
    public void OnTheNextDayThereAreOtherTasks()
    {
        OpenDay().Close();
        Time.Leap(TimeSpan.FromDays(1));
        ActivitiesPanel.OpenTo();
        Shown<ActivitiesPanel>();
        Assert.DoesNotContain("crew_training", Rows());
        Assert.Contains("Finish 5 tasks today", Rows());
    }

    [Fact]
    public void AchievementsStandInTheCaptainsProfile()
    {
        LoadConfig();
        SignInAsVeteran();
        LoadPanels();
        CharacterPanel.OpenToAchievements();
        Shown<CharacterPanel>();
        // Achievements are drawn with the same ActivityDisplay as tasks, so Rows reads them too.
        // Opened the plain way afterwards, the profile must not begin at them again.
        Assert.Contains("Reach captain level 25", Rows());
        UIMgr.Instance.ClosePanel<CharacterPanel>();
        Open<CharacterPanel>();
        Assert.Empty(Rows());
    }
}
