using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The captain's bridges. Each level of one has six buffs with five steps. When all have had theirs, the next level begins with others,
/// and what was held stays held. On the last level one of them goes on without an end.
/// </summary>
internal static class Bridges
{
    public const int Steps = 5;

    private const string Root = "captains_bridge_root";

    private static readonly JsonArray _none = [];

    /// <summary>Gives the player the bridges that he doesn't have yet, each at its first level.</summary>
    public static void Fill(PlayerState player, World world)
    {
        var root = player[Root];
        root["id"] = 8901;
        var own = root["captain_bridges"]?.AsObject() ?? (root["captain_bridges"] = new JsonObject()).AsObject();
        foreach (var bridge in world["bridges"].Objects())
        {
            if (own[bridge.Text("symbol")] is JsonObject known && known.ContainsKey("buffs"))
            {
                RenewRewards(known, Rewards(world, bridge));
                continue;
            }
            // The data of a player in the middle of the game says how far he is.
            var (symbol, given) = (bridge.Text("symbol"), own[bridge.Text("symbol")]);
            var record = new JsonObject { ["id"] = bridge.Int("id"), ["group_symbol"] = symbol, ["max_level"] = bridge.Int("max_level"), ["rewards_per_level"] = Rewards(world, bridge) };
            record["level"] = given?.AsObject().Int("level") ?? 1;
            record["claimed_rewards_positions"] = given?["claimed"]?.DeepClone() ?? new JsonArray();
            record["buffs"] = BuffsOf(bridge, record.Int("level"), world);
            foreach (var ((buff, step), place) in record["buffs"].Objects().Zip(given?["steps"].Ints() ?? []).Select((pair, place) => (pair, place)))
            {
                buff["level"] = step;
                if (step > Steps)
                    buff["levels"] = Levels(world, bridge, place, record.Int("level"), step + 1);
            }
            own[symbol] = record;
        }
    }

    public static void Upgrade(Call call, JsonObject bridge, JsonObject buff)
    {
        var (level, most) = (buff.Int("level"), buff.Int("max_level"));
        if (level == most || buff["levels"]!.AsArray().ElementAtOrDefault(level) is not JsonObject next)
            throw new GameError(400, "The buff can't rise any further");
        foreach (var cost in next["cost"].Objects())
            Inventory.Take(call, cost.Int("archetype_id"), cost.Int("count"));
        var reached = level + 1;
        var (definition, place) = (Definition(call.World, bridge), bridge["buffs"]!.AsArray().IndexOf(buff));
        if (reached >= most && bridge.Int("level") == bridge.Int("max_level") && definition["buffs"]![place]!.AsObject().Is("unlimited"))
        {
            // One without an end leaps over the place where the others stop, and always has one more step.
            reached = Math.Max(reached, most + 1);
            call.Set(buff, "levels", Levels(call.World, definition, place, bridge.Int("level"), reached + 1));
        }
        call.Set(buff, "level", reached);
        if (bridge.Int("level") < bridge.Int("max_level") && bridge["buffs"].Objects().All(each => each.Int("level") >= each.Int("max_level")))
            Rise(call, bridge);
        Buffs.Update(call);
    }

    /// <summary>The rewards of the present level that may be claimed: each opens with its share of all steps.</summary>
    public static IEnumerable<int> Open(JsonObject bridge)
    {
        var buffs = bridge["buffs"].Objects().ToList();
        var (reached, most, count) = (buffs.Sum(b => b.Int("level")), buffs.Sum(b => b.Int("max_level")), RewardsOf(bridge).Count);
        var claimed = bridge["claimed_rewards_positions"].Ints().ToList();
        return Enumerable.Range(0, count).Where(at => reached * count >= (at + 1) * most && !claimed.Contains(at));
    }

    public static JsonArray RewardsOf(JsonObject bridge) => bridge["rewards_per_level"]![$"{bridge.Int("level") - 1}"]?["rewards"]?.AsArray() ?? _none;

