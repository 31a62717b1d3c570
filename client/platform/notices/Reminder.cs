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
        s.Serialize("key", ref key);
        s.Serialize("title", ref title);
        s.Serialize("message", ref message);
        s.Serialize("when", ref when);
    }
}
