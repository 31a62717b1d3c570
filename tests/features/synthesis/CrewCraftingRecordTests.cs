/*
 * Feeds small JSON snippets to the crafting configuration and the energy record and compares the
 * prices, balances and timers worked out from them. The first tests read records directly, while
 * the later ones send a crew_crafting_root through Apply, so that Account and CrewCraftingService
 * see it as they would a server reply. Times in regenerated_at are seconds relative to now, so a
 * negative number lies in the past.
 */
using CorvaneEngine;
using Game.Archetype;
using Game.CrewCrafting;

namespace Tests.Features.Synthesis;

/// <summary>What crew members cost who are made of keystones, and the energy for it.</summary>
public sealed class CrewCraftingRecordTests : GameTest
{
    private const string Costs = "'cost_by_rarity': {'4': {'credits': 1000, 'energy': 100}, '5': {'credits': 2000, 'energy': 150}}";

    private static CrewArchetype[] Pool(params int[] rarities) => Array.ConvertAll(rarities, rarity => Read<CrewArchetype>($"{{'max_rarity': {rarity}}}"));

    /// <summary>
    /// The factor is that of the first entry, in written order, whose key is not below the size, or
    /// else the last entry. Size 4 skips '3' and takes '5' (0.5), but takes '10' (0.75) where that
    /// is written first; size 12 is above them all and ends at 0.75. Energy gets no discount.
    /// </summary>
    [Theory]
    [InlineData("'3': 0.9, '5': 0.5, '10': 0.75", 4, 625, 113)]
    [InlineData("'10': 0.75, '5': 0.5", 4, 938, 113)]
    [InlineData("'3': 0.9, '5': 0.5, '10': 0.75", 12, 938, 113)]
    public void TheDiscountGoesByTheSizeAndEachRarityIsRoundedUp(string discounts, int size, int credits, int energy)
    {
        var config = Read<Game.CrewCrafting.Config>($"{{{Costs}, 'cost_discount_by_pool_size': {{{discounts}}}}}");
        // Three quarters have rarity 4 and one quarter rarity 5, so the size must be a multiple of
        // four. At 0.75 the shares are 562.5, rounded up to 563, and 375, together 938; for energy
        // they are 75 and 37.5, together 113.
        var pool = Pool([.. Enumerable.Repeat(4, size * 3 / 4), .. Enumerable.Repeat(5, size / 4)]);
        Assert.Equal((credits, energy), config.CostForPoolSizeAndRarityDistribution(pool, applyDiscount: true));
        Assert.Equal((1250, energy), config.CostForPoolSizeAndRarityDistribution(pool, applyDiscount: false));
        Assert.Equal((0, 0), config.CostForPoolSizeAndRarityDistribution([], applyDiscount: true));
    }

    [Fact]
    public void ALaterReplyChangesAFactorInItsPlace()
    {
        var config = Read<Game.CrewCrafting.Config>($"{{{Costs}, 'cost_discount_by_pool_size': {{'10': 0.75, '5': 0.5}}}}");
        // The reply names the keys in the other order, yet '10' must stay first: size 4 still
        // stops there, and size 11, above both, still ends at '5'.
        Merge(config, "{'cost_discount_by_pool_size': {'5': 0.4, '10': 0.8}}");
        Assert.Equal(0.8f, config.CostDiscountForSize(4));
        Assert.Equal(0.4f, config.CostDiscountForSize(11));
    }

    /// <summary>
    /// 1500 seconds hold two steps of 600, so 3 becomes 5 with 300 seconds to the next. Four more
    /// steps after that make 2700 until full. 9000 seconds would give 15 steps, but the balance
    /// stops at the amount of 10.
    /// </summary>
    [Theory]
    [InlineData(3, "-1500", 5, 300, 2700)]
    [InlineData(3, "-400", 3, 200, 3800)]
    [InlineData(3, "-9000", 10, null, null)]
    [InlineData(4, "null", 4, null, null)]
    public void EnergyComesBackInWholeSteps(int quantity, string since, int expected, int? next, int? full)
    {
        var energy = Read<Energy>($"{{'id': 1, 'quantity': {quantity}, 'regeneration': {{'increment': 1, 'seconds': 600, 'amount': 10}}, 'regenerated_at': {since}}}");
        Assert.Equal((expected, next is null), (energy.Balance, !energy.Regenerating));
        if (next is null) return;
        Assert.Equal((next.Value, full!.Value), ((int)MathF.Round(energy.NextRegenerationSeconds), (int)MathF.Round(energy.RegenerationCompleteSeconds)));
    }

    [Fact]
    public void TheEnergyIsACurrencyThatTellsWhenMoreComes()
    {
        void Receive(string since) => Apply($"'crew_crafting_root': {{'id': 1, 'energy': {{'id': 1, 'quantity': 3, 'regeneration': {{'increment': 1, 'seconds': 600, 'amount': 10}}, 'regenerated_at': {since}}}}}");
        var account = Account.Instance;
        Receive("-400");
        Assert.Equal((3, true, "More in 3m 20s, full in 1h 3m 20s"), (account.GetCurrency(Currency.CrewCraftingEnergy), account.CurrencyIsBelowCap(Currency.CrewCraftingEnergy), account.CurrencyTimerText(Currency.CrewCraftingEnergy)));
        Receive("-9000");
        Assert.Equal((10, false, "The energy is full."), (account.GetCurrency(Currency.CrewCraftingEnergy), account.CurrencyIsBelowCap(Currency.CrewCraftingEnergy), account.CurrencyTimerText(Currency.CrewCraftingEnergy)));
    }

    [Fact]
    public void ThePlayerIsToldOnceTheEnergyIsFull()
    {
        LoadPlatform();
        List<string> heard = [];
        Notification.instance.OnToast.Add(heard.Add);
        // From 8 to 10 takes two steps of 3 seconds, of which 0.8 have passed, so the toast is due
        // after about 5.2 seconds. The listener is added before the service exists, so that it
        // can't miss it.
        Apply("'crew_crafting_root': {'id': 1, 'energy': {'id': 1, 'quantity': 8, 'regeneration': {'increment': 1, 'seconds': 3, 'amount': 10}, 'regenerated_at': -0.8}}");
        using var service = new CrewCraftingService();
        RunUntil(() => heard.Count > 0);
        Assert.Equal(["The energy for crew synthesis is full again."], heard);
    }
}
