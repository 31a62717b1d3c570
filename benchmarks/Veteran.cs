/*
 * Runs a measurement as a signed-in player against a game server started in this process. Measure
 * resets shared state, starts the server, signs in, calls the delegate and takes everything down
 * again. The state is static, so one measurement has to end before another begins.
 */
using Core.Coroutines;
using Core.GameServer.Net;
using Core.Service;
using CorvaneEngine;
using Game.Archetype;
using LocalServer;

/// <summary>A captain in the middle of the game, with a server of his own.</summary>
internal static class Veteran
{
    /// <summary>Signs him in, measures something, and leaves nothing behind.</summary>
    public static T Measure<T>(Func<T> measure)
    {
        Loop.Reset();
        // What others have measured before belongs to another player.
        NetMsg.Reset();
        Account.FullReset();
        // Task.Run keeps the start off this thread's synchronization context, so blocking here
        // cannot hold up its continuations.
        var server = Task.Run(() => GameServer.StartAsync(new() { ContentFolder = ContentFolder.Bundles })).GetAwaiter().GetResult();
        var signIn = SignIn(server);
        while (!signIn.IsCompleted) Loop.Step(1 / 60.0);
        // The task is already complete; this call rethrows what went wrong in signing in.
        signIn.GetAwaiter().GetResult();
        var result = measure();
        foreach (var root in SceneTree.AllRoots.ToList()) root.DestroyNow();
        ServiceManager.OnTeardown();
        Loop.Reset();
        Task.Run(async () => await server.DisposeAsync()).Wait();
        return result;
    }

    /// <summary>
    /// The address and token must be in place before the two login messages, which go out one after
    /// the other.
    /// </summary>
    private static async Task SignIn(GameServer server)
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
