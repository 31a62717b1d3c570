using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which one ship fights a row of others, made of world/skirmishes.json.</summary>
internal sealed class SkirmishEvents : EventContent
{
    public override string Kind => EventKind.Skirmish;

    public override JsonObject Begin(World world, EventRecord running, JsonObject phase)
    {
        var rules = world["skirmishes"];
        var difficulties = rules["difficulties"]!.AsObject().Select(rule => (Name: rule.Key, Rule: rule.Value!)).ToList();
        // Ships, crew and intel stay from one phase to the next.
        var before = running.Skirmish;
        var next = new SkirmishRecord([])
        {
            Difficulty = before?.Difficulty ?? difficulties[0].Name,
            Battle = 0,
            Hull = 0,
            MaxHull = 0,
            Repair = 0,
            Ships = before?.Ships ?? difficulties.ToDictionary(difficulty => difficulty.Name, _ => SkirmishShipRecord.None),
            IntelState = before?.IntelState.DeepClone().AsObject() ?? Reserve.Full("intel", rules.Int("intel"), rules.Int("seconds_for_intel")),
            Price = rules.Int("start_cost"),
            Draws = 0,
            DrawPrice = rules.Int("reroll_cost"),
            DrawText = rules.Text("reroll_info"),
            State = SkirmishState.Available,
            FavouredCrew = phase["bonus_crew"]!.DeepClone(),
            FavouredTraits = phase["bonus_traits"]!.DeepClone(),
            BattleTraits = phase["battle_traits"]!.AsArray().Select(traits => traits!.DeepClone()),
            FavouredShips = phase["event_ships"].Texts().Select(symbol => world.Find("ships", symbol)!.Int("id")),
        };
        next.SetLimits(difficulties.Select(difficulty => (difficulty.Name, difficulty.Rule.Int("min"), difficulty.Rule.Int("max"))));
        next.SetOpponents(difficulties.Select(difficulty => (difficulty.Name, difficulty.Rule["opponents"].Objects().Select(opponent => Opponent(world, opponent)))));
        return next;
    }

    public override void End(Call call, EventRecord running) => Skirmishes.Forget(call, running);

    public static JsonObject PointsFor(EventRecord running, int points)
    {
        var reward = Points(running, points, faction: EventGoalRecord.Everybody);
        reward.Icon = Records.Picture("event_skirmish_icon", "atlas_qvm_icons2_info");
        return reward;
    }

    private static SkirmishOpponentRecord Opponent(World world, JsonObject opponent)
    {
        var ship = ShipRecord.New(world, world.Find("ships", opponent.Text("ship"))!, id: 0, level: 0);
        foreach (var (stat, factor) in new[] { ("shields", "toughness"), ("hull", "toughness"), ("attack", "power") })
            ship[stat] = (int)Math.Round(ship[stat] * opponent.Number(factor) / 100) * 100;
        ship.Name = opponent.Text("ship_name");
        ship.Actions.Add(CrewActions.Of(world, world.Find("crew", opponent.Text("face"))!, crewId: 0).Json);
        return new(ship, opponent.Int("points"));
    }
}
