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

    /// <summary>Reads what a refusal says. The record stays empty when the server has sent none.</summary>
    public static T DeserializeFailure<T>(NetMsg.Response response) where T : ISerializable, new()
    {
        var record = new T();
        if (response.RequestTextAsDictionary is { } body) JsonSerializable.Deserialize(record, body, ListMode.kReplace);
        return record;
    }
}
