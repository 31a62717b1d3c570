/*
 * Checks how UIMgr stacks panels by layer: who is shown, who takes input, which one is on top and
 * where the back key goes. The constructor makes three panels with Make and opens _home, and the
 * tests open and close others over it. Recorder panels note their callbacks, and News returns and
 * clears these notes, so an assertion on it sees just what has happened since the last call.
 * Opening and closing take effect at once; frames are stepped only where keys are pressed through
 * a Player.
 */
using Kelm.Scripts.UI.Panels;

namespace Tests;

public class PanelStackTests : PanelTest
{
    private readonly HomePanel _home;
    private readonly ScreenPanel _screen;
    private readonly QuestionPanel _question;
    private readonly List<string> _covered = [];
    private readonly List<UIPanel> _top = [];

    public PanelStackTests()
    {
        (_home, _screen, _question) = (Make<HomePanel>(), Make<ScreenPanel>(), Make<QuestionPanel>());
        (_home.CoversScreen, _question.CoversScreen) = (false, false);
        // Both lists are subscribed before _home opens, so _top begins with _home. _home doesn't
        // cover the screen and leaves no entry in _covered.
        Manager.OnCoveredChanged.Add(covered => _covered.Add(covered ? "covered" : "free"));
        Manager.OnTopPanelChanged.Add(_top.Add);
        _home.Open();
    }

    [Fact]
    public void HigherLayersHideAndDisableLowerOnes()
    {
        var side = Make<SidePanel>(p => p.CoversScreen = false);
        side.Open();
        Assert.Equal((true, true), (_home.isActive, _home.isShown));
        _screen.Open();
        Assert.Equal(["enter deactivate hide", "enter deactivate hide"], [_home.News(), side.News()]);
        _question.Open();
        // The question doesn't cover the screen, so the panel below stays visible and only loses
        // its input.
        Assert.Equal((true, false), (_screen.isShown, _screen.isActive));
        Assert.Equal("enter deactivate", _screen.News());
        _question.Close();
        _screen.Close();
        // A panel that is active when it closes goes straight to "exit", with no "deactivate"
        // before it.
        Assert.Equal(["activate show", "activate show", "activate exit"], [_home.News(), side.News(), _screen.News()]);
        Assert.Equal(["covered", "free"], _covered);
        Assert.Equal([_home, side, _screen, _question, _screen, side], _top);
    }

    [Fact]
    public void AnErrorLeavesOnlyItselfUsable()
    {
        var fault = Make<FaultPanel>();
        _question.Open();
        fault.Open();
        Assert.Equal((false, false, true), (_home.isShown, _question.isActive, _question.isShown));
        Assert.True(Manager.IsPanelHighestShown(fault));
        Assert.False(Manager.IsPanelHighestShown(_question));
    }

    [Fact]
    public void ALayerHoldsOnePanel()
    {
        var other = Make<OtherScreenPanel>();
        _screen.Open();
        other.Open();
        Assert.Equal("enter exit", _screen.News());
        Manager.CloseTopLayer();
        Assert.Equal("enter exit", other.News());
        Manager.CloseTopLayer();
        Assert.True(_home.isEntered);
    }

    [Fact]
    public void APanelMayOpenTheNextOfItsLayerWhenItExits()
    {
        var other = Make<OtherScreenPanel>();
        _screen.AddExitAction(other.Open);
        _screen.Open();
        _screen.Close();
        Assert.Equal((false, true), (_home.isShown, other.isActive));
        Manager.OnEscapeKeyPressed();
        Assert.Equal("enter escape", other.News());

        // The panel that was asked for lies over one that opens in between, which then has its turn.
        other.AddExitAction(_screen.Open);
        var third = Make<ThirdScreenPanel>();
        // Opening third makes other exit, whose action opens _screen beneath it. Once third
        // closes, _screen takes input.
        third.Open();
        Assert.Same(third.Object, UIMgr.Root.Children[^1]);
        third.Close();
        Assert.Equal((true, false, false), (_screen.isActive, other.isEntered, _home.isShown));
        // Exit actions run once: the one that opened other the first time doesn't bring it back
        // here.
        _screen.Close();
        Assert.True(_home is { isShown: true, isActive: true });

        // Closing the lower of two panels leaves the upper one alone.
        other.Open();
        other.AddExitAction(_screen.Open);
        third.Open();
        _screen.Close();
        Assert.Equal((false, true), (_screen.isEntered, third.isActive));
    }

