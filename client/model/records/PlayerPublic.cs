/// <summary>What everybody may know of a player.</summary>
public sealed class PlayerPublic : ISerializable
{
    public int id;
    public long kelmid;
    public string? lang;
    public string? timezone;
    public string? locale;
    /// <summary>
    /// This and the other nested records start as empty objects and are declared non-null, so
    /// screens can read them before anything is loaded.
    /// </summary>
    public CharacterPublic character = new();
    public Fleet.BasicFleetInfo fleetInfo = new();
    public bool fleet_eligible;
    public Friend.Status friendStatus = new();
    public OnlineStatus onlineStatus = new();

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("kelmid", ref kelmid);
        s.Serialize("lang", ref lang);
        s.Serialize("timezone", ref timezone);
        s.Serialize("locale", ref locale);
        s.SerializeOrEmpty("character", ref character);
        // The key is "fleet", not the field's name; the server's key must stay when the field is
        // renamed.
        s.SerializeOrEmpty("fleet", ref fleetInfo);
        s.Serialize("fleet_eligible", ref fleet_eligible);
        s.SerializeOrEmpty("friend_status", ref friendStatus);
        s.SerializeOrEmpty("online_status", ref onlineStatus);
    }
}

/// <summary>
/// Nested in PlayerPublic under "online_status". Its key "lastSeen" is in camel case, unlike the
/// snake case of the keys around it.
/// </summary>
public sealed class OnlineStatus : ISerializable
{
    /// <summary>-1 for never.</summary>
    public long lastSeen = -1;
    /// <summary>
    /// Together with a lastSeen of -1, the initial false makes a fresh status read as offline and
    /// never seen.
    /// </summary>
    public bool isOnline;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("lastSeen", ref lastSeen);
        s.Serialize("online", ref isOnline);
    }
}
