/*
 * Reads another player's captain from a stream. It raises no signals, so whoever shows the captain
 * must refresh after a read. The ship and the bridge crew are also offered through read-only
 * properties.
 */
using BattleStations;
using Game;

/// <summary>The captain of another player.</summary>
public sealed class CharacterPublic : ISerializable
{
    public int id;
    public string? display_name;
    /// <summary>
    /// Counts as level 1 until a level is read.
    /// </summary>
    public int level = 1;
    public Location location = new();
    public ShipInfo? currentShip;
    public Roster battleStations = new();
    public CrewAvatar? crewAvatar;
    private List<CrewInfo> _bridgeCrew = [];

    public ShipInfo? CurrentShip => currentShip;
    /// <summary>
    /// Gives the private list itself as ICrew, not a copy.
    /// </summary>
    public IReadOnlyList<ICrew> BridgeCrew => _bridgeCrew;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("display_name", ref display_name);
        s.Serialize("level", ref level);
        s.SerializeOrEmpty("location", ref location);
        s.Serialize("current_ship", ref currentShip);
        s.Serialize("crew_avatar", ref crewAvatar);
        s.SerializeList("crew", ref _bridgeCrew);
    }
}
