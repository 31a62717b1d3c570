using Core.Serialization;

public static class ISerializableExtension
{
    /// <summary>Loads an enumeration by name or number and saves it by name.</summary>
    public static bool SerializeEnum<E>(this IStreamSerializer s, string key, ref E value) where E : struct, Enum =>
        SerializeEnum(s, key, ref value, ignoreCase: false);

    /// <summary>
    /// Tells apart whether the key was there and whether it named a value. A text that names none sets the zero value.
    /// </summary>
    public static (bool Handled, bool Valid) TrySerializeEnum<E>(this IStreamSerializer s, string key, ref E value, bool ignoreCase = false)
        where E : struct, Enum
    {
        if (!s.isLoading || !s.HasKey(key) || s.GetValue(key) is not string text)
        {
            var done = SerializeEnum(s, key, ref value);
            return (done, done);
        }
        return (true, Enum.TryParse(text, ignoreCase, out value));
    }

    /// <summary>Loads and saves flags as their number.</summary>
    public static bool SerializeBitfield<E>(this IStreamSerializer s, string key, ref E value) where E : struct, Enum
    {
        var bits = Convert.ToInt32(value);
        var done = s.Serialize(key, ref bits);
        if (done && s.isLoading) value = (E)Enum.ToObject(typeof(E), bits);
        return done;
    }

    /// <summary>A new record with the same content; parsed objects that it keeps as they are stay shared.</summary>
    public static T Copy<T>(this T from) where T : ISerializable, new()
    {
        var copy = new T();
        JsonSerializable.Deserialize(copy, JsonSerializable.Serialize(from), ListMode.kReplace);
        return copy;
    }

    internal static bool SerializeEnum<E>(IValueStream s, string key, ref E value, bool ignoreCase) where E : struct, Enum
    {
        if (s.isSaving) s.SetValue(key, value.ToString());
        if (!s.isLoading || !s.HasKey(key)) return s.isSaving;

        var data = s.GetValue(key);
        // The server says null for "none".
        if (data is not string text)
            return JsonValue.TryConvert(key, data, static (number, _) => number is null ? default : (E)Enum.ToObject(typeof(E), number), ref value);
        if (Enum.TryParse<E>(text, ignoreCase, out var parsed))
        {
            value = parsed;
            return true;
        }
        Log.Error($"Could not parse enum : {key} {text}\nRequested value '{text}' was not found.");
        return false;
    }
}
