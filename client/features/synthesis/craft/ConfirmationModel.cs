using Game.Archetype;

namespace Game.CrewCrafting;

/// <summary>What it takes to call one of those who are left, and what the player lacks for it.</summary>
public sealed class ConfirmationModel
{
    private readonly IReadOnlyList<CrewArchetype> _filteredCrew;

    /// <param name="filteredCrew">The list itself, which changes with the keystones.</param>
    public ConfirmationModel(IReadOnlyList<CrewArchetype> filteredCrew)
    {
        _filteredCrew = filteredCrew;
        Calculate();
    }

    /// <summary>How the lacking credits would be bought; empty when there are enough.</summary>
    public CurrencyExchange.Prediction CreditExchangePrediction { get; private set; }

    /// <summary>The same for the energy.</summary>
    public CurrencyExchange.Prediction EnergyExchangePrediction { get; private set; }

    /// <summary>What both exchanges take.</summary>
    public int GlimmeriteRequiredForExchange => (CreditExchangePrediction.source?.amount ?? 0) + (EnergyExchangePrediction.source?.amount ?? 0);

    /// <summary>The same in the money that the exchanges take.</summary>
    public Cost GlimmeriteCostRequiredForExchange =>
        new(GlimmeriteRequiredForExchange, (CreditExchangePrediction.source ?? EnergyExchangePrediction.source)?.currency ?? Currency.PremiumPurchasable);

    public (Cost Credits, Cost Energy) Cost => Config.CostForPoolSizeAndRarityDistributionAsCost(_filteredCrew, applyDiscount: true);
    public (int RarityIndex, int Credits, int Energy)[] Costs => Config.CostsForPoolSizeAndRarityDistribution(_filteredCrew, applyDiscount: true);
    public (int RarityIndex, float Share)[] RarityBreakdown => _filteredCrew.ToRarityBreakdown();
    public int FullCreditsCost => CreditsCost(applyDiscount: false);
    public int DiscountedCreditsCost => CreditsCost(applyDiscount: true);

    /// <summary>The factor for so many people.</summary>
    public float Discount => Config.CostDiscountForSize(_filteredCrew.Count);

    private static Config Config => CrewCraftingRoot.Get().config;

    public void Calculate()
    {
        var (credits, energy) = Cost;
        (CreditExchangePrediction, EnergyExchangePrediction) = (Predict(credits), Predict(energy));
    }

    private int CreditsCost(bool applyDiscount) => Config.CostForPoolSizeAndRarityDistribution(_filteredCrew, applyDiscount).Credits;

    private static CurrencyExchange.Prediction Predict(Cost cost) =>
        !Account.Instance.CanPay(cost) && Account.Instance.CanExchange(cost, out var prediction) ? prediction : default;
}
