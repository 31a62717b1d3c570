/*
 * Checks the small marks that sit on buttons: the badge with a count or an exclamation mark, and
 * the lock that holds a button back until the captain's level suffices. The badge is driven by
 * direct calls. For the locks the level is edited on the server, and LoadPlayer must follow before
 * the display can know of it.
 */
namespace Tests;

public sealed class BadgeAndLockTests : GameTest
{
    [Fact]
    public void ABadgeShowsWhatItWasToldLast()
    {
        var badge = Templates.Create<NotificationIcon>("NotificationIcon", new SceneObject("button", isRect: true));
        // An alpha of 0 counts as nothing, whatever text is still left in the badge.
        string Shown() => badge.Get<CanvasGroup>()!.Alpha == 0 ? "nothing" : badge.Object.GetInChildren<Text>()!.Value;
        var shown = new List<string> { Shown() };
        // The 5 comes twice with a SetShriek(false) between, which hides it. A badge that skips a
        // count it already had would stay hidden.
        foreach (var change in new Action[] { () => badge.SetCount(0), () => badge.SetCount(5), () => badge.SetShriek(false), () => badge.SetCount(5), () => badge.SetShriek(true), () => badge.SetCount(-3) })
        {
            change();
            shown.Add(Shown());
        }
        Assert.Equal(["nothing", "nothing", "5", "nothing", "5", "!", "nothing"], shown);
    }

    [Fact]
    public void ALockOpensWithTheCaptainsLevel()
    {
        LoadConfig();
        LoadPlayer();
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        var button = Templates.Create<Button>("HudButton", root);
        var presses = 0;
        var display = Templates.Create<FeatureUnlockDisplay>("FeatureLock", button.Object);
        // Set three times on purpose: the single press counted at the end shows that a new action
        // replaces the old one.
        for (var i = 0; i < 3; i++) display.SetFeatureUnlock("gf_continuum", () => presses++);
        Assert.Contains("Level 25", Texts(button.Object));
        Press(button);
        Frames(2);
        Assert.Equal((0, "The continuum opens at captain level 25."), (presses, UIMgr.Instance.FindPanel<ErrorPanel>()!.ErrorText));
        UIMgr.Instance.ClosePanel<ErrorPanel>();
        Frames(40);

        Server.Edit(player => player.Character["level"] = 25);
        LoadPlayer();
        Frames(2);
        Assert.Equal(0, display.Object.GetInChildren<CanvasGroup>()!.Alpha);
        Press(button);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void TheFirstClosedOfSeveralLocksExplains()
    {
        LoadConfig();
        LoadPlayer();
        var root = new SceneObject("root", isRect: true);
        root.Add<Canvas>();
        var gate = Templates.Create<App.SampleGate>("SampleGate", root);
        var presses = 0;
        gate.SetUnlockedAction(() => presses++);
        var shown = new List<(bool, string)>();
        foreach (var level in new[] { 1, 6, 14 })
        {
            Server.Edit(player => player.Character["level"] = level);
            LoadPlayer();
            Frames(2);
            shown.Add((gate.IsFeatureLocked, Texts(root).Last()));
        }
        // The locks open at 6 and 13. Level 1 meets neither and the first is named, level 6 just
        // opens the first so the second is named, and 14 passes both.
        Assert.Equal([(true, "Level 6"), (true, "Level 13"), (false, "")], shown);
        Press(gate.Object.GetInChildren<Button>()!);
        Assert.Equal(1, presses);
    }

    private static IEnumerable<string> Texts(SceneObject o) => o.GetAllInChildren<Text>().Select(text => text.Value);
}
