/*
 * Checks a request by its token and session name, then turns it into a WebSocket and runs a
 * session on it until the client goes or the server stops. AnswerAsync hands the request to the
 * WebSocket middleware, which calls AcceptAsync as its next step.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebSockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace LocalServer;

/// <summary>Lets players who are signed in connect to the messages.</summary>
internal sealed class RealtimeSockets
{
    private readonly Game _game;
    private readonly WebSocketMiddleware _sockets;

    public RealtimeSockets(Game game)
    {
        _game = game;
        // The middleware adds the WebSocket support to the request. Without it in front,
        // AcceptAsync would see no request as a WebSocket one.
        _sockets = new(AcceptAsync, Options.Create(new WebSocketOptions()), NullLoggerFactory.Instance);
    }

    public Task AnswerAsync(HttpContext http) => _sockets.Invoke(http);

    private async Task AcceptAsync(HttpContext http)
    {
        var header = http.Request.Headers.Authorization.ToString();
        PlayerState? player;
        // The lock covers only the lookup, so an open connection doesn't hold up the game.
        lock (_game)
            player = _game.Players.Find(_game.Tokens.Find(header.StartsWith("Bearer ") ? header["Bearer ".Length..] : null, Tokens.Messages));
        if (player is null || !http.WebSockets.IsWebSocketRequest)
        {
            http.Response.StatusCode = player is null ? 401 : 400;
            return;
        }
        var name = http.Request.Headers["X-Session"].ToString();
        // A session must bear the name of the player who is signed in.
        if (!RealtimeChannels.IsSessionOf(RealtimeChannels.NameOf(player), name))
        {
            http.Response.StatusCode = 403;
            return;
        }
        using var socket = await http.WebSockets.AcceptWebSocketAsync();
        using var end = CancellationTokenSource.CreateLinkedTokenSource(http.RequestAborted, _game.Stopping);
        // This must be awaited, since the socket is disposed as soon as the method returns.
        await new RealtimeSession(socket, _game.Pushes, name, channel => RealtimeChannels.MayHear(player, channel)).RunAsync(end.Token);
    }
}
