/*
 * Checks the settings record and the calculations that screens base on it: fusion and speedup
 * costs, reputation, ship values, VIP levels, the replicator and feature unlocks. Some tests apply
 * JSON to the shared ConfigFromServer.Instance, where keys left out keep their values; others fill
 * a small config object by hand and call it directly. Tests of VIP levels and feature unlocks also
 * set the level on the shared account or character, which the code under test reads for itself.
 */
using Game;
using FactionConfig = ConfigFromServer.FactionConfig;
using ReplicatorConfig = ConfigFromServer.ReplicatorConfig;
using ShipConfig = ConfigFromServer.ShipConfig;
using ShuttleConfig = ConfigFromServer.ShuttleConfig;

namespace Tests.Model;

/// <summary>The settings that the server sends, and the answers that screens get from them.</summary>
public class ServerConfigTests : GameTest
{
    private static ConfigFromServer Settings => ConfigFromServer.Instance;

    /// <summary>
    /// The id and the given fields are all that is sent, so each call is a partial update.
    /// </summary>
    private static void ApplySettings(string fields) => Apply($"'config': {{'id': 1, {fields}}}");

    [Fact]
    public void TheServerFillsTheSettingsThatScreensHold()
    {
        // Held from before loading, to prove that loading and Reset work on this same object and
        // that references kept by screens stay valid.
        var settings = Settings;
        Assert.False(ConfigFromServer.Loaded);
        LoadConfig();
        Assert.Same(settings, Settings);
        Assert.True(ConfigFromServer.Loaded);

        Assert.Equal(0.2f, settings.conflict.tired_crew_coefficient);
        Assert.Equal(8, settings.featuresUnlockConfig.GetUnlockLevelForFeature("gf_events"));
        Assert.Equal(settings.featuresUnlockConfig.gameFeatures.Count, settings.featuresUnlockConfig.gameFeatureList.Count);
        // The last bucket has no upper limit, so a reputation however high still finds one.
        Assert.Equal(int.MaxValue, settings.factionConfig.reputationBuckets[^1].upperBound);
        Assert.Equal((Skill.command_skill, Stat.range_min), (settings.statsConfig.statDescriptions[2].skill, settings.statsConfig.statDescriptions[2].stat));
        // A trait without a name comes back as its symbol.
        Assert.Equal(("Medic", "Hospital", "unheard_of"), (settings.NameForTrait("medic"), settings.NameForShipTrait("hospital"), settings.NameForTrait("unheard_of")));
        Assert.Equal(60, settings.FusionCost(4, 2));

        // Reset clears the loaded state but doesn't replace the instance.
        ConfigFromServer.Reset();
        Assert.False(ConfigFromServer.Loaded);
        Assert.Same(settings, Settings);
    }

    [Fact]
    public void FusionCostsComeAsNumbersOrTextsAndAreReplacedAsAWhole()
    {
        // The keys are texts that look like lists, and costs may be numbers or texts. A cost of 0
        // is raised to 1.
        ApplySettings("'fusion_costs': {'[5, 3]': 40, '[5, 2]': '30', '[5, 1]': 0}");
        Assert.Equal((40, 30, 1), (Settings.FusionCost(5, 3), Settings.FusionCost(5, 2), Settings.FusionCost(5, 1)));
        // A pair that isn't in the table costs 999.
        Assert.Equal((999, 999, 999), (Settings.FusionCost(6, 3), Settings.FusionCost(5, 0), Settings.FusionCost(5, 5)));
        // An update without fusion_costs leaves the three entries alone, whereas an empty map, as
        // below, removes them.
        ApplySettings("'minimal_crew_count': 3");
        Assert.Equal(3, Settings.fusionCostByRarity.Count);
        ApplySettings("'fusion_costs': {}");
        Assert.Empty(Settings.fusionCostByRarity);
    }

