/*
 * Holds the player's fleet, squad and entitlements and answers questions of membership and rank
 * from them. Fleet and squad share one type and one way of loading, so a squad's id is also found
 * in fleetID.
 */
using Entitlements;
using Fleet;

/// <summary>The player among other players, and what the server lets the player do.</summary>
public sealed partial class Account
{
    public FleetInfo fleetInfo = new();
    public FleetInfo squadInfo = new();
    public EntitlementInfo entitlements = new();

    public bool HasAdmin => entitlements.GetClaimed().Contains("game_admin_permission");

    public long GetFleetId => fleetInfo.fleetID;
    public long GetSquadId => squadInfo.fleetID;
    public bool InFleet => fleetInfo.IsMember;
    public bool InSquadron => squadInfo.IsMember;
    public bool IsFleetLeader => fleetInfo.IsLeader;
    public bool IsFleetOfficer => fleetInfo.IsOfficer;
    public bool IsFleetLeaderOrOfficer => IsFleetLeader || IsFleetOfficer;
    public bool IsSquadLeader => squadInfo.IsLeader;

    private void SerializeFleet(IStreamSerializer s)
    {
        SerializeFleet(s, "fleet", ref fleetInfo);
        SerializeFleet(s, "squad", ref squadInfo);
        s.SerializeOrEmpty("entitlements", ref entitlements);
    }

    private static void SerializeFleet(IStreamSerializer s, string key, ref FleetInfo fleet)
    {
        // A key that is there with null means that the player belongs to none, so the present
        // object is told to leave. A missing key goes to the ordinary Serialize instead.
        if (s.isLoading && s.HasKey(key) && s.GetValue(key) is null) fleet.Leave();
        else s.Serialize(key, ref fleet);
    }
}
