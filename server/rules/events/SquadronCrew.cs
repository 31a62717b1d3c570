using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Whom the leader of a squadron lends for an event's shuttle missions. The members take them along, one mission at a time, and the
/// leader gets points for each that comes back.
/// </summary>
internal static class SquadronCrew
{
    private const string Borrowed = "crew_borrows";
    private const int LenderPoints = 20;

    /// <summary>The best of the crew of the player's squadron leader; null for whoever leads or has no squadron.</summary>
    public static CrewRecord? Lent(Call call) =>
        call.Fleets.Find(call.Player.SquadId) is { } squad ? call.Fleets.LeaderOf(squad)?.Crew.MaxBy(member => member.Skills.Sum(skill => skill.Value.Int("core", 0))) : null;

    /// <summary>Takes them along on a mission of an event that allows it.</summary>
    public static CrewRecord Borrow(Call call, ShuttleAdventureRecord adventure, int id)
    {
        if (Lent(call) is not { } lent || lent.Id != id || ShuttleEvents.HelpFor(call, adventure)?.TakesGuests != true)
            throw new GameError(400, "Your squadron lends nobody for this mission");
        var borrowed = call.Character[Borrowed]!.AsArray();
        if (borrowed.Count > 0)
            throw new GameError(400, "They are away already");
        call.Add(borrowed, lent);
        return new(lent, call);
    }

    /// <summary>Whoever was borrowed for a shuttle goes back to their own ship. False when there was nobody.</summary>
    public static bool GiveBack(Call call, ShuttleRecord shuttle)
    {
        var aboard = call.Character[Borrowed].Objects().Select(member => new CrewRecord(member, call)).Where(member => member.IsOn(shuttle)).ToList();
        aboard.ForEach(member => member.Remove());
        return aboard.Count > 0;
    }

    /// <summary>Nobody could come home from a shuttle once, or was to be had without one.</summary>
    public static void SendHome(PlayerState player)
    {
        var away = player.Character["shuttle_adventures"].Objects().SelectMany(adventure => new ShuttleAdventureRecord(adventure).Shuttles).Where(shuttle => shuttle.IsAway).ToList();
        var borrowed = player.Character[Borrowed]!.AsArray();
        foreach (var member in borrowed.Objects().Where(member => !away.Exists(new CrewRecord(member).IsOn)).ToList())
            borrowed.Remove(member);
    }

    /// <summary>Other captains of a squadron that the player leads have come back meanwhile, with whom he lends.</summary>
    public static void Thank(Call call, DateTimeOffset since)
    {
        if (call.Squad is not { IsLeader: true } squad || !call.Character["crew_shares"].Objects().Any(share => call.Crew.Any(member => member.Id == share.Int("id") && !member.IsDismissed)))
            return;
        foreach (var running in call.Events)
        {
            var points = LenderPoints * ShuttleEvents.CountMissions(call, running, squad.Id, since);
            if (points == 0)
                continue;
            running.BonusPoints += points;
            GameEvents.Earn(call, running, points, EventGoalRecord.Everybody);
        }
    }
}
