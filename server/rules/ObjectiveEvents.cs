using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Events that set objectives all over the game. One follows the other for ever; each objective is a ladder that counts deeds, and what is
/// closed behind others counts nothing until they are complete.
/// </summary>
internal static class ObjectiveEvents
{
    private const string Root = "objective_event_root";
    private const string OwnRoot = "objective_root";
    private const string Feature = "gf_objective_events";

    private static readonly TimeSpan _length = TimeSpan.FromDays(7);
    private static readonly TimeSpan _announced = TimeSpan.FromDays(3);
    private static readonly TimeSpan _remembered = TimeSpan.FromDays(5);

    public static void GoOn(Call call)
    {
        if (!Openings.IsOpen(call, Feature))
            return;
        var statuses = Statuses(call.Player);
        Own(call.Player);
        foreach (var old in statuses.Objects().Where(status => End(status) + _remembered < call.Now).ToList())
            call.Remove(old);
        // While one runs, the next is announced.
        while (!statuses.Objects().Any(status => Begin(status) > call.Now))
        {
            var events = call.World["objectiveevents"].Objects().ToList();
            var last = statuses.Objects().MaxBy(Begin);
            var next = events[last is null ? 0 : (events.IndexOf(Definition(call.World, last)) + 1) % events.Count];
            var begin = last is null ? call.Now : End(last) + _announced;
            // Nobody was there for one that is long over.
            call.Add(statuses, Make(call.World, call.Player, next, begin + _length + _remembered < call.Now ? call.Now : begin));
        }
    }

    /// <summary>Opens what has begun, and answers with everything as it is.</summary>
    public static void Refresh(Call call)
    {
        GoOn(call);
        foreach (var status in Statuses(call.Player).Objects())
        {
            if (!status.Is("opened") && Runs(status, call.Now) && call.Player.Level >= status.Int("level_gate"))
                call.Set(status, "opened", true);
            call.Repeat(status, "opened", "completion_rewards_claimed", "participation_rewards_claimed");
        }
    }

    public static void Count(Call call, Deed deed)
    {
        foreach (var status in Statuses(call.Player).Objects().Where(status => status.Is("opened") && Runs(status, call.Now)).ToList())
        {
            foreach (var objective in Counting(call, status["objectives"], deed).Where(objective => IsOpen(call.World, status, ArchetypeOf(call.World, objective).Text("symbol"))))
                Advance(call, objective, deed.Count);
        }
        foreach (var objective in Counting(call, Own(call.Player), deed))
            Advance(call, objective, deed.Count);
    }

    public static void Advance(Call call, JsonObject objective, int by)
    {
        var most = ArchetypeOf(call.World, objective)["milestones"]!.AsArray()[^1]!.Int("target");
        if (by < 1 || objective.Int("current_value") >= most)
            throw new DeveloperError(400, "There is nothing left to count");
        call.Set(objective, "current_value", (int)Math.Min((long)objective.Int("current_value") + by, most));
    }

    /// <param name="idOrSymbol">By its symbol, the first that isn't complete.</param>
    public static JsonObject FindObjective(Call call, string idOrSymbol) =>
        All(call.Player).FirstOrDefault(objective => $"{objective.Int("id")}" == idOrSymbol)
        ?? All(call.Player).FirstOrDefault(objective => objective.Text("status") == "Active" && ArchetypeOf(call.World, objective).Text("symbol") == idOrSymbol)
        ?? throw new GameError(400, "There is no such objective");

    /// <summary>Gives an objective that belongs to no event.</summary>
    public static void Give(Call call, string symbol)
    {
        if (call.World.Find("objectives", symbol) is null)
            throw new GameError(400, "There is no such objective");
        call.Add(Own(call.Player), New(call.World, call.Player, symbol));
    }

    /// <summary>Has an event begin anew for the player, with objectives of new ids: clients take back no count.</summary>
    public static void Reset(Call call, int id)
    {
        var status = Find(call, id);
        foreach (var old in status["objectives"].Objects().ToList())
        {
            call.Remove(old);
            call.Add(status["objectives"]!.AsArray(), New(call.World, call.Player, ArchetypeOf(call.World, old).Text("symbol")));
        }
        call.Set(status, "completion_rewards_claimed", false);
        call.Set(status, "participation_rewards_claimed", false);
    }

