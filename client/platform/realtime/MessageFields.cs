using System.Collections;
using System.Globalization;
using Core.Serialization.SmallerJSON;

namespace CorvaneEngine;

/// <summary>Reads messages of others, in which a field can be missing or hold anything.</summary>
internal static class MessageFields
{
    /// <summary>Parses a URL-escaped text; null when it describes no object.</summary>
    public static IDictionary<string, object?>? Parse(string text) => Json.Deserialize(Uri.UnescapeDataString(text)) as IDictionary<string, object?>;

    public static object? Field(this IDictionary<string, object?> message, string key) => message.TryGetValue(key, out var value) ? value : null;

    public static string? Text(this IDictionary<string, object?> message, string key) => message.Field(key) as string;

    public static long Number(this IDictionary<string, object?> message, string key) => message.Field(key) as long? ?? 0;

    /// <summary>An empty object when the field is missing; null when it holds anything else.</summary>
    public static IDictionary<string, object?>? GetTable(this IDictionary<string, object?> message, string key) =>
        message.TryGetValue(key, out var value) ? value as IDictionary<string, object?> : new Dictionary<string, object?>();

    public static List<string>? Texts(this IDictionary<string, object?> message, string key) => message.Field(key) is IList list
        ? [.. list.Cast<object?>().Select(value => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "")]
        : null;

    public static IEnumerable<IDictionary<string, object?>> Objects(this IDictionary<string, object?> message, string key) =>
        (message.Field(key) as IList ?? Array.Empty<object>()).OfType<IDictionary<string, object?>>();
}
