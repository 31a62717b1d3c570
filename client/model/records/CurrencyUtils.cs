public static class CurrencyUtils
{
    public static readonly Currency[] StandardSortOrder =
    [
        Currency.PremiumPurchasable,
        Currency.IsmSubcoin,
        Currency.PremiumEarnable,
        Currency.Nonpremium,
        Currency.Honor,
        Currency.PvpTickets,
        Currency.CadetTickets,
        Currency.Energy,
        Currency.CrewCraftingEnergy,
        Currency.FleetBossBattlesEnergy,
        Currency.Invalid,
    ];

    /// <summary>The currency of a symbol in any case, as rewards carry it.</summary>
    public static Currency FromString(string? symbol) => symbol?.ToLowerInvariant() switch
    {
        "nonpremium" => Currency.Nonpremium,
        "premiumpurchasable" or "premium_purchasable" => Currency.PremiumPurchasable,
        "premiumearnable" or "premium_earnable" => Currency.PremiumEarnable,
        "honor" => Currency.Honor,
        "energy" => Currency.Energy,
        "cadet_tickets" => Currency.CadetTickets,
        "pvp_tickets" => Currency.PvpTickets,
        "event_tickets" => Currency.EventTickets,
        "intel" => Currency.Intel,
        "ism_subcoin" => Currency.IsmSubcoin,
        "crew_crafting_energy" => Currency.CrewCraftingEnergy,
        "fleet_boss_battles_energy" => Currency.FleetBossBattlesEnergy,
        _ => Currency.Invalid,
    };

    /// <summary>The currency of a short code, as offers carry it.</summary>
    public static Currency FromCode(string? code) => code switch
    {
        "np" => Currency.Nonpremium,
        "pe" => Currency.PremiumEarnable,
        "honor" => Currency.Honor,
        "pp" => Currency.PremiumPurchasable,
        "en" => Currency.Energy,
        "ct" => Currency.CadetTickets,
        "pt" => Currency.PvpTickets,
        "it" => Currency.Intel,
        "cce" => Currency.CrewCraftingEnergy,
        "fbe" => Currency.FleetBossBattlesEnergy,
        _ => Currency.Invalid,
    };
}
