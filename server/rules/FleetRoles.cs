using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What a player changes about the other captains' places in fleets and squadrons: ranks, dismissals and invitations. The rest stands in
/// the world's data.
/// </summary>
internal static class FleetRoles
{
    private const string State = "fleet_roles";
    private const string Invited = "fleet_invited";
    public const string Leader = "LEADER";
    public const string Officer = "OFFICER";
    public const string Member = "MEMBER";

    // By these codes clients tell why an invitation has failed.
    private const int NotEligible = 205;
    private const int HasOne = 210;

    /// <summary>A captain's data with what a player has changed about it.</summary>
    public static JsonObject Apply(JsonObject captain, PlayerState player)
    {
        if (player.Hidden[State]?[$"{captain.Int("id")}"] is not JsonObject changes)
            return captain;
        var changed = captain.DeepClone().AsObject();
        foreach (var (key, value) in changes)
            changed[key] = value?.DeepClone();
        return changed;
    }

    public static void Promote(Call call, int fleet, Captain captain) => SetRank(call, fleet, captain, Officer);

    public static void Demote(Call call, int fleet, Captain captain) => SetRank(call, fleet, captain, Member);

    /// <summary>Makes a captain the leader of the fleet or the squadron that the player has led.</summary>
    public static void HandOver(Call call, int group, Captain captain)
    {
        var (own, isFleet) = FindOwn(call, group, captain);
        if (!own.IsLeader)
            throw new GameError(403, "Only the leader may do this");
        if (isFleet)
        {
            // Whoever led a fleet of the world before the player did is still called its leader there.
            foreach (var former in call.Captains.In(group).Where(member => member.Rank == Leader).ToList())
                Change(call, former, Captain.RankKey, Officer);
            Change(call, captain, Captain.RankKey, Leader);
        }
        else
        {
            FleetGroup.Change(call, group, squad => squad.Leader = captain.Id);
        }
        own.Rank = isFleet ? Officer : Member;
        own.LeaderKelmid = captain.Kelmid;
    }

    public static void Dismiss(Call call, int group, Captain captain)
    {
        var (own, isFleet) = FindOwn(call, group, captain);
        var mayDismiss = own.IsLeader || isFleet && own.IsOfficer && captain.Rank == Member;
        if (!mayDismiss || isFleet && captain.Rank == Leader)
            throw new GameError(403, "Your rank doesn't allow this");
        Change(call, captain, Captain.SquadKey, 0);
        if (!isFleet)
            return;
        Change(call, captain, Captain.FleetKey, 0);
        FleetApplicants.Know(call, captain);
    }

    /// <summary>For developers: brings the player as far as fleets are open to him, and if wanted to the head of his own.</summary>
    public static void Favour(Call call)
    {
        Rights.CheckDeveloper(call.Player);
        var level = Openings.LevelOf(call.World, "gf_fleets");
        if (call.Player.Level < level)
            Growth.Captain(call, Levels.ExperienceFor(level) - CaptainRecord.Of(call).Xp);
        if (!call.Has("l") || call.Fleet is not { } fleet)
            return;
        fleet.Rank = Leader;
        fleet.LeaderKelmid = call.Player.Kelmid;
        call.PushNews(call.Player, "FLEET.CHANGED");
    }

    /// <summary>Asks a captain into the player's fleet, or one of the fleet's into his squadron.</summary>
    public static void Invite(Call call, int group, Captain captain)
    {
        var isSquad = group != 0 && call.Player.SquadId == group;
        if (!(isSquad ? call.Squad!.IsLeader : call.Fleet is { IsOfficer: true } fleet && fleet.Id == group))
            throw new GameError(403, "Your rank doesn't allow this");
        if (isSquad && captain.Fleet != call.Player.FleetId)
            throw new GameError(400, "This captain isn't one of yours") { Code = NotEligible };
        if ((isSquad ? captain.Squad : captain.Fleet) != 0)
            throw new GameError(400, isSquad ? "This captain is in a squadron already" : "This captain is in a fleet already") { Code = HasOne };
        if (call.Fleets.Find(group) is not { } record || call.Fleets.Count(group) >= Fleets.SizeOf(record))
            throw new GameError(400, "There is no place left") { Code = NotEligible };
        if (call.Player.Hidden[Invited]?[$"{captain.Id}"] is not null)
            throw new GameError(400, "You have asked already") { Code = NotEligible };
        call.Remember(Invited, $"{captain.Id}", new JsonObject { ["group"] = group, ["at"] = call.Now.ToUnixTimeMilliseconds() });
    }

    /// <summary>Those who were invited join when they have read it, or stay alone.</summary>
    public static void Answer(Call call, DateTimeOffset since)
    {
        foreach (var (id, invitation) in call.Player.Hidden[Invited]?.AsObject().ToList() ?? [])
        {
            var captain = call.Captains.All.First(captain => $"{captain.Id}" == id);
            if (!captain.HasRead(DateTimeOffset.FromUnixTimeMilliseconds(invitation!.Long("at"))))
                continue;
            call.Forget(Invited, id);
            var group = invitation!.Int("group");
            var isSquad = call.Player.SquadId == group;
            var mayCome = isSquad ? captain.Squad == 0 && captain.Fleet == call.Player.FleetId : captain.Fleet == 0 && call.Player.FleetId == group;
            if (!mayCome || call.Fleets.Count(group) >= Fleets.SizeOf(call.Fleets.Find(group)!) || call.Random.Next(3) == 0)
                continue;
            Place(call, captain, isSquad ? captain.Fleet : group, isSquad ? group : 0, isSquad ? captain.Rank : Member);
            call.PushNews(call.Player, "FLEET.CHANGED");
        }
    }

    /// <summary>Nobody answers for a fleet that the player has left.</summary>
    public static void ForgetInvitations(Call call) => call.Remember(Invited, null);

    /// <summary>Puts a captain into a fleet and a squadron; 0 for none.</summary>
    public static void Place(Call call, Captain captain, int fleet, int squad, string rank)
    {
        // Who has come by himself has no invitation left with which he could come again.
        call.Forget(Invited, $"{captain.Id}");
        Change(call, captain, Captain.FleetKey, fleet);
        Change(call, captain, Captain.SquadKey, squad);
        Change(call, captain, Captain.RankKey, rank);
    }

    private static void SetRank(Call call, int fleet, Captain captain, string rank)
    {
        var (own, isFleet) = FindOwn(call, fleet, captain);
        if (!isFleet || !own.IsLeader)
            throw new GameError(403, "Only the leader may do this");
        Change(call, captain, Captain.RankKey, rank);
    }

    /// <summary>The player's own fleet or squadron, when the captain belongs to it, too.</summary>
    private static (MembershipRecord Group, bool IsFleet) FindOwn(Call call, int group, Captain captain)
    {
        if (call.Fleet is { } fleet && fleet.Id == group && captain.Fleet == group)
            return (fleet, true);
        if (call.Squad is { } squad && squad.Id == group && captain.Squad == group)
            return (squad, false);
        throw new GameError(400, "This captain isn't one of yours");
    }

    private static void Change(Call call, Captain captain, string key, JsonNode value) => call.Remember(State, $"{captain.Id}", key, value);
}
