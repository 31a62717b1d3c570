/*
 * Works out what a craft costs from the pool of crew it may yield. Serialize fills a table of
 * discounts by pool size and one of costs by rarity. CostsForPoolSizeAndRarityDistribution splits
 * the pool by rarity, weighs each cost by its share and rounds up, and the two methods after it
 * add up the rows and wrap the sums as Cost. CostForRarityIndex also looks at the energy in
 * CrewCraftingRoot, because coupons make everything free.
 */
using Game.Archetype;

namespace Game.CrewCrafting;

/// <summary>What crew members cost who are made of keystones: the rarer those are whom one can get, and the fewer, the more.</summary>
public sealed class Config : ISerializable
{
    /// <summary>
    /// One object answers for every free cost, so it must keep its zeros and never be loaded into.
    /// </summary>
    private static readonly RarityCost freeCost = new();

    // In the order in which they came first.
    private readonly List<(int Size, float Factor)> costDiscountByPoolSize = [];
    /// <summary>
    /// The keys are one above the rarity index: index 4 is looked up as 5.
    /// </summary>
    private readonly Dictionary<int, RarityCost> costByRarity = [];
    private int ismSubcoinCostToOpenCrate;

    public int IsmSubcoinCostToOpenCrate => ismSubcoinCostToOpenCrate;
    public Cost CostToOpenCrate => new(ismSubcoinCostToOpenCrate, Currency.IsmSubcoin);

    public void Serialize(IStreamSerializer s)
    {
        Dictionary<string, float>? discounts = null;
        // Loading adds to what is there: sizes that a later load doesn't name keep their factor,
        // and the same holds for the costs below.
        if (s.SerializeDictionary("cost_discount_by_pool_size", ref discounts) && s.isLoading)
            foreach (var (size, factor) in discounts ?? []) SetDiscount(size.ToInt(0), factor);
        Dictionary<string, RarityCost>? costs = null;
        if (s.SerializeDictionary("cost_by_rarity", ref costs) && s.isLoading)
            foreach (var (rarity, cost) in costs ?? []) costByRarity[rarity.ToInt(0)] = cost;
        s.Serialize("ism_subcoin_cost_to_open_crate", ref ismSubcoinCostToOpenCrate);
    }

    /// <summary>A row for each rarity that the pool holds.</summary>
    public (int RarityIndex, int Credits, int Energy)[] CostsForPoolSizeAndRarityDistribution(IReadOnlyList<CrewArchetype> pool, bool applyDiscount)
    {
        // An empty pool is kept from the lookup, where size 0 would match the first entry of any
        // positive size.
        var discount = applyDiscount && pool.Count > 0 ? CostDiscountForSize(pool.Count) : 1;
        return Array.ConvertAll(pool.ToRarityBreakdown(), part =>
        {
            var cost = CostForRarityIndex(part.RarityIndex);
            // The discount lowers or raises credits only, never energy. With a share of 0.25, a
            // factor of 0.5 and a cost of 1001 credits and 150 energy, 125.125 becomes 126 and
            // 37.5 becomes 38.
            return (part.RarityIndex, (int)MathF.Ceiling(discount * (part.Share * cost.Credits)), (int)MathF.Ceiling(part.Share * cost.Energy));
        });
    }

    public (int Credits, int Energy) CostForPoolSizeAndRarityDistribution(IReadOnlyList<CrewArchetype> pool, bool applyDiscount)
    {
        var rows = CostsForPoolSizeAndRarityDistribution(pool, applyDiscount);
        // Adds rows already rounded, so the total matches what the rows show: two rows of 10.5
        // make 22, not 21.
        return (rows.Sum(row => row.Credits), rows.Sum(row => row.Energy));
    }

    public (Cost Credits, Cost Energy) CostForPoolSizeAndRarityDistributionAsCost(IReadOnlyList<CrewArchetype> pool, bool applyDiscount)
    {
        var (credits, energy) = CostForPoolSizeAndRarityDistribution(pool, applyDiscount);
        return (new(credits, Currency.Nonpremium), new(energy, Currency.CrewCraftingEnergy));
    }

    /// <summary>Larger pools than all that are named have the factor that came last.</summary>
    public float CostDiscountForSize(int size)
    {
        // Takes the first match in list order, not the closest size, so the entries have to come
        // in ascending order. With sizes 5 and 10, a pool of 7 gets the factor of 10, and so does
        // a pool of 12, as the last entry.
        var index = costDiscountByPoolSize.FindIndex(entry => entry.Size >= size);
        return costDiscountByPoolSize.Count == 0 ? 1 : costDiscountByPoolSize[index >= 0 ? index : ^1].Factor;
    }

    /// <summary>
    /// A rarity without an entry costs nothing, just as with a coupon.
    /// </summary>
    public RarityCost CostForRarityIndex(int rarityIndex) =>
        CrewCraftingRoot.Get().energy is { Coupons: > 0 } ? freeCost : costByRarity.GetValueOrDefault(rarityIndex + 1) ?? freeCost;

    private void SetDiscount(int size, float factor)
    {
        var index = costDiscountByPoolSize.FindIndex(entry => entry.Size == size);
        // Replaced in its place, because CostDiscountForSize depends on the order.
        if (index >= 0) costDiscountByPoolSize[index] = (size, factor);
        else costDiscountByPoolSize.Add((size, factor));
    }

    public sealed class RarityCost : ISerializable
    {
        private int credits;
        private int energy;

        public int Credits => credits;
        public int Energy => energy;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("credits", ref credits);
            s.Serialize("energy", ref energy);
        }
    }
}
