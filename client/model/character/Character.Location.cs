public sealed partial class Character
{
    public Location location = new();
    /// <summary>Where the ship is travelling to; without a place while the ship stays.</summary>
    public Location destination = new();

    public Signal LocationChanged { get; } = new();
    public Signal DestinationChanged { get; } = new();

    private void SerializeLocation(IStreamSerializer s)
    {
        if (s.SerializeOrEmpty("location", ref location)) LocationChanged.Raise();
        if (s.SerializeOrEmpty("destination", ref destination) && !string.IsNullOrEmpty(destination?.place)) DestinationChanged.Raise();
    }
}
