using System.Collections;
using System.Text;
using SmallerJSON;

namespace CorvaneEngine;

/// <summary>Turns the server's objections into a text for the player.</summary>
public static class ErrorHandlingUtil
{
    /// <summary>The objections under a key of a reply; a general text when there are none.</summary>
    public static string ParseResponseErrors(string response, string key) =>
        Json.Deserialize(response) is IDictionary<string, object?> reply
        && reply.TryGetValue(key, out var value) && value is IDictionary<string, object?> errors
            ? ParseResponseErrors(errors)
            : Text.Translate("ErrorText");

    public static string ParseResponseErrors(IDictionary<string, object?> errors)
    {
        var text = new StringBuilder(Text.Translate("ErrorListVerify")).Append('\n');
        foreach (var error in errors.Values.OfType<IList>().SelectMany(list => list.Cast<object?>())) text.Append($" - {error} \n");
        return text.ToString();
    }
}
