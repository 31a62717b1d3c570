using System.Text.Json.Nodes;

namespace LocalServer;

/// <remarks>Rankings, and what points and places bring. Each reward is paid once: on the way, or at the end.</remarks>
internal static partial class GameEvents
{
    /// <summary>Everybody who has points, the best first. The player's own place is 0 without any.</summary>
    public static (List<PlaceRecord> Places, int Own) Ranking(Call call, PastEvent past)
    {
        var places = call.Captains.Rank(past.Contest, past.Points).Where(place => place.Score > 0).ToList();
        return (places, places.FindIndex(place => place.Who == call.Player.Id) + 1);
    }

    /// <summary>The squadrons by what their members have gathered; the place of the player's is 0 without one.</summary>
    public static (List<PlaceRecord> Places, int Own) SquadronRanking(Call call, PastEvent past) =>
        RankGroups(call, past, call.Fleets.Squads, call.Player.SquadId);

    /// <summary>The same for whole fleets.</summary>
    public static (List<PlaceRecord> Places, int Own) FleetRanking(Call call, PastEvent past) =>
        RankGroups(call, past, call.Fleets.All, call.Player.FleetId);

    /// <summary>The events that have begun, the present ones first.</summary>
    public static IEnumerable<PastEvent> Latest(Call call) =>
        call.Events.Where(running => running.Begin <= call.Now).Select(running => PastOf(call.World, running)).Concat(PastEvent.Of(call.Player));

    /// <summary>An event that the player has or has had.</summary>
    public static PastEvent FindPast(Call call, int instance) =>
        Find(call, instance) is { } running ? PastOf(call.World, running)
        : PastEvent.Of(call.Player).FirstOrDefault(past => past.Instance == instance) ?? throw new GameError(400, "There is no such event");

    /// <summary>How an event that is over has ended for the player.</summary>
    public static JsonObject Result(Call call, EventRecord running)
    {
        var past = PastOf(call.World, running);
        var squadron = SquadronRanking(call, past).Own;
        return new()
        {
            ["final_rank"] = Ranking(call, past).Own,
            ["final_squad_rank"] = squadron,
            ["no_squad_reason"] = squadron > 0 ? null : call.Translate("You were in no squadron"),
            ["winning_faction_id"] = running.Phases[^1].Winner?.FactionId ?? 0,
        };
    }

    /// <summary>Takes what the points have brought so far: the player's own, and those that all have gathered together.</summary>
    public static List<JsonObject> TakeSteps(Call call, EventRecord running) => [.. Offers.Together(Take(call, running))];

    /// <summary>Closes an event that is over, and gives back all that it still brings.</summary>
    public static List<JsonObject> Settle(Call call, EventRecord running)
    {
        if (!IsOver(running, call.Now))
            throw new GameError(400, "This event isn't over yet");
        Update(call, running);
        var rewards = Take(call, running);
        if (running.Points > 0)
        {
            var past = PastOf(call.World, running);
            rewards.AddRange(PrizeFor(running.Brackets, Ranking(call, past).Own));
            rewards.AddRange(PrizeFor(running.SquadronBrackets, SquadronRanking(call, past).Own));
            call.Did("event", with: running);
            call.Did("event_rank", Ranking(call, past).Own, running);
        }
        Remove(call, running);
        return [.. Offers.Together(rewards)];
    }

    /// <summary>How often the other captains of a group have gathered so many points since a moment, in the phases of one kind.</summary>
    public static int CountSteps(Call call, EventRecord running, string kind, int group, int points, DateTimeOffset since)
    {
        var (contest, from, steps) = (PastOf(call.World, running).Contest, running.Begin, 0);
        foreach (var (phase, plan) in running.Phases.Zip(EventPlan.Find(call.World, running.Symbol)?.Phases ?? []))
        {
            var (begin, end) = (from > since ? from : since, phase.End < call.Now ? phase.End : call.Now);
            if (plan.Kind == kind && begin < end)
                steps += Reached(end) - Reached(begin);
            from = phase.End;
        }
        return steps;

        int Reached(DateTimeOffset at) => new Captains(call.World, call.Player, at).In(group).Sum(captain => captain.Points(contest) / points);
    }

    private static List<JsonObject> Take(Call call, EventRecord running)
    {
        var rewards = running.Due.Select(Copy).ToList();
        Stand(running, running.Points, claimed: running.Points);
        // Whoever has done nothing for the goals gets nothing for them.
        if (running.Points <= 0)
            return rewards;
        foreach (var phase in running.Phases)
        {
            foreach (var goal in phase.Goals)
            {
                var steps = goal.Steps.Where(step => step.Points <= goal.Points && step.Points > goal.ClaimedPoints).ToList();
                if (steps.Count == 0)
                    continue;
                rewards.AddRange(steps.SelectMany(step => step.Rewards).Select(Copy));
                goal.ClaimedPoints = steps[^1].Points;
            }
            if (phase.End > call.Now)
                break;
        }
        return rewards;
    }

    private static IEnumerable<JsonObject> PrizeFor(IEnumerable<BracketRecord> brackets, int rank) => brackets.FirstOrDefault(bracket => bracket.Has(rank))?.Rewards.Select(Copy) ?? [];

    private static (List<PlaceRecord> Places, int Own) RankGroups(Call call, PastEvent past, IEnumerable<FleetGroup> groups, int own)
    {
        var contest = past.Contest;
        var points = call.Captains.All.Where(captain => captain.Fleet != 0).Select(captain => (captain.Fleet, captain.Squad, Points: captain.Points(contest))).ToList();
        var places = groups
            .Select(group => (Group: group, Score: points.Where(member => member.Fleet == group.Id || member.Squad == group.Id).Sum(member => member.Points) + (group.Id == own ? past.Points + past.SquadronPoints : 0)))
            .OrderByDescending(place => place.Score).Select((place, i) => new PlaceRecord(place.Group.Id, place.Group.Name, i + 1, place.Score)).ToList();
        return (places, own == 0 ? 0 : places.FindIndex(place => place.Who == own) + 1);
    }

    private static JsonObject Copy(JsonObject reward) => reward.DeepClone().AsObject();
}
