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
        foreach (var plan in BridgePlan.All(world))
        {
            if (BridgeRecord.Untold(player, plan.Symbol) is { } known)
            {
                RenewRewards(known, Rewards(world, plan));
                continue;
            }
            // The data of a player in the middle of the game says how far he is.
            var sample = BridgeRecord.Sample(player, plan.Symbol);
            var bridge = new BridgeRecord(plan.Id, plan.Symbol, plan.Levels)
            {
                RewardsOfLevels = Rewards(world, plan),
                Level = sample.Int("level", 1),
                Claimed = [.. sample?["claimed"].Ints() ?? []],
            };
            bridge.Buffs = BuffsOf(plan, bridge.Level, world);
            foreach (var (place, (buff, step)) in bridge.Buffs.Zip(sample?["steps"].Ints() ?? []).Index())
            {
                buff.Level = step;
                if (step > Steps)
                    buff.Steps = StepsOf(world, plan, place, bridge.Level, step + 1);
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
        var (plan, place) = (BridgePlan.Of(call.World, bridge), bridge.Buffs.Index().First(each => each.Item == buff).Index);
        if (reached >= most && bridge.Level == bridge.MaxLevel && plan.Buffs[place].IsUnlimited)
        {
            // One without an end leaps over the place where the others stop, and always has one more step.
            reached = Math.Max(reached, most + 1);
            buff.Steps = StepsOf(call.World, plan, place, bridge.Level, reached + 1);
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
    public static IEnumerable<BuffRecord> MostEffects(World world) => BridgePlan.All(world).SelectMany(plan => plan.Buffs
        .Where(buff => !buff.IsUnlimited).SelectMany(buff => EffectsOf(plan, buff, plan.Levels * Steps)));

    // Of each buff the levels that are full, and the steps of the present one, as one value.
    private static IEnumerable<BuffRecord> EffectsOfEach(PlayerState player, World world)
    {
        foreach (var bridge in BridgeRecord.Of(player))
        {
            var plan = BridgePlan.Of(world, bridge);
            foreach (var (place, buff) in bridge.Buffs.Index())
            {
                var steps = (bridge.Level - 1) * Steps + buff.Level;
                if (steps > 0)
                    foreach (var effect in EffectsOf(plan, plan.Buffs[place], steps))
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
        bridge.Buffs = BuffsOf(BridgePlan.Of(call.World, bridge), level, call.World);
    }

    private static List<BridgeBuffRecord> BuffsOf(BridgePlan plan, int level, World world) => [.. plan.Buffs.Select((buff, place) => new BridgeBuffRecord(plan.Id, level, place)
    {
        Icon = buff.Icon,
        Name = buff.Name,
        Symbol = buff.Symbol,
        BridgeLevel = level - 1,
        Level = 0,
        MaxLevel = Steps,
        Steps = StepsOf(world, plan, place, level, Steps),
    })];

    private static List<BridgeStepRecord> StepsOf(World world, BridgePlan plan, int buff, int bridgeLevel, int count) => [.. Enumerable.Range(1, count)
        .Select(step => new BridgeStepRecord(EffectsOf(plan, plan.Buffs[buff], step), Cost(world, plan, buff, bridgeLevel, step)))];

    /// <summary>Common things for each step, rarer ones for the later steps and levels.</summary>
    private static IEnumerable<(int Item, int Count)> Cost(World world, BridgePlan plan, int buff, int level, int step)
    {
        var items = plan.Items.Select(symbol => ItemKind.Find(world, symbol)!.Id);
        var counts = new[] { 2 + step + level, (step + 1) / 2 + level / 2, step == Steps ? 1 + level / 4 : 0 };
        // Each buff begins with another of the first two.
        return items.Zip(buff % 2 == 0 ? counts : [counts[0] / 2 + 1, counts[1] * 2, counts[2]]).Where(cost => cost.Second > 0);
    }

    private static IEnumerable<BuffRecord> EffectsOf(BridgePlan plan, BridgeBuffPlan buff, int steps) => buff.Effects.Select(effect => new BuffRecord([])
    {
        BridgeId = plan.Id,
        Name = effect.Name,
        Icon = effect.Icon ?? buff.Icon,
        Operator = effect.Operator,
        Value = effect.At(steps),
        Stat = effect.Stat,
        Symbol = buff.Symbol,
    });

    private static IEnumerable<IEnumerable<JsonObject>> Rewards(World world, BridgePlan plan) => Enumerable.Range(1, plan.Levels).Select(level => RewardsOf(world, plan, level));

    /// <summary>More on each level. At the end of the later ones somebody comes who has heard of the bridge.</summary>
    private static IEnumerable<JsonObject> RewardsOf(World world, BridgePlan plan, int level)
    {
        var things = plan.Rewards.Select(reward => Offers.Of(world, reward.Symbol, reward.Quantity * (level + 1) / 2));
        return level < plan.FirstGuest ? things : things.SkipLast(1).Append(Offers.Of(world, plan.Guest));
    }

    /// <summary>Whoever has claimed all that there was on the last level finds there what has come in place of its last reward.</summary>
    private static void RenewRewards(BridgeRecord bridge, IEnumerable<IEnumerable<JsonObject>> rewards)
    {
        var before = Last();
        bridge.RewardsOfLevels = rewards;
        if (before != Last())
            bridge.Claimed = [.. bridge.Claimed.Where(at => at != bridge.Rewards.Count - 1)];

        string? Last() => bridge.Rewards.Select(reward => new RewardRecord(reward).Symbol).LastOrDefault();
    }
}
