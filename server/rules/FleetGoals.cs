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

    /// <summary>The day and the fleet that the goals are for, what the player has done, and how many of each goal's rewards he has.</summary>
    private const string State = "fleet_goals", Day = "day", Fleet = "fleet", Own = "own", Claimed = "claimed";

    private const int FewestMembers = 4;
    private const int MostSet = 1_000_000;

    /// <summary>Brings the goals of a new day or a new fleet, and those that the captain's level has opened, and counts what the others have done meanwhile.</summary>
    public static void Update(Call call)
    {
        var (fleet, day) = (call.Player.FleetId, DayOf(call.Now));
        var state = call.Player.Hidden[State];
        var isNew = state.Int(Fleet, 0) != fleet || state.Int(Day, 0) != day;
        if (isNew)
        {
            call.Remember(State, new JsonObject { [Fleet] = fleet, [Day] = day, [Own] = new JsonObject(), [Claimed] = new JsonObject() });
            FleetGoalRecord.SetNextDay(call, DailyReset.Next(call.Now));
        }
        var open = fleet == 0 ? [] : FleetGoalPlan.All(call.World).Where(goal => goal.Feature is null || Openings.IsOpen(call, goal.Feature)).ToList();
        if (isNew || open.Exists(goal => FleetGoalRecord.Of(call).All(known => known.Id != goal.Id)))
            FleetGoalRecord.Replace(call, [.. open.Select(goal => Make(call.World, goal, call.Fleets.Count(fleet)))]);
        foreach (var activity in FleetGoalRecord.Of(call))
            Count(call, activity);
    }

    /// <summary>Begins the day of somebody who has trained enough for a first reward, and has taken it.</summary>
    public static void FillVeteran(World world, PlayerState player, int members, DateTimeOffset now)
    {
        const string Training = "crew_training";
        var goals = FleetGoalPlan.All(world).Select(goal => Make(world, goal, members)).ToList();
        FleetGoalRecord.Give(player, goals, DailyReset.Next(now));
        var goal = goals.First(activity => activity.Category == Training);
        player.Hidden[State] = new JsonObject
        {
            [Fleet] = player.FleetId,
            [Day] = DayOf(now),
            [Own] = new JsonObject { [$"{goal.Id}"] = goal.Milestones[0].Goal },
            [Claimed] = new JsonObject { [$"{goal.Id}"] = 1 },
        };
    }

    /// <summary>Adds what the player has done.</summary>
    public static void Count(Call call, Deed deed)
    {
        if (call.Fleet is null || FleetGoalRecord.Of(call).FirstOrDefault(activity => activity.Category == deed.Kind) is not { Id: var id })
            return;
        Update(call);
        if (FleetGoalRecord.Of(call).FirstOrDefault(activity => activity.Id == id) is not { } current)
            return;
        call.Remember(State, Own, $"{id}", Kept(call.Player, Own, id) + deed.Count);
        Count(call, current);
    }

    /// <summary>For developers: sets what the player has done for a goal.</summary>
    /// <param name="category">That of the goal; "all" for every one.</param>
    public static void SetOwn(Call call, string category, int points) => Set(call, category, Own, points);

    /// <summary>For developers: sets how many of a goal's rewards the player has.</summary>
    public static void SetClaimed(Call call, string category, int rewards) => Set(call, category, Claimed, rewards);

    public static void Reset(Call call, string category)
    {
        SetOwn(call, category, 0);
        SetClaimed(call, category, 0);
    }

    /// <summary>Gives what the fleet has reached and the player has not taken yet: of one goal, or of all.</summary>
    public static void Claim(Call call, int? id)
    {
        if (IsTooNew(call))
            throw new GameError(400, "You can take part when you have been here for a day");
        Update(call);
        var rewards = new List<JsonObject>();
        foreach (var activity in FleetGoalRecord.Of(call).Where(activity => id is null || activity.Id == id).ToList())
        {
            var ready = activity.Milestones.Where(milestone => milestone.IsClaimable).ToList();
            rewards.AddRange(ready.SelectMany(milestone => milestone.Rewards).Select(reward => reward.DeepClone().AsObject()));
            call.Remember(State, Claimed, $"{activity.Id}", Kept(call.Player, Claimed, activity.Id) + ready.Count);
            Count(call, activity);
        }
        if (rewards.Count == 0)
            throw new GameError(400, "There is nothing to claim");
        Grants.Answer(call, rewards);
    }

    /// <summary>Everybody's share of today's points, the greatest first.</summary>
    public static IEnumerable<JsonObject> Contributions(Call call)
    {
        if (call.Fleet is not { } fleet)
            return [];
        return call.Captains.In(fleet.Id).Select(captain => Line(captain.Name, captain.Avatar, PointsOf(call.World, captain, call.Now)))
            .Append(Line(call.Player.Name, call.Player.Avatar.DeepClone(), OwnPoints(call.Player, call.Now)))
            .OrderByDescending(line => line.Int("points"));

        static JsonObject Line(string name, JsonNode avatar, int points) => new() { ["display_name"] = name, ["crew_avatar"] = avatar, ["points"] = points };
    }

    public static int PointsOf(World world, Captain captain, DateTimeOffset now) => FleetGoalPlan.All(world).Sum(goal => captain.Points(ContestOf(goal, now)));

    public static int OwnPoints(PlayerState player, DateTimeOffset now) =>
        player.Hidden[State] is { } state && state.Int(Day) == DayOf(now) ? state[Own]!.AsObject().Sum(done => (int)done.Value!) : 0;

    /// <summary>How many tasks of the day captains have done by now.</summary>
    public static Contest Tasks(DateTimeOffset now) => new("tasks", DailyReset.Next(now).AddDays(-1), DailyReset.Next(now), Best: 12);

    private static void Set(Call call, string category, string kind, int number)
    {
        Update(call);
        var activities = FleetGoalRecord.Of(call).Where(activity => category == "all" || activity.Category == category).ToList();
        if (activities.Count == 0 || number is < 0 or > MostSet)
            throw new GameError(400, "Your fleet has no such goal");
        foreach (var activity in activities)
        {
            call.Remember(State, kind, $"{activity.Id}", number);
            Count(call, activity);
        }
    }

    private static void Count(Call call, FleetGoalRecord activity)
    {
        if (FleetGoalPlan.All(call.World).FirstOrDefault(goal => goal.Id == activity.Id) is not { } goal)
            return;
        var contest = ContestOf(goal, call.Now);
        var points = Kept(call.Player, Own, activity.Id) + call.Captains.In(call.Player.FleetId).Sum(captain => captain.Points(contest));
        var (claimed, isTooNew) = (Kept(call.Player, Claimed, activity.Id), IsTooNew(call));
        List<MilestoneRecord> milestones = [.. activity.Milestones.Select((old, i) => new MilestoneRecord(old.Json.DeepClone().AsObject())
        {
            IsClaimed = i < claimed,
            IsClaimable = i >= claimed && old.Goal <= points && !isTooNew,
        })];
        activity.Points = points;
        activity.Claimable = milestones.Count(milestone => milestone.IsClaimable);
        activity.Milestones = milestones;
    }

    /// <summary>A goal of the day, for a fleet of so many.</summary>
    private static FleetGoalRecord Make(World world, FleetGoalPlan goal, int members)
    {
        var total = goal.Each * Math.Max(FewestMembers, members);
        var steps = goal.Rewards;
        return new(goal.Id)
        {
            Name = goal.Name,
            Description = goal.Description,
            Category = goal.Category,
            Icon = Records.Picture($"daily_activities/{goal.Category}"),
            Area = goal.Area,
            Order = goal.Order,
            Total = total,
            Points = 0,
            Claimable = 0,
            Milestones = [.. steps.Select((step, i) => new MilestoneRecord(total * (i + 1) / steps.Count, Offers.All(world, step)))],
        };
    }

    // The best do more than twice their share, so that a fleet gets there late in the day.
    private static Contest ContestOf(FleetGoalPlan goal, DateTimeOffset now) =>
        new($"fleet {goal.Category}", DailyReset.Next(now).AddDays(-1), DailyReset.Next(now), goal.Each * 5 / 2);

    private static bool IsTooNew(Call call) => call.Player.Settings.Is("fleet_activities_restriction_enabled")
        && (call.Fleet?.Since ?? DateTimeOffset.UnixEpoch).AddHours(call.World["config"].Number("min_fleet_hours_for_activity", 0)) > call.Now;

    private static int DayOf(DateTimeOffset now) => (int)(now - DateTimeOffset.UnixEpoch).TotalDays;

    private static int Kept(PlayerState player, string kind, int id) => player.Hidden[State]?[kind].Int($"{id}", 0) ?? 0;
}
