using Core.Serialization.SmallerJSON;
using CorvaneEngine;
using ErrorCode = Core.Platform.SDK.ErrorCode;

/// <remarks>What the player is told of a reply that failed.</remarks>
public sealed partial class ErrorPanel
{
    private const int LongestLogged = 200;

    public static void ExtractErrorFromResponse(NetMsg.Response? response, out string title, out string text)
    {
        if (response is { IsOpen: true })
        {
            // Whoever tried again would do it twice.
            (title, text) = (LanguageManager.Get("ErrorUnanswered"), LanguageManager.Get("ErrorUnansweredText"));
            return;
        }
        if (response is { StatusCode: 403 } && PlayerBanStatus.GetBanStatusFromResponse(response) is { } ban)
            ExtractErrorFromPlayerBanStatus(ban, out title, out text);
        else (title, text) = TextsFor(response?.StatusCode ?? 0);
        // The server gives no further reason when a sign-in has run out.
        if (response is { StatusCode: not 401 }) text = WithReasonOf(response, text);
    }

    /// <summary>What the player is told when the backend platform refuses something, or doesn't answer.</summary>
    public static void ExtractErrorFromPlatform(ErrorCode error, out string title, out string text) =>
        (title, text) = error.Message.Length == 0 ? TextsFor((int)error.Code) : (error.IsRefusal ? LanguageManager.Get("AccountFailed") : error.Error, error.Message);

    /// <summary>Adds what the server says of an error, if it says anything.</summary>
    public static string WithReasonOf(NetMsg.Response response, string text) => response.RequestText.Length > 0 ? WithReasonOf(response.RequestText, text) : text;

    public static void ExtractErrorFromPlayerBanStatus(PlayerBanStatus ban, out string title, out string text)
    {
        title = LanguageManager.Get("ErrorBanned");
        var lines = new List<string> { LanguageManager.Get("ErrorBannedText") };
        if (ban.hasReason) lines.Add(LanguageManager.Get("ErrorBannedReason", ban.banReason));
        lines.Add(ban.hasEndTime
            ? LanguageManager.Get("ErrorBannedBanEndsIn", ban.banEndsIn.FormatSecondsFromNow())
            : LanguageManager.Get("ErrorBannedBanNoEnd"));
        text = string.Join('\n', lines);
    }

    private static (string Title, string Text) TextsFor(int status)
    {
        var key = KeyFor(status);
        return (LanguageManager.Get(key), LanguageManager.Get(key + "Text"));
    }

    private static string KeyFor(int status) => status switch
    {
        // There was no reply.
        0 => "Error503",
        400 or 401 or 403 or 404 or 408 or 503 => $"Error{status}",
        >= 400 and <= 417 => "ErrorClient",
        >= 500 and <= 505 => "ErrorServer",
        _ => "Error",
    };

    /// <summary>The server often says what was wrong, in a message or a list.</summary>
    private static string WithReasonOf(string body, string text)
    {
        if (Json.Deserialize(body) is not IDictionary<string, object?> reply)
        {
            // Such as a page of something that stands before the server. It would tell the player nothing.
            Log.Warning($"An error came without a reason: {body[..Math.Min(body.Length, LongestLogged)]}");
            return text;
        }
        var holder = reply.TryGetValue("system", out var system) && system is IDictionary<string, object?> inner ? inner : reply;
        if (holder.TryGetValue("message", out var message)) return $"{text}\n- {message}";
        if (!reply.ContainsKey("error")) return text;
        return ErrorHandlingUtil.ParseResponseErrors(body, "error") is { Length: > 0 } errors ? errors : text;
    }
}
