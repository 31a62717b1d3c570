using System.Text.Json.Nodes;

namespace LocalServer;

/// <remarks>The calendar, which never runs dry: while one event runs, the next is announced.</remarks>
internal static partial class GameEvents
{
    private const string Calendar = "event_calendar", LastEvent = "last", LastEnd = "end";

    private static readonly TimeSpan _pause = TimeSpan.FromHours(1);

    // An event in which the player has not taken part is shown for a while.
    private static readonly TimeSpan _remembered = TimeSpan.FromDays(1);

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
            else if (call.Now - since > _away)
            {
                Update(call, running);
            }
            if (running.Points == 0 && IsOver(running, call.Now - _remembered))
                Remove(call, running);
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
        var plans = EventPlan.All(call.World).OrderBy(plan => plan.Id).ToList();
        var last = call.Player.Hidden[Calendar]?[LastEvent] is { } known ? plans.FindIndex(plan => plan.Symbol == (string?)known) : -1;
        var inTurn = plans.Skip(last + 1).Concat(plans.Take(last + 1)).ToList();
        // One whose rewards wait makes room for its next run, and its captain gets them.
        var next = inTurn.Find(plan => Run(plan) is not { } other || IsOver(other, call.Now));
        if (next is null)
            return false;
        if (Run(next) is { } waiting)
            foreach (var reward in Settle(call, waiting))
                Grants.Give(call, reward);

        var ends = call.Events.Select(running => running.End).Append(call.Player.Hidden[Calendar]?[LastEnd] is { } end ? Moment.Read(end) : DateTimeOffset.MinValue).Max();
        var announced = Make(call.World, next, call.Player.NextId(), ends == DateTimeOffset.MinValue ? call.Now : ends + _pause);
        call.Remember(Calendar, new JsonObject { [LastEvent] = next.Symbol, [LastEnd] = Moment.CountDown(announced.End) });
        if (IsOver(announced, call.Now))
        {
            PastOf(call.World, announced).Remember(call);
            return true;
        }
        At(call.World, call.Captains, announced, call.Now).Apply();
        call.Add(call.Character[EventRecord.List]!.AsArray(), announced);
        return true;

        EventRecord? Run(EventPlan plan) => call.Events.FirstOrDefault(running => running.Id == plan.Id);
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
