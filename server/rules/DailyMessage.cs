namespace LocalServer;

/// <summary>What the harbour office has to say today. It speaks of nothing that the captain can't do yet, and of nothing that he has done: it offers nobody a fleet who has one.</summary>
internal static class DailyMessage
{
    private const int NotesOnSunday = 2;

    /// <summary>To be called once a day. Everybody of a level reads the same, and nobody the same twice in a row.</summary>
    public static void Renew(Call call)
    {
        var today = (int)(call.Now - DateTimeOffset.UnixEpoch).TotalDays;
        var last = DailyMessageRecord.Of(call)?.Title;
        // One that has come back since is still to be unloaded.
        var isShuttleAway = call.ShuttleAdventures.Any(adventure => adventure.Shuttles.Any(shuttle => shuttle.IsAway));
        var fitting = call.World["messages"].Objects()
            .Where(message => (message["feature"] is not { } feature || Openings.IsOpen(call, (string)feature!))
                && !(message.Is("seeks_fleet") && call.Player.FleetId != 0) && !(message.Is("seeks_shuttle") && isShuttleAway) && message.Text("title") != last).ToList();
        var message = fitting[today % fitting.Count];
        // On Sundays the whole board is read out. What hangs farthest from today's note has not been read for the longest time.
        var further = call.Now.DayOfWeek == DayOfWeek.Sunday && fitting.Count > NotesOnSunday * 2
            ? Enumerable.Range(0, NotesOnSunday).Select(i => fitting[(today + fitting.Count / 2 + i) % fitting.Count]) : [];
        DailyMessageRecord.Set(call, new(message.Text("title"), message.Text("text"), message["image"]!, further));
    }
}
