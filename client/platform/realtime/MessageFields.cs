using System.Collections;
using System.Globalization;
using Core.Serialization.SmallerJSON;

namespace CorvaneEngine;

/// <summary>Reads what others have sent, where a field can be missing or hold anything.</summary>
internal static class MessageFields
{
    /// <summary>The object that a URL-escaped text describes; null when it describes none.</summary>
    public static IDictionary<string, object?>? Parse(string text) => Json.Deserialize(Uri.UnescapeDataString(text)) as IDictionary<string, object?>;

    public static object? Field(this IDictionary<string, object?> message, string key) => message.TryGetValue(key, out var value) ? value : null;

    public static string? Text(this IDictionary<string, object?> message, string key) => message.Field(key) as string;

    public static long Number(this IDictionary<string, object?> message, string key) => message.Field(key) as long? ?? 0;

    public static List<string>? Texts(this IDictionary<string, object?> message, string key) => message.Field(key) is IList list
        ? [.. list.Cast<object?>().Select(value => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "")]
        : null;

    public static IEnumerable<IDictionary<string, object?>> Objects(this IDictionary<string, object?> message, string key) =>
        (message.Field(key) as IList ?? Array.Empty<object>()).OfType<IDictionary<string, object?>>();
}
