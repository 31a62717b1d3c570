public sealed partial class Character
{
    /// <summary>
    /// Serialize reads it after the ships, then raises CurrentShipChanged.
    /// </summary>
    public int currentShipId;

    public Signal CurrentShipChanged { get; } = new();
}
