using System.Text.Json.Nodes;

namespace LocalServer;

/// <remarks>Rankings, and what points and places bring. Each reward is paid once: on the way, or at the end.</remarks>
internal static partial class GameEvents
{
    /// <summary>What developers have added to the points of the player's squadron.</summary>
    public const string SquadronPoints = "squadron_points";

    /// <summary>Everybody who has points, the best first. The player's own place is 0 without any.</summary>
    /// <param name="past">An event as the calendar remembers it.</param>
    public static (List<JsonObject> Places, int Own) Ranking(Call call, JsonObject past)
    {
        var places = call.Captains.Rank(ContestOf(past), past.Int("points")).Where(place => place.Int("score") > 0).ToList();
        return (places, places.FindIndex(place => place.Int("id") == call.Player.Id) + 1);
    }

    /// <summary>The squadrons by what their members have gathered; the place of the player's is 0 without one.</summary>
    public static (List<JsonObject> Places, int Own) SquadronRanking(Call call, JsonObject past) =>
        RankGroups(call, past, call.Fleets.Squads, call.Account["squad"].Int("id", 0));

    /// <summary>The same for whole fleets.</summary>
    public static (List<JsonObject> Places, int Own) FleetRanking(Call call, JsonObject past) =>
        RankGroups(call, past, call.Fleets.All, call.Account["fleet"].Int("id", 0));

    /// <summary>The events that have begun, the present ones first.</summary>
    public static IEnumerable<JsonObject> Latest(Call call) =>
        call.Character["events"].Objects().Where(running => BeginOf(running) <= call.Now).Select(running => PastOf(call.World, running)).Concat(PastEvents(call));

    /// <summary>An event that the player has or has had.</summary>
    public static JsonObject FindPast(Call call, int instance) =>
        Find(call, instance) is { } running ? PastOf(call.World, running)
        : call.Player.Hidden[Past].Objects().FirstOrDefault(past => past.Int("instance_id") == instance) ?? throw new GameError(400, "There is no such event");

    public static IEnumerable<JsonObject> PastEvents(Call call) => call.Player.Hidden[Past].Objects();

    /// <summary>How an event that is over has ended for the player.</summary>
    public static JsonObject Result(Call call, JsonObject running)
    {
        var past = PastOf(call.World, running);
        var squadron = SquadronRanking(call, past).Own;
        return new()
        {
            ["final_rank"] = Ranking(call, past).Own,
            ["final_squad_rank"] = squadron,
            ["no_squad_reason"] = squadron > 0 ? null : call.Translate("You were in no squadron"),
            ["winning_faction_id"] = WinnerOf(running["phases"]!.AsArray()[^1]!.AsObject()).Int("faction_id", 0),
        };
    }

    /// <summary>Takes what the points have brought so far: the player's own, and those that all have gathered together.</summary>
    public static List<JsonObject> TakeSteps(Call call, JsonObject running) => [.. Offers.Together(Take(call, running))];

    /// <summary>Closes an event that is over, and gives back all that it still brings.</summary>
    public static List<JsonObject> Settle(Call call, JsonObject running)
    {
        if (!IsOver(running, call.Now))
            throw new GameError(400, "This event isn't over yet");
        Update(call, running);
        var rewards = Take(call, running);
        if (running.Int("victory_points") > 0)
        {
            var past = PastOf(call.World, running);
            rewards.AddRange(PrizeFor(running["ranked_brackets"], Ranking(call, past).Own));
            rewards.AddRange(PrizeFor(running["squadron_ranked_brackets"], SquadronRanking(call, past).Own));
            call.Did("event", with: running);
            call.Did("event_rank", Ranking(call, past).Own, running);
        }
        Remove(call, running);
        return [.. Offers.Together(rewards)];
    }

    /// <summary>How often the other captains of a group have gathered so many points since a moment, in the phases of one kind.</summary>
    public static int CountSteps(Call call, JsonObject running, string kind, int group, int points, DateTimeOffset since)
    {
        var (contest, from, steps) = (ContestOf(PastOf(call.World, running)), BeginOf(running), 0);
        foreach (var (phase, archetype) in running["phases"].Objects().Zip(Archetype(call.World, running)?["phases"].Objects() ?? []))
        {
            var (begin, end) = (from > since ? from : since, EndOf(phase) < call.Now ? EndOf(phase) : call.Now);
            if (archetype.Text("kind") == kind && begin < end)
                steps += Reached(end) - Reached(begin);
            from = EndOf(phase);
        }
        return steps;

        int Reached(DateTimeOffset at) => new Captains(call.World, call.Player, at).In(group).Sum(captain => captain.Points(contest) / points);
    }

    private static List<JsonObject> Take(Call call, JsonObject running)
    {
        var points = running.Int("victory_points");
        var rewards = running["unclaimed_threshold_rewards"].Objects().Select(Copy).ToList();
        foreach (var (key, value) in Standing(running, points, claimed: points))
            call.Set(running, key, value);
        // Whoever has done nothing for the goals gets nothing for them.
        if (points <= 0)
            return rewards;
        foreach (var phase in running["phases"].Objects())
        {
            foreach (var goal in phase["goals"].Objects())
            {
                var (reached, claimed) = (goal.Int("victory_points"), goal.Int("claimed_reward_points", 0));
                var steps = goal["rewards"].Objects().Where(step => step.Int("points") <= reached && step.Int("points") > claimed).ToList();
                if (steps.Count == 0)
                    continue;
                rewards.AddRange(steps.SelectMany(step => step["rewards"].Objects()).Select(Copy));
                call.Set(goal, "claimed_reward_points", steps[^1].Int("points"));
            }
            if (EndOf(phase) > call.Now)
                break;
        }
        return rewards;
    }

    private static IEnumerable<JsonObject> PrizeFor(JsonNode? brackets, int rank) => brackets.Objects()
        .FirstOrDefault(bracket => rank >= bracket.Int("first") && (bracket.Int("last") == -1 || rank <= bracket.Int("last")))?["rewards"].Objects().Select(Copy) ?? [];

    private static Contest ContestOf(JsonObject past) => new(past.Text("symbol"), Moment.Read(past["begin"]!), Moment.Read(past["end"]!), past.Int("best"));

    private static (List<JsonObject> Places, int Own) RankGroups(Call call, JsonObject past, IEnumerable<JsonObject> groups, int own)
    {
        var contest = ContestOf(past);
        var points = call.Captains.All.Where(captain => captain.Fleet != 0).Select(captain => (captain.Fleet, captain.Squad, Points: captain.Points(contest))).ToList();
        var places = groups.Select(group => (Group: group, Id: group.Int("id")))
            .Select(place => (place.Group, Score: points.Where(member => member.Fleet == place.Id || member.Squad == place.Id).Sum(member => member.Points) + (place.Id == own ? past.Int("points") + past.Int(SquadronPoints, 0) : 0)))
            .OrderByDescending(place => place.Score).Select((place, i) => new JsonObject
            {
                ["squad_id"] = place.Group.Int("id"),
                ["name"] = place.Group.Text("slabel"),
                ["rank"] = i + 1,
                ["score"] = place.Score,
            }).ToList();
        return (places, own == 0 ? 0 : places.FindIndex(place => place.Int("squad_id") == own) + 1);
    }

    private static JsonObject Copy(JsonObject reward) => reward.DeepClone().AsObject();
}
