using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// How the player comes into a fleet or a squadron and leaves it again, founds one, and settles how it is. The records of the player
/// say where he belongs.
/// </summary>
internal static class FleetMembership
{
    private const string Applications = "fleet_applications";
    private const string Welcomed = "fleet_welcomed";
    private const int MostApplications = 3;
    private const int ShortestName = 3, LongestName = 24, LongestText = 240;

    // By these codes clients tell why a wish to join hasn't been fulfilled at once.
    private const int Submitted = 206;
    private const int TooMany = 220;

    /// <summary>Whether a new fleet or squadron could be called so.</summary>
    public static string CheckName(Call call, string name)
    {
        name = name.Trim();
        if (name.Length is < ShortestName or > LongestName || name.Any(char.IsControl))
            throw new GameError(400, "A name has 3 to 24 letters");
        return call.Fleets.IsTaken(name) ? throw new GameError(409, "This name is taken") : name;
    }

    public static void Found(Call call, string name, string enrollment, string description, int icon = 0, int minLevel = 0)
    {
        RefuseSecond(call, isSquad: false);
        Create(call, new([])
        {
            Parent = 0,
            Name = CheckName(call, name),
            Enrollment = Enrollment(enrollment),
            Description = Written(description),
            Icon = Icon(call, icon),
            MinLevel = Level(call, minLevel),
        });
        call.Remember(Applications, null);
    }

    public static void FoundSquad(Call call, int fleet, string name, string enrollment, string description)
    {
        if (call.Fleet is not { } own || own.Id != fleet)
            throw new GameError(403, "You are not in this fleet");
        RefuseSecond(call, isSquad: true);
        Create(call, new([])
        {
            Parent = fleet,
            Name = CheckName(call, name),
            Enrollment = Enrollment(enrollment),
            Description = Written(description),
            Icon = own.Icon,
            MinLevel = 0,
        });
    }

    /// <summary>Joins an open group. One that wants to be asked first answers when its leader has read it.</summary>
    public static void Join(Call call, int id)
    {
        var group = Group(call, id);
        RefuseSecond(call, group.IsSquad);
        if (call.Player.Level < group.MinLevel)
            throw new GameError(400, "They take captains of a higher level");
        RefuseWithoutPlace(call, group);
        switch (group.Enrollment)
        {
            case GroupEnrollment.Open:
                Come(call, id);
                break;
            case GroupEnrollment.Restricted:
                var waiting = call.Player.Hidden[Applications]?.AsObject() ?? [];
                if (!waiting.ContainsKey($"{id}") && waiting.Count >= MostApplications)
                    throw new GameError(400, "Three others have still to answer you") { Code = TooMany };
                if (!waiting.ContainsKey($"{id}"))
                    call.Remember(Applications, $"{id}", call.Now.ToUnixTimeMilliseconds());
                throw new GameError(409, "They will read it, and answer") { Code = Submitted, IsBegun = true };
            default:
                throw new GameError(403, "They take nobody at the moment");
        }
    }

    /// <summary>Whether the player waits for a group to answer him.</summary>
    public static bool IsAsked(PlayerState player, int id) => player.Hidden[Applications]?[$"{id}"] is not null;

    /// <summary>Joins any open fleet that has a place for a captain of this level.</summary>
    public static void JoinAny(Call call)
    {
        RefuseSecond(call, isSquad: false);
        var open = call.Fleets.All.Where(fleet => fleet.Enrollment == GroupEnrollment.Open && fleet.MinLevel <= call.Player.Level && call.Fleets.Count(fleet.Id) < Fleets.Size).ToList();
        // The one whose captains are most like him.
        var best = open.MinBy(fleet => Math.Abs(call.Captains.In(fleet.Id).Select(captain => captain.Level).DefaultIfEmpty().Average() - call.Player.Level))
            ?? throw new GameError(400, "No fleet has a free place just now");
        Come(call, best.Id);
    }