    public static void ClaimMilestone(Call call, int id)
    {
        var objective = All(call.Player).FirstOrDefault(each => each.Int("id") == id)
            ?? throw new GameError(400, "There is no such objective");
        var (milestones, next) = (ArchetypeOf(call.World, objective)["milestones"]!.AsArray(), objective.Int("milestone_claimed") + 1);
        if (next >= milestones.Count || objective.Int("current_value") < milestones[next]!.Int("target"))
            throw new GameError(400, "There is nothing to claim");
        Grants.Answer(call, Rewards(call.World, milestones[next]!["rewards"]));
        call.Set(objective, "milestone_claimed", next);
        if (next == milestones.Count - 1)
            call.Set(objective, "status", "Complete");
    }

    public static void ClaimCompletion(Call call, int id)
    {
        var status = Find(call, id);
        if (status.Is("completion_rewards_claimed") || status["objectives"].Objects().Any(objective => objective.Text("status") != "Complete"))
            throw new GameError(400, "There is nothing to claim");
        Grants.Answer(call, Rewards(call.World, Definition(call.World, status)["rewards"]));
        call.Set(status, "completion_rewards_claimed", true);
    }

    /// <summary>The end of an event asks for this whenever it is looked at, so there may be nothing left to give.</summary>
    public static void ClaimParticipation(Call call, int id)
    {
        var status = Find(call, id);
        var hasTakenPart = status["objectives"].Objects().Any(objective => objective.Int("current_value") >= ArchetypeOf(call.World, objective)["milestones"]![0]!.Int("target"));
        if (status.Is("participation_rewards_claimed") || !hasTakenPart)
        {
            call.Ephemeral("rewards", new JsonObject { ["loot"] = new JsonArray() });
            return;
        }
        Grants.Answer(call, status["participation_rewards"].Objects());
        call.Set(status, "participation_rewards_claimed", true);
    }

    /// <summary>An objective as clients ask for it.</summary>
    public static JsonObject Describe(World world, JsonObject objective) => new()
    {
        ["type"] = "objective",
        ["id"] = objective.Int("id"),
        ["symbol"] = objective.Text("symbol"),
        ["area"] = objective.Text("area"),
        ["milestones"] = new JsonArray([.. objective["milestones"].Objects().Select(milestone => new JsonObject
        {
            ["requirement"] = milestone.Text("requirement"),
            ["target_value"] = milestone.Int("target"),
            ["rewards"] = new JsonArray([.. Rewards(world, milestone["rewards"])]),
        })]),
    };

    /// <summary>One of each state, for a player in the middle of the game: running, to come, for later levels, and over with rewards that wait.</summary>
    public static void FillVeteran(PlayerState player, World world, DateTimeOffset now)
    {
        var (list, events) = (Statuses(player), world["objectiveevents"].Objects().ToList());
        var running = Make(world, player, events[0], now - TimeSpan.FromDays(3));
        var over = Make(world, player, events[1], now - _length - TimeSpan.FromHours(5));
        var early = Make(world, player, events[2], now + TimeSpan.FromDays(7));
        var high = Make(world, player, events[2], now - TimeSpan.FromDays(1));
        (high["level_gate"], high["name"], high["description"]) = (45, "The Deep Patrol", "Out where the chart is blank, somebody has to look. Take sandwiches, and a pencil.");
        high["image"] = Records.Picture("rooms/event_patrol");
        foreach (var (status, steps) in new[] { (running, new[] { (8, 0), (7, 0), (4, 0), (24, 2), (0, -1), (2, 0) }), (over, [(90, 2), (15, 1), (10, 0), (20, 1), (30, 1)]) })
        {
            status["opened"] = true;
            foreach (var (objective, (value, claimed)) in status["objectives"].Objects().Zip(steps))
            {
                (objective["current_value"], objective["milestone_claimed"]) = (value, claimed);
                if (claimed == ArchetypeOf(world, objective)["milestones"]!.AsArray().Count - 1)
                    objective["status"] = "Complete";
            }
        }
        foreach (var status in new[] { running, early, high, over })
            list.Add(status);
    }

