using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Phases in which one ship fights a row of others, made of world/skirmishes.json.</summary>
internal sealed class SkirmishEvents : EventContent
{
    public override string Kind => Skirmishes.Kind;

    public override JsonObject Begin(World world, JsonObject running, JsonObject phase)
    {
        var rules = world["skirmishes"];
        var difficulties = rules["difficulties"]!.AsObject();
        // Ships, crew and intel stay from one phase to the next.
        var before = running["content"] is JsonObject last && last.Text("content_type") == Kind ? last : null;
        return new()
        {
            ["content_type"] = Kind,
            ["current_difficulty"] = before?.Text("current_difficulty") ?? difficulties.First().Key,
            ["battle_index"] = 0,
            ["hull"] = 0,
            ["max_hull"] = 0,
            ["exp_hull_repair"] = 0,
            ["configs"] = before?["configs"]!.DeepClone() ?? Each(difficulties, _ => new() { ["current_ship_id"] = 0, ["current_ship"] = null, ["ship_bonus_hull"] = 0, ["crew"] = new JsonArray() }),
            ["currency"] = before?["currency"]!.DeepClone() ?? Reserve.Full("intel", rules.Int("intel"), rules.Int("seconds_for_intel")),
            ["start_cost"] = rules.Int("start_cost"),
            ["rerolls_available"] = 0,
            ["reroll_cost"] = rules.Int("reroll_cost"),
            ["reroll_info"] = rules.Text("reroll_info"),
            ["progress"] = Skirmishes.Available,
            ["bonus_crew"] = phase["bonus_crew"]!.DeepClone(),
            ["bonus_traits"] = phase["bonus_traits"]!.DeepClone(),
            ["battle_traits"] = new JsonArray([.. phase["battle_traits"]!.AsArray().Select(traits => new JsonObject { ["traits"] = traits!.DeepClone() })]),
            ["event_ships"] = new JsonArray([.. phase["event_ships"].Texts().Select(symbol => JsonValue.Create(world.Find("ships", symbol)!.Int("id")))]),
            ["difficulty_lockout"] = Each(difficulties, rule => new() { ["min"] = rule.Int("min"), ["max"] = rule.Int("max") }),
            ["opponents"] = new JsonObject(difficulties.Select(rule => KeyValuePair.Create<string, JsonNode?>(rule.Key, Ladder(world, rule.Value!["opponents"]!)))),
        };
    }

    public override void End(Call call, JsonObject running) => Skirmishes.Forget(call, running);

    public static JsonObject PointsFor(JsonObject running, int points)
    {
        var reward = Points(running, points, faction: -1);
        reward["icon"] = new JsonObject { ["file"] = "event_skirmish_icon", ["atlas_info"] = "atlas_qvm_icons2_info" };
        return reward;
    }

    private static JsonObject Each(JsonObject difficulties, Func<JsonObject, JsonObject> make) =>
        new(difficulties.Select(rule => KeyValuePair.Create<string, JsonNode?>(rule.Key, make(rule.Value!.AsObject()))));

    private static JsonArray Ladder(World world, JsonNode opponents) => new([.. opponents.Objects().Select(opponent =>
    {
        var ship = Records.Ship(world, world.Find("ships", opponent.Text("ship"))!, id: 0, level: 0);
        foreach (var (stat, factor) in new[] { ("shields", "toughness"), ("hull", "toughness"), ("attack", "power") })
            ship[stat] = (int)Math.Round(ship.Int(stat) * opponent.Number(factor) / 100) * 100;
        ship["name"] = opponent.Text("ship_name");
        ship["actions"]!.AsArray().Add(CrewActions.Of(world, world.Find("crew", opponent.Text("face"))!, crewId: 0));
        return new JsonObject { ["opponent"] = ship, ["vp"] = opponent.Int("points") };
    })]);
}
