using System.Text.Json.Nodes;

namespace LocalServer;

/// <remarks>
/// The calendar, which never runs dry: while one event runs, the next is announced. Their kinds take turns, and so do the events of a kind.
/// Whoever is new meets another kind every two days, until they are known.
/// </remarks>
internal static partial class GameEvents
{
    private const string Calendar = "event_calendar", Begins = "begin", Ends = "end", Runs = "runs";

    private static readonly TimeSpan _pause = TimeSpan.FromHours(1);
    private static readonly TimeSpan _untilNextKind = TimeSpan.FromDays(2);

    // An event in which the player has not taken part is shown for a while.
    private static readonly TimeSpan _remembered = TimeSpan.FromDays(1);

    // One whose rewards nobody has come for isn't kept for ever.
    private static readonly TimeSpan _kept = TimeSpan.FromDays(21);

    // Whoever was away for longer finds what the others have reached since.
    private static readonly TimeSpan _away = TimeSpan.FromMinutes(5);

    public static void GoOn(Call call, DateTimeOffset since)
    {
        foreach (var running in call.Events.ToList())
        {
            if (Boundaries(running).Any(moment => moment > since && moment <= call.Now))
            {
                Update(call, running);
                if (running.Opened.Status == PhaseStatus.Calculating)
                    call.PushNews(call.Player, "EVENT.VOYAGE.CALCULATING", "", $"{running.Instance}");
            }
            else if (call.Now - since > _away || IsWaiting(running.Opened))
            {
                Update(call, running);
            }
            if (running.Points == 0 && IsOver(running, call.Now - _remembered))
                Remove(call, running);
            else if (IsOver(running, call.Now - _kept))
                PayOut(call, running);
        }
        // Before that, nobody could take part.
        if (!Openings.IsOpen(call, "gf_events"))
            return;
        while (!call.Events.Any(running => running.Begin > call.Now) && Announce(call))
        {
        }
    }

    /// <summary>Says when the next event begins. One that began and ended while the player was away is only remembered.</summary>
    private static bool Announce(Call call)
    {
        var (plans, runs) = (EventPlan.All(call.World).ToList(), LastRuns(call));
        // One whose rewards wait makes room for its next run, and its captain gets them.
        var next = plans.OrderBy(plan => plan.Kinds.Min(LastOfKind)).ThenBy(LastOf).ThenByDescending(plan => plan.Kinds.Count()).ThenBy(plan => plan.Id)
            .FirstOrDefault(plan => Run(plan) is not { } other || IsOver(other, call.Now));
        if (next is null)
            return false;
        if (Run(next) is { } waiting)
            PayOut(call, waiting);

        var isNew = next.Kinds.Any(kind => LastOfKind(kind) == 0);
        var begin = isNew && LatestOf(Begins, running => running.Begin) is { } begun ? begun + _untilNextKind
            : LatestOf(Ends, running => running.End) is { } ended ? ended + _pause
            : call.Now;
        var announced = Make(call.World, next, call.Player.NextId(), begin);
        runs[next.Symbol] = announced.Instance;
        call.Remember(Calendar, new JsonObject { [Runs] = runs, [Begins] = Moment.CountDown(announced.Begin), [Ends] = Moment.CountDown(announced.End) });
        if (IsOver(announced, call.Now))
        {
            PastOf(call.World, announced).Remember(call);
            return true;
        }
        call.Add(call.Character[EventRecord.List]!.AsArray(), announced);
        Update(call, Find(call, announced.Instance)!);
        return true;

        EventRecord? Run(EventPlan plan) => call.Events.FirstOrDefault(running => running.Id == plan.Id);

        int LastOf(EventPlan plan) => runs.Int(plan.Symbol, 0);

        int LastOfKind(string kind) => plans.Where(plan => plan.Kinds.Contains(kind)).Max(LastOf);

        DateTimeOffset? LatestOf(string key, Func<EventRecord, DateTimeOffset> moment) =>
            call.Events.Select(moment).Concat(call.Player.Hidden[Calendar]?[key] is { } known ? [Moment.Read(known)] : []).OrderDescending().Select(at => (DateTimeOffset?)at).FirstOrDefault();
    }

    private static void PayOut(Call call, EventRecord over)
    {
        foreach (var reward in Settle(call, over))
            Grants.Give(call, reward);
    }

    /// <summary>The number of each event's latest run. Later ones have higher numbers.</summary>
    private static JsonObject LastRuns(Call call)
    {
        if (call.Player.Hidden[Calendar]?[Runs] is { } known)
            return known.DeepClone().AsObject();
        var runs = new JsonObject();
        foreach (var (symbol, instance) in PastEvent.Of(call.Player).Select(past => (past.Symbol, past.Instance)).Concat(call.Events.Select(running => (running.Symbol, running.Instance))).OrderBy(run => run.Instance))
            runs[symbol] = instance;
        return runs;
    }

    private static void Remove(Call call, EventRecord running)
    {
        PastOf(call.World, running).Remember(call);
        running.Remove();
    }

    private static PastEvent PastOf(World world, EventRecord running) => new(running, EventPlan.Find(world, running.Symbol)?.Best ?? 0);

    /// <summary>When something changes by itself: at the beginning, and when a phase ends and has been counted.</summary>
    private static IEnumerable<DateTimeOffset> Boundaries(EventRecord running) => running.Phases.SelectMany(phase => new[] { phase.End, phase.Counted }).Prepend(running.Begin);

    public static bool IsOver(EventRecord running, DateTimeOffset now) => running.Phases[^1].Counted <= now;
}
