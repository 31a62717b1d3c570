/*
 * Checks what the player sees while the game is busy: the loading bar with its tasks, the panel
 * for a slow server, and the message of the operators before signing in. The bar and the panel
 * follow static calls and the lock of UIMgr, and fade or open over some frames, so the tests count
 * frames between a call and a look.
 */
namespace Tests;

public sealed class LoadingBarTests : GameTest
{
    [Fact]
    public void TheNewestTaskIsShown()
    {
        // This task begins before there is a bar, and the bar has to take it over when it is
        // created.
        LoadingBarPanel.StartTask("early", "loadParked", true, true);
        var bar = Templates.Create("LoadingBar", UIMgr.Root).Get<LoadingBarPanel>()!;
        LoadingBarPanel.StartTask("late", "no key", false, true);
        LoadingBarPanel.StartTask("late", "signIn", true, false);
        LoadingBarPanel.SetTaskProgress("late", 0.5f);
        Frames(30);
        // The progress of 0.5 went to the older of the two late tasks, so the shown one still
        // stands at 0.
        Assert.Equal(("signIn", 0f), Shown());

        // Calls with an id apply to the oldest task that has it.
        LoadingBarPanel.EndTask("late");
        Assert.Equal(("signIn", 0f), Shown());
        LoadingBarPanel.EndTask("late");
        // No late task is left for this third call, and it must not end early instead.
        LoadingBarPanel.EndTask("late");
        LoadingBarPanel.SetTaskProgress("early", 0.25f);
        // Early was started with true as its last argument and shows the text for its key; signIn
        // was started with false and appeared as it is.
        Assert.Equal((LanguageManager.Get("loadParked"), 0.25f), Shown());
        Assert.Equal(1, Opacity());

        // A header alone keeps the bar visible. It fades when there is neither a task nor a
        // header.
        LoadingBarPanel.SetHeader("Welcome back");
        LoadingBarPanel.EndTask("early");
        Frames(30);
        Assert.Equal(1, Opacity());
        LoadingBarPanel.SetHeader("");
        Frames(30);
        Assert.Equal(0, Opacity());

        (string, float) Shown() => (bar.Object.GetAllInChildren<Text>().First(t => t.Name == "displayText").Value, bar.Object.GetInChildren<ProgressBar>()!.Value);
        float Opacity() => bar.Object.GetAllInChildren<CanvasGroup>().First(g => g.Name != "_spinnerGroup").Alpha;
    }

    [Fact]
    public void OnlyALongLockShowsThatTheServerIsAwaited()
    {
        AsyncPanelLoader.EnsureExists();
        var panel = Run(UIMgr.Instance.EnsurePanelAsync<LoadingServerPanel>());
        Frames(5);
        UIMgr.Instance.IsUILocked = true;
        Frames(12);
        UIMgr.Instance.IsUILocked = false;
        // These frames show that a lock of 12 frames does not open the panel afterwards either.
        // One of 18 does, and the end of the lock closes it without another frame.
        Frames(30);
        Assert.False(panel.isEntered);
        UIMgr.Instance.IsUILocked = true;
        Frames(18);
        Assert.True(panel.isEntered);
        UIMgr.Instance.IsUILocked = false;
        Assert.False(panel.isEntered);
    }

    /// <summary>
    /// A message is shown if the status can be read, names the environment local and has a text.
    /// Otherwise signing in goes on at once, so a broken status shuts nobody out.
    /// </summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("""{"enabledEnvironments":{"local":1},"message":[7]}""", null)]
    [InlineData("""{"enabledEnvironments":["elsewhere"],"message":{"en":{"title":"T","text":"t"}}}""", null)]
    [InlineData("""{"enabledEnvironments":["local"],"message":{"en":{"title":"T","text":"t"},"fr":{"title":"F","text":"f"}}}""", "t")]
    public void SigningInWaitsForWhatTheOperatorsSay(string status, string? message)
    {
        Server.Switches.StatusMessage = status;
        var folder = Directory.CreateTempSubdirectory("login-");
        // This scene takes the place of the real Login, and its one object shows that the scene
        // was loaded.
        File.WriteAllText(Path.Combine(folder.CreateSubdirectory("scenes").FullName, "Login.xml"), "<Object name=\"signedIn\"/>");
        Scenes.Watch(folder.FullName);
        try
        {
            var loader = new SceneObject("first").Add<LoadLoginScene>();
            bool IsThere() => SceneTree.FindByName("signedIn") is not null;
            if (message is not null)
            {
                RunUntil(() => UIMgr.Instance.FindPanel<ErrorPanel>() is { isEntered: true });
                Assert.Equal(message, ErrorPanel.LoadErrorPanel().ErrorText);
                // Ten more frames show that the scene waits for the button and not just for the
                // message.
                Frames(10);
                Assert.False(IsThere());
                Press("OK");
            }
            RunUntil(IsThere);
            Frames(2);
            Assert.Null(loader.Live());
        }
        finally
        {
            Scenes.Watch(null);
            folder.Delete(true);
        }
    }
}
