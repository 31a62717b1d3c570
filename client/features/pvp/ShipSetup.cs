namespace Pvp;

/// <summary>The ship and the crew with which the player fights in a division, by their ids.</summary>
public sealed class ShipSetup : ISerializable
{
    public int shipId;
    /// <summary>The ids of the crew by the number of the battle station.</summary>
    public int[]? slots;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("ship_id", ref shipId);
        s.SerializeArray("slots", ref slots);
    }

    public InflatedShipSetup Inflate(Character character)
    {
        var setup = new InflatedShipSetup { ship = character.FindShip(shipId) };
        for (var i = 0; i < slots?.Length; i++) setup.roster.AddCrew(character.FindCrew(slots[i]), i);
        return setup;
    }

    public ShipSetup Copy() => new() { shipId = shipId, slots = (int[]?)slots?.Clone() };
}
