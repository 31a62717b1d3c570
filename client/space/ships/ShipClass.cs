namespace Space;

public enum ShipClass { Scout, Cruiser, Freighter, Warship, Courier, Explorer, Shuttle }
