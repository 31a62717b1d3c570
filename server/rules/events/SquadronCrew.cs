using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// Whom the leader of a squadron lends for an event's shuttle missions. The members take them along, one mission at a time, and the
/// leader gets points for each that comes back.
/// </summary>
internal static class SquadronCrew
{
    private const string Borrowed = "crew_borrows", Shared = "crew_shares";
    private const int LenderPoints = 20;

    /// <summary>The best of the crew of the player's squadron leader; null for whoever leads or has no squadron.</summary>
    public static CrewRecord? Lent(Call call) =>
        call.Fleets.Find(call.Player.SquadId) is { } squad ? call.Fleets.LeaderOf(squad)?.Crew.MaxBy(member => member.Abilities.Sum(skill => skill.Ability.Core)) : null;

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
        var away = player.Character[ShuttleAdventureRecord.List].Objects().SelectMany(adventure => new ShuttleAdventureRecord(adventure).Shuttles).Where(shuttle => shuttle.IsAway).ToList();
        var borrowed = player.Character[Borrowed]!.AsArray();
        foreach (var member in borrowed.Objects().Where(member => !away.Exists(new CrewRecord(member).IsOn)).ToList())
            borrowed.Remove(member);
    }

    /// <summary>Offers one of the player's own crew to the squadron.</summary>
    public static void Lend(Call call, int id)
    {
        if (!call.Character.ContainsKey(Shared))
            call.Set(call.Character, Shared, new JsonArray());
        var shares = call.Character[Shared]!.AsArray();
        if (shares.WithId(id) is not null)
            return;
        // Whoever has left takes nobody's place.
        foreach (var gone in shares.Objects().Where(share => !IsAboard(call, share)).ToList())
            call.Remove(gone);
        if (shares.Count >= Vip.Value(call.World, call.Player, "shared_crew_limit"))
            throw new GameError(400, "You can't lend any more crew");
        call.Add(shares, new JsonObject { ["id"] = id });
    }

    public static void TakeBack(Call call, int id) =>
        call.Remove(call.Character[Shared].WithId(id) ?? throw new GameError(400, "You don't lend this crew member"));

    /// <summary>Other captains of a squadron that the player leads have come back meanwhile, with whom he lends.</summary>
    public static void Thank(Call call, DateTimeOffset since)
    {
        if (call.Squad is not { IsLeader: true } squad || !call.Character[Shared].Objects().Any(share => IsAboard(call, share)))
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

    private static bool IsAboard(Call call, JsonObject share) => Quarters.FindAboard(call, share.Int("id")) is not null;
}