    /// <summary>All that the bridges do, each thing once, however many of them add to it.</summary>
    public static IEnumerable<JsonNode> Effects(PlayerState player, World world) =>
        EffectsOfEach(player, world).GroupBy(effect => (effect.Text("stat"), effect.Text("operator"))).Select(same =>
        {
            var together = same.First();
            together["value"] = Math.Round(same.Sum(effect => effect.Number("value")), 4);
            return together;
        });

    /// <summary>What all levels of all bridges bring. Buffs that go on behind the last level have no limit.</summary>
    public static IEnumerable<JsonObject> MostEffects(World world) => world["bridges"].Objects().SelectMany(bridge => bridge["buffs"].Objects()
        .Where(buff => !buff.Is("unlimited")).SelectMany(buff => EffectsOf(bridge, buff, bridge.Int("max_level") * Steps)));

    // Of each buff the levels that are full, and the steps of the present one, as one value.
    private static IEnumerable<JsonObject> EffectsOfEach(PlayerState player, World world)
    {
        foreach (var (_, record) in player[Root]["captain_bridges"]?.AsObject() ?? [])
        {
            var bridge = record!.AsObject();
            var definition = Definition(world, bridge);
            foreach (var (buff, i) in bridge["buffs"].Objects().Select((buff, i) => (buff, i)))
            {
                var steps = (bridge.Int("level") - 1) * Steps + buff.Int("level");
                if (steps > 0)
                    foreach (var effect in EffectsOf(definition, definition["buffs"]![i]!.AsObject(), steps))
                        yield return effect;
            }
        }
    }

    /// <summary>Begins any level, for developers; the next one when it is below 0.</summary>
    public static void SetLevel(Call call, JsonObject bridge, int level)
    {
        var wanted = level < 0 ? bridge.Int("level") + 1 : level;
        if (wanted < 1 || wanted > bridge.Int("max_level"))
            throw new DeveloperError(400, "The bridge has no such level");
        Begin(call, bridge, wanted);
        Buffs.Update(call);
    }

    /// <summary>Has the captain be somewhere in the present level, for developers: each buff has its share of the steps.</summary>
    public static void SetProgress(Call call, JsonObject bridge, int percent)
    {
        if (percent is < 0 or > 100)
            throw new DeveloperError(400, "It must be 0 to 100 percent");
        var buffs = bridge["buffs"].Objects().ToList();
        var steps = buffs.Sum(buff => buff.Int("max_level")) * percent / 100;
        foreach (var (place, buff) in buffs.Index())
            call.Set(buff, "level", (steps + buffs.Count - 1 - place) / buffs.Count);
        call.Set(bridge, "claimed_rewards_positions", new JsonArray());
        Buffs.Update(call);
    }

    public static void SetBuffLevel(Call call, JsonObject bridge, string symbol, int level)
    {
        var buff = bridge["buffs"].Objects().FirstOrDefault(each => each.Text("symbol") == symbol) ?? throw new DeveloperError(400, "There is no such buff");
        if (level < 0 || level > buff.Int("max_level"))
            throw new DeveloperError(400, "The buff has no such level");
        call.Set(buff, "level", level);
        Buffs.Update(call);
    }

    // The client shows all rewards of past levels as claimed.
    private static void Rise(Call call, JsonObject bridge)
    {
        var left = Open(bridge).Select(at => RewardsOf(bridge)[at]!.AsObject()).ToList();
        if (left.Count > 0)
            Grants.Answer(call, left);
        Begin(call, bridge, bridge.Int("level") + 1);
    }

    private static void Begin(Call call, JsonObject bridge, int level)
    {
        call.Set(bridge, "level", level);
        call.Set(bridge, "claimed_rewards_positions", new JsonArray());
        call.Set(bridge, "buffs", BuffsOf(Definition(call.World, bridge), level, call.World));
    }

    private static JsonObject Definition(World world, JsonObject bridge) => world["bridges"].WithId(bridge.Int("id"))!;

