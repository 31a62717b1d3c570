using System.Text.Json;

namespace Pley.Connect;

/// <summary>Asks the web portal for a code with which the player can go on there as the same captain.</summary>
public sealed class PleyConnectService
{
    private const string MobileLinkingStartEndpoint = "mobile-linking/start";

    private static PleyConnectService? _instance;

    private CodeGenerationResult? lastResult;
    private Task<CodeGenerationResult>? requestInFlight;

    public static PleyConnectService Instance => _instance ??= new();

    /// <summary>The next player gets another code.</summary>
    public static void Reset() => _instance = null;

    /// <summary>The same code as before while that holds.</summary>
    public async Task<CodeGenerationResult> GenerateMobileLinkingCode()
    {
        if (lastResult is CodeGenerationSuccess { StillValid: true } or CodeGenerationConflict) return lastResult;
        requestInFlight ??= Ask();
        try { return lastResult = await requestInFlight; }
        finally { requestInFlight = null; }
    }

    private static async Task<CodeGenerationResult> Ask()
    {
        var post = Http.Post(Config.GetString("brakmarz_base_url") + MobileLinkingStartEndpoint);
        post.Headers["X-Game-API-Key"] = Config.GetString("brakmarz_api_key");
        post.Headers["Accept"] = "*/*";
        post.ContentType = "application/json";
        post.Body = JsonSerializer.SerializeToUtf8Bytes(new
        {
            gameSlug = Config.GetString("brakmarz_game_slug"),
            inGameUserId = $"{Account.Instance.kelmid}",
            metadata = new { platform = Machine.Platform.ToLowerInvariant(), appVersion = BuildVersion.ClientVersion },
            extraParams = new { environment = Config.GetString("env") },
        });
        var reply = await post.SendAsync();
        if (reply.Status == 409) return new CodeGenerationConflict();
        if (reply.Status != 201) return new CodeGenerationError(reply.Error.Length > 0 ? reply.Error : $"{reply.Status}");
        try
        {
            var code = JsonSerializer.Deserialize<MobileLinkingStartResponse>(reply.Text, JsonSerializerOptions.Web)!;
            return new CodeGenerationSuccess(code.RequestId, code.UserCode, Clock.Now.AddSeconds(code.ExpiresIn));
        }
        catch (JsonException e) { return new CodeGenerationError(e.Message); }
    }

    private sealed record MobileLinkingStartResponse(string RequestId, string UserCode, long ExpiresIn);
}
