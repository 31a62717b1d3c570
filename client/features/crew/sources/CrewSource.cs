using Game.Offers;
using Game.Shop;

namespace Game;

/// <summary>A feature of the game that gives a crew member, or a store that sells it.</summary>
/// <param name="feature">Such as "voyage".</param>
/// <param name="listing">What is sold in the store; of events, the one that is meant.</param>
public sealed class CrewSource(string feature, string? listing = null)
{
    public const string EventStore = "event";

    // The panel behind each feature. Some open in a way of their own.
    private static readonly Dictionary<string, string> _panels = new()
    {
        ["crafting"] = "Game.CrewCrafting.CrewCraftingPanel",
        ["voyage"] = "VoyageSelectPanel",
        ["gauntlet"] = "GauntletPanel",
        ["captains_bridge"] = "Game.CaptainsBridge.UI.CaptainsBridgePanel",
        ["collections"] = nameof(StasisVaultPanel),
        ["fusion"] = "CrewDetailsPanel",
        ["achievement"] = nameof(CharacterPanel),
        [EventStore] = nameof(EventsIntroPanel),
        [ShopPanel.CrewStore] = "Game.Shop.ShopPanel",
        [ShopPanel.VisitorsStore] = "Game.Shop.ShopPanel",
        [ShopPanel.HonorStore] = "Game.Shop.ShopPanel",
        [StoreService.SpecialOffersStore] = "Game.Offers.SpecialOfferMultiPanel",
    };

    public string Key => feature;

    public string? Listing => listing;

    /// <summary>Null as long as there is no such screen.</summary>
    public Type? Panel => _panels.TryGetValue(feature, out var name) ? KelmSpace.NavigationIndex.GetPanelTypeNamed(name) : null;
}
