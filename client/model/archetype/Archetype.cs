namespace Game.Archetype;

/// <summary>The server's definition of a kind of thing. Everybody shares the one that the cache holds, so nobody changes it.</summary>
public abstract class Archetype : ISerializable
{
    public int id;
    public string symbol = "";

    public int Id => id;
    public string Symbol => symbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeOrEmpty("symbol", ref symbol);
        SerializeFields(s);
    }

    protected abstract void SerializeFields(IStreamSerializer s);
}