    [Fact]
    public void PanelsBesideTheOthersAreNeverHidden()
    {
        var toast = Make<ToastPanel>(p => p.ExclusiveToLayer = false);
        var strip = Make<SidePanel>(p => p.ExclusiveToLayer = false);
        toast.Open();
        strip.Open();
        _screen.Open();
        Assert.Equal((true, false), (strip.isShown, strip.isActive));
        Assert.Equal((true, true), (toast.isShown, toast.isActive));
        _screen.Close();
        Assert.Equal("enter deactivate activate", strip.News());
        // Panels that aren't exclusive to their layer are passed over by the key, so it reaches
        // _home though toast and strip lie higher.
        Manager.OnEscapeKeyPressed();
        Assert.Equal(("enter", "enter deactivate hide activate show escape"), (toast.News(), _home.News()));
        toast.Close();
        Assert.False(toast.isEntered);
    }

    [Fact]
    public void LocksStopInputAndTellOnce()
    {
        var told = new List<bool>();
        Manager.OnUILockedChanged.Add(told.Add);
        // With false the lock tells no listener, and the louder lock taken on top of it tells
        // nothing either, as the UI is locked already.
        Manager.AddLock("quiet", false);
        Assert.False(_home.isActive);
        using (Manager.MakeLockScope("request", true)) _screen.Open();
        // The change of top panel is held back until the last lock goes.
        Assert.Equal([_home], _top);
        Assert.False(_screen.isActive);
        Manager.OnEscapeKeyPressed();
        Assert.Empty(told);
        Manager.RemoveLock("quiet");
        Manager.RemoveLock("quiet");
        Assert.Equal([false], told);
        Assert.Equal([_home, _screen], _top);
        // There is no "escape" here: a key pressed under a lock is dropped, not kept for later.
        Assert.Equal("enter deactivate activate", _screen.News());

        Manager.LockUIQuiet();
        Manager.IsUILocked = true;
        Assert.Equal([false], told);
        UIMgr.UnlockUIOnResponse(null);
        Assert.Equal([false, false], told);
    }

    [Fact]
    public void TheBackKeyGoesToTheUppermostPanel()
    {
        AndroidBackButton.EnsureExists();
        var player = new Player();
        Frames(2);
        _screen.Open();
        player.Press(Key.Escape);
        Frames(2);
        Assert.Equal("enter escape", _screen.News());

        Manager.IsLegalPopupOpen = true;
        player.Press(Key.Escape);
        Frames(2);
        Assert.Equal("", _screen.News());
    }

    /// <summary>Also when the panel was still fading out, or is opened once more to show something else.</summary>
    [Fact]
    public void TheBackKeyIsNotForAPanelThatHasJustComeUp()
    {
        // For this long a panel that has come up ignores the key; the 20 frames below have to
        // outlast it.
        Novelty.Time = 0.3;
        AndroidBackButton.EnsureExists();
        var player = new Player();
        new SceneObject("look", _question.Object).Add<Box>();
        Frames(2);
        // The rounds open a closed panel, then close and reopen it at once, then open it while it
        // is open already.
        foreach (var closes in new[] { false, true, false })
        {
            if (closes) _question.Close();
            _question.Open();
            _question.News();
            player.Press(Key.Escape);
            Frames(20);
            Assert.Equal("", _question.News());
            player.Press(Key.Escape);
            Assert.Equal("escape", _question.News());
        }
    }

