using Engine;
using LocalServer;

namespace App;

/// <summary>The server to play on: the one that the command line names, or else one of its own, which ends with the program.</summary>
internal sealed class ServerHost(Options options, GameFolder folder) : IDisposable
{
    private Task<GameServer>? _own;

    /// <summary>Starts it if that is still to be done. It takes a moment, and other threads have the work.</summary>
    public Task<string> Start()
    {
        if (options.Server is { } address) return Task.FromResult(address);
        _own ??= Task.Run(() => GameServer.StartAsync(new()
        {
            NewPlayersAreVeterans = options.IsVeteran,
            Captain = options.Captain is { } captain ? KeptCaptain.Read(File.ReadAllText(captain)) : null,
            DataFolder = Files.Data("server"),
            ContentFolder = ContentFolder.Bundles,
            BeatsEvery = TimeSpan.FromSeconds(5),
            IsPassing = folder.IsCopy,
        }));
        return AddressOf(_own);
    }

    /// <summary>Has a player whose sign-in is gone play on as whoever played on this server last.</summary>
    public static void LetLastIn(GameServer server) => OwnServer.Provide(server.Address,
        () => server.SignInLast() is var (access, refresh, lifetime) ? new(access, refresh, (long)lifetime.TotalMilliseconds) : null);

    public void Dispose()
    {
        if (_own is { } server) Task.Run(async () => await (await server).DisposeAsync()).Wait();
    }

    private static async Task<string> AddressOf(Task<GameServer> starting)
    {
        var server = await starting.ConfigureAwait(false);
        LetLastIn(server);
        return server.Address;
    }
}
