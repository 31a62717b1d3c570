using Fleet;

/// <summary>Requests about fleets and their squadrons, which the server tells apart by their ids alone.</summary>
public static class FleetMessages
{
    private const string JoinableStates = "OPEN,RESTRICTED";

    /// <summary>Asks for the player's own fleet and squadron, which come with the account.</summary>
    public static NetMsg.Builder RefreshFleet() => NetMsg.Get("fleet/refresh").OnlyLast();

    // Fleets to choose from. What is read from the reply stands in FleetResponses.cs.

    public static NetMsg.Builder SearchFleet(int start, int max, string terms) =>
        NetMsg.Get("fleet").Param("s", start).Param("m", max).Param("es", JoinableStates).Param("st", terms);

    public static NetMsg.Builder SearchSquad(long fleetId, int start, int max, string terms) =>
        NetMsg.Get("fleet/findsquad").Param("gid", fleetId).Param("s", start).Param("m", max).Param("es", JoinableStates).Param("st", terms);

    public static NetMsg.Builder GetFleetDetails(long gid) => NetMsg.Get($"fleet/{gid}");
    public static NetMsg.Builder GetFleetAndSquadDetails(long rgid, long gid) => NetMsg.Get("fleet/guildandsquad").Param("gid", gid).Param("rgid", rgid);
    public static NetMsg.Builder GetSquads(long fleetId, int start, int max) => NetMsg.Get("fleet/getsquads").Param("gid", fleetId).Param("s", start).Param("m", max);
    public static NetMsg.Builder CheckName(string name) => NetMsg.Get("fleet/availability").Param("n", name);

    // Who belongs to one.

    public static NetMsg.Builder GetCompleteMemberInfo(long fleetId) => NetMsg.Post("fleet/complete_member_info").Param("guild_id", fleetId);
    public static NetMsg.Builder GetFleetMembersWithRank(long gid, int start, int max) => NetMsg.Get($"fleet/members_with_rank/{gid}").Param("s", start).Param("m", max);
    public static NetMsg.Builder GetFleetMembers(long gid, int start, int max) => NetMsg.Get($"fleet/members/{gid}").Param("s", start).Param("m", max);
    public static NetMsg.Builder GetSquadEligibleMembers(long gid, int start, int max) => NetMsg.Get($"fleet/squadeligible/{gid}").Param("s", start).Param("m", max);
    public static NetMsg.Builder SquadLeader(long playerId) => NetMsg.Get("fleet/squadleader").Param("kelmid", playerId);

    // Coming and going.

    public static NetMsg.Builder CreateFleet(string name, int iconIndex, FleetType enrollment, int minLevel) => NetMsg.Post("fleet/create_fleet")
        .Param("n", name).Param("icon_index", iconIndex).Param("es", $"{enrollment}").Param("min_level", minLevel).Param("desc", "");

    public static NetMsg.Builder CreateSquad(long fleetId, string name, FleetType enrollment, string description = "") =>
        NetMsg.Post("fleet/createsquad").Param("n", name).Param("d", description).Param("es", $"{enrollment}").Param("gid", fleetId);

    /// <summary>Joins a fleet, or applies to one that asks first.</summary>
    public static NetMsg.Builder JoinFleet(long gid) => NetMsg.Post("fleet/join").Param("id", gid);

    public static NetMsg.Builder JoinSquad(long gid, long rgid) => JoinFleet(gid).Param("rgid", rgid);
    public static NetMsg.Builder AutoJoin() => NetMsg.Get("fleet/auto_join");
    public static NetMsg.Builder DisbandFleet(long gid) => NetMsg.Post("fleet/disband").Param("id", gid).Param("rgid", GuildRootID(gid));
    public static NetMsg.Builder KickOrLeave(long gid, long playerId) => About("kick", gid, playerId).Param("rgid", GuildRootID(gid));

    /// <summary>For developers: brings the captain as far as fleets are open, and if wanted to the head of his own.</summary>
    public static NetMsg.Builder MakeEligible(bool leader) => leader ? NetMsg.Post("fleet/eligibile").Param("l", "true") : NetMsg.Post("fleet/eligibile");

    // Ranks and invitations.

    public static NetMsg.Builder PromoteOfficer(long gid, long playerId) => About("promote", gid, playerId);
    public static NetMsg.Builder DemoteOfficer(long gid, long playerId) => About("demote", gid, playerId);
    public static NetMsg.Builder PromoteLeader(long gid, long playerId) => About("promote_to_leader", gid, playerId);
    public static NetMsg.Builder InviteByKelmid(long gid, long playerId) => About("invitekelmid", gid, playerId);
    public static NetMsg.Builder InviteByEmail(long gid, string email) => NetMsg.Post("fleet/inviteemail").Param("id", gid).Param("email", email);

    /// <summary>Says that the player looks for a fleet.</summary>
    public static NetMsg.Builder UpdateProspectivePlayer() => NetMsg.Get("fleet/update_prospective_player");

    public static NetMsg.Builder FindProspectivePlayers(int minimumLevel) => NetMsg.Post("fleet/find_prospective_players").Param("level", minimumLevel);
    public static NetMsg.Builder SearchProspectivePlayers(string search) => NetMsg.Post("fleet/search_prospective_players").Param("search", search);

    // How a fleet is.

    public static NetMsg.Builder SetMotd(long gid, string motd) => NetMsg.Post("fleet/motd").Param("id", gid).Param("m", motd);
    /// <summary>Squadrons are settled in small letters, though all replies have capitals.</summary>
    public static NetMsg.Builder ChangeEnrollmentState(long gid, FleetType state) =>
        NetMsg.Post("fleet/changeestate").Param("id", gid).Param("estate", gid == Account.Instance.GetSquadId ? $"{state}".ToLowerInvariant() : $"{state}");

    public static NetMsg.Builder UpdateSettings(int iconIndex, int minLevel, long gid) =>
        NetMsg.Post("fleet/update_guild_stats").Param("icon_index", iconIndex).Param("min_level", minLevel).Param("fleet_id", gid);

    public static NetMsg.Builder UpdateDescription(string description, long gid) =>
        NetMsg.Post("fleet/update_guild_description").Param("description", description).Param("fleet_id", gid);

    // What it does together.

    public static NetMsg.Builder RefreshActivities() => NetMsg.Get("fleet/refreshactivities");
    public static NetMsg.Builder ClaimAllActivities() => NetMsg.Post("fleet/claimactivity");
    public static NetMsg.Builder ClaimActivity(int activityId) => ClaimAllActivities().Param("id", activityId);

    /// <summary>Asks for the ranks in one of the latest events; the present one is the first.</summary>
    public static NetMsg.Builder Leaderboard(int eventIndex, long fleetId, long squadId) =>
        NetMsg.Post("fleet/leaderboard").Param("guild_id", fleetId).Param("squad_id", squadId).Param("event_index", eventIndex);

    public static NetMsg.Builder ActivityContributions() => NetMsg.Get("fleet/activitycontributions");

    /// <summary>The fleet that the player's own squadron belongs to; 0 for any other id.</summary>
    public static long GuildRootID(long gid) => gid == Account.Instance.GetSquadId ? Account.Instance.GetFleetId : 0;

    private static NetMsg.Builder About(string action, long gid, long playerId) => NetMsg.Post($"fleet/{action}").Param("id", gid).Param("kelmid", playerId);
}