    /// <summary>Takes the player in, who has been asked or need not be.</summary>
    public static void Come(Call call, int id)
    {
        var group = Group(call, id);
        RefuseSecond(call, group.IsSquad);
        RefuseWithoutPlace(call, group);
        Belong(call, group, FleetRoles.Member);
        if (!group.IsSquad)
            call.Remember(Applications, null);
    }

    public static void Leave(Call call, int id)
    {
        var own = Own(call, id);
        if (own.IsLeader && call.Fleets.Count(id) == 1)
        {
            Disband(call, id);
            return;
        }
        if (own.IsLeader && own == call.Fleet)
            throw new GameError(400, "Make somebody else the leader first");
        Forget(call, own);
    }

    /// <summary>Ends a fleet or a squadron. Who belonged to it stands alone then.</summary>
    public static void Disband(Call call, int id)
    {
        var own = Led(call, id);
        foreach (var captain in call.Captains.In(id).ToList())
            FleetRoles.Place(call, captain, own == call.Fleet ? 0 : captain.Fleet, 0, captain.Rank);
        foreach (var group in call.Fleets.SquadsOf(id).Append(Group(call, id)).ToList())
            group.End(call);
        Forget(call, own);
    }

    /// <summary>Says what the leader of a group has to say.</summary>
    public static void SetMotto(Call call, int id, string text)
    {
        Led(call, id);
        FleetGroup.Change(call, id, group => group.Motto = Written(text));
    }

    public static void SetDescription(Call call, int id, string text)
    {
        Led(call, id);
        FleetGroup.Change(call, id, group => group.Description = Written(text));
    }

    public static void SetEnrollment(Call call, int id, string enrollment)
    {
        var own = Led(call, id);
        own.Enrollment = Enrollment(enrollment);
        FleetGroup.Change(call, id, group => group.Enrollment = own.Enrollment);
    }

    public static void SetBadge(Call call, int id, int icon, int minLevel)
    {
        var own = Led(call, id);
        own.Icon = Icon(call, icon);
        // Somebody of a higher level may have set it before.
        own.MinLevel = own.MinLevel == minLevel ? minLevel : Level(call, minLevel);
        FleetGroup.Change(call, id, group => (group.Icon, group.MinLevel) = (own.Icon, own.MinLevel));
    }

    /// <summary>Answers the player's applications, and has a fleet for beginners ask each new captain once.</summary>
    public static void GoOn(Call call, DateTimeOffset since)
    {
        foreach (var (id, sent) in call.Player.Hidden[Applications]?.AsObject().ToList() ?? [])
        {
            // Who has just come into a fleet waits for no other.
            if (!call.Player.Hidden.ContainsKey(Applications))
                break;
            var group = call.Fleets.Find(int.Parse(id, System.Globalization.CultureInfo.InvariantCulture));
            if (group is not null && call.Fleets.LeaderOf(group) is { } leader)
            {
                if (!leader.HasRead(DateTimeOffset.FromUnixTimeMilliseconds((long)sent!)))
                    continue;
                // Who has a place gives it, but not to everybody.
                var isWelcome = (group.IsSquad ? call.Squad : call.Fleet) is null && call.Fleets.Count(group.Id) < Fleets.SizeOf(group) && call.Random.Next(4) > 0;
                if (isWelcome)
                    Come(call, group.Id);
                Write(call, isWelcome ? "accepted" : "declined", leader);
            }
            call.Forget(Applications, id);
        }

        if (call.Fleet is not null || call.Player.Hidden.ContainsKey(Welcomed) || call.Player.Level < call.World["letters"]["fleets"]!.Int("from_level"))
            return;
        call.Remember(Welcomed, true);
        var fleet = call.World["letters"]["fleets"]!["invitation"]!.Int("group");
        if (call.Fleets.LeaderOf(Group(call, fleet)) is { } host)
            Write(call, "invitation", host);
    }

