using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// What a fleet wants to do together today: the goals of world/fleetgoals.json. All deeds of its members count. How far a goal goes
/// follows from their number, so that a small fleet reaches its goals, too.
/// </summary>
internal static class FleetGoals
{
    /// <summary>So many tasks are everybody's aim for a day.</summary>
    public const int TasksADay = 5;

    private const string List = "fleet_activities";
    private const string NextDay = "next_fleet_activity_reset";

    /// <summary>The day and the fleet that the goals are for, what the player has done, and how many of each goal's rewards he has.</summary>
    private const string State = "fleet_goals";

    private const int FewestMembers = 4;
    private const int MostSet = 1_000_000;

    /// <summary>Brings the goals of a new day or a new fleet, and those that the captain's level has opened, and counts what the others have done meanwhile.</summary>
    public static void Update(Call call)
    {
        var (fleet, day) = (call.Account["fleet"].Int("id", 0), DayOf(call.Now));
        var list = call.Character[List]!.AsArray();
        var state = call.Player.Hidden[State];
        var isNew = state.Int("fleet", 0) != fleet || state.Int("day", 0) != day;
        if (isNew)
        {
            call.Remember(State, new JsonObject { ["fleet"] = fleet, ["day"] = day, ["own"] = new JsonObject(), ["claimed"] = new JsonObject() });
            call.Set(call.Character, NextDay, Moment.CountDown(DailyReset.Next(call.Now)));
        }
        var open = fleet == 0 ? [] : call.World["fleetgoals"].Objects().Where(goal => goal["feature"] is null || Openings.IsOpen(call, goal.Text("feature"))).ToList();
        if (isNew || open.Exists(goal => list.WithId(goal.Int("id")) is null))
            Renew(call, list, [.. open.Select(goal => Make(call.World, goal, call.Fleets.Count(fleet)))]);
        foreach (var activity in list.Objects())
            Count(call, activity);
    }

    /// <summary>Begins the day of somebody who has trained enough for a first reward, and has taken it.</summary>
    public static void FillVeteran(World world, PlayerState player, int members, DateTimeOffset now)
    {
        const string Training = "crew_training";
        player.Character[List] = new JsonArray([.. world["fleetgoals"].Objects().Select(goal => Make(world, goal, members))]);
        player.Character[NextDay] = Moment.CountDown(DailyReset.Next(now));
        var goal = player.Character[List].Objects().First(activity => activity.Text("category") == Training);
        player.Hidden[State] = new JsonObject
        {
            ["fleet"] = player.Account["fleet"]!.Int("id"),
            ["day"] = DayOf(now),
            ["own"] = new JsonObject { [$"{goal.Int("id")}"] = goal["milestones"]![0]!.AsObject().Int("goal") },
            ["claimed"] = new JsonObject { [$"{goal.Int("id")}"] = 1 },
        };
    }

    /// <summary>Adds what the player has done.</summary>
    public static void Count(Call call, Deed deed)
    {
        if (call.Account["fleet"].Int("id", 0) == 0 || call.Character[List].Objects().FirstOrDefault(activity => activity.Text("category") == deed.Kind) is not { } activity)
            return;
        Update(call);
        if (call.Character[List].WithId(activity.Int("id")) is not { } current)
            return;
        call.Remember(State, "own", $"{current.Int("id")}", Kept(call.Player, "own", current.Int("id")) + deed.Count);
        Count(call, current);
    }

    /// <summary>For developers: sets what the player has done for a goal ("own"), or how many of its rewards he has ("claimed").</summary>
    /// <param name="category">That of the goal; "all" for every one.</param>
    public static void SetOwn(Call call, string category, string kind, int number)
    {
        Update(call);
        var activities = call.Character[List].Objects().Where(activity => category == "all" || activity.Text("category") == category).ToList();
        if (activities.Count == 0 || number is < 0 or > MostSet)
            throw new GameError(400, "Your fleet has no such goal");
        foreach (var activity in activities)
        {
            call.Remember(State, kind, $"{activity.Int("id")}", number);
            Count(call, activity);
        }
    }

    public static void Reset(Call call, string category)
    {
        SetOwn(call, category, "own", 0);
        SetOwn(call, category, "claimed", 0);
    }

    /// <summary>Gives what the fleet has reached and the player has not taken yet: of one goal, or of all.</summary>
    public static void Claim(Call call, int? id)
    {
        if (IsTooNew(call))
            throw new GameError(400, "You can take part when you have been here for a day");
        Update(call);
        var rewards = new List<JsonObject>();
        foreach (var activity in call.Character[List].Objects().Where(activity => id is null || activity.Int("id") == id).ToList())
        {
            var ready = activity["milestones"].Objects().Where(milestone => milestone.Is("claimable")).ToList();
            rewards.AddRange(ready.SelectMany(milestone => milestone["rewards"].Objects()).Select(reward => reward.DeepClone().AsObject()));
            call.Remember(State, "claimed", $"{activity.Int("id")}", Kept(call.Player, "claimed", activity.Int("id")) + ready.Count);
            Count(call, activity);
        }
        if (rewards.Count == 0)
            throw new GameError(400, "There is nothing to claim");
        Grants.Answer(call, rewards);
    }

