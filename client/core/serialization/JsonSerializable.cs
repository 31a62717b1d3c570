namespace Core.Serialization;

/// <summary>
/// Binds the backend platform's records to JSON. Like the game's binding a record has one Serialize for all directions;
/// streams are pooled, list elements tell their identity, and a record can be written straight to text.
/// </summary>
/// <remarks>Files of such records say "using static Core.Serialization.JsonSerializable;" below their namespace.</remarks>
public static partial class JsonSerializable
{
    public enum ListMode
    {
        kMerge,
        kReplace,
        kRead,
        kDelete,
        /// <summary>Lists take the payload's order and length, but keep the records they have.</summary>
        kSoftReplace,
    }

    public interface ISerializable
    {
        void Serialize(IStreamSerializer s);
    }

    /// <summary>A record that lists recognise when it comes again.</summary>
    public interface ISerializeIdentifiable : ISerializable
    {
        long SerializationID { get; }
    }

    /// <summary>A record that wants to know when it was removed.</summary>
    public interface IDeletable
    {
        void AfterDelete();
    }

    /// <summary>Makes the new records of a type in place of its constructor.</summary>
    public interface ISerializableFactory
    {
        bool CanCreate(Type type);
        ISerializable? TryCreate(Type type, IDictionary<string, object?> data);
    }

    public interface IDeleteListener
    {
        void OnDeleted(object deleted);
    }

    public static void Deserialize(ISerializable record, IDictionary<string, object?> data, ListMode mode)
    {
        var stream = LoadStream.Spawn().Init(data, mode);
        record.Serialize(stream);
        stream.Recycle();
    }

    public static Dictionary<string, object?> Serialize(ISerializable record)
    {
        var data = new Dictionary<string, object?>();
        var stream = SaveStream.Spawn().Init(data);
        record.Serialize(stream);
        stream.Recycle();
        return data;
    }

    public static void Delete(ISerializable record, IDictionary<string, object?> data)
    {
        var stream = DeleteStream.Spawn().Init(data);
        record.Serialize(stream);
        stream.Recycle();
    }

    /// <summary>Whether the object carries only some fields: it can update a record, but not become one.</summary>
    public static bool IsPartial(IDictionary<string, object?> data)
    {
        var isPartial = false;
        return data.TryGetValue("partial", out var value) && JsonValue.TryConvert("partial", value, Convert.ToBoolean, ref isPartial) && isPartial;
    }

    /// <summary>The function that reads the identity of a list's elements, or null when they have none.</summary>
    private static Func<T, long>? IdentityOf<T>() => typeof(T).IsAssignableTo(typeof(ISerializeIdentifiable))
        ? static element => ((ISerializeIdentifiable)element!).SerializationID
        : null;
}
