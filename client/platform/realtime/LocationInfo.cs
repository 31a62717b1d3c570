namespace CorvaneEngine;

/// <summary>A player at a place of the star map.</summary>
public sealed class LocationInfo : ISerializable
{
    public long kelmid;
    public int playerId;
    public string? displayName;
    public ImageRef? portrait;
    /// <summary>The model of the ship.</summary>
    public string? shipId;
    public Location? location;

    public LocationInfo() { }

    public LocationInfo(long kelmid, int playerId, string? displayName, ImageRef? portrait, string? shipId, Location? location)
    {
        (this.kelmid, this.playerId, this.displayName) = (kelmid, playerId, displayName);
        (this.portrait, this.shipId, this.location) = (portrait, shipId, location);
    }

    public LocationInfo(LocationInfo other)
        : this(other.kelmid, other.playerId, other.displayName, other.portrait, other.shipId, other.location) { }

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("gt", ref kelmid);
        s.Serialize("player_id", ref playerId);
        s.Serialize("display_name", ref displayName);
        s.Serialize("portrait", ref portrait);
        s.Serialize("ship_model", ref shipId);
        s.Serialize("location", ref location);
    }
}

/// <summary>The players at the place where the player is.</summary>
public sealed class LocationInfoList : ISerializable
{
    public List<LocationInfo> locationInfoList = [];

    public Signal OnChanged { get; } = new();

    public void Serialize(IStreamSerializer s)
    {
        // It always comes whole, and its elements have no ids by which they could be merged.
        if (s.isLoading) locationInfoList.Clear();
        s.SerializeList("locationInfoList", ref locationInfoList);
        OnChanged.Raise();
    }

    public LocationInfo? FindShipByID(long id) => locationInfoList.Find(info => info.kelmid == id);
}
