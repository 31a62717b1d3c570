using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// A record of a player's as clients know it, with a name for each of its keys: a key is spelt in the class of its record and nowhere else.
/// It is a view, made where it is needed; two views of the same record are equal.
/// </summary>
/// <param name="call">Makes what is set a part of the reply, and undoes it when the request fails. A record that no player has yet needs none.</param>
internal abstract class WireRecord(JsonObject json, Call? call) : IEquatable<WireRecord>
{
    public JsonObject Json => json;

    public int Id => json.Int("id");

    /// <summary>Within a record that no player has yet, or of somebody who signs in only after this and is told everything then.</summary>
    public bool IsUntold { protected get; init; }

    /// <summary>For the records within this one, which are read or changed as it is.</summary>
    protected Call? Owner => call;

    protected Call Call => call ?? throw new InvalidOperationException($"{GetType().Name} was made for reading only");

    public static implicit operator JsonObject(WireRecord record) => record.Json;

    public static bool operator ==(WireRecord? one, WireRecord? other) => ReferenceEquals(one?.Json, other?.Json);

    public static bool operator !=(WireRecord? one, WireRecord? other) => !(one == other);

    public bool Equals(WireRecord? other) => this == other;

    public override bool Equals(object? other) => Equals(other as WireRecord);

    public override int GetHashCode() => json.GetHashCode();

    /// <summary>Takes the record out of its list.</summary>
    public void Remove() => Call.Remove(json);

    /// <summary>The moment under a key; null when there is none.</summary>
    protected DateTimeOffset? MomentOf(string key) => json[key] is JsonObject moment ? Moment.Read(moment) : null;

    protected void Set(string key, JsonNode? value)
    {
        if (call is not null)
            call.Set(json, key, value);
        else
            Untold(key)[key] = value;
    }

    /// <summary>Adds a record to a list of this one.</summary>
    protected void Add(string list, WireRecord record)
    {
        if (call is not null)
            call.Add(json[list]!.AsArray(), record);
        else
            Untold(list)[list]!.AsArray().Add(record.Json);
    }

    private JsonObject Untold(string key) =>
        json.Parent is null || IsUntold ? json : throw new InvalidOperationException($"{key} would be changed without anybody hearing of it");
}
