using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Expeditions, which an event's phase is about. An attempt costs a ticket and lasts a while; with each challenge it wears the crew out.
/// Every phase has a mission of its own, which begins anew with each run of the event.
/// </summary>
internal static class Expeditions
{
    private const string Runs = "expedition_runs", Votes = "votes";

    private static readonly TimeSpan _attempt = TimeSpan.FromHours(1);
    private static readonly int[] _points = [100, 250, 500];

    /// <summary>What a phase is about, as the client wants to know it.</summary>
    /// <param name="last">What the phase before was about. What most have voted for there is told now.</param>
    public static JsonObject Describe(World world, int mission, ExpeditionRecord? last)
    {
        var content = world["expeditions"].Objects().First(expedition => new ExpeditionRecord(expedition).MissionId == mission).DeepClone().AsObject();
        content.Remove(Votes);
        var next = new ExpeditionRecord(content);
        next.Begin();
        if (last is not null && VotesAfter(world, last).MaxBy(way => last.VotesFor(way.Text("vote"))) is { } decided && last.VotesFor(decided.Text("vote")) > 0)
            next.TellResult(decided.Text("vote_result"));
        return next;
    }

    /// <summary>The event that a mission belongs to, as long as its end counts there.</summary>
    public static EventRecord? EventOf(Call call, int mission) =>
        call.Events.FirstOrDefault(running => running.Expedition?.MissionId == mission && GameEvents.IsCounted(running, call.Now));

    public static void Begin(Call call, EventRecord running, int phase)
    {
        if (running.Expedition is not { } expedition || !IsOpen(call, running, phase))
            throw new GameError(400, "This event is over");
        if (expedition.AttemptEnds > call.Now)
            return;
        Wallet.Pay(call, "event_tickets", 1);
        Enter(call, running, expedition.MissionId);
        var end = running.Phases[phase].End;
        expedition.AttemptEnds = call.Now + _attempt < end ? call.Now + _attempt : end;
        expedition.Rest();
    }

    /// <summary>The crew flies home, also from a conflict that isn't over.</summary>
    public static void End(Call call, EventRecord running)
    {
        if (running.Expedition is not { } expedition)
            throw new GameError(400, "This event is over");
        if (ConflictRecord.Of(call) is { } run && run.MissionId == expedition.MissionId)
            Conflicts.End(call, run);
        expedition.AttemptEnds = null;
        expedition.Rest();
    }

    /// <summary>Refuses what can be played only during an attempt.</summary>
    public static void Check(Call call, MissionRecord mission)
    {
        if (mission.Type == MissionType.Expedition && !(Running(call, mission)?.AttemptEnds > call.Now))
            throw new GameError(400, "This attempt is over");
    }

    /// <summary>What a won conflict brings the captain in the event; nothing for other missions.</summary>
    public static IEnumerable<JsonObject> Points(Call call, MissionRecord mission, int mastery) => EventOf(call, mission.Id) is not { } running ? [] :
    [
        new RewardRecord(RewardType.EventPoints)
        {
            Of = running.Id,
            Symbol = running.Symbol,
            Name = call.Translate("Event points"),
            Quantity = _points[mastery],
            Icon = Records.Icon("event_expedition_icon"),
        },
    ];

    /// <summary>The end that a captain chooses for a conflict can be a vote on how the expedition goes on. It is cast once.</summary>
    public static void CountVote(Call call, MissionRecord mission, ConflictRecord run)
    {
        if (Running(call, mission) is { Vote: null } expedition
            && VotesAfter(call.World, expedition).FirstOrDefault(way => way.Int("quest") == run.Id && way.Int("challenge") == run.Results.LastOrDefault()?.Id) is { } chosen)
            expedition.Vote = chosen.Text("vote");
    }

    /// <summary>The ways to go on among which an expedition lets the captains choose.</summary>
    public static IEnumerable<JsonObject> VotesAfter(World world, ExpeditionRecord expedition) =>
        world["expeditions"].Objects().First(known => new ExpeditionRecord(known).MissionId == expedition.MissionId)[Votes].Objects();

    public static void CountStar(Call call, MissionRecord mission)
    {
        if (Running(call, mission) is { } expedition)
            expedition.Stars++;
    }

    private static ExpeditionRecord? Running(Call call, MissionRecord mission) => EventOf(call, mission.Id)?.Expedition;

    private static bool IsOpen(Call call, EventRecord running, int phase) =>
        running.OpenedPhase == phase && running.Opened.End > call.Now;

    private static void Enter(Call call, EventRecord running, int id)
    {
        var run = running.Instance;
        var known = call.Player.Hidden[Runs]?[$"{id}"] is { } last ? (int)last : 0;
        if (Missions.Find(call, id) is { } mission && (known == run || known == 0 && mission.EventId == running.Id))
        {
            call.Repeat(mission, mission.Json.Select(field => field.Key).ToList());
            return;
        }
        Missions.Find(call, id)?.Remove();
        Missions.Start(call, id);
        var begun = Missions.Find(call, id)!;
        (begun.EventId, begun.Phase) = (running.Id, running.OpenedPhase);
        call.Remember(Runs, $"{id}", run);
    }
}
