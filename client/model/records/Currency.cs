/// <summary>What can be spent. Costs, rewards and exchanges name it so.</summary>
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
