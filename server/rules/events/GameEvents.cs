using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Timed events: what they are made of, what a moment changes in them, and the points that captains gather.</summary>
internal static partial class GameEvents
{
    private const int Alike = 6;

    /// <summary>A run of an event as the player gets it, before it has begun.</summary>
    public static EventRecord Make(World world, EventPlan plan, int instance, DateTimeOffset begin)
    {
        var (prizes, phases) = (world["eventprizes"], plan.Phases);
        var running = new EventRecord(plan.Id, instance)
        {
            Symbol = plan.Symbol,
            Name = plan.Name,
            Description = plan.Description,
            Rules = plan.Rules,
            BonusText = plan.BonusText,
            Teaser = plan.Teaser,
            Crew = plan.Crew.Select(symbol => Offers.Of(world, symbol, 1)),
            Status = EventStatus.Unstarted,
            BonusPoints = 0,
            Begin = begin,
            Kinds = new([.. phases.Select(phase => JsonValue.Create(phase.Kind))]),
            Steps = Ladder(world, plan, plan.Steps, prizes["steps"]!),
            Brackets = Ranks(world, plan, prizes["ranks"]!),
            SquadronBrackets = Ranks(world, plan, prizes["squadrons"]!),
            OpenedPhase = 0,
        };
        running.SetStory(plan.Story);
        Stand(running, points: 0, claimed: 0);

        var (list, end) = (new List<EventPhaseRecord>(), begin);
        foreach (var (i, phase) in phases.Index())
        {
            end = end.AddHours(phase.Hours);
            list.Add(new(plan.Id * 10 + i)
            {
                Image = Records.Picture(phase.Image),
                End = end,
                Status = PhaseStatus.Pending,
                Goals = [.. phase.Goals.Select((goal, place) => Goal(world, plan, goal, place))],
            });
        }
        running.Phases = list;
        return running;
    }

    /// <summary>An event in which a sample player has taken part for a while. What the data says of its content is added.</summary>
    public static EventRecord InProgress(World world, Captains captains, JsonObject given, DateTimeOffset now)
    {
        var running = Make(world, EventPlan.Find(world, given.Text("symbol"))!, given.Int("instance_id"), now.AddHours(-given.Int("began_hours_ago")));
        running.Status = given.Text("status");
        running.BonusPoints = given.Int("bonus_victory_points", 0);
        if (given["counting_seconds"] is { } counting)
            CountFor(running, (int)counting);
        Stand(running, given.Int("points"), given.Int("claimed"));
        At(world, captains, running, now).Apply();
        foreach (var (key, value) in given["content"]?.AsObject().ToList() ?? [])
            running.Content![key] = value?.DeepClone();
        SpecialistEvents.SendSample(running, given["errands"], now);
        return running;
    }

    /// <summary>Gives the player points, which also bring those who take part with him nearer to their goal.</summary>
    /// <param name="faction">For whom they were earned; -1 for nobody.</param>
    public static void Earn(Call call, EventRecord running, int points, int faction)
    {
        Stand(running, running.Points + points, running.ClaimedPoints);
        call.Did("event_vp", points, running);
        Help(running, points, faction);
    }

    /// <summary>Brings the goals of the present phase nearer: that of a faction, and those of everybody. False when there are none.</summary>
    public static bool Help(EventRecord running, int points, int faction)
    {
        var goals = running.Opened.Goals.Where(goal => goal.IsHelpedFor(faction)).ToList();
        foreach (var goal in goals)
        {
            goal.OwnPoints += points;
            goal.Points += points;
        }
        return goals.Count > 0;
    }

    public static EventRecord? Find(Call call, int instance) => call.Events.FirstOrDefault(running => running.Instance == instance);

    /// <summary>The event that a request names by its "instance_id".</summary>
    public static EventRecord Running(Call call) => Find(call, call.Int("instance_id")) ?? throw new GameError(400, "This event is over");

    /// <summary>Says where the player stands on the ladder of rewards.</summary>
    private static void Stand(EventRecord running, int points, int claimed)
    {
        var (reached, ahead) = (running.Steps.Where(step => step.Points <= points).ToList(), running.Steps.Where(step => step.Points > points).ToList());
        (running.Points, running.ClaimedPoints) = (points, claimed);
        running.Due = Offers.Together(reached.Where(step => step.Points > claimed).SelectMany(step => step.Rewards));
        running.LastStep = reached.LastOrDefault()?.Points ?? 0;
        running.NextStep = (ahead.FirstOrDefault() ?? reached.LastOrDefault())?.Points ?? 0;
        running.NextRewards = Offers.Together(ahead.Take(1).SelectMany(step => step.Rewards));
    }

    /// <summary>What all captains have gathered for a goal. Between factions everybody has a favourite.</summary>
    private static int PointsOf(Captains captains, EventPlan plan, EventRecord running, int phase, EventGoalRecord goal)
    {
        var phases = running.Phases;
        var goals = phases[phase].Goals.ToList();
        var place = goals.IndexOf(goal);
        var contest = new Contest($"{plan.Symbol} {phase}", phase == 0 ? running.Begin : phases[phase - 1].End, phases[phase].End, plan.Best / phases.Count);
        return goal.OwnPoints + Helpers(captains, contest, place, goals.Count).Sum(captain => captain.Points(contest));
    }

    /// <summary>Who helps with one of several goals. Captains who gather about as much are dealt out by lot, so that none is far ahead.</summary>
    private static IEnumerable<Captain> Helpers(Captains captains, Contest contest, int place, int goals) =>
        goals == 1 ? captains.All : captains.All.OrderByDescending(captain => captain.Aim(contest)).Chunk(goals * Alike).SelectMany(equals =>
        {
            // The last of them may be an odd number.
            var first = (int)(equals[0].Lot(contest, " first") * goals);
            return equals.OrderBy(captain => captain.Lot(contest, " side")).Where((_, i) => (first + i) % goals == place);
        });

    private static EventGoalRecord Goal(World world, EventPlan plan, GoalPlan goal, int id)
    {
        var prizes = world["eventprizes"];
        var record = new EventGoalRecord(id)
        {
            FactionId = goal.FactionId,
            Flavor = goal.Flavor,
            Points = 0,
            ClaimedPoints = 0,
            Steps = Ladder(world, plan, plan.GoalSteps, prizes["goals"]!),
        };
        if (record.FactionId != EventGoalRecord.Everybody)
        {
            record.Thanks = new ThanksRecord(prizes["winner"]!, Rewards(world, plan, prizes["winner"]!["rewards"]!));
        }
        return record;
    }

    // An event says at how many points its steps are, and the prizes what each is worth.
    private static List<StepRecord> Ladder(World world, EventPlan plan, IEnumerable<int> points, JsonNode prizes) =>
        [.. points.Zip(prizes.Objects(), (reached, prize) => new StepRecord(reached, Rewards(world, plan, prize)))];

    private static List<BracketRecord> Ranks(World world, EventPlan plan, JsonNode prizes) =>
        [.. prizes.Objects().Select(prize => new BracketRecord(prize.Int("first"), prize.Int("last"), Rewards(world, plan, prize["rewards"]!)))];

    // "crew" and "companion" are the two whom the event is about.
    private static JsonArray Rewards(World world, EventPlan plan, JsonNode prize) => new([.. prize.AsObject().Select(reward =>
        Offers.Of(world, reward.Key switch { "crew" => plan.Crew[0], "companion" => plan.Crew[^1], _ => reward.Key }, (int)reward.Value!))]);
}
