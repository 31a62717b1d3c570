/*
 * Registers the requests about fleets and squadrons, and the jobs that run for them once a minute.
 * Changes go on to FleetMembership, FleetRoles and FleetGoals, while searches, member lists and
 * prospects are put together here from call.Fleets and call.Captains. Such a list is filtered and
 * sorted first, then in most cases cut by Page, and List makes JSON of it. Ids in a path go
 * through Number, captains through Other and member lists through Own, so that bad input ends in
 * an exception there. This class keeps no state between calls.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Fleets and their squadrons: who belongs to them, who is what there, and how they are.</summary>
internal static class FleetArea
{
    /// <summary>
    /// Caps a page however much the client asks for, and the list of prospects, which has no
    /// paging.
    /// </summary>
    private const int MostShown = 50;

    public static void Map(Routes routes)
    {
        routes.Get("fleet/refresh", call => call.Repeat(call.Account, MembershipRecord.Fleet, MembershipRecord.Squad));
        MapSearch(routes);

        routes.Get("fleet/availability", call => FleetMembership.CheckName(call, call.Text("n")), "n");
        routes.Post("fleet/create_fleet", call => FleetMembership.Found(call, call.Text("n"), call.Text("es"), call.Text("desc"), call.Int("icon_index"), call.Int("min_level")), "n", "icon_index", "es", "min_level", "desc");
        routes.Post("fleet/createsquad", call => FleetMembership.FoundSquad(call, call.Int("gid"), call.Text("n"), call.Text("es"), call.Text("d")), "n", "d", "es", "gid");
        routes.Post("fleet/join", call => FleetMembership.Join(call, call.Int("id")), "id", "rgid");
        routes.Get("fleet/auto_join", FleetMembership.JoinAny);
        routes.Post("fleet/disband", call => FleetMembership.Disband(call, call.Int("id")), "id", "rgid");
        routes.Every(TimeSpan.FromMinutes(1), "fleet_applications", FleetMembership.GoOn);
        routes.Every(TimeSpan.FromMinutes(1), "fleet_applicants", FleetApplicants.GoOn);

        routes.Post("fleet/motd", call => FleetMembership.SetMotto(call, call.Int("id"), call.Text("m")), "id", "m");
        routes.Post("fleet/changeestate", call => FleetMembership.SetEnrollment(call, call.Int("id"), call.Text("estate")), "id", "estate");
        routes.Post("fleet/update_guild_stats", call => FleetMembership.SetBadge(call, call.Int("fleet_id"), call.Int("icon_index"), call.Int("min_level")), "icon_index", "min_level", "fleet_id");
        routes.Post("fleet/update_guild_description", call => FleetMembership.SetDescription(call, call.Int("fleet_id"), call.Text("description")), "description", "fleet_id");

        routes.Post("fleet/eligibile", FleetRoles.Favour, "l");
        routes.Post("fleet/promote", call => FleetRoles.Promote(call, call.Int("id"), Other(call)), "id", "kelmid");
        routes.Post("fleet/demote", call => FleetRoles.Demote(call, call.Int("id"), Other(call)), "id", "kelmid");
        routes.Post("fleet/promote_to_leader", call => FleetRoles.HandOver(call, call.Int("id"), Other(call)), "id", "kelmid");
        routes.Post("fleet/kick", KickOrLeave, "id", "kelmid", "rgid");
        routes.Post("fleet/invitekelmid", call => FleetRoles.Invite(call, call.Int("id"), Other(call)), "id", "kelmid");
        // Nobody else's address is known here, and nobody gets to know whether it is.
        routes.Post("fleet/inviteemail", _ => throw new GameError(404, "There is no such captain"), "id", "email");
        routes.Every(TimeSpan.FromMinutes(1), "fleet_invitations", FleetRoles.Answer);

        routes.Get("fleet/refreshactivities", call =>
        {
            // Update comes before Repeat, so that what is repeated is the state it leaves behind.
            FleetGoals.Update(call);
            FleetGoalRecord.Repeat(call);
        });
        // Without an "id" the claim gets null rather than 0, so Claim can tell a missing id from a
        // given one.
        routes.Post("fleet/claimactivity", call => FleetGoals.Claim(call, call.Has("id") ? call.Int("id") : null), "id");
        routes.Get("fleet/activitycontributions", call => call.Ephemeral("contributions", List(FleetGoals.Contributions(call))));
        routes.Get("admin/fleet_activity_contribution", call => FleetGoals.SetOwn(call, call.Text("symbol"), call.Int("amount")), "symbol", "amount");
        routes.Get("admin/fleet_activity_claims", call => FleetGoals.SetClaimed(call, call.Text("symbol"), call.Int("claims")), "symbol", "claims");
        routes.Get("admin/fleet_activity_reset", call => FleetGoals.Reset(call, call.Text("symbol")), "symbol");
        // This is the same Update as in "fleet/refreshactivities", so it must bear being run again
        // at any time.
        routes.Every(TimeSpan.FromMinutes(1), "fleet_goals", (call, _) => FleetGoals.Update(call));
        routes.OnDeed(FleetGoals.Count);
    }

    private static void MapSearch(Routes routes)
    {
        routes.Get("fleet", call => call.Ephemeral("fleets", Find(call, call.Fleets.All)), "s", "m", "es", "st");
        routes.Get("fleet/findsquad", call => call.Ephemeral("squads", Find(call, call.Fleets.SquadsOf(call.Int("gid")))), "gid", "s", "m", "es", "st");
        routes.Get("fleet/getsquads", call => call.Ephemeral("squads", Page(call, call.Fleets.SquadsOf(call.Int("gid")).Select(squad => call.Fleets.Detail(call, squad)))), "gid", "s", "m");
        // The last part of the path has to be a number: "fleet/12" shows group 12, while
        // "fleet/abc" ends in the 404 of Number.
        routes.Get("fleet/*", call => call.Ephemeral("fleet", Detail(call, Number(call.PathEnd))));
        routes.Get("fleet/guildandsquad", call =>
        {
            call.Ephemeral("fleet", Detail(call, call.Int("rgid")));
            call.Ephemeral("squad", Detail(call, call.Int("gid")));
        }, "gid", "rgid");

        routes.Get("fleet/members/*", ShowMembers, "s", "m");
        routes.Get("fleet/members_with_rank/*", ShowMembers, "s", "m");
        // Who can still be taken into a squadron: members of the player's own fleet whose SquadId
        // is 0.
        routes.Get("fleet/squadeligible/*", call => call.Ephemeral("members", Page(call, call.Fleets.MembersOf(call, Own(call, Number(call.PathEnd))).Where(member => member.SquadId == 0))), "s", "m");
        routes.Post("fleet/complete_member_info", call =>
        {
            // Own refuses strangers with a 403 before members or squadrons are read.
            var fleet = Own(call, call.Int("guild_id"));
            call.Ephemeral("members", List(call.Fleets.MembersOf(call, fleet)));
            call.Ephemeral("squads", List(call.Fleets.SquadsOf(fleet).Select(squad => call.Fleets.Detail(call, squad))));
        }, "guild_id");
        routes.Get("fleet/squadleader", call => call.Ephemeral("squad", new JsonObject { ["id"] = LedSquad(call) }), "kelmid");

        routes.Post("fleet/leaderboard", call => FleetRanks.Show(call, call.Int("event_index")), "guild_id", "squad_id", "event_index");

        // Who looks for a fleet is known here from his own record.
        routes.Get("fleet/update_prospective_player", _ => { });
        routes.Post("fleet/find_prospective_players", call => ShowProspects(call, captain => captain.Level >= call.Int("level")), "level");
        // A blank search becomes an empty text after Trim, which every name contains, so it finds
        // captains of any name.
        routes.Post("fleet/search_prospective_players", call => ShowProspects(call, captain => captain.Name.Contains(call.Text("search").Trim(), StringComparison.InvariantCultureIgnoreCase)), "search");
    }

    /// <summary>The squadron that a captain leads; 0 for none.</summary>
    private static int LedSquad(Call call)
    {
        // The player's own squadron is read from call.Squad, without a search among the captains.
        if (call.Text("kelmid") == $"{call.Player.Kelmid}")
            return call.Squad is { IsLeader: true } own ? own.Id : 0;
        var captain = Other(call);
        // Another captain must have a squadron, it must still exist, and its leader must have his
        // id. If one of these fails, also when LeaderOf finds nobody, the answer is 0.
        return captain.Squad != 0 && call.Fleets.Find(captain.Squad) is { } squad && call.Fleets.LeaderOf(squad)?.Id == captain.Id ? captain.Squad : 0;
    }

    /// <summary>
    /// One path serves both cases: a player who names himself leaves, and anybody else named is
    /// dismissed.
    /// </summary>
    private static void KickOrLeave(Call call)
    {
        if (call.Text("kelmid") == $"{call.Player.Kelmid}")
            FleetMembership.Leave(call, call.Int("id"));
        else
            FleetRoles.Dismiss(call, call.Int("id"), Other(call));
    }

    /// <summary>
    /// The id in the path may be a fleet or a squadron. For squadron 12 of fleet 5, the members of
    /// fleet 5 are read and those with SquadId 12 are kept. An id that finds no squadron counts as
    /// a fleet, and Own then compares it with the player's.
    /// </summary>
    private static void ShowMembers(Call call)
    {
        var group = Number(call.PathEnd);
        var fleet = call.Fleets.Find(group) is { IsSquad: true } squad ? squad.Parent : group;
        // The check is on the fleet even when a squadron was asked for, so members of the fleet
        // may look into squadrons that they aren't in.
        var members = call.Fleets.MembersOf(call, Own(call, fleet));
        if (fleet != group)
        {
            // A squadron knows the ranks that it has given itself.
            members = members.Where(member => member.SquadId == group).Select(member =>
            {
                // The sort below reads Rank after this step, so it goes by the squadron's rank.
                // Sorting before the Select would put the fleet's leader first instead.
                member.Rank = member.SquadRank;
                return member;
            }).OrderBy(member => member.Rank == FleetRoles.Leader ? 0 : 1);
        }
        call.Ephemeral("fleet", new JsonObject { ["members"] = Page(call, members) });
    }

    /// <summary>
    /// Shows captains without a fleet who fit, nearest to the player's level first. For a player of
    /// level 30, captains of 28, 31 and 40 come as 31, 28, 40, since they are 2, 1 and 10 levels
    /// away. Take stands before the last Select, so entries and ranks are made for at most
    /// MostShown of them.
    /// </summary>
    private static void ShowProspects(Call call, Func<Captain, bool> fits)
    {
        var (level, ranks) = (call.Player.Level, new FleetRanks(call));
        call.Ephemeral("prospects", List(call.Captains.All.Where(captain => captain.Fleet == 0 && fits(captain)).OrderBy(captain => Math.Abs(captain.Level - level)).Take(MostShown).Select(captain =>
        {
            var entry = captain.ToEntry();
            entry.Rank = ranks.OfCaptain(captain.Id);
            return entry;
        })));
    }

    /// <summary>
    /// Searches groups by name ("st") and by enrollment ("es", several separated by commas). An
    /// empty name fits every group.
    /// </summary>
    private static JsonArray Find(Call call, IEnumerable<FleetGroup> groups)
    {
        var (wanted, states) = (call.Text("st").Trim(), call.Text("es").Split(','));
        // The filter runs on the plain groups, so that details are made for matches and not for
        // every group. The sort needs those details for MinLevel, Count and Size.
        var found = groups.Where(group => states.Contains(group.Enrollment) && group.Name.Contains(wanted, StringComparison.InvariantCultureIgnoreCase)).Select(group => call.Fleets.Detail(call, group));
        // What can be joined at once comes first.
        var level = call.Player.Level;
        // False sorts before true, so groups that are too high for the player or full go to the
        // end. At level 20, a group from level 10 with 30 of 50 places taken comes before one from
        // level 25 and before one with 50 of 50. Within both halves open groups lead, then fuller
        // ones.
        return Page(call, found.OrderBy(group => group.MinLevel > level || group.Count >= group.Size).ThenBy(group => group.Enrollment != GroupEnrollment.Open).ThenByDescending(group => group.Count));
    }

    private static JsonObject Detail(Call call, int id) => call.Fleets.Find(id) is { } group ? call.Fleets.Detail(call, group).Json : throw new GameError(404, "This fleet is no longer there");

    /// <summary>Who is when where is a matter of those who fly together.</summary>
    private static int Own(Call call, int fleet) => fleet != 0 && call.Player.FleetId == fleet ? fleet : throw new GameError(403, "You are not in this fleet");

    /// <summary>
    /// "s" is how many to skip and "m" how many to show. With s = 50 and m = 200 the records 51 to
    /// 100 are shown, as m is cut to MostShown. A negative s counts as 0, and an m of 0 or less
    /// gives an empty list.
    /// </summary>
    private static JsonArray Page(Call call, IEnumerable<WireRecord> records) => List(records.Skip(Math.Max(0, call.Int("s"))).Take(Math.Clamp(call.Int("m"), 0, MostShown)));

    private static JsonArray List(IEnumerable<WireRecord> records) => List(records.Select(record => record.Json));

    /// <summary>
    /// A JSON node can have one parent only, so the objects handed in must not belong to another
    /// tree yet; otherwise the array throws.
    /// </summary>
    private static JsonArray List(IEnumerable<JsonObject> records) => new([.. records]);

    /// <summary>
    /// NumberStyles.None takes digits alone. "12" passes, while "-3", " 12", an empty text and a
    /// number too big for an int end in the 404.
    /// </summary>
    private static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : throw new DeveloperError(404, "No such request");

    /// <summary>
    /// Finds the captain that "kelmid" names. It is read as a long, since ids such as 7000009003
    /// don't fit into an int. Text that is no number gets the same 404 as an unknown captain.
    /// </summary>
    private static Captain Other(Call call) =>
        (long.TryParse(call.Text("kelmid"), CultureInfo.InvariantCulture, out var kelmid) ? call.Captains.FindByKelmid(kelmid) : null) ?? throw new GameError(404, "There is no such captain");
}
