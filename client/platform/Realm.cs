namespace CorvaneEngine;

/// <summary>The identity of this game among those of the platform.</summary>
public sealed class Realm : ISerializable
{
    public long cid;
    public string? pid;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("cid", ref cid);
        s.Serialize("pid", ref pid);
    }
}
