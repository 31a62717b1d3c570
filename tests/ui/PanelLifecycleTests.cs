/*
 * Follows panels from waking up through opening and closing, along with the escape key, the way
 * back, the entry history and the sounds. Make builds a panel that is ready to use, while the test
 * about parts assembles its objects by hand, because it matters there what exists before the panel
 * wakes. Events are counted or listed in local variables and compared at the end.
 */
namespace Tests;

public class PanelLifecycleTests : PanelTest
{
    [Fact]
    public void APanelWaitsHiddenUntilItIsOpened()
    {
        var panel = Make<ScreenPanel>(p => _ = new SceneObject("late", p.Object));
        Assert.Equal("/UIRoot/ScreenPanel", panel.Object.Path);
        // The panel has woken up without parts, so it was ready at once.
        Assert.True(panel.isInitialized);
        var group = panel.Get<CanvasGroup>()!;
        Assert.Equal((0f, false, false), (group.Alpha, group.Interactable, panel.Get<Canvas>()!.Enabled));
        panel.Open();
        Assert.Equal((1f, true, true), (group.Alpha, group.Interactable, panel.Get<Canvas>()!.Enabled));
        Assert.Equal((int)UIMgr.LayerNames.Fullscreen, panel.Get<Canvas>()!.SortOrder);
    }

    [Fact]
    public void PartsWakeUpBeforeThePanelRests()
    {
        // Built inactive, so that the parts are in place when SetActive wakes the panel.
        var holder = new SceneObject("ScreenPanel", active: false, isRect: true);
        var page = new SceneObject("page", holder);
        var hint = new SceneObject("hint", holder, active: false);
        var panel = holder.Add<ScreenPanel>();
        var ready = 0;
        panel.OnInitialized.Add(_ => ready++);
        holder.SetActive(true);
        Assert.False(panel.isInitialized);
        // With an active part the panel needs two frames: after the first it isn't ready yet, and
        // after the second it has reported once and put the page to rest.
        Frames();
        Assert.Equal(0, ready);
        Frames();
        Assert.Equal((1, false), (ready, page.IsActive));
        panel.Open();
        // Opening wakes only what was active before the rest, so the hint stays off.
        Assert.Equal((true, false), (page.IsActive, hint.IsActive));
        panel.Close();
        Assert.False(page.IsActive);
        // What a panel shows and hides before it opens stays so.
        page.SetActive(false);
        hint.SetActive(true);
        panel.Open();
        Assert.Equal((false, true), (page.IsActive, hint.IsActive));

        // Here the only part is off from the start. The panel is ready at once, and opening turns
        // the part on.
        var asleep = new SceneObject("OtherScreenPanel", active: false, isRect: true);
        page = new SceneObject("page", asleep, active: false);
        var other = asleep.Add<OtherScreenPanel>();
        asleep.SetActive(true);
        Assert.True(other.isInitialized);
        other.Open();
        Assert.True(page.IsActive);
    }

    [Fact]
    public void EnteringAgainChangesNothing()
    {
        var panel = Make<ScreenPanel>();
        var entered = 0;
        panel.OnEntered.Add(() => entered++);
        panel.Entered = true;
        panel.Active = false;
        panel.Shown = false;
        // Reads the news so far and drops it, so the reading below covers just the last
        // assignment.
        panel.News();
        panel.Entered = true;
        // OnEntered was raised once in all, and the panel ends active and shown although both were
        // set to false in between.
        Assert.Equal((1, "", true, true), (entered, panel.News(), panel.isActive, panel.isShown));
    }

    [Fact]
    public void TheBackKeyPressesTheButtonThatIsThere()
    {
        var panel = Make<ScreenPanel>(p => p.ShouldUseEscapeEvent = true);
        var button = new SceneObject("close", panel.Object).Add<Button>();
        panel.EscapeButton = button;
        var heard = new List<string>();
        button.OnClick.Add(() => heard.Add("button"));
        panel.OnEscape.Add(() => heard.Add("event"));
        panel.Open();
        panel.OnEscapePressed();
        // The key presses the button only while it can be used. When it is disabled, or the panel
        // is fully transparent as in the next step, the event is raised instead.
        button.Interactable = false;
        panel.OnEscapePressed();
        (button.Interactable, panel.Get<CanvasGroup>()!.Alpha) = (true, 0);
        panel.OnEscapePressed();
        Assert.Equal(["button", "event", "event"], heard);
    }

    [Fact]
    public void BackLeadsToTheNamedPanel()
    {
        var (from, to) = (Make<QuestionPanel>(), Make<ScreenPanel>());
        from.Open();
        // Without a panel to return to, Back throws instead of closing into nothing.
        Assert.Throws<MissingFieldException>(from.Back);
        from.PanelToReturn = typeof(ScreenPanel);
        from.Back();
        Assert.Equal((false, true), (from.isEntered, to.isEntered));
    }

    [Fact]
    public void ReportsSayWhereThePlayerWas()
    {
        UIPanel[] panels = [Make<HomePanel>(), Make<SidePanel>(), Make<ScreenPanel>(), Make<QuestionPanel>(), Make<ToastPanel>(), Make<FaultPanel>()];
        foreach (var panel in panels) panel.Open();
        // Six panels were opened, and the history names the last five in order, without HomePanel.
        Assert.Equal("SidePanel->ScreenPanel->QuestionPanel->ToastPanel->FaultPanel", UIReactionRoot.GetEntryHistory());
    }

    [Fact]
    public void SoundsFollowThePanel()
    {
        Mixer.Main.AddSnapshot("quiet", ("music", -20));
        var panel = Make<ScreenPanel>(p => (p.inSnapshot, p.outSnapshot) = ("quiet", "nowhere"));
        panel.Open();
        Frames(10);
        Assert.Equal(-20, Mixer.Main.GetLevel("music"), 3);
        panel.Close();
        // An unknown snapshot must not stop the panel from closing. It leaves exactly one log
        // entry.
        Assert.Contains("ScreenPanel is trying to fade to Audio Snapshot nowhere", Assert.Single(Logged).Message);
    }
}
