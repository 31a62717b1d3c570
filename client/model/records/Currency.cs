/// <summary>Everything that can be spent, by the names that costs, rewards and exchanges use.</summary>
public enum Currency
{
    Nonpremium,
    PremiumPurchasable,
    PremiumEarnable,
    Energy,
    CadetTickets,
    PvpTickets,
    EventTickets,
    Honor,
    Intel,
    ShuttleRentalTokens,
    IsmSubcoin,
    CrewCraftingEnergy,
    FleetBossBattlesEnergy,
    ConquestTokens,
    Invalid,
}