    private static JsonArray BuffsOf(JsonObject bridge, int level, World world) => new([.. bridge["buffs"].Objects().Select((buff, i) => new JsonObject
    {
        ["id"] = bridge.Int("id") * 1000 + level * 10 + i,
        ["bridge_id"] = bridge.Int("id"),
        ["icon"] = Icon(buff),
        ["name"] = buff.Text("name"),
        ["symbol"] = buff.Text("symbol"),
        ["index"] = level - 1,
        ["level"] = 0,
        ["max_level"] = Steps,
        ["levels"] = Levels(world, bridge, i, level, Steps),
    })]);

    private static JsonArray Levels(World world, JsonObject bridge, int buff, int bridgeLevel, int count) => new([.. Enumerable.Range(1, count).Select(step => new JsonObject
    {
        ["buffs"] = new JsonArray([.. EffectsOf(bridge, bridge["buffs"]![buff]!.AsObject(), step)]),
        ["cost"] = Cost(world, bridge, buff, bridgeLevel, step),
    })]);

    /// <summary>Common things for each step, rarer ones for the later steps and levels.</summary>
    private static JsonArray Cost(World world, JsonObject bridge, int buff, int level, int step)
    {
        var items = bridge["items"].Texts().Select(symbol => world.Find("items", symbol)!.Int("id")).ToList();
        var counts = new[] { 2 + step + level, (step + 1) / 2 + level / 2, step == Steps ? 1 + level / 4 : 0 };
        // Each buff begins with another of the first two.
        return new([.. items.Zip(buff % 2 == 0 ? counts : [counts[0] / 2 + 1, counts[1] * 2, counts[2]]).Where(cost => cost.Second > 0)
            .Select(cost => new JsonObject { ["archetype_id"] = cost.First, ["count"] = cost.Second })]);
    }

    private static IEnumerable<JsonObject> EffectsOf(JsonObject bridge, JsonObject buff, int steps) => buff["effects"].Objects().Select(effect => new JsonObject
    {
        ["bridge_id"] = bridge.Int("id"),
        ["name"] = effect.Text("name"),
        ["icon"] = Icon(effect["icon"] is null ? buff : effect),
        ["operator"] = effect.Text("operator"),
        ["value"] = Math.Round(effect.Number("value") * steps, 4),
        ["stat"] = effect.Text("stat"),
        ["symbol"] = buff.Text("symbol"),
    });

    private static JsonObject Rewards(World world, JsonObject bridge) => new(Enumerable.Range(1, bridge.Int("max_level")).Select(level =>
        KeyValuePair.Create($"{level - 1}", (JsonNode?)new JsonObject { ["rewards"] = new JsonArray([.. RewardsOf(world, bridge, level)]) })));

    /// <summary>More on each level. At the end of the later ones somebody comes who has heard of the bridge.</summary>
    private static IEnumerable<JsonObject> RewardsOf(World world, JsonObject bridge, int level)
    {
        var things = bridge["rewards"].Objects().Select(reward => Offers.Of(world, reward.Text("symbol"), reward.Int("quantity") * (level + 1) / 2));
        var crew = bridge["crew"]!.AsObject();
        return level < crew.Int("from_level") ? things : things.SkipLast(1).Append(Offers.Of(world, crew.Text("symbol"), 1));
    }

    /// <summary>Whoever has claimed all that there was on the last level finds there what has come in place of its last reward.</summary>
    private static void RenewRewards(JsonObject bridge, JsonObject rewards)
    {
        var before = RewardsOf(bridge).LastOrDefault().Text("symbol", "");
        bridge["rewards_per_level"] = rewards;
        var last = RewardsOf(bridge).Count - 1;
        if (before != RewardsOf(bridge)[last]!.Text("symbol"))
            bridge["claimed_rewards_positions"] = new JsonArray([.. bridge["claimed_rewards_positions"].Ints().Where(at => at != last).Select(at => JsonValue.Create(at))]);
    }

    private static JsonObject Icon(JsonObject shown) => new() { ["file"] = shown.Text("icon"), ["atlas_info"] = "atlas_qvm_icons_info" };
}
