namespace Game.Shop;

/// <summary>Sells things of any kind.</summary>
public sealed class SupplyListingDisplay : AbstractShopListingDisplay;
