using BattleStations;

namespace Pvp;

/// <summary>A <see cref="ShipSetup"/> with the player's ship and crew themselves, for screens that change it.</summary>
public sealed class InflatedShipSetup
{
    public Ship? ship;
    public Roster roster = new();

    public InflatedShipSetup() { }

    public InflatedShipSetup(InflatedShipSetup other) => (ship, roster) = (other.ship, other.roster.Clone());

    public InflatedShipSetup Clone() => new(this);

    public bool EquivalentTo(InflatedShipSetup? other) => other is not null && ship == other.ship && roster.HasSameCrew(other.roster);
}
