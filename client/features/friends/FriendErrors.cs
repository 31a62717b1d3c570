/*
 * Shows a refusal under the caller's title, with the server's own reason if one is found in the
 * reply and a general text otherwise.
 */
using CorvaneEngine;

/// <summary>Says why a request about a friend was refused.</summary>
internal static class FriendErrors
{
    /// <returns>Whether it was.</returns>
    public static bool TryShow(NetMsg.Response reply, string titleKey) => ErrorPanel.TryHandleError(reply,
        refusal => ErrorPanel.DoStandardError(LanguageManager.Get(titleKey), FindReason(refusal) ?? LanguageManager.Get("ErrorText")));

    private static string? FindReason(NetMsg.Response reply)
    {
        if (reply.RequestTextAsDictionary is not { } answer) return null;
        // The inner message goes first: {"error":{"message":"A"},"message":"B"} gives A, and
        // without the inner one B.
        return answer.Field("error") is IDictionary<string, object?> error && error.Field("message") is string cause ? cause : answer.Field("message") as string;
    }
}
