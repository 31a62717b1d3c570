/*
 * Fetches the player's offers and readies each store before the caller gets the reply.
 */
namespace Core.Platform.SDK.Payments;

/// <summary>Asks for stores without following them.</summary>
public sealed class PaymentService(PlatformService platform, IPlatformRequester requester)
{
    /// <param name="stores">Null for all.</param>
    public Promise<GetOffersResponse> GetOffers(string[]? stores = null)
    {
        // Null adds no query, while "a" and "b" give ?stores=a,b.
        var query = stores is null ? "" : $"?stores={string.Join(',', stores)}";
        return requester.Request<GetOffersResponse>(Method.GET, $"/object/commerce/{platform.User.id}/offers{query}", null, true).Map(reply =>
        {
            // Init drops listings without an offer or a price and turns remaining seconds into
            // times, so it has to run first.
            foreach (var store in reply.stores) store.Init();
            return reply;
        });
    }
}

public sealed class GetOffersResponse
{
    public List<PlayerStoreView> stores = [];
}
