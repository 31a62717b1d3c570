using Core.Platform.SDK.Payments;

namespace Core.Platform.SDK.Commerce;

/// <summary>The stores as they are for this player. Each is a scope.</summary>
public sealed class CommerceService(PlatformService platform, IPlatformRequester requester)
    : PlatformSubscribable<GetOffersResponse, PlayerStoreView>(platform, requester, "commerce")
{
    public void ForceRefresh(string storeSymbol) => Refresh(storeSymbol);

    /// <summary>Fetches the store again when the listing that was bought there asks for it.</summary>
    public Promise<Unit> OnPurchase(string storeSymbol, string listingSymbol) =>
        GetData(storeSymbol)?.listings.Find(listing => listing.symbol == listingSymbol) is { queryAfterPurchase: true }
            ? Refresh(storeSymbol)
            : Promise<Unit>.Successful(PromiseBase.Unit);

    protected override void OnRefresh(GetOffersResponse reply)
    {
        foreach (var store in reply.stores)
        {
            store.Init();
            Notify(store.symbol, store);
            if (store.nextDeltaSeconds > 0) ScheduleRefresh(store.nextDeltaSeconds, store.symbol);
        }
    }
}