    /// <param name="group">What an answer is about, unless the letter says so itself.</param>
    public static void Write(Call call, string letter, Captain from, int group = 0) => Write(call, call.World["letters"]["fleets"]![letter]!, from, group);

    public static void Write(Call call, JsonNode letter, Captain from, int group)
    {
        var written = new Letter(letter.DeepClone().AsObject()) { From = from.Id };
        if (group != 0)
            written.Group = group;
        Mail.Send(call, written);
    }

    private static void Create(Call call, FleetGroup group)
    {
        group.Found(call);
        Belong(call, group, FleetRoles.Leader);
    }

    private static void Belong(Call call, FleetGroup group, string rank)
    {
        if (group.IsSquad && call.Player.FleetId != group.Parent)
            throw new GameError(403, "You are not in this fleet");
        var record = call.Fleets.Describe(group.Id, rank);
        record.Since = call.Now;
        if (rank == FleetRoles.Leader)
            record.LeaderKelmid = call.Player.Kelmid;
        MembershipRecord.SetOwn(call, group.IsSquad, record);
        Tell(call);
    }

    private static void Forget(Call call, MembershipRecord own)
    {
        var isSquad = own == call.Squad;
        if (!isSquad)
        {
            // Nobody flies in a squadron of a fleet that he has left.
            if (call.Squad is { } squad)
            {
                if (call.Fleets.Find(squad.Id) is null)
                    MembershipRecord.SetOwn(call, isSquad: true, null);
                else
                    Leave(call, squad.Id);
            }
            // Nor does he wait any longer for one of them to answer, or anybody for him.
            call.Remember(Applications, null);
            FleetApplicants.Forget(call);
            FleetRoles.ForgetInvitations(call);
        }
        MembershipRecord.SetOwn(call, isSquad, null);
        Tell(call);
    }

    /// <summary>Chats, goals and all else that a fleet has come and go with it.</summary>
    private static void Tell(Call call)
    {
        Talks.Update(call, call.Now);
        FleetGoals.Update(call);
        Starbases.Move(call);
        call.PushNews(call.Player, "FLEET.UPDATE");
    }

    /// <summary>The player's own fleet or squadron, which a request names.</summary>
    private static MembershipRecord Own(Call call, int id) => call.Fleet is { } fleet && fleet.Id == id ? fleet : call.Squad is { } squad && squad.Id == id ? squad : throw new GameError(403, "You are not in this fleet");

    private static MembershipRecord Led(Call call, int id) => Own(call, id) is { IsLeader: true } led ? led : throw new GameError(403, "Only the leader may do this");

    private static FleetGroup Group(Call call, int id) => call.Fleets.Find(id) ?? throw new GameError(404, "This fleet is no longer there");

    private static void RefuseSecond(Call call, bool isSquad)
    {
        if ((isSquad ? call.Squad : call.Fleet) is not null)
            throw new GameError(400, isSquad ? "You are in a squadron already" : "You are in a fleet already");
    }

    public static void RefuseWithoutPlace(Call call, FleetGroup group)
    {
        if (call.Fleets.Count(group.Id) >= Fleets.SizeOf(group))
            throw new GameError(400, "There is no place left");
    }

    private static string Enrollment(string text) => text.ToUpperInvariant() is GroupEnrollment.Open or GroupEnrollment.Restricted or GroupEnrollment.Closed ? text.ToUpperInvariant() : throw new GameError(400, "A fleet is open, asks first, or is closed");

    private static string Written(string text) => text.Trim() is { Length: <= LongestText } trimmed ? trimmed : throw new GameError(400, "This is too long");

    private static int Icon(Call call, int icon) => icon >= 0 && icon < call.Character["factions"]!.AsArray().Count ? icon : throw new GameError(400, "There is no such emblem");

    private static int Level(Call call, int level) => level >= 0 && level <= call.Player.Level ? level : throw new GameError(400, "You haven't reached this level yourself");
}
