using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Timed events: what they are made of, what a moment changes in them, and the points that captains gather.</summary>
internal static partial class GameEvents
{
    private const string Pending = "pending", Calculating = "calculating", Complete = "complete";

    // How long the points of a phase are counted, unless somebody has said otherwise. It is kept beside the moment of the phase's end, of
    // which the client gets only the seconds.
    private const int CountingSeconds = 60;
    private const string Counting = "$counting";

    /// <summary>A run of an event as the player gets it, before it has begun.</summary>
    public static JsonObject Make(World world, JsonObject archetype, int instance, DateTimeOffset begin)
    {
        var (prizes, phases) = (world["eventprizes"], archetype["phases"].Objects().ToList());
        var running = new JsonObject
        {
            ["id"] = archetype.Int("id"),
            ["instance_id"] = instance,
            ["symbol"] = archetype.Text("symbol"),
            ["name"] = archetype.Text("name"),
            ["description"] = archetype.Text("description"),
            ["rules"] = archetype.Text("rules"),
            ["bonus_text"] = archetype.Text("bonus_text"),
            ["rewards_teaser"] = archetype.Text("rewards_teaser"),
            ["featured_crew"] = new JsonArray([.. archetype["crew"].Texts().Select(symbol => Offers.Of(world, symbol, 1))]),
            ["status"] = "Unstarted",
            ["bonus_victory_points"] = 0,
            ["seconds_to_start"] = Moment.CountDown(begin),
            ["content_types"] = new JsonArray([.. phases.Select(phase => phase["kind"]!.DeepClone())]),
            ["threshold_rewards"] = Ladder(world, archetype, "steps", prizes["steps"]!),
            ["ranked_brackets"] = Ranks(world, archetype, prizes["ranks"]!),
            ["squadron_ranked_brackets"] = Ranks(world, archetype, prizes["squadrons"]!),
            ["opened_phase"] = 0,
            ["content"] = null,
            ["quest"] = archetype["quest"]?.DeepClone(),
        };
        foreach (var (key, value) in Standing(running, points: 0, claimed: 0))
            running[key] = value;
        // The client tells the story when the player comes, without asking first.
        if (running["quest"] is JsonObject quest)
            (quest["status"], quest["event_instance_id"]) = ("Started", instance);

        var (list, end) = (new JsonArray(), begin);
        foreach (var (i, phase) in phases.Index())
        {
            end = end.AddHours(phase.Int("hours"));
            var id = archetype.Int("id") * 10 + i;
            list.Add(new JsonObject
            {
                ["id"] = id,
                ["splash_image"] = Records.Picture(phase.Text("splash")),
                ["seconds_to_end"] = Moment.CountDown(end),
                ["status"] = Pending,
                ["goals"] = new JsonArray([.. phase["goals"].Objects().Select((goal, place) => Goal(world, archetype, goal, place))]),
            });
        }
        running["phases"] = list;
        return running;
    }

    /// <summary>An event in which a sample player has taken part for a while. What the data says of its content is added.</summary>
    public static JsonObject InProgress(World world, Captains captains, JsonObject given, DateTimeOffset now)
    {
        var running = Make(world, world.Find("events", given.Text("symbol"))!, given.Int("instance_id"), now.AddHours(-given.Int("began_hours_ago")));
        running["status"] = given.Text("status");
        running["bonus_victory_points"] = given.Int("bonus_victory_points", 0);
        if (given["counting_seconds"] is { } counting)
            CountFor(running, (int)counting);
        foreach (var (key, value) in Standing(running, given.Int("points"), given.Int("claimed")))
            running[key] = value;
        foreach (var (record, key, value) in At(world, captains, running, now).ToList())
            record[key] = value;
        foreach (var (key, value) in given["content"]?.AsObject().ToList() ?? [])
            running["content"]![key] = value?.DeepClone();
        SpecialistEvents.SendSample(running, given["errands"], now);
        return running;
    }

    /// <summary>Brings an event to the present moment.</summary>
    public static void Update(Call call, JsonObject running)
    {
        var changes = At(call.World, call.Captains, running, call.Now).ToList();
        foreach (var (phase, _, status) in changes.Where(change => change.Key == "status"))
        {
            // Before the next one takes its place.
            if (phase.Text("status") == Pending && running["content"] is JsonObject content && phase == Opened(running))
                EventContent.Of(content.Text("content_type")).End(call, running);
            if ((string?)status == Complete)
                RewardWinner(call, phase);
        }
        foreach (var (record, key, value) in changes)
            call.Set(record, key, value);
        // Whoever was away for long has missed all of the phase that opens now.
        if (changes.Exists(change => change.Key == "content") && Opened(running).Text("status") != Pending)
            EventContent.Of(running["content"]!.Text("content_type")).End(call, running);
    }