    [Fact]
    public void HomeIsWhereNothingElseIsOpen()
    {
        _screen.Open();
        _question.Open();
        Manager.ReturnToHUD();
        Assert.Equal([_home], Manager.AllPanels.Where(p => p.isEntered));
        Manager.TogglePanel(typeof(ScreenPanel));
        Assert.True(Manager.IsPanelOpen<ScreenPanel>());
        Manager.TogglePanel(typeof(ScreenPanel));
        Assert.False(Manager.IsPanelOpen<ScreenPanel>());
    }

    [Fact]
    public void AFaultyPanelDoesNotHoldUpTheOthers()
    {
        var faulty = Make<ThirdScreenPanel>(p => p.Fails = true);
        faulty.Open();
        Assert.Equal(LogLevel.Exception, Assert.Single(Logged).Level);
        // The exception is logged and the stack is still brought up to date: the faulty panel
        // takes input and _home loses it.
        Assert.True(faulty.isActive && !_home.isActive);
    }

    [Fact]
    public async Task ACallerCanAwaitTheEndOfAPanel()
    {
        var (panel, exit) = await Manager.EnsureModalAsync<QuestionPanel>();
        panel.Open();
        using var cancel = new CancellationTokenSource();
        var impatient = Manager.ModalCompletion(panel, cancel.Token);
        // Cancelling ends just this wait; the other task goes on until the panel closes.
        cancel.Cancel();
        Assert.True(impatient.IsCanceled);
        Assert.False(exit.IsCompleted);
        panel.Close();
        Assert.True(exit.IsCompletedSuccessfully);
    }

    [Fact]
    public void SnapshotsComeBackOnce()
    {
        var panel = new Keeper();
        Manager.RegisterSnapshot(panel, panel.CreateSnapshot());
        // The first call restores the snapshot and runs the callback, each adding one to Restored.
        // It also uses the snapshot up, so the second call gives false and the count stays at 2.
        Assert.True(Manager.TryLoadPanelSnapshot(panel, () => panel.Restored++));
        Assert.False(Manager.TryLoadPanelSnapshot(panel));
        Assert.Equal(2, panel.Restored);
    }

    [Fact]
    public void DestroyedPanelsLeaveNoTrace()
    {
        _screen.Open();
        _screen.Object.DestroyNow();
        Assert.Null(Manager.FindPanel<ScreenPanel>());
        Assert.Null(Manager.TopPanel);
        // NavigationIndex was emptied and this class registers nothing, so the panel can't be
        // loaded anew and the request throws, leaving no lock behind.
        Assert.Throws<ArgumentException>(() => Manager.GotoPanel(typeof(ScreenPanel)));
        Assert.False(Manager.IsAnyUILocked);
    }

    private sealed class ThirdScreenPanel() : Recorder(UIMgr.LayerNames.Fullscreen)
    {
        public bool Fails { get; set; }

        protected override void OnEnter()
        {
            if (Fails) throw new InvalidOperationException("no data");
        }
    }

    private sealed class Keeper : ISnapshotable
    {
        public int Restored { get; set; }
        public ISnapshot CreateSnapshot() => new Snapshot();
        public void RestoreSnapshot(ISnapshot snapshot) => Restored++;

        private sealed class Snapshot : ISnapshot;
    }

    /// <summary>What a panel does as it exits must not bring it back.</summary>
    [Fact]
    public void APanelThatClosesAnotherOnItsWayOutStaysAway()
    {
        var (screen, question) = (Make<ScreenPanel>(), Make<QuestionPanel>());
        screen.Open();
        question.Open();
        // Closing the question normally brings the panel below back. Here that happens while
        // screen exits, so neither "activate" nor "show" may follow.
        screen.AddExitAction(question.Close);
        screen.News();
        screen.Close();
        Assert.Equal((false, "exit"), (screen.isShown, screen.News()));
    }
}