    /// <summary>
    /// Costs are interpolated between the points of the table: 330 seconds lie halfway from 60 to
    /// 600, so the cost is halfway from 10 to 50, which is 30. Past the last point its slope goes
    /// on: 43200 is 14400 beyond 28800, adding 100 to 300. Up to the first point the price is a
    /// flat 10, though half a second is free. Fractions are dropped, so 102.5 becomes 102.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(30, 10)]
    [InlineData(60, 10)]
    [InlineData(330, 30)]
    [InlineData(14400, 200)]
    [InlineData(43200, 400)]
    [InlineData(3600 + 270, 102)] // 102.5
    [InlineData(-5, 10)]
    public void AShuttleComesHomeAtOnceForThePriceOfItsTime(float seconds, int cost)
    {
        var shuttles = new ShuttleConfig
        {
            shuttle_speedup_formula_v2_time_1 = 60,
            shuttle_speedup_formula_v2_gmr_cost_1 = 10,
            shuttle_speedup_formula_v2_time_2 = 600,
            shuttle_speedup_formula_v2_gmr_cost_2 = 50,
            shuttle_speedup_formula_v2_time_3 = 3600,
            shuttle_speedup_formula_v2_gmr_cost_3 = 100,
            shuttle_speedup_formula_v2_time_4 = 14400,
            shuttle_speedup_formula_v2_gmr_cost_4 = 200,
            shuttle_speedup_formula_v2_time_5 = 28800,
            shuttle_speedup_formula_v2_gmr_cost_5 = 300,
        };
        Assert.Equal(cost, shuttles.PredictSpeedupCost(seconds));
    }

    /// <summary>
    /// Upper bounds are inclusive: 99 is still wary and 100 already neutral. The first bucket
    /// starts far below zero, which is why 50 is at 97 percent and not about half. The last bucket
    /// has no next one and reads 100.
    /// </summary>
    [Theory]
    [InlineData(-2000, "wary", 0, "neutral")]
    [InlineData(50, "wary", 97, "neutral")]
    [InlineData(99, "wary", 99, "neutral")]
    [InlineData(100, "neutral", 0, "devoted")]
    [InlineData(600, "devoted", 100, null)]
    public void ReputationGrowsFromBucketToBucket(int reputation, string bucket, float percentage, string? next)
    {
        var factions = new FactionConfig
        {
            reputationBuckets =
            [
                new() { name = "wary", upperBound = 99 },
                new() { name = "neutral", upperBound = 499 },
                new() { name = "devoted", upperBound = int.MaxValue },
            ],
        };
        Assert.Equal(bucket, factions.FindReputationBucket(reputation)?.name);
        Assert.Equal(percentage, factions.PercentageTowardNextReputationBucket(reputation));
        Assert.Equal(next, factions.FindNextReputationBucket(reputation)?.name);
    }

    [Fact]
    public void LargeShipValuesAreShownInSteps()
    {
        var ships = new ShipConfig { condensedToRaw = [0, 100, 250] };
        // A value maps to the index of the highest step it reaches, so 249 gives 1. Values below
        // the first step give 0, and the last input is too large for an int.
        Assert.Equal([0, 0, 1, 1, 2], new long[] { -5, 99, 100, 249, 5_000_000_000 }.Select(ships.RawToCondensed));
        // An index past the end takes the last step.
        Assert.Equal([0, 250, 250], new[] { 0, 2, 9 }.Select(ships.CondensedToRaw));
    }

    [Fact]
    public void VipLevelsBeyondTheTablesGetTheBest()
    {
        ApplySettings("'vip': {'points_for_level': [0, 10, 20], 'values': {'replicator_uses': [5, 6, 7]}, 'unlocks': {'mirror': {'level': 2}}}");
        // An unlock that isn't listed needs level 0.
        Assert.Equal((2, 0), (Settings.vip.LevelForUnlock("mirror"), Settings.vip.LevelForUnlock("window")));

        // The level is the index into the values, so 1 picks 6.
        Account.Instance.vipLevel = 1;
        Assert.False(Settings.vip.VipIsMaxedOut());
        Assert.True(ConfigFromServer.VipValues.FetchCurrent(Settings.vip.values.replicatorUses, out var uses));
        Assert.Equal(6, uses);

        // Level 3 is past the last index of 2; it counts as maxed out and gets the last value, 7.
        Account.Instance.vipLevel = 3;
        Assert.True(Settings.vip.VipIsMaxedOut());
        ConfigFromServer.VipValues.FetchCurrent(Settings.vip.values.replicatorUses, out uses);
        Assert.Equal(7, uses);
        // Without a table the fetch returns false and sets the value to -1.
        Assert.False(ConfigFromServer.VipValues.FetchCurrent(Settings.vip.values.eventTickets, out uses));
        Assert.Equal(-1, uses);
    }

