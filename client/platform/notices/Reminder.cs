namespace CorvaneEngine;

/// <summary>A notice for a player who may be away.</summary>
public sealed class Reminder : ISerializable
{
    public string key = "";
    public string title = "";
    public string message = "";
    public DateTime when;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("key", ref key);
        s.SerializeOrEmpty("title", ref title);
        s.SerializeOrEmpty("message", ref message);
        s.Serialize("when", ref when);
    }
}
