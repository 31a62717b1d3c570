namespace Core.Serialization;

public static class JsonSerializableExtensions
{
    /// <summary>Loads a number of seconds from now; null means no moment. Nothing is saved.</summary>
    public static bool SerializeTimestamp(this IValueStream s, string key, ref Timestamp value)
    {
        if (!s.isLoading || !s.HasKey(key)) return false;
        return JsonValue.TryConvert(key, s.GetValue(key), Timestamp.ReadOffset, ref value);
    }
}
