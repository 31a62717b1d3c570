using CorvaneEngine;
using LocalServer;

namespace Tests.Boot;

/// <summary>From the start of the program to the home screen, with the real server, which is not always at its best.</summary>
public class StartTests : GameTest
{
    private static AutoSignInPanel? SignIn => SceneTree.FindFirst<AutoSignInPanel>();

    [Fact]
    public void TheSamePlayerComesHomeAfterEveryRestartAndLeavesNothingBehind()
    {
        Begin();
        ReachHome();
        var player = Account.Instance.kelmid;
        Assert.NotEqual(0, player);

        var sizes = new List<(int Objects, int Components)>();
        for (var i = 0; i < 3; i++)
        {
            RunUntil(() => !AssetBundleManager.instance.isLoading);
            GameInit.ForceRestart(ignoreLoadingState: false);
            ReachHome();
            Assert.Equal(player, Account.Instance.kelmid);
            Frames(120);
            sizes.Add((CountObjects(), SceneTree.FindAll<Component>(includeInactive: true).Count));
        }
        Assert.Equal(sizes[0], sizes[2]);
    }

    [Theory]
    [InlineData("config")]
    [InlineData("player")]
    [InlineData("config/platform")]
    [InlineData("basic/auth/token")]
    public void AServerThatFailsIsAskedAgainWhenThePlayerSaysSo(string path)
    {
        Server.Switches.Faults[path] = Fault.Error(503);
        Begin();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Assert.False(SignIn!.loadingComplete);
        Server.Switches.Faults.Clear();
        PressOk();
        ReachHome();
    }

    [Fact]
    public void AConnectionThatBreaksOffIsNoEnd()
    {
        Server.Switches.Faults["player"] = Fault.Dropped;
        Begin();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Server.Switches.Faults.Clear();
        PressOk();
        ReachHome();
    }

    [Fact]
    public void AServerThatIsDownIsWaitedFor()
    {
        Config.UseServer("http://127.0.0.1:9/");
        Begin();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        PressOk();
        Frames(2);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
        Config.UseServer(Server.Address);
        PressOk();
        ReachHome();
    }

    /// <summary>A player whom the platform has forgotten is stopped three times, and may then begin anew.</summary>
    [Fact]
    public void ARefusedSignInEndsInANewGuest()
    {
        Begin();
        ReachHome();
        var player = Account.Instance.kelmid;
        var token = new AccessToken("unknown", "unknown", (long)TimeSpan.FromDays(14).TotalMilliseconds);
        AccessToken.SaveInstance(token);
        AccessToken.SaveForPlatformService(token);
        GameInit.ForceRestart(ignoreLoadingState: true);
        foreach (var title in new[] { "ErrorServer", "ErrorServer", "MaxFailures" })
        {
            RunUntil(() => UIMgr.Instance.IsPanelOpen<ErrorPanel>());
            Assert.Equal(LanguageManager.Get(title), SceneTree.FindFirst<ErrorPanel>()!.Object.GetAllInChildren<Text>().First(t => t.Name == "titleTxt").Value);
            PressOk();
            Frames(2);
        }
        ReachHome();
        Assert.NotEqual(player, Account.Instance.kelmid);
    }

    [Fact]
    public void AnExpiredTokenIsRenewedWithoutAWord()
    {
        Begin();
        ReachHome();
        var player = Account.Instance.kelmid;
        Time.Leap(TimeSpan.FromDays(15));
        GameInit.ForceRestart(ignoreLoadingState: true);
        ReachHome();
        Assert.Equal(player, Account.Instance.kelmid);
        Assert.False(UIMgr.Instance.IsPanelOpen<ErrorPanel>());
    }

    private static void Begin()
    {
        AccessToken.ClearTokens();
        Scenes.Load("Start");
    }

    private static void ReachHome()
    {
        RunUntil(() => SignIn is { loadingComplete: true });
        SignIn!.Play();
        RunUntil(() => UIMgr.Instance.IsPanelOpen<HUD>());
    }

    private static void PressOk() => SceneTree.FindFirst<ErrorPanel>()!.Object.GetAllInChildren<Button>()[^1].OnClick.Raise();

    private static int CountObjects()
    {
        static int Count(SceneObject o) => 1 + o.Children.Sum(Count);
        return SceneTree.AllRoots.Sum(Count);
    }
}
