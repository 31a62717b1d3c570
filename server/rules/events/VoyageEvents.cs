using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases with a voyage of their own, which ends with them. Its ship and people bring more antimatter when they suit the event.</summary>
internal sealed class VoyageEvents : EventContent
{
    private const int PointsPerFind = 12;

    public override string Kind => EventKind.Voyage;

    public override JsonObject Begin(World world, EventRecord running, JsonObject phase) => new VoyageWishesRecord(VoyageRoutes.Find(world, phase.Text("voyage")), phase);

    /// <summary>The ship comes home, and what it had found is unloaded.</summary>
    public override void End(Call call, EventRecord running)
    {
        foreach (var voyage in call.Voyages.Where(voyage => voyage.EventId == running.Instance).ToList())
            Homecoming.EndWithEvent(new(call, voyage));
    }

    /// <summary>The event in which a voyage can be started now.</summary>
    public static EventRecord FindFor(Call call, VoyageOfferRecord offer) =>
        GameEvents.Open(call, EventKind.Voyage).FirstOrDefault(running => running.Voyage!.Voyage == offer.Symbol) ?? throw new GameError(400, "This event is over");

    /// <summary>Until when there is news of a voyage.</summary>
    public static DateTimeOffset EndOf(VoyageRun run) =>
        GameEvents.Find(run.Call, run.Record.EventId) is not { } running ? DateTimeOffset.MinValue
        : running.Phases[run.Record.Phase].End is var end && end < run.Call.Now ? end : run.Call.Now;

    /// <summary>What a ship and its people bring because they suit the event.</summary>
    public static int AntimatterFor(VoyageWishesRecord wishes, ShipRecord ship, IEnumerable<CrewRecord> crew) =>
        wishes.AntimatterFor(ship) + crew.Sum(member => member.Antimatter + wishes.AntimatterFor(member));

    /// <summary>Points that were found on the way. They count at once.</summary>
    public static JsonObject Find(VoyageRun run) => PointsFor(run, PointsPerFind);

    public static JsonObject PointsFor(VoyageRun run, int points)
    {
        var reward = Points(GameEvents.Find(run.Call, run.Record.EventId) ?? throw new GameError(400, "This event is over"), points, faction: EventGoalRecord.Everybody);
        reward.Icon = Records.Picture("items_consumables/voyage_event_icon");
        return reward;
    }

    public static bool IsPoints(JsonObject reward) => new RewardRecord(reward).Type == RewardType.EventPoints;
}
