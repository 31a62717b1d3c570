/*
 * Turns JSON bytes or text into plain values through JsonParser, and writes plain values back by
 * recursion. SerializeValue picks the form by runtime type and hands containers to methods that
 * call it again for their members, with everything appended to one builder. Nesting is followed
 * without a record of what was visited, so a container must not hold itself.
 */
using System.Collections;
using System.Globalization;
using System.Text;

namespace Core.Serialization.SmallerJSON;

/// <summary>JSON text to plain values and back. Broken text reads as null.</summary>
public static class Json
{
    public static object? Deserialize(byte[]? bytes) => bytes is null ? null : new JsonParser(bytes).Parse();

    public static object? Deserialize(string? text) => text is null ? null : Deserialize(Encoding.UTF8.GetBytes(text));

    /// <summary>Compact JSON text of plain values, lists and dictionaries. A builder that is given is emptied and used.</summary>
    public static string Serialize(object? value, StringBuilder? builder = null)
    {
        builder = builder?.Clear() ?? new(512);
        SerializeValue(value, builder);
        return builder.ToString();
    }

    public static void SerializeValue(object? value, StringBuilder builder)
    {
        switch (value)
        {
            case null: builder.Append("null"); break;
            case string text: SerializeString(text, builder); break;
            case bool flag: builder.Append(flag ? "true" : "false"); break;
            case IList list: SerializeArray(list, builder); break;
            // A Dictionary of string to object matches this case and the next one; standing first,
            // this one writes its entries without turning the keys into text again.
            case IDictionary<string, object?> dictionary: SerializeObject(dictionary, builder); break;
            // Takes dictionaries with other key or value types. Keys are written as text, so the
            // number 7 as a key becomes "7".
            case IDictionary dictionary:
                SerializeObject(dictionary.Keys.Cast<object>().Select(key => KeyValuePair.Create(key.ToString()!, dictionary[key])), builder);
                break;
            default: SerializeOther(value, builder); break;
        }
    }

    public static void SerializeString(string text, StringBuilder builder)
    {
        builder.Append('"');
        foreach (var c in text)
        {
            switch (c)
            {
                case '\b': builder.Append("\\b"); break;
                case '\t': builder.Append("\\t"); break;
                case '\n': builder.Append("\\n"); break;
                case '\f': builder.Append("\\f"); break;
                case '\r': builder.Append("\\r"); break;
                case '"' or '\\': builder.Append('\\').Append(c); break;
                case >= ' ' and <= '~': builder.Append(c); break;
                default: builder.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}"); break;
            }
        }
        builder.Append('"');
    }

    private static void SerializeArray(IList list, StringBuilder builder)
    {
        builder.Append('[');
        for (var i = 0; i < list.Count; i++)
        {
            if (i > 0) builder.Append(',');
            SerializeValue(list[i], builder);
        }
        builder.Append(']');
    }

    private static void SerializeObject(IEnumerable<KeyValuePair<string, object?>> entries, StringBuilder builder)
    {
        builder.Append('{');
        // The entries are a sequence without an index, so a flag decides where commas go.
        var isFirst = true;
        foreach (var (key, value) in entries)
        {
            if (!isFirst) builder.Append(',');
            isFirst = false;
            SerializeString(key, builder);
            builder.Append(':');
            SerializeValue(value, builder);
        }
        builder.Append('}');
    }

    private static void SerializeOther(object value, StringBuilder builder)
    {
        switch (value)
        {
            // Decimals pass through double, which keeps about 15 to 17 significant digits.
            case decimal number: SerializeOther((double)number, builder); break;
            // JSON has no word for these numbers.
            case double.NaN or double.PositiveInfinity or double.NegativeInfinity or float.NaN or float.PositiveInfinity or float.NegativeInfinity:
                builder.Append("null");
                break;
            case float or double or sbyte or byte or short or ushort or int or uint or long or ulong:
                // The invariant culture keeps the decimal point a dot on machines whose language
                // uses a comma, where 1.5 would otherwise become 1,5 and break the JSON.
                builder.Append(CultureInfo.InvariantCulture, $"{value}");
                break;
            // Enums land here and are written by name, because a boxed enum does not match the
            // number types above.
            default: SerializeString(value.ToString() ?? "", builder); break;
        }
    }
}
