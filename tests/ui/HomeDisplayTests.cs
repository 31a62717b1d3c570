/*
 * Builds single pieces of the home screen from their templates under a bare canvas, or opens the
 * whole HUD, and checks what they show and where a press leads. The constructor signs in a veteran
 * and makes the canvas root that the templates hang from. Tests change the player on the local
 * server and call LoadPlayer, or change the client's own model and raise its event, then read the
 * texts and buttons in the scene. Reporter.Current is shared by the whole process, so it is
 * remembered before a test and put back in Dispose.
 */
using Core.Reporting;
using Game.Activities;

namespace Tests;

public sealed class HomeDisplayTests : GameTest
{
    /// <summary>
    /// Taken before the constructor's body runs, so it is the reporter that was in place before
    /// this test.
    /// </summary>
    private readonly IReporter _reporter = Reporter.Current;
    private readonly SceneObject _root;

    public HomeDisplayTests()
    {
        LoadConfig();
        SignInAsVeteran();
        _root = new("root", isRect: true);
        _root.Add<Canvas>();
    }

    public override void Dispose()
    {
        Reporter.Current = _reporter;
        base.Dispose();
    }

    [Fact]
    public void AScreenChoosesItsBalances()
    {
        var bar = Templates.Create<TopHudBar>("TopHudBar", _root);
        Assert.Equal(["creditsBtn", "meritsBtn", "glimmeriteBtn"], Shown());
        // Setting the flags is not the whole step: the test calls UpdateVisibility after each
        // change before it reads the bar.
        bar.balances = Balances.CadetTickets | Balances.Containers | Balances.RevivalTokens;
        bar.UpdateVisibility();
        Assert.Equal(["ticketBtn", "continuumContainersButton", "crewRevivalTokensButton"], Shown());
        // A button may spread its number over several texts, so they are joined before comparing.
        Assert.Equal(["1/3", "1/4", "6"], bar.Object.GetAllInChildren<Button>().Select(button => string.Concat(Texts(button.Object))));

        // The flag alone does not bring what the server has switched off.
        Account.Instance.environment.continuumMissionEnabled = false;
        bar.UpdateVisibility();
        Assert.Equal(["ticketBtn", "crewRevivalTokensButton"], Shown());

        // Hidden buttons drop out of this list, so one comparison covers both visibility and
        // order.
        IEnumerable<string> Shown() => bar.Object.GetAllInChildren<Button>().Select(button => button.Name);
    }

    [Fact]
    public void BalancesFollowThePlayerAndExplainThemselves()
    {
        LoadPanels();
        var bar = Templates.Create<TopHudBar>("TopHudBar", _root);
        var merits = bar.Object.GetAllInChildren<Button>().Single(button => button.Name == "meritsBtn");
        // The edit reaches the client with LoadPlayer. The button was fetched before it, and must
        // show 77 without a call to UpdateVisibility.
        Server.Edit(player => player.Account["premium_earnable"] = 77);
        LoadPlayer();
        Assert.Equal("77", merits.Text);
        Press(merits);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        Assert.Contains(LanguageManager.Get("MeritAcquisition"), Texts(UIMgr.Instance.FindPanel<ConfirmationPopupPanel>()!.Object));
        Answer("Today's tasks");
        Shown<Game.Activities.ActivitiesPanel>();
    }

