/// <summary>Requests about fleets and their squadrons, which the server tells apart by their ids alone.</summary>
public static class FleetMessages
{
    public static NetMsg.Builder PromoteOfficer(long gid, long playerId) => About("promote", gid, playerId);
    public static NetMsg.Builder DemoteOfficer(long gid, long playerId) => About("demote", gid, playerId);
    public static NetMsg.Builder PromoteLeader(long gid, long playerId) => About("promote_to_leader", gid, playerId);
    public static NetMsg.Builder InviteByKelmid(long gid, long playerId) => About("invitekelmid", gid, playerId);
    public static NetMsg.Builder KickOrLeave(long gid, long playerId) => About("kick", gid, playerId).Param("rgid", GuildRootID(gid));

    /// <summary>The fleet that the player's own squadron belongs to; 0 for any other id.</summary>
    public static long GuildRootID(long gid) => gid == Account.Instance.GetSquadId ? Account.Instance.GetFleetId : 0;

    private static NetMsg.Builder About(string action, long gid, long playerId) => NetMsg.Post($"fleet/{action}").Param("id", gid).Param("kelmid", playerId);
}
