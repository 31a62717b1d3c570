using System.Globalization;
using Core.Serialization.SmallerJSON;

namespace Core.Serialization;

/// <summary>
/// Turns parsed values into those of fields. One that cannot be turned is logged with its key and passed over, so that the
/// rest of a reply is not lost with it.
/// </summary>
internal static class JsonValue
{
    private const int LongestText = 100;

    /// <summary>What cannot be turned leaves the field as it is.</summary>
    public static bool TryConvert<T>(string key, object? data, Func<object?, IFormatProvider, T> convert, ref T value)
    {
        try
        {
            value = convert(data, CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException or ArgumentException)
        {
            Log.Error($"\"{key}\" is no {(Nullable.GetUnderlyingType(typeof(T)) ?? typeof(T)).Name}: {Show(data)}");
            return false;
        }
    }

    /// <summary>The entries of a dictionary by what their names stand for. The last of those with the same meaning counts.</summary>
    public static Dictionary<TKey, T> ConvertKeys<TKey, T>(string key, IEnumerable<KeyValuePair<string, T>> entries, Func<object?, IFormatProvider, TKey> convert)
        where TKey : struct
    {
        var converted = new Dictionary<TKey, T>();
        foreach (var (name, value) in entries)
        {
            var meaning = default(TKey);
            if (TryConvert(key, name, convert, ref meaning)) converted[meaning] = value;
        }
        return converted;
    }

    /// <summary>As JSON, cut off where it gets long.</summary>
    public static string Show(object? data)
    {
        var text = Json.Serialize(data);
        return text.Length > LongestText ? text[..LongestText] + "..." : text;
    }
}
