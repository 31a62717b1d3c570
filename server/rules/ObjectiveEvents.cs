/*
 * Keeps a player's timed events in a fixed rotation and moves their objectives from a counted deed
 * to a claimed reward. GoOn drops old events and adds the next by way of Make, and Refresh opens
 * those that have begun. Until an event is opened, Count passes over its objectives. Count sends a
 * deed to whatever can still use it, Advance raises the value, and the claim methods compare
 * values with targets before they pay through Grants. The class holds only constants; progress
 * lives in the player's ObjectiveEventRecord and ObjectiveRecord entries.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Events that set objectives all over the game. One follows the other for ever; each objective is a ladder that counts deeds, and what is
/// closed behind others counts nothing until they are complete.
/// </summary>
internal static class ObjectiveEvents
{
    private const string Feature = "gf_objective_events";

    private static readonly TimeSpan _length = TimeSpan.FromDays(7);
    /// <summary>
    /// Serves twice: as the pause between two events in GoOn, and in Make as the lead of an event's
    /// first date over its beginning. A successor's first date therefore falls on the end of the
    /// event before it.
    /// </summary>
    private static readonly TimeSpan _announced = TimeSpan.FromDays(3);
    /// <summary>
    /// Claims don't ask whether an event still runs, so this is how long after its end rewards can
    /// still be fetched before GoOn removes it.
    /// </summary>
    private static readonly TimeSpan _remembered = TimeSpan.FromDays(5);

    /// <summary>
    /// With no events the loop runs twice: the first begins now, which isn't later than now, so a
    /// second is added for day 10 (7 days of length and 3 of pause). While the feature is closed,
    /// nothing is added or removed.
    /// </summary>
    public static void GoOn(Call call)
    {
        if (!Openings.IsOpen(call, Feature))
            return;
        foreach (var old in All(call).Where(known => known.End + _remembered < call.Now))
            old.Remove();
        ObjectiveRecord.Begin(call.Player);
        // While one runs, the next is announced.
        while (!All(call).Any(known => known.Begin > call.Now))
        {
            var events = ObjectiveEventPlan.All(call.World);
            var last = All(call).MaxBy(known => known.Begin);
            // The rotation wraps: with three plans, place 2 is followed by (2 + 1) % 3 = 0. A last
            // event that matches no plan has place -1, which also leads to 0.
            var next = events[last is null ? 0 : (ObjectiveEventPlan.PlaceOf(call.World, last) + 1) % events.Count];
            var begin = last is null ? call.Now : last.End + _announced;
            // Nobody was there for one that is long over.
            ObjectiveEventRecord.Add(call, Make(call.World, call.Player, next, begin + _length + _remembered < call.Now ? call.Now : begin));
        }
    }

    /// <summary>Opens what has begun, and answers with everything as it is.</summary>
    public static void Refresh(Call call)
    {
        GoOn(call);
        foreach (var running in All(call))
        {
            // Stays set once it is. The level is compared only while the event runs, so a player
            // who reaches it after the end doesn't get the event opened.
            if (!running.IsOpened && running.Runs(call.Now) && call.Player.Level >= running.MinLevel)
                running.IsOpened = true;
            running.Repeat();
        }
    }

    public static void Count(Call call, Deed deed)
    {
        // Events need to be opened and running, and their objectives unlocked; the player's own
        // objectives below have neither dates nor locks.
        foreach (var running in All(call).Where(running => running.IsOpened && running.Runs(call.Now)))
        {
            foreach (var objective in Counting(call, running.Objectives, deed).Where(objective => IsOpen(call.World, running, objective.Archetype(call.World).Symbol)))
                Advance(call, objective, deed.Count);
        }
        foreach (var objective in Counting(call, ObjectiveRecord.Own(call.Player, call), deed))
            Advance(call, objective, deed.Count);
    }

    public static void Advance(Call call, ObjectiveRecord objective, int by)
    {
        var most = objective.Archetype(call.World).Most;
        // Counting has already left out full objectives, so Count gets here only with a deed whose
        // count is below 1. Other callers must expect the error for a full one too.
        if (by < 1 || objective.Value >= most)
            throw new DeveloperError(400, "There is nothing left to count");
        // Added as long, since a large count could overflow int and turn negative. The value stops
        // at the last target: 8 and 5 more with a most of 10 gives 10.
        objective.Value = (int)Math.Min((long)objective.Value + by, most);
    }

    /// <param name="idOrSymbol">By its symbol, the first that isn't complete.</param>
    public static ObjectiveRecord FindObjective(Call call, string idOrSymbol) =>
        Objectives(call).FirstOrDefault(objective => $"{objective.Id}" == idOrSymbol)
        ?? Objectives(call).FirstOrDefault(objective => objective.IsActive && objective.Archetype(call.World).Symbol == idOrSymbol)
        ?? throw new GameError(400, "There is no such objective");

    /// <summary>Gives an objective that belongs to no event.</summary>
    public static void Give(Call call, string symbol)
    {
        // Checked first because New takes the symbol to be known and would fail on a null
        // archetype.
        if (ObjectiveArchetype.Find(call.World, symbol) is null)
            throw new GameError(400, "There is no such objective");
        ObjectiveRecord.AddOwn(call, New(call.World, call.Player, symbol));
    }

    /// <summary>Has an event begin anew for the player, with objectives of new ids: clients take back no count.</summary>
    public static void Reset(Call call, int id)
    {
        var running = Find(call, id);
        // The symbols stay the same, so the locks, which go by symbol, still fit the new
        // objectives. Dates and IsOpened are left as they are.
        foreach (var old in running.Objectives)
            running.Replace(old, New(call.World, call.Player, old.Archetype(call.World).Symbol));
        running.IsCompletionClaimed = false;
        running.IsParticipationClaimed = false;
    }

    public static void ClaimMilestone(Call call, int id)
    {
        var objective = Objectives(call).FirstOrDefault(each => each.Id == id) ?? throw new GameError(400, "There is no such objective");
        // Claimed is the index of the last step paid out, -1 before the first. Steps are thus paid
        // singly and in order: after 0 comes 1, even if the value already reaches the target of 2.
        var (steps, next) = (objective.Archetype(call.World).Steps, objective.Claimed + 1);
        if (next >= steps.Count || objective.Value < steps[next].Target)
            throw new GameError(400, "There is nothing to claim");
        Grants.Answer(call, Rewards(call.World, steps[next].Rewards));
        // Set only after the grant has returned, so a grant that throws leaves the step unclaimed.
        objective.Claimed = next;
        if (next == steps.Count - 1)
            objective.Finish();
    }

    public static void ClaimCompletion(Call call, int id)
    {
        var running = Find(call, id);
        if (running.IsCompletionClaimed || !running.Objectives.All(objective => objective.IsComplete))
            throw new GameError(400, "There is nothing to claim");
        // Taken from the plan because the record's own rewards were stored without their choices.
        // The plan must still be in the data, as a place of -1 would throw here.
        Grants.Answer(call, Rewards(call.World, ObjectiveEventPlan.All(call.World)[ObjectiveEventPlan.PlaceOf(call.World, running)].Rewards));
        running.IsCompletionClaimed = true;
    }

    /// <summary>The end of an event asks for this whenever it is looked at, so there may be nothing left to give.</summary>
    public static void ClaimParticipation(Call call, int id)
    {
        var running = Find(call, id);
        // Taking part means having reached the first target of at least one objective, claimed or
        // not.
        var hasTakenPart = running.Objectives.Any(objective => objective.Value >= objective.Archetype(call.World).Steps[0].Target);
        if (running.IsParticipationClaimed || !hasTakenPart)
        {
            new EarningsRecord([]).Tell(call);
            return;
        }
        Grants.Answer(call, running.ParticipationRewards);
        running.IsParticipationClaimed = true;
    }

    /// <summary>An objective as clients ask for it.</summary>
    public static JsonObject Describe(World world, ObjectiveArchetype objective) => objective.Describe(step => Rewards(world, step.Rewards));

    /// <summary>One of each state, for a player in the middle of the game: running, to come, for later levels, and over with rewards that wait.</summary>
    public static void FillVeteran(PlayerState player, World world, DateTimeOffset now)
    {
        // At least three plans are needed, and the third is used twice.
        var events = ObjectiveEventPlan.All(world);
        var running = Make(world, player, events[0], now - TimeSpan.FromDays(3));
        var over = Make(world, player, events[1], now - _length - TimeSpan.FromHours(5));
        // The running event ends in 4 days, and 3 days of pause make 7, the same rhythm as GoOn's.
        // As this one is still to come, GoOn has nothing to add.
        var early = Make(world, player, events[2], now + TimeSpan.FromDays(7));
        var high = Make(world, player, events[2], now - TimeSpan.FromDays(1));
        (high.MinLevel, high.Name, high.Description) = (45, "The Deep Patrol", "Out where the chart is blank, somebody has to look. Take sandwiches, and a pencil.");
        high.Picture = Records.Picture("rooms/event_patrol");
        // Each pair is a value and the index of the last claimed step, in the order of the plan's
        // objectives. Zip ends with the shorter side, so objectives without a pair stay untouched.
        foreach (var (given, steps) in new[] { (running, new[] { (8, 0), (7, 0), (4, 0), (24, 2), (0, -1), (2, 0) }), (over, [(90, 2), (15, 1), (10, 0), (20, 1), (30, 1)]) })
        {
            // Set by hand, since Refresh would not open the one that is already over.
            given.IsOpened = true;
            foreach (var (objective, (value, claimed)) in given.Objectives.Zip(steps))
            {
                (objective.Value, objective.Claimed) = (value, claimed);
                if (claimed == objective.Archetype(world).Steps.Count - 1)
                    objective.Finish();
            }
        }
        ObjectiveEventRecord.Fill(player, running, early, high, over);
    }

    private static IReadOnlyList<ObjectiveEventRecord> All(Call call) => ObjectiveEventRecord.Of(call.Player, call);

    /// <summary>
    /// The player's own come first, so a search by symbol finds one of these before an event's.
    /// </summary>
    private static IEnumerable<ObjectiveRecord> Objectives(Call call) => ObjectiveRecord.Own(call.Player, call).Concat(All(call).SelectMany(running => running.Objectives));

    /// <summary>
    /// Returns a finished list, so the values that Count changes while walking through it can't
    /// alter the selection.
    /// </summary>
    private static List<ObjectiveRecord> Counting(Call call, IEnumerable<ObjectiveRecord> objectives, Deed deed) => [.. objectives.Where(objective =>
        objective.IsActive && objective.Archetype(call.World) is var archetype && archetype.Deed == deed.Kind && objective.Value < archetype.Most)];

    private static ObjectiveRecord New(World world, PlayerState player, string symbol) => new(player.NextId(), ObjectiveArchetype.Find(world, symbol)!.Id);

    private static ObjectiveEventRecord Find(Call call, int id) => All(call).FirstOrDefault(known => known.Id == id) ?? throw new GameError(400, "There is no such event");

    /// <summary>
    /// An objective without prerequisites is open, as All holds for an empty sequence. Those needed
    /// must belong to the same event, or First throws.
    /// </summary>
    private static bool IsOpen(World world, ObjectiveEventRecord running, string symbol) =>
        running.NeededFor(symbol).All(needed => running.Objectives.First(other => other.Archetype(world).Symbol == needed).IsComplete);

    /// <summary>
    /// Archetypes keep the plan's order, and PlaceOf recognises the plan by the first of them.
    /// </summary>
    private static ObjectiveEventRecord Make(World world, PlayerState player, ObjectiveEventPlan plan, DateTimeOffset begin) => new(player.NextId(), begin - _announced, begin, begin + _length)
    {
        Name = plan.Name,
        Description = plan.Description,
        MinLevel = plan.MinLevel,
        Picture = Records.Picture(plan.Image),
        // What there is to choose from comes with the choice.
        Rewards = Rewards(world, plan.Rewards).Select(reward => new RewardRecord(reward).WithoutChoice().Json),
        IsCompletionClaimed = false,
        ParticipationRewards = Rewards(world, plan.Participation),
        IsParticipationClaimed = false,
        IsOpened = false,
        Archetypes = plan.Objectives.Select(symbol => ObjectiveArchetype.Find(world, symbol)!.Id),
        Objectives = [.. plan.Objectives.Select(symbol => New(world, player, symbol))],
        Locks = plan.Locks.DeepClone(),
    };

    /// <summary>
    /// An entry with "choice" becomes one reward to pick from; others name a symbol, with a
    /// quantity of 1 if none is given.
    /// </summary>
    private static IEnumerable<JsonObject> Rewards(World world, JsonNode? rewards) => rewards.Objects().Select(reward => reward["choice"] is { } choice
        ? Offers.Choice(world, choice)
        : Offers.Of(world, reward));
}
