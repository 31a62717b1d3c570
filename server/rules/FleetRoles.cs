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
        if (own.Text("rank") != Leader)
            throw new GameError(403, "Only the leader may do this");
        if (isFleet)
        {
            // Whoever led a fleet of the world before the player did is still called its leader there.
            foreach (var former in call.Captains.In(group).Where(member => member.Rank == Leader).ToList())
                Change(call, former, "rank", Officer);
            Change(call, captain, "rank", Leader);
        }
        else
        {
            FleetMembership.Change(call, group, "leader", captain.Id);
        }
        call.Set(own, "rank", isFleet ? Officer : Member);
        call.Set(own, "nleader_player_kelmid", captain.Kelmid);
    }

    public static void Dismiss(Call call, int group, Captain captain)
    {
        var (own, isFleet) = FindOwn(call, group, captain);
        var mayDismiss = own.Text("rank") == Leader || isFleet && own.Text("rank") == Officer && captain.Rank == Member;
        if (!mayDismiss || isFleet && captain.Rank == Leader)
            throw new GameError(403, "Your rank doesn't allow this");
        Change(call, captain, "squad", 0);
        if (!isFleet)
            return;
        Change(call, captain, "fleet", 0);
        FleetApplicants.Know(call, captain);
    }

    /// <summary>For developers: brings the player as far as fleets are open to him, and if wanted to the head of his own.</summary>
    public static void Favour(Call call)
    {
        Rights.CheckDeveloper(call.Player);
        var level = call.World["config"]["features_unlock_config"]!["feature_unlocks"]!["gf_fleets"]!.AsObject().Int("character_unlock_level");
        if (call.Character.Int("level") < level)
            Growth.Captain(call, Levels.ExperienceFor(level) - call.Character.Int("xp"));
        if (!call.Has("l") || call.Account["fleet"] is not JsonObject { Count: > 1 } fleet)
            return;
        call.Set(fleet, "rank", Leader);
        call.Set(fleet, "nleader_player_kelmid", call.Account["kelmid"]!.DeepClone());
        call.PushNews(call.Player, "FLEET.CHANGED");
    }

    /// <summary>Asks a captain into the player's fleet, or one of the fleet's into his squadron.</summary>
    public static void Invite(Call call, int group, Captain captain)
    {
        var (fleet, squad) = (call.Account["fleet"], call.Account["squad"]);
        var isSquad = group != 0 && squad.Int("id", 0) == group;
        if (!(isSquad ? squad.Text("rank", "") == Leader : group != 0 && fleet.Int("id", 0) == group && fleet.Text("rank", "") is Leader or Officer))
            throw new GameError(403, "Your rank doesn't allow this");
        if (isSquad && captain.Fleet != fleet.Int("id", 0))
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
            var isSquad = call.Account["squad"].Int("id", 0) == group;
            var mayCome = isSquad ? captain.Squad == 0 && captain.Fleet == call.Account["fleet"].Int("id", 0) : captain.Fleet == 0 && call.Account["fleet"].Int("id", 0) == group;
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
        Change(call, captain, "fleet", fleet);
        Change(call, captain, "squad", squad);
        Change(call, captain, "rank", rank);
    }

    private static void SetRank(Call call, int fleet, Captain captain, string rank)
    {
        var (own, isFleet) = FindOwn(call, fleet, captain);
        if (!isFleet || own.Text("rank") != Leader)
            throw new GameError(403, "Only the leader may do this");
        Change(call, captain, "rank", rank);
    }

    /// <summary>The player's own fleet or squadron, when the captain belongs to it, too.</summary>
    private static (JsonObject Group, bool IsFleet) FindOwn(Call call, int group, Captain captain)
    {
        if (group != 0 && call.Account["fleet"] is JsonObject fleet && fleet.Int("id") == group && captain.Fleet == group)
            return (fleet, true);
        if (group != 0 && call.Account["squad"] is JsonObject squad && squad.Int("id") == group && captain.Squad == group)
            return (squad, false);
        throw new GameError(400, "This captain isn't one of yours");
    }

    private static void Change(Call call, Captain captain, string key, JsonNode value) => call.Remember(State, $"{captain.Id}", key, value);
}
