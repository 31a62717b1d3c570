namespace CorvaneEngine;

/// <summary>The time of the next event that the server has for all players at once.</summary>
public sealed class GlobalGameTimer : ISerializable
{
    public string? name;
    /// <summary>The time in milliseconds since 1970.</summary>
    public long millisecsUTC;
    public Timestamp secsTillFire;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("name", ref name);
        s.Serialize("nextFire", ref millisecsUTC);
        s.SerializeTimestamp("secsTillFire", ref secsTillFire);
    }
}

public sealed class GlobalGameTimerResponse : ISerializable
{
    public GlobalGameTimer? timer;

    public void Serialize(IStreamSerializer s) => s.Serialize("global_timer", ref timer);
}
