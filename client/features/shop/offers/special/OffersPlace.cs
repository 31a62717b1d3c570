/*
 * Names the special offers store as a source, and opens its panel at the listing asked for;
 * without the service, the store or that listing, nothing opens.
 */
using Core.Service;
using Game.Offers;

/// <remarks>Each offer comes by itself, and hangs beside the others.</remarks>
public sealed class OffersPlace : GamePlace
{
    public override (string Word, string Text)? Source => (StoreService.SpecialOffersStore, "StoreOffers");

    public override void OpenSource(string? listing)
    {
        if (ServiceManager.ResolveIfExists<StoreService>() is { SpecialOffers: { } offers } stores && offers.listings.Find(offer => offer.symbol == listing) is { } sought)
            stores.OpenSpecialOfferPanel(offers, sought);
    }
}
