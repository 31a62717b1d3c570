using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which shuttle missions for some factions bring points, to the captain and to the faction.</summary>
internal sealed class ShuttleEvents : EventContent
{
    private const int MissionPoints = 200;

    public override string Kind => EventKind.Shuttles;

    /// <summary>
    /// What a mission brings in the event in which its faction takes part, as the client names it beforehand: while several run, one that a
    /// token has paid for in that on which it was spent.
    /// </summary>
    public static IEnumerable<JsonObject> Rewards(Call call, ShuttleAdventureRecord adventure)
    {
        var (faction, spentOn) = (adventure.FactionId, adventure.EventId);
        return call.Events
            .Where(running => GameEvents.IsOpen(running, call.Now) && ShuttleHelpRecord.Of(running).Any(help => help.Token == TokenOf(call.World, faction)))
            .OrderByDescending(running => running.Instance == spentOn).Take(1)
            .Select(running => Points(running, MissionPoints, faction).Json);
    }

    /// <summary>What an event changes about a mission; null when none does. A mission that a token has paid for stays as it is.</summary>
    public static ShuttleHelpRecord? HelpFor(Call call, ShuttleAdventureRecord adventure)
    {
        if (adventure.TokenId != 0)
            return null;
        var token = TokenOf(call.World, adventure.FactionId);
        return call.Events.SelectMany(ShuttleHelpRecord.Of).FirstOrDefault(help => help.Token == token);
    }

    /// <summary>How many missions the other captains of a squadron have finished for an event since a moment.</summary>
    public static int CountMissions(Call call, EventRecord running, int squad, DateTimeOffset since) =>
        GameEvents.CountSteps(call, running, EventKind.Shuttles, squad, MissionPoints, since);

    public override JsonObject Begin(World world, EventRecord running, JsonObject phase) => ShuttleHelpRecord.Content(phase["factions"].Ints().Select(faction => new ShuttleHelpRecord([])
    {
        Token = TokenOf(world, faction),
        TakesGuests = true,
        CrewFactors = phase["crew_bonuses"]?.DeepClone().AsObject() ?? [],
        Rewards = [Points(running, MissionPoints, faction), .. FactionRecord.RewardsOf(world, faction).Select(reward => reward.DeepClone().AsObject())],
    }));

    /// <summary>No mission counts for the event any more.</summary>
    public override void End(Call call, EventRecord running) => ShuttleHelpRecord.End(call, running);

    private static int TokenOf(World world, int faction) => CharterKind.All(world).FirstOrDefault(charter => charter.FactionId == faction)?.Id ?? -1;
}