    [Fact]
    public void TheReplicatorKnowsWhatBurnsAndWhatItCosts()
    {
        var replicator = new ReplicatorConfig
        {
            fuel_values = [new() { item_type = ItemType.Component, rarity = 2, fuel = 10 }],
            fuel_costs = [new() { item_type = ItemType.Equipment, rarity = 2, fuel = 200 }],
        };
        Assert.Equal((true, false), (replicator.IsFuel(ItemType.Component), replicator.IsFuel(ItemType.Equipment)));
        // The value is that of one item times the count, 10 * 3 = 30. Type and rarity must both
        // match an entry, otherwise the answer is -1.
        Assert.Equal((30, -1), (replicator.GetFuelValue(ItemType.Component, 2, 3), replicator.GetFuelValue(ItemType.Component, 1, 3)));
        Assert.Equal((200, -1), (replicator.GetFuelCost(ItemType.Equipment, 2), replicator.GetFuelCost(ItemType.Component, 2)));
        // A free replication costs an amount of 0 and needs no entry in a cost table; a paid one
        // without an entry gives null.
        Assert.Equal((0, Currency.Nonpremium), (replicator.GetCurrencyCost(2, free: true)!.amount, replicator.GetCurrencyCost(2, free: true)!.currency));
        Assert.Null(replicator.GetCurrencyCost(2, free: false));
        Assert.Null(replicator.GetCurrencyCost(-1, free: false));

        // The archetype id equals the rarity, so that blacklisting 2 below hits both fuel and
        // target.
        Item Make(ItemType type, int rarity) => new() { _type = type, rarity = rarity, _archetypeId = rarity };
        var (fuel, target, neither) = (Make(ItemType.Component, 2), Make(ItemType.Equipment, 2), Make(ItemType.Equipment, 3));
        Assert.Equal([true, false, false], new[] { fuel, target, neither }.Select(replicator.CanFuelReplication));
        Assert.Equal([false, true, false], new[] { fuel, target, neither }.Select(replicator.CanReplicate));
        List<Item> sorted = [neither, fuel];
        // The item with a fuel value of 10 sorts ahead of the one that has none.
        sorted.Sort(replicator.HasLesserFuelValue);
        Assert.Same(fuel, sorted[0]);
        // A blacklisted archetype is refused even though its type and rarity are in the tables.
        replicator.fuel_blacklist = replicator.target_blacklist = [2];
        Assert.Equal((false, false), (replicator.CanFuelReplication(fuel), replicator.CanReplicate(target)));
    }

    [Fact]
    public void FeaturesOpenWithTheCaptainsLevel()
    {
        ApplySettings("'features_unlock_config': {'feature_unlocks': {'gf_gauntlet': {'character_unlock_level': 10}, 'gf_events': {'character_unlock_level': 12}, 'gf_objective_events': {'character_unlock_level': 10}}}");
        var opened = 0;
        void Open() => opened++;
        Character.Get.level = 9;
        FeatureUnlocks.CheckGauntlets(Open);
        FeatureUnlocks.CheckEvents(Open);
        Assert.Equal((0, true), (opened, FeatureUnlocks.IsObjectiveEventsFeatureLocked()));
        // Events are held back until level 10, not 12, because objective events open at 10 and the
        // lower level counts.
        Assert.Contains("level 10", ErrorPanel.LoadErrorPanel().ErrorText);

        Character.Get.level = 10;
        FeatureUnlocks.CheckGauntlets(Open);
        Assert.Equal((1, false), (opened, FeatureUnlocks.IsObjectiveEventsFeatureLocked()));
        // Level 10 is enough here although gf_events itself asks for 12.
        FeatureUnlocks.CheckEvents(Open);
        Assert.Equal(2, opened);
        Character.Get.level = 12;
        FeatureUnlocks.CheckEvents(Open);
        // These settings name no level for the marketplace, so it opens.
        FeatureUnlocks.CheckMarketplace(Open);
        Assert.Equal(4, opened);
    }

    [Fact]
    public void TheFirstOfTheLowestFeaturesOpensFirst()
    {
        ApplySettings("'features_unlock_config': {'feature_unlocks': {'a': {'character_unlock_level': 5}, 'b': {'character_unlock_level': 3}, 'c': {'character_unlock_level': 3}}}");
        var features = Settings.featuresUnlockConfig;
        // Both b and c need level 3, and the one asked for first wins.
        Assert.Equal("b", features.GetFeatureWithLowestUnlockLevel(["a", "b", "c"]));
        // Features without an entry rank below level 3, and x comes before y.
        Assert.Equal("x", features.GetFeatureWithLowestUnlockLevel(["a", "x", "y", "c"]));
    }
}
