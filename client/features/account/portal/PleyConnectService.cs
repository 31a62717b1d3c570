using System.Text.Json;
using Core.OS;
using Core.Platform.SDK.Auth;

namespace Pley.Connect;

/// <summary>Asks the web portal for a code with which the player can go on there as the same captain.</summary>
public sealed class PleyConnectService
{
    private const string MobileLinkingStartEndpoint = "mobile-linking/start";
    private const string WebLinkingCompleteEndpoint = "web-linking/complete";

    private static PleyConnectService? _instance;
    // The link stays the same for as long as the program runs.
    private static string? consumedDeepLinkToken;

    private CodeGenerationResult? lastResult;
    private Task<CodeGenerationResult>? requestInFlight;

    public static PleyConnectService Instance => _instance ??= new();

    /// <summary>The next player gets another code.</summary>
    [ForgetsPlayer]
    public static void Reset() => _instance = null;

    /// <summary>The same code as before while that holds.</summary>
    public async Task<CodeGenerationResult> GenerateMobileLinkingCode()
    {
        if (lastResult is CodeGenerationSuccess { StillValid: true } or CodeGenerationConflict) return lastResult;
        requestInFlight ??= Ask();
        try { return lastResult = await requestInFlight; }
        finally { requestInFlight = null; }
    }

    /// <summary>What the portal's link, with which the game was started, says of the player there; null when there is nothing new.</summary>
    public static string? ConsumeWebLinkingToken()
    {
        var token = Account.Instance.environment.brakmarzWebLinkingEnabled ? DeepLink.GetDynamicParameter("deep_link_value") : "";
        if (token.Length == 0 || token == consumedDeepLinkToken) return null;
        return consumedDeepLinkToken = token;
    }

    /// <summary>Tells the portal which player its own one has become here.</summary>
    public static Task CompleteWebLinking(string sessionToken, User linkedUser) =>
        Send(WebLinkingCompleteEndpoint, new { sessionToken, inGameUserId = $"{linkedUser.id}", platform = Machine.Platform.ToUpperInvariant() });

    private static Task<HttpRequest> Send<T>(string endpoint, T body)
    {
        var post = Http.Post(Config.GetString("brakmarz_base_url") + endpoint);
        post.Headers["X-Game-API-Key"] = Config.GetString("brakmarz_api_key");
        post.Headers["Accept"] = "*/*";
        post.ContentType = "application/json";
        post.Body = JsonSerializer.SerializeToUtf8Bytes(body);
        return post.SendAsync();
    }

    private static async Task<CodeGenerationResult> Ask()
    {
        var reply = await Send(MobileLinkingStartEndpoint, new
        {
            gameSlug = Config.GetString("brakmarz_game_slug"),
            inGameUserId = $"{Account.Instance.kelmid}",
            metadata = new { platform = Machine.Platform.ToLowerInvariant(), appVersion = BuildVersion.ClientVersion },
            extraParams = new { environment = Config.GetString("env") },
        });
        if (reply.Status == 409) return new CodeGenerationConflict();
        if (reply.Status != 201) return new CodeGenerationError(reply.Error.Length > 0 ? reply.Error : $"{reply.Status}");
        try
        {
            var code = JsonSerializer.Deserialize<MobileLinkingStartResponse>(reply.Text, JsonSerializerOptions.Web)!;
            return new CodeGenerationSuccess(code.RequestId, code.UserCode, Clock.UtcNow.AddSeconds(code.ExpiresIn));
        }
        catch (JsonException e) { return new CodeGenerationError(e.Message); }
    }

    private sealed record MobileLinkingStartResponse(string RequestId, string UserCode, long ExpiresIn);
}
