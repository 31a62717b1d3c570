/*
 * Checks when the popup queue may open something over the home screen, in which order and how
 * often. The constructor opens the HUD and sets a limit of 3 popups in a row and a cooldown of 60
 * seconds; tests add providers, call Initialize and then ComeHome to set off a run. Provider
 * stands in for an offer and writes its name into the shared list _shown when it is asked to open,
 * so the list tells what came and in which order.
 */
using Game.Hud;

namespace Tests;

public sealed class HudPopupQueueTests : GameTest
{
    private readonly List<string> _shown = [];
    /// <summary>
    /// Idle until a test calls Initialize, so providers can be added first.
    /// </summary>
    private readonly HudPopupQueueService _queue = new(delayInitialization: true);

    public HudPopupQueueTests()
    {
        Open<HUD>();
        Account.Instance.npe_complete = true;
        (Limits.maxSequentialPopups, Limits.popupCooldownSeconds) = (3, 60);
    }

    private static CorvaneEngine.PlayerEnvironment.HudPopupQueueConfig Limits => Account.Instance.environment.hudPopupQueueConfig;

    public override void Dispose()
    {
        _queue.Dispose();
        base.Dispose();
    }

    [Fact]
    public void OneFollowsTheOtherInTheirOrderUpToTheLimit()
    {
        _queue.AddProvider(new Provider("event", 2, 1, _shown));
        _queue.AddProvider(new Provider("offer", 1, 2, _shown));
        _queue.AddProvider(new Provider("late", 3, 1, _shown));
        _queue.Initialize();
        ComeHome();
        RunUntil(() => _shown.Count == 1 && IsPopupOpen);
        // A full second with the popup open: the next one must wait until this one is closed.
        Frames(60);
        Assert.Equal(["offer"], _shown);
        ClosePopup();
        // The next one needs no delay.
        RunUntil(() => _shown.Count == 2 && IsPopupOpen);
        ClosePopup();
        RunUntil(() => _shown.Count == 3 && IsPopupOpen);
        ClosePopup();
        Frames(60);
        // The lowest priority number comes first and is used up before the next: offer twice,
        // event once. That makes 3, so late has to wait for the next homecoming.
        Assert.Equal(["offer", "offer", "event"], _shown);
        ComeHome();
        RunUntil(() => _shown.Count == 4);
    }

    [Fact]
    public void NothingCoversAScanThatHasBegun()
    {
        _queue.AddProvider(new Provider("event", 1, 1, _shown));
        _queue.Initialize();
        LocationInfoPanel.Shown!.ShowScanning();
        ComeHome(200);
        Assert.Empty(_shown);
        LocationInfoPanel.Shown!.HideScanning();
        RunUntil(() => _shown.Count == 1);
    }

    [Fact]
    public void NothingOpensWhileThePlayerIsBusyOrHasSeenEnough()
    {
        _queue.AddProvider(new Provider("offer", 1, 9, _shown));
        // Not before the start has had its say.
        ComeHome();
        Frames(60);
        _queue.Initialize();
        // Gone again before anything came.
        ComeHome(60 * 0.1);
        var panel = Open<MOTDPanel>();
        Frames(60);
        // The cooldown of 60 seconds counts from here. About 52 have passed at the next check, so
        // nothing may open.
        _queue.ResetCooldown();
        panel.Close();
        Frames(60);
        Time.Leap(TimeSpan.FromSeconds(50));
        ComeHome(60);
        Assert.Empty(_shown);
        // Now about 67 seconds have passed, and what still holds the popup back is the pending
        // journey.
        Time.Leap(TimeSpan.FromSeconds(15));
        HUD.SetActionPendingTravel(() => { });
        ComeHome(60);
        Assert.Empty(_shown);
        HUD.ForgetPendingTravel();
        ComeHome();
        RunUntil(() => _shown.Count == 1 && IsPopupOpen);
        // After a purchase nothing more is offered.
        _queue.AbortPopupChain();
        ClosePopup();
        Frames(60);
        Assert.Single(_shown);
    }

    [Fact]
    public void ANewLevelComesBeforeThem()
    {
        _queue.AddProvider(new Provider("offer", 1, 1, _shown));
        _queue.Initialize();
        Character.Get.levelUpEventHappened = true;
        RewardsPanel.Build().Show();
        Shown<RewardsPanel>();
        Answer("Continue");
        Shown<LevelUpPanel>();
        Assert.Empty(_shown);
        Answer("Continue");
        RunUntil(() => IsPopupOpen);
    }

    [Fact]
    public void ARunOfTheStartGoesOnWhenItIsOver()
    {
        var isOver = false;
        // The callback may come only after the last popup has been closed, not when it opens.
        _queue.MakeAndRunPopupChain([new Provider("offer", 1, 1, _shown)], () => isOver = true, hudMustBeHighestPanelShown: false, delayInitialization: true);
        RunUntil(() => IsPopupOpen);
        Assert.False(isOver);
        ClosePopup();
        RunUntil(() => isOver);
    }

    private static bool IsPopupOpen => UIMgr.Instance.IsPanelOpen<MOTDPanel>();

    private static void ClosePopup()
    {
        UIMgr.Instance.ClosePanel<MOTDPanel>();
        Frames(2);
    }

    /// <summary>
    /// Opening and closing another panel makes the home screen the highest one again, which sets
    /// off a run.
    /// </summary>
    private void ComeHome(double frames = 0)
    {
        Open<VipPanel>().Close();
        Frames((int)frames);
    }

    private sealed class Provider(string name, int priority, int count, List<string> shown) : IHudPopupProvider
    {
        private int _left = count;

        public int Priority => priority;
        public bool HasPopupToShow => _left > 0;

        public IPanelFuture? TryToOpenPopup()
        {
            // Counted and noted when asked, before the panel is up, so tests also wait for
            // IsPopupOpen.
            _left--;
            shown.Add(name);
            return UIMgr.Instance.GotoPanel<MOTDPanel>();
        }
    }
}
