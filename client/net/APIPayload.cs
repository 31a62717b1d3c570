using System.Collections;
using System.Globalization;
using Core.Serialization.SmallerJSON;

namespace Game.Net;

/// <summary>
/// The records of one reply. Making it applies those that update, replace or delete stored objects, and keeps the
/// "ephemeral" ones for the caller. One that cannot be applied does not keep the others from it.
/// </summary>
public sealed class APIPayload
{
    private const string ActionKey = "action";

    private readonly List<ArrayDict> responseData = [];

    private readonly List<Exception> _errors = [];
    private readonly ListMode _updates;

    public APIPayload(byte[] reply) : this(Json.Deserialize(reply)) { }
    public APIPayload(string reply) : this(Json.Deserialize(reply)) { }

    /// <param name="updates">How lists are updated. A reply usually holds only what has changed in them.</param>
    public APIPayload(object? reply, ListMode updates = ListMode.kMerge)
    {
        _updates = updates;
        foreach (var record in reply as IList ?? new[] { reply })
            if (record is IDictionary<string, object?> fields) ProcessResponse(fields);
    }

    /// <summary>Why records could not be applied.</summary>
    public IReadOnlyList<Exception> Errors => _errors;

    /// <summary>Merges all that was kept for the caller into a record.</summary>
    public void DeserializeInto(ISerializable record)
    {
        foreach (var data in responseData) JsonSerializable.Deserialize(record, data, ListMode.kMerge);
    }

    /// <summary>Merges what was kept for the caller under a key into a record, which stays as it is when there is nothing.</summary>
    public void DeserializeInto(string key, ISerializable record)
    {
        foreach (var data in responseData)
            if (data[key] is IDictionary<string, object?> fields) JsonSerializable.Deserialize(record, fields, ListMode.kMerge);
    }

    /// <summary>The first value that was kept for the caller under a key.</summary>
    public object? GetObjectByKey(string key) => responseData.Find(data => data.ContainsKey(key))?[key];

    private void ProcessResponse(IDictionary<string, object?> record)
    {
        if (!record.TryGetValue(ActionKey, out var action)) return;
        var members = record.Where(member => member.Key != ActionKey);
        if (action is "ephemeral")
        {
            var data = new ArrayDict();
            foreach (var (key, value) in members) data.AddUnchecked(key, value);
            responseData.Add(data);
            return;
        }
        foreach (var (name, value) in members)
        {
            try { Apply(action as string, name, value as IDictionary<string, object?>); }
            catch (Exception e) { _errors.Add(e); }
        }
    }

    private void Apply(string? action, string name, IDictionary<string, object?>? data)
    {
        if (action is not ("update" or "replace" or "delete")) return;
        if (data is null || !data.TryGetValue("id", out var id)) throw new FormatException($"A reply's {name} has no id");
        if (action == "delete")
        {
            NetMsg.DeleteChildMostObject(name, id as long? ?? throw new FormatException($"The id of a deleted {name} is no whole number"), data);
            return;
        }
        NetMsg.UpdateObject(name, Convert.ToInt64(id, CultureInfo.InvariantCulture), data, action == "update" ? _updates : ListMode.kReplace);
    }
}
