/*
 * Draws a ConfirmationModel as the page that the player sees before paying. ShowConfirmation
 * switches the page on and fills it from the model: a RarityShare for each rarity, the discount,
 * and a ShortageRow each for credits and energy. It computes no prices and keeps no model, so it
 * has to be called again whenever the model changes. Going back is only signalled through OnBack;
 * the panel that listens does the switching.
 */
using Game.Extensions;

namespace Game.CrewCrafting;

/// <summary>Explains a price before it is paid: who could come, what the many save, and what is lacking.</summary>
public sealed class CrewCraftingConfirmationDisplay : Component
{
    private readonly List<RarityShare> _rarityStatBars = [];
    private SceneObject discountGroup = null!;
    private Text _discountAmountTxt = null!;
    private Text _discountPercentageTxt = null!;
    private SceneObject lackingGroup = null!;
    private ShortageRow credits = null!;
    private ShortageRow energy = null!;
    private Text _resourceReadyTxt = null!;
    private CanvasGroup _canvasGroup = null!;

    public Signal OnBack { get; } = new();

    public CanvasGroup CanvasGroup => _canvasGroup;

    public void ShowConfirmation(ConfirmationModel model)
    {
        Object.SetActive(true);
        // The breakdown holds only rarities that somebody has, so all bars are emptied first;
        // otherwise one would keep its share from the call before.
        foreach (var (i, bar) in _rarityStatBars.Index()) bar.Set(i + 1, 0, 0);
        // Zip pairs by position, so Costs must list the rarities in the same order as the
        // breakdown. Indexes start at 0, while the bars are given rarities from 1.
        foreach (var ((rarity, share), cost) in model.RarityBreakdown.Zip(model.Costs))
            if (rarity >= 0 && rarity < _rarityStatBars.Count) _rarityStatBars[rarity].Set(rarity + 1, share, cost.Energy);

        // With full costs of 1000 and a factor of 0.8, the discounted costs are 800: 200 is saved,
        // and the percentage reads 20.
        var saved = model.FullCreditsCost - model.DiscountedCreditsCost;
        discountGroup.SetActive(saved > 0);
        _discountAmountTxt.Value = FormatUtil.FormatAmount(saved);
        _discountPercentageTxt.Value = (1 - model.Discount).ToString("P0", Text.Language);

        lackingGroup.SetActive(model.GlimmeriteRequiredForExchange > 0);
        credits.Set(model.CreditExchangePrediction);
        energy.Set(model.EnergyExchangePrediction);
        var price = model.GlimmeriteCostRequiredForExchange;
        if (price.amount < 1) _resourceReadyTxt.Key = "CrewCraftingReadyToCraft";
        else _resourceReadyTxt.SetTextLocalized("CrewCraftingBuyNeededResources", price.amount, price.currency.ToLocalizedName(price.amount));
    }

    public void Hide() => Object.SetActive(false);

    private void GoBack() => OnBack.Raise();
}

/// <summary>How many of those who could come have so many stars, and what that adds to the energy.</summary>
public sealed class RarityShare : Component
{
    private RarityDisplay rarityLabel = null!;
    private ProgressBar bar = null!;
    private Text poolPercentage = null!;
    private Text energyPerRarity = null!;
    private CanvasGroup group = null!;

    public void Set(int rarity, float share, int energy)
    {
        rarityLabel.SetRarity(rarity, rarity);
        bar.Value = share;
        poolPercentage.Value = share.ToString("P0", Text.Language);
        energyPerRarity.Value = FormatUtil.FormatAmount(energy);
        // A rarity that nobody has stays visible, but dimmed.
        group.Alpha = share > 0 ? 1 : 0.35f;
    }
}

/// <summary>What is bought because it is lacking, and for how much.</summary>
public sealed class ShortageRow : Component
{
    private Text needed = null!;
    private WebSprite priceIcon = null!;
    private Text price = null!;

    public void Set(CurrencyExchange.Prediction exchange)
    {
        Object.SetActive(exchange.source is not null);
        // A prediction without a source means that nothing is lacking; the row is hidden by then,
        // and its old texts don't matter.
        if (exchange is not { source: { } source, target: { } target }) return;
        needed.Value = FormatUtil.FormatAmount(target.amount);
        (priceIcon.ImageRef, price.Value) = (source.CurrencyIconRef, FormatUtil.FormatAmount(source.amount));
    }
}