    /// <summary>Everybody's share of today's points, the greatest first.</summary>
    public static IEnumerable<JsonObject> Contributions(Call call)
    {
        var fleet = call.Account["fleet"].Int("id", 0);
        if (fleet == 0)
            return [];
        return call.Captains.In(fleet).Select(captain => Line(captain.Name, captain.Avatar, PointsOf(call.World, captain, call.Now)))
            .Append(Line(call.Character.Text("display_name"), call.Character["crew_avatar"]!.DeepClone(), OwnPoints(call.Player, call.Now)))
            .OrderByDescending(line => line.Int("points"));

        static JsonObject Line(string name, JsonNode avatar, int points) => new() { ["display_name"] = name, ["crew_avatar"] = avatar, ["points"] = points };
    }

    public static int PointsOf(World world, Captain captain, DateTimeOffset now) => world["fleetgoals"].Objects().Sum(goal => captain.Points(Day(goal, now)));

    public static int OwnPoints(PlayerState player, DateTimeOffset now) =>
        player.Hidden[State] is { } state && state.Int("day") == DayOf(now) ? state["own"]!.AsObject().Sum(done => (int)done.Value!) : 0;

    /// <summary>How many tasks of the day captains have done by now.</summary>
    public static Contest Tasks(DateTimeOffset now) => new("tasks", DailyReset.Next(now).AddDays(-1), DailyReset.Next(now), Best: 12);

    /// <summary>A goal that was there before gets new values: a client would lose one that is taken away and given back at once.</summary>
    private static void Renew(Call call, JsonArray list, List<JsonObject> goals)
    {
        foreach (var old in list.Objects().Where(old => !goals.Exists(goal => goal.Int("id") == old.Int("id"))).ToList())
            call.Remove(old);
        foreach (var goal in goals)
        {
            if (list.WithId(goal.Int("id")) is not { } known)
            {
                call.Add(list, goal);
                continue;
            }
            foreach (var (key, value) in goal.Where(member => !JsonNode.DeepEquals(known[member.Key], member.Value)).ToList())
                call.Set(known, key, value?.DeepClone());
        }
    }

    private static void Count(Call call, JsonObject activity)
    {
        var (id, goal) = (activity.Int("id"), call.World["fleetgoals"].WithId(activity.Int("id")));
        if (goal is null)
            return;
        var contest = Day(goal, call.Now);
        var points = Kept(call.Player, "own", id) + call.Captains.In(call.Account["fleet"].Int("id", 0)).Sum(captain => captain.Points(contest));
        var (claimed, isTooNew) = (Kept(call.Player, "claimed", id), IsTooNew(call));
        var milestones = new JsonArray([.. activity["milestones"].Objects().Select((old, i) =>
        {
            var milestone = old.DeepClone().AsObject();
            milestone["claimed"] = i < claimed;
            milestone["claimable"] = i >= claimed && milestone.Int("goal") <= points && !isTooNew;
            return milestone;
        })]);
        Set("current_points", points);
        Set("claims_available_count", milestones.Objects().Count(milestone => milestone.Is("claimable")));
        Set("milestones", milestones);

        void Set(string key, JsonNode value)
        {
            if (!JsonNode.DeepEquals(activity[key], value))
                call.Set(activity, key, value);
        }
    }

    /// <summary>A goal of the day, for a fleet of so many.</summary>
    private static JsonObject Make(World world, JsonObject goal, int members)
    {
        var total = goal.Int("each") * Math.Max(FewestMembers, members);
        var steps = goal["rewards"].Objects().ToList();
        return new()
        {
            ["id"] = goal.Int("id"),
            ["name"] = goal.Text("name"),
            ["description"] = goal.Text("description"),
            ["category"] = goal.Text("category"),
            ["icon"] = Records.Picture($"daily_activities/{goal.Text("category")}"),
            ["area"] = goal.Text("area"),
            ["sort_priority"] = goal.Int("sort_priority"),
            ["total_points"] = total,
            ["current_points"] = 0,
            ["claims_available_count"] = 0,
            ["milestones"] = new JsonArray([.. steps.Select((step, i) => new JsonObject
            {
                ["goal"] = total * (i + 1) / steps.Count,
                ["claimed"] = false,
                ["claimable"] = false,
                ["rewards"] = new JsonArray([.. Offers.All(world, step)]),
            })]),
        };
    }

    // The best do more than twice their share, so that a fleet gets there late in the day.
    private static Contest Day(JsonObject goal, DateTimeOffset now) =>
        new($"fleet {goal.Text("category")}", DailyReset.Next(now).AddDays(-1), DailyReset.Next(now), goal.Int("each") * 5 / 2);

    private static bool IsTooNew(Call call) => call.Account["environment"].Is("fleet_activities_restriction_enabled")
        && DateTimeOffset.FromUnixTimeSeconds(call.Account["fleet"]?["epoch_time"]?.GetValue<long>() ?? 0).AddHours(call.World["config"].Number("min_fleet_hours_for_activity", 0)) > call.Now;

    private static int DayOf(DateTimeOffset now) => (int)(now - DateTimeOffset.UnixEpoch).TotalDays;

    private static int Kept(PlayerState player, string kind, int id) => player.Hidden[State]?[kind].Int($"{id}", 0) ?? 0;
}
