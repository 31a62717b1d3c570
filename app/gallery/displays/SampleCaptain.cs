using Core.Coroutines;
using Core.GameServer.Net;
using Core.Service;
using CorvaneEngine;
using Engine;
using Game.Archetype;
using Game.PinnedCrew;
using LocalServer;

namespace App;

/// <summary>
/// The captain whose things the displays show: one in the middle of the game. He lives on a server of his own, so that nothing
/// happens to the player's game.
/// </summary>
internal static class SampleCaptain
{
    private static readonly TimeSpan _lifetime = TimeSpan.FromDays(14);

    private static GameServer? _server;

    /// <summary>Signs him in, unless somebody is.</summary>
    public static async Task SignIn()
    {
        if (Account.Loaded) return;
        _server ??= await Task.Run(() => GameServer.StartAsync(new() { ContentFolder = ContentFolder.Bundles }));
        global::Config.UseServer(_server.Address);
        // Beside the player's own token, not in its place.
        AccessToken.SetServerTarget("gallery");
        AccessToken.SaveInstance(new(_server.NewVeteran(), "", (long)_lifetime.TotalMilliseconds));
        ServiceManager.Provide(new LazySceneComponentServiceResolver<CoroutineService>(), overrideExisting: true);
        ServiceManager.ProvideWithDefaultContainer(new EventBuffer(NetMsg.Response.ScheduleAfterDeserialize));
        ServiceManager.Provide(new ArchetypeCacheResolver(), overrideExisting: true);
        ServiceManager.ProvideWithDefaultContainer(new PinnedCrewService());
        NetMsg.InitObjectTypesIfRequired();
        await LoginMessages.Config().SendAsync(lockUI: false);
        await LoginMessages.Player().SendAsync(lockUI: false);
    }
}
