using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases with a voyage of their own, which ends with them. Its ship and people bring more antimatter when they suit the event.</summary>
internal sealed class VoyageEvents : EventContent
{
    private const int PointsPerFind = 12;

    private static readonly string[] _wishes =
    [
        "featured_ships", "featured_crews", "antimatter_bonus_for_featured_ship", "antimatter_bonus_for_featured_crew",
        "antimatter_bonus_crew_traits", "antimatter_bonus_per_crew_trait", "antimatter_bonus_ship_traits", "antimatter_bonus_per_ship_trait",
    ];

    public override string Kind => "voyage";

    public override JsonObject Begin(World world, JsonObject running, JsonObject phase)
    {
        var offer = VoyageRoutes.Find(world, phase.Text("voyage"));
        var content = new JsonObject
        {
            ["content_type"] = Kind,
            ["voyage_symbol"] = offer.Symbol,
            ["primary_skill"] = offer.FirstSkill,
            ["secondary_skill"] = offer.SecondSkill,
        };
        foreach (var wish in _wishes)
            content[wish] = phase[wish]!.DeepClone();
        return content;
    }

    /// <summary>The ship comes home, and what it had found is unloaded.</summary>
    public override void End(Call call, JsonObject running)
    {
        foreach (var voyage in call.Voyages.Where(voyage => voyage.EventId == running.Int("instance_id")).ToList())
            Homecoming.EndWithEvent(new(call, voyage));
    }

    /// <summary>The event in which a voyage can be started now.</summary>
    public static JsonObject FindFor(Call call, VoyageOfferRecord offer) =>
        GameEvents.Open(call, "voyage").FirstOrDefault(running => running["content"].Text("voyage_symbol", "") == offer.Symbol) ?? throw new GameError(400, "This event is over");

    /// <summary>Until when there is news of a voyage.</summary>
    public static DateTimeOffset EndOf(VoyageRun run) =>
        GameEvents.Find(run.Call, run.Record.EventId) is not { } running ? DateTimeOffset.MinValue
        : GameEvents.EndOf(running["phases"]![run.Record.Phase]!) is var end && end < run.Call.Now ? end : run.Call.Now;

    /// <summary>What a ship and its people bring because they suit the event.</summary>
    public static int AntimatterFor(JsonObject content, ShipRecord ship, IEnumerable<CrewRecord> crew)
    {
        return Bonus(ship, "ship") + crew.Sum(member => member.Antimatter + Bonus(member, "crew"));

        int Bonus(JsonObject who, string kind) => content[$"featured_{kind}s"].Texts().Contains(who.Text("symbol"))
            ? content.Int($"antimatter_bonus_for_featured_{kind}")
            : content[$"antimatter_bonus_{kind}_traits"].Texts().Count(trait => CrewSkills.HasTrait(who, trait)) * content.Int($"antimatter_bonus_per_{kind}_trait");
    }

    /// <summary>Points that were found on the way. They count at once.</summary>
    public static JsonObject Find(VoyageRun run) => PointsFor(run, PointsPerFind);

    public static JsonObject PointsFor(VoyageRun run, int points)
    {
        var reward = Points(GameEvents.Find(run.Call, run.Record.EventId) ?? throw new GameError(400, "This event is over"), points, faction: -1);
        reward["icon"] = Records.Picture("items_consumables/voyage_event_icon");
        return reward;
    }

    public static bool IsPoints(JsonObject reward) => reward.Text("type") == "Event";
}
