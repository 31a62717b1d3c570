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
}