    /// <summary>What no exchange brings: a press says where it comes from.</summary>
    [Theory]
    [InlineData("shuttleTokenBtn", "Shuttle Charters", "hires another shuttle")]
    [InlineData("intelBtn", "Intel", "comes back by itself")]
    [InlineData("_ismSubcoinBtn", "Market Coins", "when you sell")]
    public void ABalanceThatCantBeBoughtTellsItsSource(string button, string title, string source)
    {
        LoadPanels();
        var bar = Templates.Create<TopHudBar>("TopHudBar", _root);
        bar.balances = Balances.Charters | Balances.Intel | Balances.MarketCoins;
        bar.UpdateVisibility();
        Press(bar.Object.GetAllInChildren<Button>().Single(one => one.Name == button));
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ConfirmationPopupPanel>());
        var texts = Texts(UIMgr.Instance.FindPanel<ConfirmationPopupPanel>()!.Object).ToList();
        // The title must be a whole text of the popup, while the source may be a part of a longer
        // sentence.
        Assert.Contains(title, texts);
        Assert.Contains(texts, text => text.Contains(source));
    }

    [Fact]
    public void WhatRevivesTheCrewIsExplained()
    {
        LoadPanels();
        var bar = Templates.Create<TopHudBar>("TopHudBar", _root);
        bar.balances = Balances.RevivalTokens;
        bar.UpdateVisibility();
        // Single also demands that the revival tokens are the one button left on the bar.
        Press(bar.Object.GetAllInChildren<Button>().Single());
        Shown<ItemInfoPopup>();
        Assert.True(Sees("Smelling Salts"));
    }

    /// <summary>A portrait that leads nowhere yet says when it will.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void TheProfileOpensWithACaptainsSecondLevel(int level, bool opens)
    {
        LoadPanels();
        Server.Edit(player => player.Character["level"] = level);
        LoadPlayer();
        var info = Templates.Create<PlayerInfoContainer>("PlayerInfo", _root);
        Press(info.Object.GetInChildren<Button>()!);
        // Either outcome ends the wait, so a wrong one fails in the comparison below and not as a
        // wait that never ends.
        RunUntil(() => UIMgr.Instance.IsPanelOpen<CharacterPanel>() || Sees("Your quarters open at captain level 2."));
        Assert.Equal(opens, UIMgr.Instance.IsPanelOpen<CharacterPanel>());
    }

    /// <summary>They are kept behind the portrait, where nobody would look for them.</summary>
    [Fact]
    public void ThePortraitCountsTheAchievementsThatWaitAndLeadsToThem()
    {
        LoadPanels();
        var info = Templates.Create<PlayerInfoContainer>("PlayerInfo", _root);
        // With nothing waiting, the comparison below would say little about counting.
        Assert.True(ActivitiesBadger.AchievementCount > 0);
        Assert.Equal($"{ActivitiesBadger.AchievementCount}", Texts(info.Object).First());
        Press(info.Object.GetInChildren<Button>()!);
        RunUntil(() => Sees("Reach captain level 40"));
    }

    /// <summary>Also over the star map, for which the home screen makes way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AJumpOfVipLevelsIsToldOnceAndCountedForEach(bool isMapOpen)
    {
        var reports = new Reports();
        (Reporter.Current, FirebaseDelegate.AnalyticsEnabled) = (reports, true);
        var home = Open<HUD>();
        if (isMapOpen) home.ShowMapMode();
        // Drops whatever opening the home screen has reported, since the whole list is compared
        // below.
        reports.Clear();
        var before = Account.Instance.vipLevel;
        Server.Edit(player => player.Account["vip_level"] = before + 3);
        LoadPlayer();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<NotificationPopupPanel>());
        // A jump from 4 to 7 must report 5, 6 and 7 in this order and nothing else, while the
        // popup names just the level reached.
        Assert.Equal([.. Enumerable.Range(before + 1, 3).Select(level => $"level_up.vip {level}")], reports);
        // Over the star map the home screen's own text is left out of the check.
        if (!isMapOpen) Assert.Contains($"VIP {before + 3}", Texts(home.Object));
        Assert.Contains($"You have reached VIP level {before + 3}", Texts(UIMgr.Instance.FindPanel<NotificationPopupPanel>()!.Object));
    }

    [Fact]
    public void WhoeverForbidsTheSaleOfDataIsLedToThePage()
    {
        Open<HUD>();
        Account.Instance.environment.ccpaOptOutUrl = "https://example.org/data?player=7";
        // The opener is static, so it is kept here and put back after the press. The replacement
        // notes the address and starts no browser.
        var (opener, opened) = (Machine.Opener, new List<Uri>());
        Machine.Opener = uri =>
        {
            opened.Add(uri);
            return null;
        };
        CcpaOptOut.ShowConfirmPopup();
        Shown<ConfirmationPopupPanel>();
        // Asking alone must open nothing; the page comes with the answer.
        Assert.Empty(opened);
        Press("Open the page");
        Machine.Opener = opener;
        Assert.Equal("https://example.org/data?player=7", Assert.Single(opened).AbsoluteUri);
    }

    /// <summary>Results come faster, but the server's countdowns keep their pace, and a screen that goes takes its hurry along.</summary>
    [Fact]
    public void TimeRunsFastWhileTheButtonSaysSo()
    {
        var button = Templates.Create<FastForwardButton>("FastForward", _root);
        var told = new List<(bool, bool)>();
        button.OnFastForward.Add(told.Add);
        var end = Timestamp.FromOffset(100);
        var press = button.Object.GetInChildren<Button>()!;
        press.OnClick.Raise();
        Assert.True(FastForwardButton.IsFastForwarding);
        Frames(60);
        // Sixty frames are about one second at normal pace, so the countdown may lose at most 2 of
        // its 100 seconds although time is hurried.
        Assert.InRange(end.SecondsFromNow, 98, 100);
        press.OnClick.Raise();
        // Compared after two presses, one on and one off. The third press below starts the hurry
        // again, so that hiding the button has something to end.
        Assert.Equal([(true, true), (false, true)], told);
        press.OnClick.Raise();
        button.Object.SetActive(false);
        Assert.False(FastForwardButton.IsFastForwarding);
    }

    [Fact]
    public void EachWaitingQuestHasOneBubble()
    {
        var bubbles = Templates.Create<HUDNotifier>("QuestBubbles", _root);
        bubbles.NamesGoal = false;
        var quests = Character.Get.freestandingQuests;
        var here = Character.Get.location.place!;
        Change();
        Assert.Empty(Quests());
        var (first, second, third) = (Quest(1), Quest(2), Quest(3));
        Change(first, second);
        // The same quests come again in another order with one added. Those already shown must not
        // get a second bubble, and the bubbles still read q1, q2, q3.
        Change(second, third, first);
        Assert.Equal(["q1", "q2", "q3"], Quests());
        Change(third);
        Assert.Equal(["q3"], Quests());

        // Each quest lies at the player's present place, so place is no reason for a bubble to be
        // missing.
        Quest Quest(int id) => new() { id = id, name = $"q{id}", placeSymbol = here };
        void Change(params Quest[] now)
        {
            // Refills the character's own list and raises the event by hand. The two frames let
            // bubbles come and go before they are counted.
            quests.Clear();
            quests.AddRange(now);
            Character.Get.FreestandingQuestsChanged.Raise();
            Frames(2);
        }
        string[] Quests() => [.. bubbles.Object.GetAllInChildren<QuestNotifier>().Select(bubble => bubble.GetQuest().name!)];
    }

    private static IEnumerable<string> Texts(SceneObject o) => o.GetAllInChildren<Text>().Select(text => text.Value);

    /// <summary>
    /// A list that is itself the reporter, so a test can compare it directly with the expected
    /// lines. Events are kept as name and first value, such as "level_up.vip 5", which requires an
    /// event to carry at least one value. Users, keys and errors are ignored.
    /// </summary>
    private sealed class Reports : List<string>, IReporter
    {
        public void SetUser(string id) { }
        public void SetKey(string key, string value) { }
        public void Event(string name, params ReadOnlySpan<(string Key, object Value)> values) => Add($"{name} {values[0].Value}");
        public void Error(Exception exception) { }
    }
}
