/*
 * Keeps program-wide factories and delete listeners and registers them on the streams it creates:
 * factories on load streams, listeners on delete streams. Registration happens once, at creation,
 * so a later addition or removal changes only streams created afterwards. The streams are spawned
 * from a pool and not recycled here, so the caller must call Recycle when done.
 */
namespace Core.Serialization;

/// <summary>Hands out streams that know the factories and listeners of the whole program. The caller returns them.</summary>
public class StreamFactoryService
{
    private readonly List<JsonSerializable.ISerializableFactory> loadFactories = [];
    private readonly List<JsonSerializable.IDeleteListener> deleteListeners = [];

    public void AddGlobalISerializableFactory(JsonSerializable.ISerializableFactory factory) => loadFactories.Add(factory);
    /// <summary>
    /// Removes one entry only: a factory added twice stays registered once after a single removal.
    /// </summary>
    public void RemoveGlobalISerializableFactory(JsonSerializable.ISerializableFactory factory) => loadFactories.Remove(factory);
    public void AddGlobalDeleteListener(JsonSerializable.IDeleteListener listener) => deleteListeners.Add(listener);
    public void RemoveGlobalDeleteListener(JsonSerializable.IDeleteListener listener) => deleteListeners.Remove(listener);

    public JsonSerializable.LoadStream CreateLoadStream(IDictionary<string, object?> data, JsonSerializable.ListMode mode)
    {
        var stream = JsonSerializable.LoadStream.Spawn().Init(data, mode);
        loadFactories.ForEach(stream.RegisterISerializableFactory);
        return stream;
    }

    public JsonSerializable.DeleteStream CreateDeleteStream(IDictionary<string, object?> data)
    {
        var stream = JsonSerializable.DeleteStream.Spawn().Init(data);
        deleteListeners.ForEach(stream.RegisterDeleteListener);
        return stream;
    }
}
