/// <remarks>They are part of what comes before each battle.</remarks>
public sealed class StationsPlace() : GamePlace(feature: "gf_shipslotting", lockText: "ShipSlottingOpenError");
