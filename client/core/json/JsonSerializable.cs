using Core.Serialization.SmallerJSON;

/// <summary>
/// Binds the game's records to JSON. A record names its keys once, in <see cref="ISerializable.Serialize"/>; the stream
/// it is given decides whether that loads, saves or deletes.
/// </summary>
public static partial class JsonSerializable
{
    public enum ListMode
    {
        /// <summary>Lists of records with an "id" are merged by it, dictionaries by key.</summary>
        kMerge,
        /// <summary>Lists and dictionaries are rebuilt.</summary>
        kReplace,
        kRead,
        kDelete,
        /// <summary>Lists and dictionaries hold what the payload names, but keep the records they have.</summary>
        kSoftReplace,
    }

    public interface ISerializable
    {
        void Serialize(IStreamSerializer s);
    }

    /// <summary>A record that wants to know when the server removed it.</summary>
    public interface IDeletable
    {
        void AfterDelete();
    }

    /// <summary>Makes the empty record that a parsed object describes, or null when it describes none.</summary>
    public delegate T? PolymorphicFactory<out T>(IDictionary<string, object?> data) where T : class, ISerializable;

    public static void Deserialize(ISerializable obj, IDictionary<string, object?> data, ListMode mode)
    {
        var stream = LoadStream.Spawn().Init(data, mode);
        obj.Serialize(stream);
        stream.Recycle();
    }

    public static Dictionary<string, object?> Serialize(ISerializable obj)
    {
        var data = new Dictionary<string, object?>();
        var stream = SaveStream.Spawn().Init(data);
        obj.Serialize(stream);
        stream.Recycle();
        return data;
    }

    /// <summary>Removes what the payload names: it repeats the record's shape down to the removed objects.</summary>
    public static void Delete(ISerializable obj, IDictionary<string, object?> data)
    {
        var stream = DeleteStream.Spawn().Init(data);
        obj.Serialize(stream);
        stream.Recycle();
    }

    public static void SaveToFile(ISerializable obj, string filepath) => File.WriteAllText(filepath, Json.Serialize(Serialize(obj)));

    /// <summary>Loads a record from a file. Changes nothing when the file holds no JSON object.</summary>
    public static void LoadFromFile(ISerializable obj, string filepath)
    {
        if (Json.Deserialize(File.ReadAllBytes(filepath)) is IDictionary<string, object?> data) Deserialize(obj, data, ListMode.kReplace);
    }

    /// <summary>An empty value of the type, as new list elements and dictionary entries start out.</summary>
    public static object CreateInstance(Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type)!;
}
