using System.Globalization;

public static class JsonSerializableExtensions
{
    /// <summary>Loads a number of seconds from now; null means no moment. Nothing is saved.</summary>
    public static bool SerializeTimestamp(this IStreamSerializer s, string key, ref Timestamp value)
    {
        if (!s.isLoading || !s.HasKey(key)) return false;
        return Core.Serialization.JsonValue.TryConvert(key, s.GetValue(key), Timestamp.ReadOffset, ref value);
    }

    /// <inheritdoc cref="SerializeTimestamp(IStreamSerializer, string, ref Timestamp)"/>
    public static bool SerializeTimestamp(this IStreamSerializer s, string key, ref Core.Serialization.Timestamp value) =>
        Core.Serialization.JsonSerializableExtensions.SerializeTimestamp(s, key, ref value);

    /// <summary>Loads a number of seconds that have passed since; -1 means no moment. Nothing is saved.</summary>
    public static bool SerializeSecondsSince(this IStreamSerializer s, string key, ref DateTime? moment)
    {
        if (!s.isLoading || !s.HasKey(key)) return false;
        return Core.Serialization.JsonValue.TryConvert(key, s.GetValue(key), ReadSecondsSince, ref moment);
    }

    /// <summary>Loads a date with milliseconds, which stays in UTC.</summary>
    public static bool SerializeServerDateTimeUTC(this IStreamSerializer s, string key, ref DateTime value) =>
        ReadDate(s, key, ref value, "yyyy-MM-ddTHH:mm:ss.fffZ", DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    /// <summary>Loads a date with whole seconds and turns it into local time.</summary>
    public static bool SerializeDateTimeIso8601(this IStreamSerializer s, string key, ref DateTime value) =>
        ReadDate(s, key, ref value, "yyyy-MM-ddTHH:mm:ssZ", DateTimeStyles.AssumeUniversal);

    /// <summary>Loads the bonuses of an item for the skills. Nothing is saved.</summary>
    public static bool SerializeSkillBonuses(this IStreamSerializer s, ref Dictionary<Skill, SkillValue>? bonuses)
    {
        Dictionary<string, int>? amounts = null;
        var done = s.SerializeDictionary("bonuses", ref amounts);
        if (done && s.isLoading) bonuses = SkillValue.FromIds(amounts!);
        return done;
    }

    /// <summary>Binds a field that is never null: when the server says that there is none, it becomes empty.</summary>
    public static bool SerializeOrEmpty(this IStreamSerializer s, string key, ref string value)
    {
        var done = s.Serialize(key, ref value);
        value ??= "";
        return done;
    }

    /// <inheritdoc cref="SerializeOrEmpty(IStreamSerializer, string, ref string)"/>
    public static bool SerializeOrEmpty<T>(this IStreamSerializer s, string key, ref T record) where T : class, ISerializable, new()
    {
        var done = s.Serialize(key, ref record);
        record ??= new();
        return done;
    }

    /// <inheritdoc cref="SerializeOrEmpty(IStreamSerializer, string, ref string)"/>
    public static bool SerializeOrEmpty<T>(this IStreamSerializer s, string key, ref Dictionary<string, T> dictionary)
    {
        var done = s.SerializeDictionary(key, ref dictionary);
        dictionary ??= [];
        return done;
    }

    /// <summary>A loaded object without the key sets the fallback.</summary>
    public static void SerializeWithFallback(this IStreamSerializer s, string key, ref int value, int fallback)
    {
        if (IsMissing(s, key)) value = fallback;
        else s.Serialize(key, ref value);
    }

    /// <inheritdoc cref="SerializeWithFallback(IStreamSerializer, string, ref int, int)"/>
    public static void SerializeWithFallback(this IStreamSerializer s, string key, ref bool value, bool fallback)
    {
        if (IsMissing(s, key)) value = fallback;
        else s.Serialize(key, ref value);
    }

    /// <inheritdoc cref="SerializeWithFallback(IStreamSerializer, string, ref int, int)"/>
    public static void SerializeWithFallback<T>(this IStreamSerializer s, string key, ref T? value, T? fallback)
        where T : class, ISerializable, new()
    {
        if (IsMissing(s, key)) value = fallback;
        else s.Serialize(key, ref value);
    }

    /// <summary>Reads a value that has no field of its own; the fallback when the key is missing.</summary>
    public static int SerializeAndReturnInt(this IStreamSerializer s, string key, int fallback)
    {
        if (s.isLoading) s.Serialize(key, ref fallback);
        return fallback;
    }

    /// <inheritdoc cref="SerializeAndReturnInt"/>
    public static long SerializeAndReturnLong(this IStreamSerializer s, string key, long fallback)
    {
        if (s.isLoading) s.Serialize(key, ref fallback);
        return fallback;
    }

    /// <inheritdoc cref="SerializeAndReturnInt"/>
    public static Timestamp SerializeAndReturnTimestamp(this IStreamSerializer s, string key, Timestamp fallback)
    {
        s.SerializeTimestamp(key, ref fallback);
        return fallback;
    }

    private static DateTime? ReadSecondsSince(object? data, IFormatProvider culture)
    {
        var seconds = Convert.ToSingle(data, culture);
        return seconds == -1 ? null : Clock.UtcNow.AddSeconds(-seconds);
    }

    private static bool IsMissing(IStreamSerializer s, string key) => s.isLoading && !s.HasKey(key);

    private static bool ReadDate(IStreamSerializer s, string key, ref DateTime value, string format, DateTimeStyles styles)
    {
        if (!s.isLoading || !s.HasKey(key)) return false;
        return Core.Serialization.JsonValue.TryConvert(key, s.GetValue(key),
            (text, culture) => text is null ? default : DateTime.ParseExact($"{text}", format, culture, styles), ref value);
    }
}
