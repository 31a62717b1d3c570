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

    // Groups that players found get numbers far from those of the world.
    private const int FirstFounded = 1_000_000;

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
        RefuseSecond(call, "fleet");
        Create(call, "fleet", new()
        {
            ["parent"] = 0,
            ["slabel"] = CheckName(call, name),
            ["enrollment"] = Enrollment(enrollment),
            ["description"] = Written(description),
            ["nicon_index"] = Icon(call, icon),
            ["nmin_level"] = Level(call, minLevel),
        });
        call.Remember(Applications, null);
    }

    public static void FoundSquad(Call call, int fleet, string name, string enrollment, string description)
    {
        if (fleet == 0 || call.Account["fleet"].Int("id", 0) != fleet)
            throw new GameError(403, "You are not in this fleet");
        RefuseSecond(call, "squad");
        Create(call, "squad", new()
        {
            ["parent"] = fleet,
            ["slabel"] = CheckName(call, name),
            ["enrollment"] = Enrollment(enrollment),
            ["description"] = Written(description),
            ["nicon_index"] = call.Account["fleet"].Int("nicon_index", 0),
            ["nmin_level"] = 0,
        });
    }

    /// <summary>Joins an open group. One that wants to be asked first answers when its leader has read it.</summary>
    public static void Join(Call call, int id)
    {
        var group = Group(call, id);
        RefuseSecond(call, KeyOf(group));
        if (call.Character.Int("level") < group.Int("nmin_level"))
            throw new GameError(400, "They take captains of a higher level");
        RefuseWithoutPlace(call, group);
        switch (group.Text("enrollment"))
        {
            case "OPEN":
                Come(call, id);
                break;
            case "RESTRICTED":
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
        RefuseSecond(call, "fleet");
        var open = call.Fleets.All.Where(fleet => fleet.Text("enrollment") == "OPEN" && fleet.Int("nmin_level") <= call.Character.Int("level") && call.Fleets.Count(fleet.Int("id")) < Fleets.Size).ToList();
        // The one whose captains are most like him.
        var best = open.MinBy(fleet => Math.Abs(call.Captains.In(fleet.Int("id")).Select(captain => captain.Level).DefaultIfEmpty().Average() - call.Character.Int("level")))
            ?? throw new GameError(400, "No fleet has a free place just now");
        Come(call, best.Int("id"));
    }

    /// <summary>Takes the player in, who has been asked or need not be.</summary>
    public static void Come(Call call, int id)
    {
        var group = Group(call, id);
        RefuseSecond(call, KeyOf(group));
        RefuseWithoutPlace(call, group);
        Belong(call, group, FleetRoles.Member);
        if (group.Int("parent") == 0)
            call.Remember(Applications, null);
    }

    public static void Leave(Call call, int id)
    {
        var key = OwnKey(call, id);
        var isLeader = call.Account[key].Text("rank", "") == FleetRoles.Leader;
        if (isLeader && call.Fleets.Count(id) == 1)
        {
            Disband(call, id);
            return;
        }
        if (isLeader && key == "fleet")
            throw new GameError(400, "Make somebody else the leader first");
        Forget(call, key);
    }

    /// <summary>Ends a fleet or a squadron. Who belonged to it stands alone then.</summary>
    public static void Disband(Call call, int id)
    {
        var key = OwnKey(call, id);
        if (call.Account[key].Text("rank", "") != FleetRoles.Leader)
            throw new GameError(403, "Only the leader may do this");
        foreach (var captain in call.Captains.In(id).ToList())
            FleetRoles.Place(call, captain, key == "fleet" ? 0 : captain.Fleet, 0, captain.Rank);
        foreach (var group in call.Fleets.SquadsOf(id).Append(Group(call, id)).ToList())
            End(call, group);
        Forget(call, key);
    }

    /// <summary>Changes how a group is, which its leader may do.</summary>
    public static void Settle(Call call, int id, params (string Key, JsonNode Value)[] changes)
    {
        var own = call.Account[OwnKey(call, id)]!.AsObject();
        if (own.Text("rank", "") != FleetRoles.Leader)
            throw new GameError(403, "Only the leader may do this");
        foreach (var (key, value) in changes)
        {
            JsonNode sound = key switch
            {
                "enrollment" => Enrollment((string)value!),
                "nicon_index" => Icon(call, (int)value),
                // Somebody of a higher level may have set it before.
                "nmin_level" => own.Int(key, 0) == (int)value ? (int)value : Level(call, (int)value),
                _ => Written((string)value!),
            };
            Change(call, id, key, sound);
            if (own.ContainsKey(key))
                call.Set(own, key, sound.DeepClone());
        }
    }

    public static void Change(Call call, int id, string key, JsonNode value) => call.Remember(Fleets.Changes, $"{id}", key, value);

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
                var isWelcome = call.Account[KeyOf(group)].Int("id", 0) == 0 && call.Fleets.Count(group.Int("id")) < Fleets.SizeOf(group) && call.Random.Next(4) > 0;
                if (isWelcome)
                    Come(call, group.Int("id"));
                Write(call, isWelcome ? "accepted" : "declined", leader);
            }
            call.Forget(Applications, id);
        }

        if (call.Account["fleet"].Int("id", 0) != 0 || call.Player.Hidden.ContainsKey(Welcomed) || call.Character.Int("level") < call.World["letters"]["fleets"]!.Int("from_level"))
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
        var written = letter.DeepClone().AsObject();
        written["from"] = from.Id;
        if (group != 0)
            written["group"] = group;
        Mail.Send(call, written);
    }

    private static void Create(Call call, string key, JsonObject group)
    {
        group["id"] = FirstFounded + call.Player.NextId();
        group["founded"] = true;
        group["motd"] = "";
        group["nstarbase_level"] = 1;
        call.Remember(Fleets.Changes, $"{group.Int("id")}", group);
        Belong(call, group, FleetRoles.Leader);
    }

    private static void Belong(Call call, JsonObject group, string rank)
    {
        var key = KeyOf(group);
        if (key == "squad" && call.Account["fleet"].Int("id", 0) != group.Int("parent"))
            throw new GameError(403, "You are not in this fleet");
        var record = call.Fleets.Describe(group.Int("id"), rank);
        record["epoch_time"] = call.Now.ToUnixTimeSeconds();
        if (rank == FleetRoles.Leader)
            record["nleader_player_kelmid"] = call.Account["kelmid"]!.DeepClone();
        call.Set(call.Account, key, record);
        Tell(call);
    }

    private static void Forget(Call call, string key)
    {
        // Nobody flies in a squadron of a fleet that he has left.
        if (key == "fleet" && call.Account["squad"].Int("id", 0) is not 0 and var squad)
        {
            if (call.Fleets.Find(squad) is null)
                call.Set(call.Account, "squad", null);
            else
                Leave(call, squad);
        }
        // Nor does he wait any longer for one of them to answer, or anybody for him.
        if (key == "fleet")
        {
            call.Remember(Applications, null);
            FleetApplicants.Forget(call);
            FleetRoles.ForgetInvitations(call);
        }
        call.Set(call.Account, key, null);
        Tell(call);
    }

    private static void End(Call call, JsonObject group)
    {
        if (group.Is("founded"))
            call.Forget(Fleets.Changes, $"{group.Int("id")}");
        else
            Change(call, group.Int("id"), "gone", true);
    }

    /// <summary>Chats, goals and all else that a fleet has come and go with it.</summary>
    private static void Tell(Call call)
    {
        Talks.Update(call, call.Now);
        FleetGoals.Update(call);
        Starbases.Move(call);
        call.PushNews(call.Player, "FLEET.UPDATE");
    }

    private static string KeyOf(JsonObject group) => group.Int("parent") == 0 ? "fleet" : "squad";

    private static string OwnKey(Call call, int id) => new[] { "fleet", "squad" }.FirstOrDefault(key => id != 0 && call.Account[key].Int("id", 0) == id) ?? throw new GameError(403, "You are not in this fleet");

    private static JsonObject Group(Call call, int id) => call.Fleets.Find(id) ?? throw new GameError(404, "This fleet is no longer there");

    private static void RefuseSecond(Call call, string key)
    {
        if (call.Account[key].Int("id", 0) != 0)
            throw new GameError(400, key == "fleet" ? "You are in a fleet already" : "You are in a squadron already");
    }

    public static void RefuseWithoutPlace(Call call, JsonObject group)
    {
        if (call.Fleets.Count(group.Int("id")) >= Fleets.SizeOf(group))
            throw new GameError(400, "There is no place left");
    }

    private static string Enrollment(string text) => text.ToUpperInvariant() is "OPEN" or "RESTRICTED" or "CLOSED" ? text.ToUpperInvariant() : throw new GameError(400, "A fleet is open, asks first, or is closed");

    private static string Written(string text) => text.Trim() is { Length: <= LongestText } trimmed ? trimmed : throw new GameError(400, "This is too long");

    private static int Icon(Call call, int icon) => icon >= 0 && icon < call.Character["factions"]!.AsArray().Count ? icon : throw new GameError(400, "There is no such emblem");

    private static int Level(Call call, int level) => level >= 0 && level <= call.Character.Int("level") ? level : throw new GameError(400, "You haven't reached this level yourself");
}
