/// <summary>One of the two monthly cards: how it looks and reads in the lists of activities.</summary>
public sealed class MonthlyOffer
{
    public static readonly MonthlyOffer Currency = new()
    {
        key = "MONTHLYCARD",
        category = DailyActivity.Category.purchase_monthly_card,
        ent_collect = "monthly_card_daily_collect",
        title_str = "monthly_card_title",
        monthly_card_title_with_day = "monthly_card_title_with_day",
        purchase_title_str = "monthly_card_purchase_title",
        purchase_desc_str = "monthly_card_purchase_desc",
        info_pop_str = "monthly_card_info_pop",
        icon_art = new("currency/monthly_deal"),
        Pays = global::Currency.PremiumPurchasable,
    };

    public static readonly MonthlyOffer Quantum = new()
    {
        key = "QUANTUMMONTHLYCARD",
        category = DailyActivity.Category.quantum_monthly_card,
        ent_collect = "quantum_monthly_card_daily_collect",
        title_str = "QuantumMonthlyCardTitle",
        monthly_card_title_with_day = "QuantumMonthlyCardTitleWithDay",
        purchase_title_str = "QuantumMonthlyCardPurchaseTitle",
        purchase_desc_str = "QuantumMonthlyCardPurchaseDesc",
        info_pop_str = "QuantumMonthlyInfoPop",
        icon_art = new("crew_crafting_energy_detailed_icon", "atlas_qvm_zarod_info"),
        Pays = global::Currency.CrewCraftingEnergy,
    };

    private MonthlyOffer() { }

    public required string key { get; init; }
    /// <summary>The category of the entry that is shown while the player doesn't own the card.</summary>
    public required DailyActivity.Category category { get; init; }
    /// <summary>The right that an active card gives.</summary>
    public required string ent_collect { get; init; }
    public required string title_str { get; init; }
    public required string monthly_card_title_with_day { get; init; }
    public required string purchase_title_str { get; init; }
    public required string purchase_desc_str { get; init; }
    public string refresh_str => "monthly_card_refreshing";
    public required string info_pop_str { get; init; }
    public ImageRef slot_art { get; } = new("daily_activities/activities_monthly_default");
    public required ImageRef icon_art { get; init; }
    public required Currency Pays { get; init; }

    /// <summary>The card, when the player has it.</summary>
    public Entitlements.Entitlement? Right => Account.Instance.entitlements.FindOwnedDetailed(ent_collect);
}
