/// <summary>Reads what a reply holds for its caller alone into a new record.</summary>
public static class Ephemeral
{
    public static T DeserializeResponse<T>(NetMsg.Response response) where T : ISerializable, new()
    {
        var record = new T();
        response.DeserializeInto(record);
        return record;
    }

    public static T DeserializeResponse<T>(string key, NetMsg.Response response) where T : ISerializable, new()
    {
        var record = new T();
        response.DeserializeInto(key, record);
        return record;
    }

    /// <summary>Reads why the server has refused. Such a reply holds nothing but that; where it says nothing, the record stays empty.</summary>
    public static T DeserializeRefusal<T>(NetMsg.Response response) where T : ISerializable, new()
    {
        var record = new T();
        if (response.RequestTextAsDictionary is { } reason) JsonSerializable.Deserialize(record, reason, ListMode.kReplace);
        return record;
    }
}
