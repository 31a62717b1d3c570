using System.Net;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace LocalServer;

/// <summary>The game server for one machine: it owns the players' state and answers the client's requests.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private static readonly TimeSpan _longestStop = TimeSpan.FromSeconds(2);

    private readonly KestrelServer _http;
    private readonly CancellationTokenSource _stopping;
    private readonly Game _game;

    private GameServer(KestrelServer http, CancellationTokenSource stopping, Game game)
    {
        _http = http;
        _stopping = stopping;
        _game = game;
        Address = http.Features.Get<IServerAddressesFeature>()!.Addresses.First() + "/";
    }

    public static async Task<GameServer> StartAsync(GameServerOptions? options = null)
    {
        options ??= new GameServerOptions();
        var stopping = new CancellationTokenSource();
        var game = new Game(options, stopping.Token);
        var content = new ContentFiles(options.ContentFolder, game.Switches);
        var requests = new RequestHandler(game, options.Log);
        var sockets = new RealtimeSockets(game);

        var http = CreateHttpServer(options.Port);
        await http.StartAsync(new HttpApplication(context =>
            !IsOurs(context.Request) ? Refuse(context)
            : context.Request.Path.StartsWithSegments("/assets", out var file) ? content.SendAsync(context, file.Value!)
            : context.Request.Path.StartsWithSegments("/pages", out var page) ? Pages.SendAsync(context, page.Value!.TrimStart('/'))
            : context.Request.Path == "/auth/reset" ? Pages.SendAsync(context, "password")
            : context.Request.Path.StartsWithSegments("/portal") ? Portal.SendAsync(context)
            : context.Request.Path == "/realtime" ? sockets.AnswerAsync(context)
            : requests.AnswerAsync(context)), CancellationToken.None);
        await game.Routes;
        var server = new GameServer(http, stopping, game);
        if (options.BeatsEvery is { } time) _ = server.BeatAsync(time);
        return server;
    }

    public async ValueTask DisposeAsync()
    {
        await _stopping.CancelAsync();
        using var limit = new CancellationTokenSource(_longestStop);
        await _http.StopAsync(limit.Token);
        _http.Dispose();
        _game.Dispose();
    }

    /// <summary>The server's address, which ends with "/". The content lies below "assets/".</summary>
    public string Address { get; }

    public Switches Switches => _game.Switches;

    public TimeProvider Time => _game.Time;

    /// <summary>A new guest's access token, as signing in would give it.</summary>
    public string NewGuest()
    {
        lock (_game)
            return _game.Tokens.Issue(_game.Welcome(), Tokens.Access);
    }

    /// <summary>As <see cref="NewGuest"/>, for a player in the middle of the game, who has something of everything.</summary>
    public string NewVeteran()
    {
        lock (_game)
            return _game.Tokens.Issue(_game.Players.Create(isVeteran: true), Tokens.Access);
    }

    /// <summary>Another access token for the newest player, since none holds for ever.</summary>
    public string SignIn()
    {
        lock (_game)
            return _game.Tokens.Issue(_game.Players.Newest, Tokens.Access);
    }

    /// <summary>
    /// New tokens for the captain who played last, or null where nobody has. They are for the program that runs this server: no request brings
    /// them, so nobody else on this machine can be let in like that.
    /// </summary>
    public (string Access, string Refresh, TimeSpan Lifetime)? SignInLast()
    {
        lock (_game)
        {
            if (_game.NewerSave is not null || _game.Players.LastSeen is not { } player) return null;
            var (access, refresh) = (_game.Tokens.Issue(player, Tokens.Access), _game.Tokens.Issue(player, Tokens.Refresh));
            _game.Save();
            return (access, refresh, Tokens.Lifetime);
        }
    }

    /// <summary>Reads or changes the newest player's state between requests.</summary>
    public void Edit(Action<PlayerState> edit)
    {
        lock (_game)
        {
            edit(_game.Players.Newest);
            _game.Save();
        }
    }

    /// <summary>Sends a message to every client that listens to the channel.</summary>
    public void Push(string channel, JsonObject message) => _game.Pushes.Add(channel, message);

    /// <summary>Cuts all connections to the messages. Clients may connect again.</summary>
    public void BreakConnections() => _game.Pushes.BreakAll();

    /// <summary>Sends the newest player news of a type, such as "MAILBOX.UPDATE".</summary>
    public void PushNews(string type, string text = "", params IEnumerable<string> parameters)
    {
        lock (_game)
            _game.Pushes.AddNews(_game.Players.Newest, type, text, parameters);
    }

    /// <summary>Brings the world of everybody who listens to the present moment.</summary>
    public void Beat()
    {
        lock (_game)
            _game.Beat.Run();
    }

    private async Task BeatAsync(TimeSpan time)
    {
        using var timer = new PeriodicTimer(time, _game.Time);
        try
        {
            while (await timer.WaitForNextTickAsync(_stopping.Token))
                Beat();
        }
        catch (OperationCanceledException) { }
    }

    // A web page in the player's browser could reach this address too. It is known by its origin, or by its own name for this machine.
    private static bool IsOurs(HttpRequest request) =>
        !request.Headers.ContainsKey("Origin") && (request.Host.Host is "localhost" || IPAddress.TryParse(request.Host.Host, out var host) && IPAddress.IsLoopback(host));

    private static Task Refuse(HttpContext http)
    {
        http.Response.StatusCode = StatusCodes.Status403Forbidden;
        return Task.CompletedTask;
    }

    // Without a host around it: that would take twice as long to start, and would catch the signals
    // that end the game.
    private static KestrelServer CreateHttpServer(int port)
    {
        var options = new KestrelServerOptions
        {
            AddServerHeader = false,
            ApplicationServices = new ServiceCollection().BuildServiceProvider(),
        };
        options.Listen(IPAddress.Loopback, port);
        var transport = new SocketTransportFactory(Options.Create(new SocketTransportOptions()), NullLoggerFactory.Instance);
        return new KestrelServer(Options.Create(options), transport, NullLoggerFactory.Instance);
    }
}
