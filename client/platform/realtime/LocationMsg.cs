namespace CorvaneEngine;

/// <summary>The news that a player has come to a place or left it.</summary>
public sealed class LocationMsg
{
    public LocationMsg(IDictionary<string, object?> message)
    {
        EventType = message.Text("event");
        if (message.Field("location_info") is not IDictionary<string, object?> info) return;
        Location = new();
        JsonSerializable.Deserialize(Location, info, ListMode.kReplace);
    }

    public string? EventType { get; }
    public LocationInfo? Location { get; }
}
