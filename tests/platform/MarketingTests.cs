/*
 * Checks both directions of the marketing service: what the game reports to it, and which screens
 * its messages and pushes open. For the reporting tests the class is itself the client: it notes
 * each event and holds back the answer to Identify, so a test decides when that succeeds or fails.
 * The navigation tests pass action texts to the listeners and look at the open panels. The last
 * test uses the local client from event to message.
 */
using CorvaneEngine;
using Game.Activities;
using Game.Shop;
using LocalServer;

namespace Tests.Platform;

/// <summary>What the marketing service is told, and where its messages and pushes lead.</summary>
public sealed class MarketingTests : GameTest, IMarketingClient
{
    private readonly List<string> _told = [];
    private Action<string, string>? _success;
    private Action<long, string>? _error;
    private int _attempts;

    public override void Dispose()
    {
        // The client is static, so the test object must be replaced or later tests would report to
        // it.
        SwrveCore.Client = new LocalMarketingClient();
        base.Dispose();
    }

    /// <summary>
    /// Nothing is answered here; the callbacks are kept and the attempts counted.
    /// </summary>
    void IMarketingClient.Identify(string userId, Action<string, string> onSuccess, Action<long, string> onError) => (_success, _error, _attempts) = (onSuccess, onError, _attempts + 1);

    /// <summary>
    /// Just the payload's values are noted, not its keys: an event with level 35 becomes
    /// "level_up.captain 35".
    /// </summary>
    void IMarketingClient.SendEvent(string name, IReadOnlyDictionary<string, string>? payload) => _told.Add(string.Join(' ', [name, .. payload?.Values ?? []]));

    void IMarketingClient.UpdateUserProperty(string key, string value) => _told.Add($"{key} {value}");

    [Fact]
    public void WhatHappensBeforeThePlayerIsKnownIsToldAfterwards()
    {
        SwrveCore.Client = this;
        SwrveCore.Initialize(0, "", "1001");
        // One event more than the queue holds: the first 30 are kept in order and the 31st is
        // dropped.
        for (var i = 1; i <= 31; i++) SwrveCore.SendEvent($"{i}");
        Assert.Empty(_told);
        _error!(503, "closed");
        // The next attempt comes 5 seconds after a failure, so 4.9 seconds are too few and 0.2
        // more are enough.
        Pass(4.9);
        Assert.Equal(1, _attempts);
        Pass(0.2);
        Assert.Equal(2, _attempts);
        _success!("ok", "7");
        Assert.Equal([.. Enumerable.Range(1, 30).Select(i => $"{i}"), "kelm.swrve_loaded"], _told);
    }

    [Fact]
    public void AfterSixFailuresItIsLeftInPeace()
    {
        SwrveCore.Client = this;
        SwrveCore.Initialize(0, "", "1001");
        SwrveCore.SendEvent("early");
        // Initialize makes the first attempt and five failures each lead to another. The sixth
        // failure is final: no seventh attempt follows, and neither the early nor the late event
        // is told.
        for (var i = 0; i < 6; i++)
        {
            _error!(503, "closed");
            Pass(5.1);
        }
        Assert.Equal((6, SwrveCore.IdentifyInitStatus.Failure), (_attempts, SwrveCore.idStatus));
        SwrveCore.SendEvent("late");
        Assert.Empty(_told);
    }

    [Fact]
    public void EachLevelIsAMilestoneOfItsOwn()
    {
        LoadConfig();
        SignInAsVeteran();
        SwrveCore.Client = this;
        Swrve.Initialize();
        _success!("ok", "7");
        // Drops what the identification itself has told, so that just the levels are compared.
        _told.Clear();
        Apply($"'character': {{'id': {Character.Get.id}, 'level': 35}}");
        // The level jumps from 35 to 37, yet 36 gets an event of its own. The repeated calls below
        // must not report any level twice.
        Apply($"'character': {{'id': {Character.Get.id}, 'level': 37}}");
        Swrve.SendCaptainLevelChangedEvent();
        Swrve.SendCaptainLevelChangedEvent();
        Assert.Equal(["level_up.captain 35", "level_up.captain 36", "level_up.captain 37"], _told);
    }

    /// <summary>
    /// Case and spaces don't matter, and a name may differ from the panel's class: "Storefront"
    /// opens ShopPanel and "DailyActivityPanel" opens ActivitiesPanel.
    /// </summary>
    [Theory]
    [InlineData("goto Fleet Hub Panel", typeof(FleetHubPanel))]
    [InlineData("Goto VoyageDetailsPanel", typeof(VoyageDetailsPanel))]
    [InlineData("goto Storefront", typeof(ShopPanel))]
    [InlineData("goto DailyActivityPanel", typeof(ActivitiesPanel))]
    [InlineData("goto ZarvoWheelPanel", typeof(ZarvoWheelPanel))]
    [InlineData("goto settingspanel", typeof(SettingsPanel))]
    public void AMessageLeadsToItsScreen(string action, Type panel)
    {
        LoadConfig();
        SignInAsVeteran(player => player.Character["behold_reward_rolls"]!.AsArray().Clear());
        Open<HUD>();
        SignInToShops();
        // Not every place has an icon; where there is one, a sprite of that name must exist.
        if (Swrve.FindPlace(KelmSwrveButtonListener.CleanString(action))!.Icon is { } icon) Assert.Equal(icon, Sprites.Get(icon).Name);
        Assert.DoesNotContain(Logged, entry => entry.Message.Contains("no picture"));
        KelmSwrveButtonListener.OnAction(action);
        Assert.DoesNotContain(Logged, entry => entry.Message.StartsWith("SWRVE", StringComparison.Ordinal));
        // The same action given again is not followed a second time but logged.
        KelmSwrveButtonListener.OnAction(action);
        Assert.Contains(Logged, entry => entry.Message.StartsWith("SWRVE: Already went to panel goto", StringComparison.Ordinal));
        RunUntil(() => UIMgr.Instance.FindPanel(panel) is { isEntered: true });
    }

