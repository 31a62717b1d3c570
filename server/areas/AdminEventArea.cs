/*
 * Changes the points, votes and crew wear in the event that is running. All routes get the event
 * through Open, which throws when nothing counts in it at the moment, and amounts of points come
 * through Points, which refuses what is out of range. Votes and wear also need an expedition in
 * the event, and votes need a phase that offers some.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>The points that developers have in their events, and how worn out their crew is.</summary>
internal static class AdminEventArea
{
    private const int MostPoints = 10_000_000, MostDebuffs = 100;

    public static void Map(Routes routes)
    {
        routes.Get("admin/give_event_victory_points", call => GameEvents.Earn(call, Open(call), Points(call), faction: -1), "instance_id", "points");
        routes.Get("admin/give_event_squad_points", HelpSquadron, "instance_id", "points");
        routes.Get("admin/give_event_communal_goal_points", HelpFaction, "instance_id", "faction", "points");
        routes.Get("admin/give_event_vote_points", Vote, "instance_id", "symbol", "for_player", "points");
        routes.Get("admin/set_debuffs", SetDebuffs, "instance_id", "crew", "debuffs");
    }

    private static void HelpSquadron(Call call)
    {
        if (call.Squad is null)
            throw new DeveloperError(400, "You are in no squadron");
        Open(call).SquadronPoints += Points(call);
    }

    private static void HelpFaction(Call call)
    {
        var faction = call.World.Find("factions", call.Text("faction")) ?? throw new GameError(400, "There is no such faction");
        // Help tells by its result whether the faction takes part, so the error comes from the
        // attempt itself and not from a check before it.
        if (!GameEvents.Help(Open(call), Points(call), faction.Int("id")))
            throw new DeveloperError(400, "This faction has no part in the event");
    }

    /// <summary>Others vote for a way. The captain's own vote gets so much weight, and he is brought to it if he hasn't cast it.</summary>
    private static void Vote(Call call)
    {
        var running = Open(call);
        // The pattern fails on an empty list. Otherwise first is the first vote, needed below for
        // its quest, and ways is the whole list with the first included.
        if (running.Expedition is not { } expedition || Expeditions.VotesAfter(call.World, expedition).ToList() is not [var first, ..] ways)
            throw new DeveloperError(400, "There is no vote in this phase");
        if (!call.Has("for_player"))
        {
            var way = ways.Find(way => way.Text("symbol") == call.Text("symbol")) ?? throw new DeveloperError(400, "There is no such vote. There are: " + string.Join(", ", ways.Select(way => way.Text("symbol"))));
            expedition.AddVotes(way.Text("vote"), Points(call));
            return;
        }
        expedition.OwnWeight = Points(call);
        // A vote that has been cast only needed its new weight. Otherwise the phase is begun,
        // which has to happen before its mission is looked up, and played until the quest of the
        // first vote is next.
        if (expedition.Vote is not null)
            return;
        Expeditions.Begin(call, running, running.OpenedPhase);
        AdminMissionArea.Play(call, Missions.Find(call, expedition.MissionId)!, upTo: first.Int("quest"));
    }

    private static void SetDebuffs(Call call)
    {
        var expedition = Open(call).Expedition ?? throw new DeveloperError(400, "This event is no expedition");
        // Wear is clamped where points are refused: 250 becomes 100, and -5 becomes 0.
        expedition.SetWear(Quarters.Member(call, call.Int("crew")).Id, Math.Clamp(call.Int("debuffs"), 0, MostDebuffs));
    }

    /// <summary>
    /// The "is var" part matches whatever it gets and only names the event, so that the one tested
    /// is also the one returned.
    /// </summary>
    private static EventRecord Open(Call call) => GameEvents.Running(call) is var running && GameEvents.IsOpen(running, call.Now) ? running : throw new DeveloperError(400, "Nothing counts in this event now");

    /// <summary>
    /// 1 and 10,000,000 pass, while 0 and 10,000,001 are refused.
    /// </summary>
    private static int Points(Call call) => call.Int("points") is > 0 and <= MostPoints and var points ? points : throw new DeveloperError(400, "So many points can't be given");
}
