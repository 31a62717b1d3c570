namespace Core.Serialization;

public static class ISerializableExtension
{
    /// <summary>Loads an enumeration by name, in any case, or by number, and saves it by name.</summary>
    public static bool SerializeEnum<E>(this JsonSerializable.IStreamSerializer s, string key, ref E value) where E : struct, Enum =>
        global::ISerializableExtension.SerializeEnum(s, key, ref value, ignoreCase: true);

    /// <summary>Loads and saves flags as their number.</summary>
    public static bool SerializeBitfield<E>(this JsonSerializable.IStreamSerializer s, string key, ref E value) where E : struct, Enum
    {
        var bits = Convert.ToInt32(value);
        var done = s.Serialize(key, ref bits);
        if (done && s.isLoading) value = (E)Enum.ToObject(typeof(E), bits);
        return done;
    }

    /// <summary>A new record with the same content; parsed objects that it keeps as they are stay shared.</summary>
    public static T Copy<T>(this T from) where T : JsonSerializable.ISerializable, new()
    {
        var copy = new T();
        JsonSerializable.Deserialize(copy, JsonSerializable.Serialize(from), JsonSerializable.ListMode.kReplace);
        return copy;
    }
}
