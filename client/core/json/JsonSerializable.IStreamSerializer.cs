using Core.Serialization;

public static partial class JsonSerializable
{
#nullable disable // Each record says for itself which of its fields can be absent.
    /// <summary>
    /// What a record's Serialize names its keys to. Each call returns true when the key was found and loaded, or when it
    /// was saved; a key that is missing leaves the field alone.
    /// </summary>
    public interface IStreamSerializer : IValueStream
    {
        ListMode Mode { get; }

        /// <summary>A parsed object, kept as it is.</summary>
        bool Serialize(string key, ref IDictionary<string, object> value);
        bool Serialize(string key, ref bool value);
        bool Serialize(string key, ref int value);
        bool Serialize(string key, ref uint value);
        bool Serialize(string key, ref long value);
        bool Serialize(string key, ref float value);
        bool Serialize(string key, ref string value);
        bool Serialize(string key, ref DateTime value);
        bool Serialize(string key, ref Rect value);
        bool Serialize(string key, ref Vector2 value);
        bool Serialize(string key, ref Vector3 value);
        bool Serialize(string key, ref Vector4 value);
        bool Serialize(string key, ref Color value);
        bool Serialize(string key, ref Quaternion value);
        bool Serialize(string key, ref Gradient value);
        bool Serialize(string key, ref Curve value);

        bool Serialize<T>(string key, ref T record) where T : class, ISerializable, new();
        bool SerializePolymorphic<T>(string key, ref T record, PolymorphicFactory<T> factory) where T : class, ISerializable;

        /// <summary>A record that is never absent, such as a struct.</summary>
        bool SerializeInline<T>(string key, ref T record) where T : ISerializable;

        bool SerializeList<T>(string key, ref List<T> list);
        bool SerializePolymorphicList<T>(string key, ref List<T> list, PolymorphicFactory<T> factory) where T : class, ISerializable;
        bool SerializeArray<T>(string key, ref T[] array);
        bool SerializeDictionary<T>(string key, ref Dictionary<string, T> dictionary);
    }
#nullable restore
}
