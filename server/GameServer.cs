using System.Net;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace LocalServer;

/// <summary>The game server for one machine: it owns the players' state and answers the client's requests.</summary>
public sealed class GameServer : IAsyncDisposable
{
    readonly WebApplication _app;
    readonly Game _game;

    GameServer(WebApplication app, Game game)
    {
        _app = app;
        _game = game;
        Address = app.Urls.First().TrimEnd('/') + "/";
    }

    public static async Task<GameServer> StartAsync(GameServerOptions? options = null)
    {
        options ??= new GameServerOptions();
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Listen(IPAddress.Loopback, options.Port);
        });
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(2));

        var app = builder.Build();
        var game = new Game(options, app.Lifetime.ApplicationStopping);
        var content = new ContentFiles(options.ContentFolder, game.Switches);
        var requests = new RequestHandler(game, options.Log);
        app.Run(http => http.Request.Path.StartsWithSegments("/assets", out var file)
            ? content.SendAsync(http, file.Value!)
            : requests.AnswerAsync(http));
        await app.StartAsync();
        return new GameServer(app, game);
    }

    public ValueTask DisposeAsync() => _app.DisposeAsync();

    /// <summary>Ends with "/". The content lies below "assets/".</summary>
    public string Address { get; }

    public Switches Switches => _game.Switches;

    public TimeProvider Time => _game.Time;

    /// <summary>A new guest's access token, as signing in would give it.</summary>
    public string NewGuest()
    {
        lock (_game)
            return _game.Tokens.Issue(_game.Players.Create(), Tokens.Access);
    }

    /// <summary>Reads or changes the newest player's state between requests.</summary>
    public void Edit(Action<Player> edit)
    {
        lock (_game)
        {
            edit(_game.Players.Newest);
            _game.Save();
        }
    }

    /// <summary>Sends a message to every client that listens to the channel.</summary>
    public void Push(string channel, JsonObject message) => _game.Pushes.Add(channel, message);

    public Task WaitForShutdownAsync() => _app.WaitForShutdownAsync();
}
