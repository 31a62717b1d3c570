using Core.Platform.SDK.Payments;
using Game.Offers;
using VirtualList;

namespace Game.Shop;

/// <summary>The listings of a store, each in the kind of stall that it asks for.</summary>
public sealed class ShopListSource(PlayerStoreView store, List<PlayerListingView> listings)
    : AbstractListSource<PlayerListingView, AbstractListingDisplay>(listings), IPrefabSource, IPrefabDimensionsSource
{
    private const string Usual = "SupplyListing";

    private static readonly Vector2 _stall = new(376, 734), _half = new(376, 358);

    // Two of these stand above each other.
    private static readonly string[] _low = ["CurrencyListing", "HonorListing"];

    /// <param name="symbol">Of a listing, or of something that it brings.</param>
    public int IndexOf(string symbol) => listings.FindIndex(listing => listing.symbol == symbol || listing.offer.obtain.Any(part => part.spec == symbol));

    public string PrefabAt(int index) => listings[index].RenderComponent() is { } template && Templates.Exists(template) ? template : Usual;

    public Vector2 DimensionsForPrefabAt(int index) => _low.Contains(PrefabAt(index)) ? _half : _stall;

    protected override void SetItem(PlayerListingView listing, AbstractListingDisplay stall) => stall.Set(store, listing);
}
