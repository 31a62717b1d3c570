/*
 * Builds the content of a skirmish phase from the world's data and from what the phase before has
 * left. Begin makes a record in the state Available, with each difficulty's ship limits and
 * opponents; Skirmishes then moves that record from state to state as the player enters, fights
 * and chooses. PointsFor makes the reward that Skirmishes hands out for each victory.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which one ship fights a row of others, made of world/skirmishes.json.</summary>
internal sealed class SkirmishEvents : EventContent
{
    public override string Kind => EventKind.Skirmish;

    public override JsonObject Begin(World world, EventRecord running, JsonObject phase)
    {
        var (plan, levels) = (new SkirmishPlan(world), new SkirmishPlan(world).Levels);
        // Ships, crew and intel stay from one phase to the next.
        var before = running.Skirmish;
        // Without an earlier phase, the first difficulty in the data is chosen and the intel
        // starts full. JSON is cloned because a node can have only one parent.
        var next = new SkirmishRecord([])
        {
            Difficulty = before?.Difficulty ?? levels[0].Name,
            Battle = 0,
            Hull = 0,
            MaxHull = 0,
            Repair = 0,
            Ships = before?.Ships ?? levels.ToDictionary(level => level.Name, _ => SkirmishShipRecord.None),
            IntelState = before?.IntelState.DeepClone().AsObject() ?? Reserve.Full("intel", plan.Intel, plan.SecondsForIntel),
            Price = plan.Price,
            Draws = 0,
            DrawPrice = plan.DrawPrice,
            DrawText = plan.DrawText,
            State = SkirmishState.Available,
            FavouredCrew = phase["bonus_crew"]!.DeepClone(),
            FavouredTraits = phase["bonus_traits"]!.DeepClone(),
            BattleTraits = phase["battle_traits"]!.AsArray().Select(traits => traits!.DeepClone()),
            FavouredShips = phase["event_ships"].Texts().Select(symbol => new ShipRecord(world.Find("ships", symbol)!).Id),
        };
        next.SetLimits(levels.Select(level => (level.Name, level.Least, level.Most)));
        // The order matters: the count of battles won is the index of the next opponent.
        next.SetOpponents(levels.Select(level => (level.Name, level.Opponents.Select(opponent => Opponent(world, opponent)))));
        return next;
    }

    /// <summary>After a victory the loot waits, too.</summary>
    public override bool IsUnderWay(Call call, EventRecord running) => running.Skirmish!.State is SkirmishState.Battling or SkirmishState.Won;

    /// <summary>
    /// Only a current battle of this very event is dropped; any other goes on.
    /// </summary>
    public override void Close(Call call, EventRecord running) => Skirmishes.Forget(call, running);

    public static JsonObject PointsFor(EventRecord running, int points)
    {
        var reward = Points(running, points, faction: EventGoalRecord.Everybody);
        reward.Icon = Records.Picture("event_skirmish_icon", "atlas_qvm_icons2_info");
        return reward;
    }

    private static SkirmishOpponentRecord Opponent(World world, SkirmishOpponentPlan opponent)
    {
        var ship = ShipRecord.New(world, world.Find("ships", opponent.Ship)!, id: 0, level: 0);
        // Scaled values are rounded to whole hundreds: 1234 at a factor of 1.5 gives 1851, so
        // 1900.
        foreach (var (stat, factor) in new[] { ("shields", opponent.Toughness), ("hull", opponent.Toughness), ("attack", opponent.Power) })
            ship[stat] = (int)Math.Round(ship[stat] * factor / 100) * 100;
        ship.Name = opponent.ShipName;
        ship.Actions.Add(CrewActions.Of(world, world.Find("crew", opponent.Face)!, crewId: 0).Json);
        return new(ship, opponent.Points);
    }
}
