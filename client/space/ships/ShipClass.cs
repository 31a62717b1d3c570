namespace Space;

/// <summary>What a ship looks like. Those of the last row share the hull of another class, in their own paint and with what has been built on.</summary>
public enum ShipClass
{
    Scout, Cruiser, Freighter, Warship, Courier, Explorer, Shuttle,
    Skiff, Mule, Ferry, Lamplighter, Hospital, Privateer, Stormbird, Orchard, Flagship,
}
