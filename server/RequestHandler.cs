using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Http;

namespace LocalServer;

/// <summary>Turns HTTP requests into calls of the areas' actions, and the results into replies.</summary>
internal sealed class RequestHandler
{
    private static readonly JsonWriterOptions _json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    private static readonly string[] _everywhere = ["client_api", "access_token", StoreTime.Header];

    private readonly Game _game;
    private readonly Action<string> _log;
    private int _replies;

    public RequestHandler(Game game, Action<string> log)
    {
        _game = game;
        _log = log;
    }

    public async Task AnswerAsync(HttpContext http)
    {
        var path = http.Request.Path.Value!.TrimStart('/');
        if (_game.Switches.Delay is var delay && delay > TimeSpan.Zero)
            await Task.Delay(delay, _game.Stopping);
        http.Response.Headers[GivenReplies.Number] = http.Request.Headers[GivenReplies.Number];
        var fault = _game.Switches.TakeFault(http.Request.Method, path);
        if (fault is { Acts: false })
        {
            await FailAsync(http, fault);
            return;
        }

        try
        {
            var reply = Run(http, path, await ReadParametersAsync(http.Request));
            if (fault is not null)
                http.Abort();
            else
                await SendAsync(http, 200, reply);
        }
        catch (Exception e) when (!http.RequestAborted.IsCancellationRequested)
        {
            var error = e as GameError ?? new GameError(500, "The server made a mistake.");
            // The query stays out of the log, since it may hold a token.
            var cause = e is GameError ? e.Message.ReplaceLineEndings(" ") : e.ToString();
            _log($"{error.Status} {http.Request.Method} {http.Request.Path.ToUriComponent()}: {cause}");
            var message = error.Translation ?? WorldTexts.Translate(error.Message, _game.World, FindLanguage(http.Request));
            await SendAsync(http, error.Status, new JsonObject { ["status"] = error.Status, ["message"] = message, ["error"] = error.Name, ["ecode"] = error.Code });
        }
    }

    private JsonNode Run(HttpContext http, string path, ILookup<string, Parameter> parameters)
    {
        var route = _game.Routes.Result.Find(http.Request.Method, path) ?? throw new DeveloperError(404, "No such request");
        if (parameters.Select(p => p.Key).Except(_everywhere).FirstOrDefault(p => !route.Parameters.Contains(p)) is { } unknown)
            throw new DeveloperError(400, $"Unknown parameter: {unknown}");

        // The client has the words for it.
        if (_game.NewerSave is { } file)
            throw new DeveloperError(409, file, "NewerSaveError");

        lock (_game)
        {
            var player = route.NeedsToken ? FindPlayer(http.Request, route) : null;
            Rights.Check(player, path);
            var given = player is null ? null : GivenReplies.Of(player, http.Request.Headers);
            if (given is { IsOver: true })
            {
                // Whoever asks all the same gets no answer, rather than a refusal of what may have been done.
                http.Response.Headers.Remove(GivenReplies.Number);
                throw new DeveloperError(410, "This request is over");
            }
            if (given?.Find() is var (before, order))
            {
                http.Response.Headers[GivenReplies.Order] = $"{order}";
                return before;
            }

            var call = new Call(_game, player, FindLanguage(http.Request), path, parameters);
            JsonNode reply;
            try
            {
                route.Action(call);
                reply = call.ToReply();
            }
            catch (Exception e)
            {
                if (e is GameError { IsBegun: true })
                    _game.Save();
                else
                    call.Undo();
                (e as GameError)?.Translation = call.Translate(e.Message);
                throw;
            }
            // What came to pass before this request is told before what it did.
            if (player is not null && call.Answer is null)
                call.HasChanges |= News.Tell(player, reply.AsArray());
            // Whoever numbers no requests applies no replies by their order, and would leave gaps in it.
            if (given is not null)
                http.Response.Headers[GivenReplies.Order] = $"{++_replies}";
            // Posts also change what no reply shows, such as tokens.
            if (call.HasChanges || HttpMethods.IsPost(http.Request.Method))
            {
                // Replies in another form tell of no changes, and some hold tokens, which must not be saved.
                if (call.Answer is null && !route.RunsAgain)
                    given?.Keep(reply, _replies);
                _game.Save();
            }
            call.SendNews();
            return reply;
        }
    }

    // The first one is liked best: "de-AT, en".
    private static string? FindLanguage(HttpRequest request) => request.GetTypedHeaders().AcceptLanguage is [var first, ..] ? first.Value.ToString().Split('-')[0] : null;

    private PlayerState FindPlayer(HttpRequest request, Route route)
    {
        var id = HttpMethods.IsGet(request.Method) && request.Query["access_token"].FirstOrDefault() is { } token
            ? _game.Tokens.Find(token, Tokens.Access)
            : FindBearer(request.Headers.Authorization.ToString());
        return _game.Players.Find(id) ?? throw new DeveloperError(401, "Sign in first", route.NamesErrors ? "InvalidTokenError" : null);
    }

    // Most clients send the token in Base64, the account requests send it as it is.
    private int? FindBearer(string header)
    {
        if (!header.StartsWith("Bearer "))
            return null;
        var sent = header["Bearer ".Length..];
        var bytes = new byte[sent.Length];
        var decoded = Convert.TryFromBase64String(sent, bytes, out var length) ? Encoding.UTF8.GetString(bytes, 0, length) : null;
        return _game.Tokens.Find(decoded, Tokens.Access) ?? _game.Tokens.Find(sent, Tokens.Access);
    }

    private static async Task<ILookup<string, Parameter>> ReadParametersAsync(HttpRequest request)
    {
        var pairs = HttpMethods.IsGet(request.Method) ? request.Query.AsEnumerable()
            : request.HasFormContentType ? await ReadFormAsync(request)
            : [];
        return pairs.Append(KeyValuePair.Create(StoreTime.Header, request.Headers[StoreTime.Header]))
            .SelectMany(p => p.Value, (p, value) => new Parameter(p.Key, value ?? "")).ToLookup(p => p.Name);
    }

    private static async Task<IFormCollection> ReadFormAsync(HttpRequest request)
    {
        try
        {
            return await request.ReadFormAsync();
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            throw new DeveloperError((e as BadHttpRequestException)?.StatusCode ?? 400, "The form can't be read");
        }
    }

    private static Task FailAsync(HttpContext http, Fault fault)
    {
        if (fault == Fault.Dropped)
        {
            http.Abort();
            return Task.CompletedTask;
        }
        if (fault == Fault.NotJson)
        {
            // As from something that stands before the server.
            http.Response.Headers.Remove(GivenReplies.Number);
            return http.Response.WriteAsync("<html>Back soon</html>");
        }
        http.Response.StatusCode = fault.Status;
        return http.Response.WriteAsync(fault.Body);
    }

    private static async Task SendAsync(HttpContext http, int status, JsonNode body)
    {
        http.Response.StatusCode = status;
        http.Response.ContentType = "application/json";
        // The writer would keep all that goes into a stream for itself first.
        var buffer = new ArrayBufferWriter<byte>();
        using (var writer = new Utf8JsonWriter(buffer, _json))
            body.WriteTo(writer);
        http.Response.ContentLength = buffer.WrittenCount;
        await http.Response.Body.WriteAsync(buffer.WrittenMemory);
    }
}