    private static JsonArray Statuses(PlayerState player)
    {
        var root = player[Root];
        if (!root.ContainsKey("statuses"))
            (root["id"], root["statuses"]) = (9500, new JsonArray());
        return root["statuses"]!.AsArray();
    }

    /// <summary>Those that belong to no event.</summary>
    private static JsonArray Own(PlayerState player)
    {
        var root = player[OwnRoot];
        if (!root.ContainsKey("objectives"))
            (root["id"], root["objectives"]) = (9501, new JsonArray());
        return root["objectives"]!.AsArray();
    }

    private static IEnumerable<JsonObject> All(PlayerState player) => Own(player).Objects().Concat(Statuses(player).Objects().SelectMany(status => status["objectives"].Objects()));

    private static List<JsonObject> Counting(Call call, JsonNode? objectives, Deed deed) => [.. objectives.Objects().Where(objective =>
        objective.Text("status") == "Active" && ArchetypeOf(call.World, objective) is var archetype && archetype.Text("deed") == deed.Kind
        && objective.Int("current_value") < archetype["milestones"]!.AsArray()[^1]!.Int("target"))];

    private static JsonObject New(World world, PlayerState player, string symbol) => new()
    {
        ["id"] = player.NextId(),
        ["archetype_id"] = world.Find("objectives", symbol)!.Int("id"),
        ["status"] = "Active",
        ["current_value"] = 0,
        ["milestone_claimed"] = -1,
    };

    private static JsonObject Find(Call call, int id) => Statuses(call.Player).WithId(id) ?? throw new GameError(400, "There is no such event");

    private static JsonObject ArchetypeOf(World world, JsonObject objective) => world["objectives"].WithId(objective.Int("archetype_id"))!;

    private static JsonObject Definition(World world, JsonObject status)
    {
        var first = world["objectives"].WithId(status["objective_archetype_ids"].Ints().First())!.Text("symbol");
        return world["objectiveevents"].Objects().First(each => (string?)each["objectives"]![0] == first);
    }

    private static DateTimeOffset Begin(JsonObject status) => Moment.Read(status["start_at"]!);

    private static DateTimeOffset End(JsonObject status) => Moment.Read(status["end_at"]!);

    private static bool Runs(JsonObject status, DateTimeOffset now) => Begin(status) <= now && now < End(status);

    private static bool IsOpen(World world, JsonObject status, string symbol) => status["prerequisites"].Objects().Where(each => each.Text("dependent") == symbol)
        .SelectMany(each => each["dependencies"].Texts())
        .All(needed => status["objectives"].Objects().First(other => ArchetypeOf(world, other).Text("symbol") == needed).Text("status") == "Complete");

    private static JsonObject Make(World world, PlayerState player, JsonObject data, DateTimeOffset begin) => new()
    {
        ["id"] = player.NextId(),
        ["announce_at"] = Moment.CountDown(begin - _announced),
        ["start_at"] = Moment.CountDown(begin),
        ["end_at"] = Moment.CountDown(begin + _length),
        ["name"] = data.Text("name"),
        ["description"] = data.Text("description"),
        ["level_gate"] = data.Int("level_gate"),
        ["image"] = Records.Picture(data.Text("image")),
        // What there is to choose from comes with the choice.
        ["rewards"] = new JsonArray([.. Rewards(world, data["rewards"]).Select(reward => { reward.Remove("options"); return reward; })]),
        ["completion_rewards_claimed"] = false,
        ["participation_rewards"] = new JsonArray([.. Rewards(world, new JsonArray(data["participation"]!.DeepClone()))]),
        ["participation_rewards_claimed"] = false,
        ["opened"] = false,
        ["objective_archetype_ids"] = new JsonArray([.. data["objectives"].Texts().Select(symbol => (JsonNode)world.Find("objectives", symbol)!.Int("id"))]),
        ["objectives"] = new JsonArray([.. data["objectives"].Texts().Select(symbol => New(world, player, symbol))]),
        ["prerequisites"] = data["prerequisites"]!.DeepClone(),
    };

    private static IEnumerable<JsonObject> Rewards(World world, JsonNode? rewards) => rewards.Objects().Select(reward => reward["choice"] is { } choice
        ? Offers.Choice(world, choice)
        : Offers.Of(world, reward.Text("symbol"), reward.Int("quantity")));
}
