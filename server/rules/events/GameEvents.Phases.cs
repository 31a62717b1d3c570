namespace LocalServer;

/// <remarks>
/// Phases, which end, are counted and give way to the next. What was begun in time still counts when it ends: the counting waits for a
/// captain who is in the middle of something.
/// </remarks>
internal static partial class GameEvents
{
    private static readonly TimeSpan _patience = TimeSpan.FromMinutes(10);

    /// <summary>Brings an event to the present moment.</summary>
    public static void Update(Call call, EventRecord running)
    {
        if (running.Content is not null && EventPlan.Find(call.World, running.Symbol) is not null && running.Opened is var opened && opened.End <= call.Now)
        {
            if (opened.Status == PhaseStatus.Pending)
                EventContent.Of(running.Kind).End(call, running);
            if (opened.Status != PhaseStatus.Complete)
                WaitForCaptain(call, running, opened);
        }
        var changes = At(call.World, call.Captains, running, call.Now);
        var counted = changes.Phases.Where(change => change.Status == PhaseStatus.Complete).Select(change => change.Phase).ToList();
        // Before the next one takes its place.
        if (running.Content is not null && counted.Contains(running.Opened))
            EventContent.Of(running.Kind).Close(call, running);
        changes.Apply();
        counted.ForEach(phase => RewardWinner(call, phase));
        if (changes.Opening is not null)
            Begin(call, running);
    }

    private static void Begin(Call call, EventRecord running)
    {
        var kind = EventContent.Of(running.Kind);
        if (running.Opened.Status == PhaseStatus.Pending)
        {
            kind.Open(call, running);
            return;
        }
        // Whoever was away for long has missed all of it.
        kind.End(call, running);
        kind.Close(call, running);
    }

    /// <summary>The events in which a phase of one kind runs now.</summary>
    /// <param name="kind">One of <see cref="EventKind"/>.</param>
    public static IEnumerable<EventRecord> Open(Call call, string kind) => call.Events.Where(running => running.Kind == kind && IsOpen(running, call.Now));

    /// <summary>Whether what is done now counts.</summary>
    public static bool IsOpen(EventRecord running, DateTimeOffset now) => running.Begin <= now && running.Opened.End > now;

    /// <summary>Whether something that was begun in time still counts.</summary>
    public static bool IsCounted(EventRecord running, DateTimeOffset now) => running.Begin <= now && running.Opened.Status != PhaseStatus.Complete && running.Opened.Counted > now;

    /// <summary>Says how long the points of each phase are counted.</summary>
    public static void CountFor(EventRecord running, int seconds)
    {
        foreach (var phase in running.Phases)
            phase.CountFor(seconds);
    }

    private static void WaitForCaptain(Call call, EventRecord running, EventPhaseRecord ended)
    {
        if (EventContent.Of(running.Kind).IsUnderWay(call, running))
        {
            if (ended.Counted < ended.End + _patience)
                ended.CountFor((int)_patience.TotalSeconds);
        }
        else if (IsWaiting(ended))
            ended.CountFor((int)(call.Now - ended.End).TotalSeconds + EventPhaseRecord.CountingSeconds);
    }

    private static bool IsWaiting(EventPhaseRecord ended) => ended.Status == PhaseStatus.Calculating && ended.Counted == ended.End + _patience;

    /// <summary>What is different in an event at a moment: the points of its goals, and phases that end, are counted and give way to the next.</summary>
    private static EventChanges At(World world, Captains captains, EventRecord running, DateTimeOffset now)
    {
        var changes = new EventChanges(running);
        if (running.Begin > now || EventPlan.Find(world, running.Symbol) is not { } plan)
            return changes;
        var (phases, complete) = (running.Phases, 0);
        foreach (var (i, phase) in phases.Index())
        {
            foreach (var goal in phase.Goals)
            {
                var points = PointsOf(captains, plan, running, i, goal);
                if (goal.Points != points)
                    changes.Goals.Add((goal, points));
            }
            var status = phase.End > now ? PhaseStatus.Pending : phase.Counted > now ? PhaseStatus.Calculating : PhaseStatus.Complete;
            if (phase.Status != status)
                changes.Phases.Add((phase, status));
            if (status == PhaseStatus.Complete)
                complete++;
        }
        var open = Math.Min(complete, phases.Count - 1);
        if (running.Content is not null && running.OpenedPhase == open)
            return changes;
        var next = plan.Phases[open];
        changes.Opening = (open, next.Kind, EventContent.Of(next.Kind).Begin(world, running, next.Json));
        return changes;
    }

    /// <summary>The faction for which most was done is grateful for a week.</summary>
    private static void RewardWinner(Call call, EventPhaseRecord phase)
    {
        if (phase.Winner is not { } winner || FactionRecord.Find(call, winner.FactionId) is not { } faction)
            return;
        faction.Thanks = [.. faction.Thanks.Where(other => other.End > call.Now), new ThanksRecord(winner.Thanks!).Until(phase.End.AddDays(7))];
    }
}
