using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The captain's bridges. Each level of one has six buffs with five steps. When all have had theirs, the next level begins with others,
/// and what was held stays held. On the last level one of them goes on without an end.
/// </summary>
internal static class Bridges
{
    public const int Steps = 5;

    /// <summary>Gives the player the bridges that he doesn't have yet, each at its first level.</summary>
    public static void Fill(PlayerState player, World world)
    {
        foreach (var definition in world["bridges"].Objects())
        {
            var symbol = definition.Text("symbol");
            if (BridgeRecord.Untold(player, symbol) is { } known)
            {
                RenewRewards(known, Rewards(world, definition));
                continue;
            }
            // The data of a player in the middle of the game says how far he is.
            var sample = BridgeRecord.Sample(player, symbol);
            var bridge = new BridgeRecord(definition.Int("id"), symbol, definition.Int("max_level"))
            {
                RewardsOfLevels = Rewards(world, definition),
                Level = sample.Int("level", 1),
                Claimed = [.. sample?["claimed"].Ints() ?? []],
            };
            bridge.Buffs = BuffsOf(definition, bridge.Level, world);
            foreach (var (place, (buff, step)) in bridge.Buffs.Zip(sample?["steps"].Ints() ?? []).Index())
            {
                buff.Level = step;
                if (step > Steps)
                    buff.Steps = StepsOf(world, definition, place, bridge.Level, step + 1);
            }
            BridgeRecord.Put(player, bridge);
        }
    }

    public static void Upgrade(Call call, BridgeRecord bridge, BridgeBuffRecord buff)
    {
        var (level, most) = (buff.Level, buff.MaxLevel);
        if (level == most || buff.Steps.ElementAtOrDefault(level) is not { } next)
            throw new GameError(400, "The buff can't rise any further");
        foreach (var (item, count) in next.Costs)
            Inventory.Take(call, item, count);
        var reached = level + 1;
        var (definition, place) = (Definition(call.World, bridge), bridge.Buffs.Index().First(each => each.Item == buff).Index);
        if (reached >= most && bridge.Level == bridge.MaxLevel && definition["buffs"]![place]!.AsObject().Is("unlimited"))
        {
            // One without an end leaps over the place where the others stop, and always has one more step.
            reached = Math.Max(reached, most + 1);
            buff.Steps = StepsOf(call.World, definition, place, bridge.Level, reached + 1);
        }
        buff.Level = reached;
        if (bridge.Level < bridge.MaxLevel && bridge.Buffs.All(each => each.Level >= each.MaxLevel))
            Rise(call, bridge);
        Buffs.Update(call);
    }

    /// <summary>The rewards of the present level that may be claimed: each opens with its share of all steps.</summary>
    public static IEnumerable<int> Open(BridgeRecord bridge)
    {
        var (reached, most, count) = (bridge.Buffs.Sum(buff => buff.Level), bridge.Buffs.Sum(buff => buff.MaxLevel), bridge.Rewards.Count);
        return Enumerable.Range(0, count).Where(at => reached * count >= (at + 1) * most).Except(bridge.Claimed);
    }

    /// <summary>All that the bridges do, each thing once, however many of them add to it.</summary>
    public static IEnumerable<BuffRecord> Effects(PlayerState player, World world) => EffectsOfEach(player, world).GroupBy(effect => effect.Kind).Select(same =>
    {
        var together = same.First();
        together.Value = same.Sum(effect => effect.Value);
        return together;
    });

    /// <summary>What all levels of all bridges bring. Buffs that go on behind the last level have no limit.</summary>
    public static IEnumerable<BuffRecord> MostEffects(World world) => world["bridges"].Objects().SelectMany(bridge => bridge["buffs"].Objects()
        .Where(buff => !buff.Is("unlimited")).SelectMany(buff => EffectsOf(bridge, buff, bridge.Int("max_level") * Steps)));

    // Of each buff the levels that are full, and the steps of the present one, as one value.
    private static IEnumerable<BuffRecord> EffectsOfEach(PlayerState player, World world)
    {
        foreach (var bridge in BridgeRecord.Of(player))
        {
            var definition = Definition(world, bridge);
            foreach (var (place, buff) in bridge.Buffs.Index())
            {
                var steps = (bridge.Level - 1) * Steps + buff.Level;
                if (steps > 0)
                    foreach (var effect in EffectsOf(definition, definition["buffs"]![place]!.AsObject(), steps))
                        yield return effect;
            }
        }
    }

    /// <summary>Begins any level, for developers; the next one when it is below 0.</summary>
    public static void SetLevel(Call call, BridgeRecord bridge, int level)
    {
        var wanted = level < 0 ? bridge.Level + 1 : level;
        if (wanted < 1 || wanted > bridge.MaxLevel)
            throw new DeveloperError(400, "The bridge has no such level");
        Begin(call, bridge, wanted);
        Buffs.Update(call);
    }