    /// <summary>What is different in an event at a moment: the points of its goals, and phases that end, are counted and give way to the next.</summary>
    public static IEnumerable<(JsonObject Record, string Key, JsonNode? Value)> At(World world, Captains captains, JsonObject running, DateTimeOffset now)
    {
        if (BeginOf(running) > now || Archetype(world, running) is not { } archetype)
            yield break;
        var (phases, complete) = (running["phases"].Objects().ToList(), 0);
        for (var i = 0; i < phases.Count; i++)
        {
            foreach (var goal in phases[i]["goals"].Objects())
            {
                var points = PointsOf(captains, archetype, running, i, goal);
                if (goal.Int("victory_points") != points)
                    yield return (goal, "victory_points", points);
            }
            var status = EndOf(phases[i]) > now ? Pending : Counted(phases[i]) > now ? Calculating : Complete;
            if (phases[i].Text("status") != status)
                yield return (phases[i], "status", status);
            if (status == Complete)
                complete++;
        }
        var open = Math.Min(complete, phases.Count - 1);
        if (running["content"] is not null && running.Int("opened_phase") == open)
            yield break;
        yield return (running, "opened_phase", open);
        var phase = archetype["phases"]![open]!.AsObject();
        yield return (running, "content", EventContent.Of(phase.Text("kind")).Begin(world, running, phase));
    }

    /// <summary>Gives the player points, which also bring those who take part with him nearer to their goal.</summary>
    /// <param name="faction">For whom they were earned; -1 for nobody.</param>
    public static void Earn(Call call, JsonObject running, int points, int faction)
    {
        foreach (var (key, value) in Standing(running, running.Int("victory_points") + points, running.Int("claimed_threshold_reward_points", 0)))
            call.Set(running, key, value);
        call.Did("event_vp", points, running);
        Help(call, running, points, faction);
    }

    /// <summary>Brings the goals of the present phase nearer: that of a faction, and those of everybody. False when there are none.</summary>
    public static bool Help(Call call, JsonObject running, int points, int faction)
    {
        var goals = Opened(running)["goals"].Objects().Where(goal => goal.Int("faction_id") == -1 || goal.Int("faction_id") == faction).ToList();
        foreach (var goal in goals)
        {
            call.Set(goal, "own_points", goal.Int("own_points", 0) + points);
            call.Set(goal, "victory_points", goal.Int("victory_points") + points);
        }
        return goals.Count > 0;
    }

    /// <summary>Says how long the points of each phase are counted.</summary>
    public static void CountFor(JsonObject running, int seconds)
    {
        foreach (var phase in running["phases"].Objects())
            phase["seconds_to_end"]![Counting] = seconds;
    }

    public static JsonObject? Find(Call call, int instance) => call.Character["events"].Objects().FirstOrDefault(running => running.Int("instance_id") == instance);

    /// <summary>The event that a request names by its "instance_id".</summary>
    public static JsonObject Running(Call call) => Find(call, call.Int("instance_id")) ?? throw new GameError(400, "This event is over");

    /// <summary>The events in which a phase of one kind, such as "shuttles", runs now.</summary>
    public static IEnumerable<JsonObject> Open(Call call, string kind) =>
        call.Character["events"].Objects().Where(running => running["content"].Text("content_type", "") == kind && IsOpen(running, call.Now));

    /// <summary>Whether what is done now counts.</summary>
    public static bool IsOpen(JsonObject running, DateTimeOffset now) => BeginOf(running) <= now && EndOf(Opened(running)) > now;

    /// <summary>Where the player stands on the ladder of rewards.</summary>
    private static IEnumerable<(string Key, JsonNode Value)> Standing(JsonObject running, int points, int claimed)
    {
        var steps = running["threshold_rewards"].Objects().ToList();
        var next = steps.Find(step => step.Int("points") > points);
        yield return ("victory_points", points);
        yield return ("claimed_threshold_reward_points", claimed);
        yield return ("unclaimed_threshold_rewards", Copy(steps.Where(step => step.Int("points") <= points && step.Int("points") > claimed)));
        yield return ("last_threshold_points", steps.FindLast(step => step.Int("points") <= points)?.Int("points") ?? 0);
        yield return ("next_threshold_points", (next ?? steps.LastOrDefault())?.Int("points") ?? 0);
        yield return ("next_threshold_rewards", Copy(next is null ? [] : [next]));

        static JsonArray Copy(IEnumerable<JsonObject> steps) => new([.. Offers.Together(steps.SelectMany(step => step["rewards"].Objects()))]);
    }

