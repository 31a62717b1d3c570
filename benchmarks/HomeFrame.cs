using Core.Coroutines;
using Core.GameServer.Net;
using Core.Service;
using CorvaneEngine;
using Game.Archetype;
using LocalServer;

/// <summary>The interface of the home screen, as a captain in the middle of the game sees it, while what he owns changes with every frame.</summary>
public static class HomeFrame
{
    private const int Frames = 300;

    public static (double Milliseconds, long Bytes) Measure()
    {
        Loop.Reset();
        var server = Task.Run(() => GameServer.StartAsync(new() { ContentFolder = ContentFolder.Bundles })).GetAwaiter().GetResult();
        var signIn = SignIn(server);
        while (!signIn.IsCompleted) Loop.Step(1 / 60.0);
        signIn.GetAwaiter().GetResult();
        HomeParts.ShowsAll = true;
        var scene = Scenes.Add("MainHUD")!;
        UIMgr.Instance.FindPanel<HUD>()!.Open();
        void Earn()
        {
            Account.Instance.money += 1234;
            Account.Instance.premiumEarnable++;
            Account.Instance.OnMoneyChange.Raise();
        }
        Timing.Frames(Frames, Earn);
        if (SceneTree.FindAll<HomeButtonView>().Count < 11) throw new InvalidOperationException("The home screen is not complete");
        var time = Timing.Frames(Frames, Earn);
        HomeParts.ShowsAll = false;
        foreach (var root in scene.Roots) root.DestroyNow();
        ServiceManager.OnTeardown();
        Loop.Reset();
        Task.Run(async () => await server.DisposeAsync()).Wait();
        return time;
    }

    internal static async Task SignIn(GameServer server)
    {
        Config.Init();
        Config.UseServer(server.Address);
        AccessToken.SaveInstance(new(server.NewVeteran(), "", (long)TimeSpan.FromDays(14).TotalMilliseconds));
        ServiceManager.Provide(new LazySceneComponentServiceResolver<CoroutineService>(), overrideExisting: true);
        ServiceManager.ProvideWithDefaultContainer(new EventBuffer(NetMsg.Response.ScheduleAfterDeserialize));
        ServiceManager.Provide(new ArchetypeCacheResolver(), overrideExisting: true);
        NetMsg.InitObjectTypesIfRequired();
        await LoginMessages.Config().SendAsync(lockUI: false);
        await LoginMessages.Player().SendAsync(lockUI: false);
    }
}