    /// <summary>Has the captain be somewhere in the present level, for developers: each buff has its share of the steps.</summary>
    public static void SetProgress(Call call, BridgeRecord bridge, int percent)
    {
        if (percent is < 0 or > 100)
            throw new DeveloperError(400, "It must be 0 to 100 percent");
        var buffs = bridge.Buffs;
        var steps = buffs.Sum(buff => buff.MaxLevel) * percent / 100;
        foreach (var (place, buff) in buffs.Index())
            buff.Level = (steps + buffs.Count - 1 - place) / buffs.Count;
        bridge.Claimed = [];
        Buffs.Update(call);
    }

    public static void SetBuffLevel(Call call, BridgeRecord bridge, string symbol, int level)
    {
        var buff = bridge.Buffs.FirstOrDefault(each => each.Symbol == symbol) ?? throw new DeveloperError(400, "There is no such buff");
        if (level < 0 || level > buff.MaxLevel)
            throw new DeveloperError(400, "The buff has no such level");
        buff.Level = level;
        Buffs.Update(call);
    }

    // The client shows all rewards of past levels as claimed.
    private static void Rise(Call call, BridgeRecord bridge)
    {
        var left = Open(bridge).Select(at => bridge.Rewards[at]).ToList();
        if (left.Count > 0)
            Grants.Answer(call, left);
        Begin(call, bridge, bridge.Level + 1);
    }

    private static void Begin(Call call, BridgeRecord bridge, int level)
    {
        bridge.Level = level;
        bridge.Claimed = [];
        bridge.Buffs = BuffsOf(Definition(call.World, bridge), level, call.World);
    }

    private static JsonObject Definition(World world, BridgeRecord bridge) => world["bridges"].WithId(bridge.Id)!;

    private static List<BridgeBuffRecord> BuffsOf(JsonObject bridge, int level, World world) => [.. bridge["buffs"].Objects().Select((buff, place) => new BridgeBuffRecord(bridge.Int("id"), level, place)
    {
        Icon = Icon(buff),
        Name = buff.Text("name"),
        Symbol = buff.Text("symbol"),
        BridgeLevel = level - 1,
        Level = 0,
        MaxLevel = Steps,
        Steps = StepsOf(world, bridge, place, level, Steps),
    })];

    private static List<BridgeStepRecord> StepsOf(World world, JsonObject bridge, int buff, int bridgeLevel, int count) => [.. Enumerable.Range(1, count)
        .Select(step => new BridgeStepRecord(EffectsOf(bridge, bridge["buffs"]![buff]!.AsObject(), step), Cost(world, bridge, buff, bridgeLevel, step)))];

    /// <summary>Common things for each step, rarer ones for the later steps and levels.</summary>
    private static IEnumerable<(int Item, int Count)> Cost(World world, JsonObject bridge, int buff, int level, int step)
    {
        var items = bridge["items"].Texts().Select(symbol => world.Find("items", symbol)!.Int("id"));
        var counts = new[] { 2 + step + level, (step + 1) / 2 + level / 2, step == Steps ? 1 + level / 4 : 0 };
        // Each buff begins with another of the first two.
        return items.Zip(buff % 2 == 0 ? counts : [counts[0] / 2 + 1, counts[1] * 2, counts[2]]).Where(cost => cost.Second > 0);
    }

    private static IEnumerable<BuffRecord> EffectsOf(JsonObject bridge, JsonObject buff, int steps) => buff["effects"].Objects().Select(effect => new BuffRecord(new()
    {
        ["bridge_id"] = bridge.Int("id"),
        ["name"] = effect.Text("name"),
        ["icon"] = Icon(effect["icon"] is null ? buff : effect),
        ["operator"] = effect.Text("operator"),
        ["value"] = Math.Round(effect.Number("value") * steps, 4),
        ["stat"] = effect.Text("stat"),
        ["symbol"] = buff.Text("symbol"),
    }));

    private static IEnumerable<IEnumerable<JsonObject>> Rewards(World world, JsonObject bridge) => Enumerable.Range(1, bridge.Int("max_level")).Select(level => RewardsOf(world, bridge, level));

    /// <summary>More on each level. At the end of the later ones somebody comes who has heard of the bridge.</summary>
    private static IEnumerable<JsonObject> RewardsOf(World world, JsonObject bridge, int level)
    {
        var things = bridge["rewards"].Objects().Select(reward => Offers.Of(world, reward.Text("symbol"), reward.Int("quantity") * (level + 1) / 2));
        var crew = bridge["crew"]!.AsObject();
        return level < crew.Int("from_level") ? things : things.SkipLast(1).Append(Offers.Of(world, crew.Text("symbol"), 1));
    }

    /// <summary>Whoever has claimed all that there was on the last level finds there what has come in place of its last reward.</summary>
    private static void RenewRewards(BridgeRecord bridge, IEnumerable<IEnumerable<JsonObject>> rewards)
    {
        var before = bridge.Rewards.LastOrDefault().Text("symbol", "");
        bridge.RewardsOfLevels = rewards;
        if (before != bridge.Rewards[^1].Text("symbol"))
            bridge.Claimed = [.. bridge.Claimed.Where(at => at != bridge.Rewards.Count - 1)];
    }

    private static JsonObject Icon(JsonObject shown) => new() { ["file"] = shown.Text("icon"), ["atlas_info"] = "atlas_qvm_icons_info" };
}