    /// <summary>Some screens ask the server or fetch their rooms before they open.</summary>
    [Fact]
    public void AScreenIsPreparedAsByItsButton()
    {
        Open<HUD>();
        // The action may carry the full type name with its namespace. A panel that is open but has
        // no crew would mean that its preparation was skipped.
        KelmSwrveButtonListener.OnAction("goto Game.CrewCrafting.CrewCraftingPanel");
        Assert.NotEmpty(Shown<Game.CrewCrafting.CrewCraftingPanel>().AllowedCrew);
        KelmSwrveButtonListener.OnAction("goto Game.CaptainsBridge.UI.CaptainsBridgePanel");
        Assert.True(Shown<Game.CaptainsBridge.UI.CaptainsBridgePanel>().Object.GetInChildren<Game.CaptainsBridge.UI.CaptainsBridgeContentPanel>() is { isEntered: true });
    }

    [Fact]
    public void WithoutAShipUnderWayTheNextVoyageIsChosen()
    {
        LoadConfig();
        SignInAsVeteran(player =>
        {
            player.Character["behold_reward_rolls"]!.AsArray().Clear();
            // With no voyage left in the player's data, the action has to lead to the choice of a
            // new one.
            player.Character["voyage"]!.AsArray().Clear();
        });
        Open<HUD>();
        KelmSwrveButtonListener.OnAction("goto VoyageSelectPanel");
        Shown<VoyageSelectPanel>();
    }

    [Fact]
    public void WhatIsNotOpenYetIsExplained()
    {
        LoadConfig();
        LoadPlayer();
        LoadPanels();
        // For this player the screen is still locked, so an error panel explains that instead of
        // opening it.
        KelmSwrveButtonListener.OnAction("goto FleetHubPanel");
        Shown<ErrorPanel>();
        Assert.False(UIMgr.Instance.IsPanelOpen<FleetHubPanel>());
        KelmSwrveButtonListener.OnAction("goto Nowhere");
        // The log shows the cleaned name, hence the lower case.
        Assert.Contains(Logged, entry => entry.Message == "Swrve custom action cannot find panel named: nowhere");
    }

    /// <summary>
    /// The seconds are the time a blocked push has to wait: after 10 it still leads to its screen,
    /// after 70 it has lapsed.
    /// </summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(70, false)]
    public void APushWaitsForAScreenThatCanBeLeft(int seconds, bool leads)
    {
        Open<HUD>();
        Account.Instance.playerStarted = true;
        var push = new Dictionary<string, object?> { ["onPlayerStart"] = new Dictionary<string, object?> { ["customAction"] = "goto Settings Panel" } };
        // Merely receiving a push must not move the player; opening the game from it does.
        KelmSwrvePushNotificationListener.OnPushNotificationReceived(push);
        Pass(0.5);
        Assert.False(UIMgr.Instance.IsPanelOpen<SettingsPanel>());

        var other = Open<VipPanel>();
        GameInit.timeAppWasResumed = Clock.UtcNow;
        KelmSwrvePushNotificationListener.OnOpenedFromPushNotification(push);
        Time.Leap(TimeSpan.FromSeconds(seconds));
        Pass(0.5);
        // The open VIP panel holds the push back however long it waits. Closing it lets a push
        // that is still fresh take effect.
        Assert.False(UIMgr.Instance.IsPanelOpen<SettingsPanel>());
        other.Close();
        Rest();
        Assert.Equal(leads, UIMgr.Instance.IsPanelOpen<SettingsPanel>());
    }

    [Fact]
    public void TheLocalServiceWritesAtAMilestone()
    {
        Open<HUD>();
        LoadPlatform();
        Account.Instance.playerStarted = true;
        var isReady = false;
        Notification.instance.AddNotificationReadyListener(_ => isReady = true);
        Notification.instance.AddNotificationReceivedListener(GameNotificationChat.Notification.ProcessReceived);
        Notification.instance.NotificationAndChatSubscribe();
        Swrve.Initialize();
        // Both must be ready before the event: the notification channel to receive the message,
        // and the identification so that the event is told.
        RunUntil(() => isReady && SwrveCore.idStatus == SwrveCore.IdentifyInitStatus.OK);

        SwrveCore.SendEvent("level_up.vip", "level", "3");
        RunUntil(() => UIMgr.Instance.IsAnyUILocked && Sees("To the shop"));
        Pass(1);
        Press("closeBtn");
        Pass(1);
        // Closing the message must also release the lock on the UI, or the player could press
        // nothing afterwards.
        Assert.False(UIMgr.Instance.IsAnyUILocked || Sees("To the shop"));
        Server.Edit(player => Assert.Equal("level_up.vip", (string?)player.Hidden["milestones"]!.AsArray()[^1]!["name"]));
    }

    /// <summary>
    /// Turns seconds into whole frames; the cast cuts off a remainder, so slightly less time than
    /// asked may pass.
    /// </summary>
    private static void Pass(double seconds) => Frames((int)(seconds / FrameTime));
}
