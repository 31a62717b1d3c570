/*
 * Walks a record along a delete payload by way of the record's Serialize calls, and takes out what
 * the payload names. Init sets the payload; lists, dictionaries and single records then look up
 * their key in curDict, and either remove the item or descend with Enter, whose result replaces
 * the item. Subclasses supply the identity of list elements and are told of removals.
 */
using System.Collections;

namespace Core.Serialization;

/// <summary>
/// What the delete streams of both record bindings do alike. The payload repeats the shape of the record: an object with
/// nothing but an "id" names what to remove, any other one leads further in. Plain values never change.
/// </summary>
public abstract class DeleteStreamBase<TStream, TRecord> : RecordStream<TStream, TRecord>
    where TStream : DeleteStreamBase<TStream, TRecord>, new()
    where TRecord : class
{
    /// <summary>
    /// With both false, code that branches on saving or loading does neither here.
    /// </summary>
    public bool isSaving => false;
    public bool isLoading => false;

    public TStream Init(IDictionary<string, object?> data)
    {
        curDict = data;
        return (TStream)this;
    }

    public bool HasKey(string key) => false;
    public object? GetValue(string key) => throw new InvalidOperationException("Getting Value in Delete Stream");
    public void SetValue(string key, object? value) => throw new InvalidOperationException("Getting Value in Delete Stream");

    public bool Serialize(string key, ref IDictionary<string, object?>? value) => false;
    public bool Serialize(string key, ref bool value) => false;
    public bool Serialize(string key, ref int value) => false;
    public bool Serialize(string key, ref uint value) => false;
    public bool Serialize(string key, ref long value) => false;
    public bool Serialize(string key, ref ulong value) => false;
    public bool Serialize(string key, ref float value) => false;
    public bool Serialize(string key, ref double value) => false;
    public bool Serialize(string key, ref string? value) => false;
    public bool Serialize(string key, ref DateTime value) => false;
    public bool Serialize(string key, ref Rect value) => false;
    public bool Serialize(string key, ref Vector2 value) => false;
    public bool Serialize(string key, ref Vector3 value) => false;
    public bool Serialize(string key, ref Vector4 value) => false;
    public bool Serialize(string key, ref Quaternion value) => false;
    public bool Serialize(string key, ref Color value) => false;
    public bool Serialize(string key, ref Gradient? value) => false;
    public bool Serialize(string key, ref Curve? value) => false;
    public bool SerializeArray<T>(string key, ref T[]? array) => false;

    public bool SerializeList<T>(string key, ref List<T>? list)
    {
        // Payload items are matched by id alone, so a list whose elements have no identity is left
        // as it is.
        if (list is null || !curDict.TryGetValue(key, out var data) || data is not IList payload || IdOf<T>() is not { } idOf) return false;
        foreach (var item in payload)
        {
            if (!RecordId.TryGet(item, out var fields, out var id)) continue;
            // Searched anew for each item, because a removal shifts the indexes: with ids 1, 2, 3
            // and a payload of {id: 2} and {id: 3, items: [...]}, 2 is removed and 3 is then
            // entered at index 1.
            var at = list.FindIndex(element => idOf(element) == id);
            if (at < 0)
            {
                OnMissing(key, id);
            }
            else if (IsLeaf(fields))
            {
                OnRemoved(list[at]!);
                list.RemoveAt(at);
            }
            else
            {
                list[at] = Enter(list[at], fields);
            }
        }
        return true;
    }

    public bool SerializeDictionary<T>(string key, ref Dictionary<string, T>? dictionary)
    {
        if (dictionary is null || !curDict.TryGetValue(key, out var data) || data is not IDictionary<string, object?> payload) return false;
        // The payload is walked, not the dictionary, so entries can be replaced and removed within
        // the loop.
        foreach (var (name, value) in payload)
        {
            if (!dictionary.TryGetValue(name, out var entry)) continue;
            if (entry is TRecord && value is IDictionary<string, object?> fields && !IsLeaf(fields))
            {
                dictionary[name] = Enter(entry, fields);
                continue;
            }
            if (IsList(typeof(T)))
            {
                // Passes the level that holds the name, not the value under it. The list itself
                // stays in the dictionary.
                EnterList(name, entry, payload);
                continue;
            }
            // What gets here is removed by name: plain values whatever the payload holds for them,
            // and records whose payload is a leaf or no object.
            if (entry is TRecord) OnRemoved(entry);
            dictionary.Remove(name);
        }
        return true;
    }

    /// <summary>The function that reads the identity of a list's elements, or null when they have none.</summary>
    protected abstract Func<T, long>? IdOf<T>();

    protected abstract void OnRemoved(object item);

    protected virtual void OnMissing(string key, long id) { }

    /// <summary>
    /// True only when the record was entered. After a removal the result is false and the record is
    /// cleared.
    /// </summary>
    protected bool Prune<T>(string key, ref T? record)
    {
        if (record is null || !curDict.TryGetValue(key, out var data) || data is not IDictionary<string, object?> fields) return false;
        if (!IsLeaf(fields))
        {
            record = Enter(record, fields);
            return true;
        }
        OnRemoved(record);
        record = default;
        return false;
    }

    /// <summary>
    /// {} and {id: 5} are leaves; {id: 5, items: [...]} and {items: [...]} are not.
    /// </summary>
    protected static bool IsLeaf(IDictionary<string, object?> data) => data.Count == 0 || data.Count == 1 && data.ContainsKey("id");
}
