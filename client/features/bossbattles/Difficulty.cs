/*
 * Holds one difficulty of the fleet boss battles: its tier, its limits for ships and crew, and the
 * player's setup. Serialize passes the fields by reference through a stream, and the properties
 * and the two checks read what it has put there. Battles carry just the id, by which Character
 * finds the object in its list.
 */
using Kelm.Scripts.Utility;
using Pvp;

[assembly: NetMsg.ObjectType<Game.FleetBossBattles.Difficulty>]

namespace Game.FleetBossBattles;

/// <summary>How hard a boss is, and with whom it may be fought.</summary>
public sealed class Difficulty : NetMsg.RootObject, ISerializable
{
    public int id;
    private int tier;
    private string? name;
    private string? description;
    private string? colorCode;
    private int minShipRarity;
    private int maxShipRarity;
    private int maxCrewRarity;
    private ShipSetup? setup;

    public int Id => id;
    /// <summary>The tier, counted from 0; players see one star more.</summary>
    public int Tier => tier;
    public string? Name => name;
    public string? Description => description;
    public int MinShipRarity => minShipRarity;
    public int MaxShipRarity => maxShipRarity;
    public int MaxCrewRarity => maxCrewRarity;
    /// <summary>The player's ship and crew for this difficulty, once chosen.</summary>
    public ShipSetup? Setup => setup;
    public Color Color => ColorParser.SafeParseHtmlString(colorCode);

    public override string GetObjectTypeName() => "fbb_difficulty";

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("tier", ref tier);
        s.Serialize("name", ref name);
        s.Serialize("description", ref description);
        s.Serialize("color_code", ref colorCode);
        s.Serialize("min_ship_rarity", ref minShipRarity);
        s.Serialize("max_ship_rarity", ref maxShipRarity);
        s.Serialize("max_crew_rarity", ref maxCrewRarity);
        s.Serialize("setup", ref setup);
        // Comes last, when the fields above have been through the stream.
        AfterLoad();
    }

    /// <summary>
    /// Both bounds are included: with limits 2 and 4, the rarities 2, 3 and 4 pass.
    /// </summary>
    public bool CanUseShip(ShipInfo ship) => ship.rarity >= minShipRarity && ship.rarity <= maxShipRarity;

    /// <summary>
    /// Crew have an upper limit but no lower one, and it is maxRarity that counts.
    /// </summary>
    public bool CanUseCrew(Crew crew) => crew.maxRarity <= maxCrewRarity;
}