    /// <summary>What all captains have gathered for a goal. Between factions everybody has a favourite.</summary>
    private static int PointsOf(Captains captains, JsonObject archetype, JsonObject running, int phase, JsonObject goal)
    {
        var phases = running["phases"]!.AsArray();
        var goals = phases[phase]!["goals"].Objects().ToList();
        var begin = phase == 0 ? BeginOf(running) : EndOf(phases[phase - 1]!);
        var contest = new Contest($"{archetype.Text("symbol")} {phase}", begin, EndOf(phases[phase]!), archetype.Int("best") / phases.Count);
        // Their ids are 7 apart in no game, so that the parties are mixed.
        return goal.Int("own_points", 0) + captains.All.Where(captain => captain.Id / 2 % goals.Count == goals.IndexOf(goal)).Sum(captain => captain.Points(contest));
    }

    /// <summary>The faction for which most was done is grateful for a week.</summary>
    private static void RewardWinner(Call call, JsonObject phase)
    {
        if (WinnerOf(phase) is not { } winner || call.Character["factions"].WithId(winner.Int("faction_id")) is not { } faction)
            return;
        var thanks = winner["winner_rewards"]!.DeepClone().AsObject();
        thanks["expires_in"] = Moment.CountDown(EndOf(phase).AddDays(7));
        call.Set(faction, "event_winner_rewards", new JsonArray([.. faction["event_winner_rewards"].Objects().Where(other => Moment.Read(other["expires_in"]!) > call.Now).Select(other => other.DeepClone()), thanks]));
    }

    private static JsonObject? WinnerOf(JsonObject phase) => phase["goals"].Objects().Where(goal => goal["winner_rewards"] is JsonObject).MaxBy(goal => goal.Int("victory_points"));

    private static JsonObject? Archetype(World world, JsonObject running) => world.Find("events", running.Text("symbol"));

    private static JsonObject Opened(JsonObject running) => running["phases"]![running.Int("opened_phase", 0)]!.AsObject();

    private static DateTimeOffset BeginOf(JsonObject running) => running["seconds_to_start"] is JsonObject begin ? Moment.Read(begin) : DateTimeOffset.MinValue;

    public static DateTimeOffset EndOf(JsonNode phase) => Moment.Read(phase["seconds_to_end"]!);

    private static DateTimeOffset Counted(JsonNode phase) => EndOf(phase).AddSeconds(phase["seconds_to_end"].Int(Counting, CountingSeconds));

    private static JsonObject Goal(World world, JsonObject archetype, JsonObject goal, int id)
    {
        var (faction, prizes) = (goal.Int("faction", -1), world["eventprizes"]);
        var record = new JsonObject
        {
            ["id"] = id,
            ["faction_id"] = faction,
            ["flavor"] = goal.Text("flavor", ""),
            ["victory_points"] = 0,
            ["claimed_reward_points"] = 0,
            ["rewards"] = Ladder(world, archetype, "goal_steps", prizes["goals"]!),
        };
        if (faction != -1)
        {
            record["winner_rewards"] = new JsonObject
            {
                ["expires_in"] = 7 * 24 * 60 * 60,
                ["time_modifier"] = prizes["winner"].Number("time_modifier", 1),
                ["cr_modifier"] = prizes["winner"].Int("cr_modifier", 0),
                ["reward_modifier"] = 0,
                ["rewards"] = Rewards(world, archetype, prizes["winner"]!["rewards"]!),
            };
        }
        return record;
    }

    // An event says at how many points its steps are, and the prizes what each is worth.
    private static JsonArray Ladder(World world, JsonObject archetype, string points, JsonNode prizes) =>
        new([.. archetype[points].Ints().Zip(prizes.Objects(), (reached, prize) => new JsonObject { ["points"] = reached, ["rewards"] = Rewards(world, archetype, prize) })]);

    private static JsonArray Ranks(World world, JsonObject archetype, JsonNode prizes) => new([.. prizes.Objects().Select(prize => new JsonObject
    {
        ["first"] = prize.Int("first"),
        ["last"] = prize.Int("last"),
        ["rewards"] = Rewards(world, archetype, prize["rewards"]!),
    })]);

    // "crew" and "companion" are the two whom the event is about.
    private static JsonArray Rewards(World world, JsonObject archetype, JsonNode prize) => new([.. prize.AsObject().Select(reward =>
        Offers.Of(world, reward.Key switch { "crew" => archetype["crew"].Texts().First(), "companion" => archetype["crew"].Texts().Last(), _ => reward.Key }, (int)reward.Value!))]);
}
