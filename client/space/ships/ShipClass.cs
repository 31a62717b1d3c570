namespace Space;

/// <summary>
/// What a ship looks like. Those of the second row share the hull of another class, in their own paint and with what has been built on;
/// those of the last are no ships at all, and take a whole fleet. New ones come at the end: chance begins with their number.
/// </summary>
public enum ShipClass
{
    Scout, Cruiser, Freighter, Warship, Courier, Explorer, Shuttle,
    Skiff, Mule, Ferry, Lamplighter, Hospital, Privateer, Stormbird, Orchard, Flagship,
    Furnace, Organ,
}
