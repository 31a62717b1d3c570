/*
 * Takes timed events from opening to reward. GameEvents does the counting, in a recurring job as
 * well as on request; the handlers here find the running event or, for the rankings, a PastEvent,
 * and pass the outcome on. Refreshing means updating an event first and then repeating it to the
 * client. At the end Prepare sends the result, and the claim routes hand out what TakeSteps and
 * Settle return.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>Timed events: what happens in them by itself, their rankings, and what they bring.</summary>
internal static class EventArea
{
    public static void Map(Routes routes)
    {
        routes.Every(TimeSpan.FromSeconds(5), "events", GameEvents.GoOn);

        routes.Post("event/open", Open, "id");
        routes.Post("event/refresh", call => Refresh(call, GameEvents.Running(call)), "instance_id");
        // Runs over a copy of the list, so an update may add or remove events without breaking the
        // loop.
        routes.Post("event/refresh_all", call => call.Events.ToList().ForEach(running => Refresh(call, running)));
        routes.Post("event/refresh_current_phase", RefreshCurrentPhase, "instance_id");
        // Only repeats the points, without the update that the other refresh routes make.
        routes.Get("event/refresh_victory_points", call => GameEvents.Running(call).RepeatPoints(), "instance_id");

        routes.Get("event/recently_completed", ShowPast);
        routes.Get("event/leaderboard", ShowRanking, "instance_id", "max", "type");
        routes.Get("event/squadron_leaderboard", ShowSquadrons, "instance_id", "max", "type");
        routes.Get("event/squadron_rank", call => call.Ephemeral("squadron_rank", GameEvents.SquadronRanking(call, Past(call)).Own), "instance_id");

        routes.Post("event/prepare_for_resolution", Prepare, "instance_id");
        routes.Post("event/claim_threshold_rewards", call => Grants.Answer(call, GameEvents.TakeSteps(call, GameEvents.Running(call))), "instance_id");
        routes.Post("event/claim_rank_rewards", call => Grants.Answer(call, GameEvents.Settle(call, GameEvents.Running(call))), "instance_id");
        routes.Post("admin/set_voyage_event_phase_completion_delay", SetCounting, "instance_id", "delay");
    }

    private static void Open(Call call)
    {
        var opened = call.Events.FirstOrDefault(running => running.Id == call.Int("id")) ?? throw new GameError(400, "There is no such event");
        // Only an unstarted event changes its status, so opening it again doesn't throw it back
        // from a later one.
        if (opened.Status == EventStatus.Unstarted)
            opened.Status = EventStatus.Opened;
        Refresh(call, opened);
    }

    private static void Refresh(Call call, EventRecord running)
    {
        GameEvents.Update(call, running);
        running.Repeat();
    }

    private static void RefreshCurrentPhase(Call call)
    {
        var running = GameEvents.Running(call);
        GameEvents.Update(call, running);
        // The client gets only the phases here, after the same update that a full refresh makes.
        running.RepeatPhases();
    }

    private static void ShowPast(Call call) => call.Ephemeral("recently_completed_events", new JsonArray([.. PastEvent.Of(call.Player).Select(past => past.Describe())]));

    private static void ShowRanking(Call call)
    {
        var past = Past(call);
        var (places, own) = GameEvents.Ranking(call, past);
        call.Ephemeral("leaderboard", Cut(call, places, own));
        call.Ephemeral("player_rank", own);
        call.Ephemeral("player_score", past.Points);
    }

    private static void ShowSquadrons(Call call)
    {
        var (places, own) = GameEvents.SquadronRanking(call, Past(call));
        call.Ephemeral("leaderboard", Cut(call, places, own));
    }

    /// <summary>As many places as the client wants: the first, or those around its own.</summary>
    private static JsonArray Cut(Call call, List<PlaceRecord> places, int own)
    {
        var most = call.Int("max");
        // Places count from 1, so own - 1 is the player's index. With 100 places and 10 wanted,
        // place 50 starts the window at 44, and place 98 would start it at 92 but is held at 90 to
        // keep it full. With fewer places than wanted it starts at 0.
        var from = call.Text("type") == "centered" ? Math.Clamp(own - 1 - most / 2, 0, Math.Max(0, places.Count - most)) : 0;
        return new([.. places.Skip(from).Take(most).Select(place => place.Json)]);
    }

    private static void Prepare(Call call)
    {
        var ended = GameEvents.Running(call);
        // A result taken while points are still counted could change afterwards, so the client has
        // to ask again later.
        if (!GameEvents.IsOver(ended, call.Now))
            throw new GameError(400, "The points are still being counted. It takes a minute.");
        GameEvents.Update(call, ended);
        // It is too late for the story that leads into the event.
        if (ended.Story is { } story)
            story.Status = QuestStatus.Completed;
        // Each entry of the result is sent under its own key. The values are cloned, because a
        // JsonNode that belongs to the result can't have a second parent.
        foreach (var (key, value) in GameEvents.Result(call, ended).ToList())
            call.Ephemeral(key, value?.DeepClone());
    }

    private static void SetCounting(Call call)
    {
        GameEvents.CountFor(GameEvents.Running(call), call.Int("delay"));
        // CountFor gets the event but not the call, so the change is marked here.
        call.HasChanges = true;
    }

    private static PastEvent Past(Call call) => GameEvents.FindPast(call, call.Int("instance_id"));
}
