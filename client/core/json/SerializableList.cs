namespace ServerData;

/// <summary>A list as a record of its own, bound to the one key that it was made for.</summary>
public class SerializableList<T>(string key) : ISerializable
{
    public string key = key;
    public List<T> list = [];

    public int Count => list.Count;

    public T this[int index]
    {
        get => list[index];
        set => list[index] = value;
    }

    /// <summary>The list that a reply holds for its caller under a key.</summary>
    public static SerializableList<T> Deserialize(NetMsg.Response response, string key)
    {
        var list = new SerializableList<T>(key);
        response.DeserializeInto(list);
        return list;
    }

    public void Serialize(IStreamSerializer s) => s.SerializeList(key, ref list);
}
