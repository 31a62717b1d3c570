using System.Diagnostics.CodeAnalysis;
using Core.Serialization;

public sealed partial class NetMsg
{
    private static readonly Dictionary<string, Type> sObjectTypesByName = [];
    private static readonly Dictionary<Type, string> sObjectNamesByType = [];
    private static readonly Dictionary<string, Dictionary<long, IRootObject>> sObjectInstancesByName = [];
    private static readonly Dictionary<string, IRootObject> sPreInitializedObjectInstance = [];
    private static int sResets;

    /// <summary>Makes a record class known, with an object that exists before the first reply and is filled by it.</summary>
    public static void RegisterObjectType<T>() where T : IRootObject, ISerializable, new()
    {
        var prototype = new T();
        var name = prototype.GetObjectTypeName();
        sObjectTypesByName[name] = typeof(T);
        sObjectNamesByType[typeof(T)] = name;
        sPreInitializedObjectInstance[name] = prototype;
    }

    /// <summary>Forgets all records, and the requests that are under way: their callers get no answer.</summary>
    public static void Reset()
    {
        sResets++;
        sUnanswered.Clear();
        sWaiting.Clear();
        sAwaited.Clear();
        sGame = Guid.NewGuid();
        (sServerKnowsNumbers, sAskingForPlayer, sLatestOrder) = (false, Task.FromResult(false), 0);
        responseHandler.Live()?.Object.DestroyNow();
        responseHandler = null;
        sObjectInstancesByName.Clear();
        sObjectTypesByName.Clear();
        sObjectNamesByType.Clear();
        sPreInitializedObjectInstance.Clear();
    }

    public static T? GetInstanceById<T>(long id) where T : class, IRootObject
    {
        InitObjectTypesIfRequired();
        return TryGetInstancesByName(sObjectNamesByType[typeof(T)], out var instances) ? instances.GetValueOrDefault(id) as T : null;
    }

    /// <summary>The record of a type that exists once, also before the server has sent it.</summary>
    public static T GetFirstAvailableInstance<T>(string name) where T : class, IRootObject
    {
        InitObjectTypesIfRequired();
        if (sPreInitializedObjectInstance.TryGetValue(name, out var prototype)) return (T)prototype;
        return TryGetInstancesByName(name, out var instances) && instances.Count > 0 ? (T)instances.Values.First() : throw InvalidType(name);
    }

    public static T? GetFirstMatchingInstance<T>(Predicate<T> predicate) where T : class, IRootObject
    {
        InitObjectTypesIfRequired();
        return TryGetInstancesByName(sObjectNamesByType[typeof(T)], out var instances)
            ? instances.Values.OfType<T>().FirstOrDefault(record => predicate(record))
            : null;
    }

    public static bool TryGetInstancesByName(string name, [NotNullWhen(true)] out Dictionary<long, IRootObject>? instances) =>
        sObjectInstancesByName.TryGetValue(name, out instances);

    /// <summary>Runs an action once the reply that is being applied is in place. False, and nothing runs, at other times.</summary>
    public static bool AfterDeserialize(Action<Response> action) => Response.AfterDeserialize(action);

    internal static void UpdateObject(string name, long id, IDictionary<string, object?> data, ListMode mode)
    {
        InitObjectTypesIfRequired();
        if (!TryGetInstancesByName(name, out var instances)) sObjectInstancesByName[name] = instances = [];
        if (!instances.TryGetValue(id, out var record)) instances[id] = record = NewObject(name);
        JsonSerializable.Deserialize((ISerializable)record, data, mode);
    }

    /// <summary>Removes the object, when the data holds nothing but its id, or else the children that the data names.</summary>
    internal static void DeleteChildMostObject(string name, long id, IDictionary<string, object?> data)
    {
        if (!TryGetInstancesByName(name, out var instances) || !instances.TryGetValue(id, out var record))
            Log.Warning($"Unable to find {name} with id {id}");
        else if (data.Count > 1)
            JsonSerializable.Delete((ISerializable)record, data);
        else
        {
            (record as JsonSerializable.IDeletable)?.AfterDelete();
            // A record without an "id" cannot say where it stands.
            instances.Remove(id);
        }
    }

    internal static void OnObjectCreated(IRootObject record)
    {
        var name = record.GetObjectTypeName();
        if (!TryGetInstancesByName(name, out var instances)) sObjectInstancesByName[name] = instances = [];
        instances[RecordId.Of(record)] = record;
    }

    internal static void OnObjectDeleted(IRootObject record)
    {
        if (TryGetInstancesByName(record.GetObjectTypeName(), out var instances) && RecordId.Find(record) is { } id) instances.Remove(id);
    }

    private static IRootObject NewObject(string name)
    {
        if (sPreInitializedObjectInstance.Remove(name, out var prototype)) return prototype;
        return sObjectTypesByName.TryGetValue(name, out var type) ? (IRootObject)JsonSerializable.CreateInstance(type) : throw InvalidType(name);
    }

    private static ArgumentException InvalidType(string name) => new($"Invalid NetMsg object type: {name}");
}
