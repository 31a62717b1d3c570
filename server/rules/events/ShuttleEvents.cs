using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which shuttle missions for some factions bring points, to the captain and to the faction.</summary>
internal sealed class ShuttleEvents : EventContent
{
    private const int MissionPoints = 200;

    public override string Kind => EventKind.Shuttles;

    /// <summary>What a mission brings in an event, as the client names it beforehand.</summary>
    public static IEnumerable<JsonObject> Rewards(Call call, ShuttleRecord shuttle) =>
        !shuttle.IsCounted && EventOf(call, shuttle.Adventure, call.Now) is { } running ? [Points(running, MissionPoints, shuttle.Adventure.FactionId).Json] : [];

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
        Seconds = Shuttles.Chartered(world, faction).Seconds,
        TakesGuests = true,
        CrewFactors = phase["crew_bonuses"]?.DeepClone().AsObject() ?? [],
        Rewards = [Points(running, MissionPoints, faction), .. FactionRecord.RewardsOf(world, faction).Select(reward => reward.DeepClone().AsObject())],
    }));

    /// <summary>Each of the factions has something to offer at once, in place of those who have no part in it.</summary>
    public override void Open(Call call, EventRecord running)
    {
        var offers = call.ShuttleAdventures.Where(offer => offer.TokenId == 0 && offer.Shuttles.All(shuttle => shuttle.State == ShuttleState.Revealed)).ToList();
        var others = offers.Where(offer => HelpFor(call, offer) is null).ToList();
        foreach (var offer in others.Take(ShuttleHelpRecord.Of(running).Count() - (offers.Count - others.Count)))
            Shuttles.Replace(call, offer.Shuttles[0]);
    }

    /// <summary>Whoever was back in time has earned the points, though nobody has met them yet. Later missions don't count.</summary>
    public override void End(Call call, EventRecord running)
    {
        foreach (var shuttle in call.ShuttleAdventures.SelectMany(adventure => adventure.Shuttles).Where(shuttle => shuttle is { IsAway: true, IsCounted: false } && shuttle.End <= running.Opened.End).ToList())
        {
            var adventure = shuttle.Adventure;
            if (EventOf(call, adventure, shuttle.End) != running)
                continue;
            (shuttle.Chance, shuttle.IsCounted) = (call.Random.NextDouble() < shuttle.Chance ? 1 : 0, true);
            if (shuttle.Chance == 0)
                continue;
            GameEvents.Earn(call, running, MissionPoints, adventure.FactionId);
            shuttle.Counted = Points(running, MissionPoints, adventure.FactionId).Json;
        }
        ShuttleHelpRecord.End(call, running);
    }

    /// <summary>
    /// The event in which a mission's faction takes part: while several run, for one that a token has paid for that on which it was spent.
    /// </summary>
    private static EventRecord? EventOf(Call call, ShuttleAdventureRecord adventure, DateTimeOffset at)
    {
        var (token, spentOn) = (TokenOf(call.World, adventure.FactionId), adventure.EventId);
        return call.Events.Where(running => GameEvents.IsOpen(running, at) && ShuttleHelpRecord.Of(running).Any(help => help.Token == token)).MaxBy(running => running.Instance == spentOn);
    }

    private static int TokenOf(World world, int faction) => CharterKind.All(world).FirstOrDefault(charter => charter.FactionId == faction)?.Id ?? -1;
}
