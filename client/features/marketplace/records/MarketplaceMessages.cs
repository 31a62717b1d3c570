/*
 * Builds the requests that the market's screens send, each as a builder holding the path and,
 * where the side matters, the order type. Nothing goes out here: the caller adds what is still
 * missing, such as the archetype, sends the builder, and reads the reply under the key that fits
 * it. The searches for open and claimable orders run through Locate, and both it and the order
 * requests take their side from Of.
 */
namespace Game.Marketplace;

/// <summary>
/// All that can be asked of the market. The caller names the "archetype" by its symbol, and an order by its "id"; what the replies hold
/// stands in the records that are called after them.
/// </summary>
public static partial class MarketplaceMessages
{
    /// <summary>The key under which most replies are read.</summary>
    public const string Root = "root";

    /// <summary>The key under which searches for orders answer.</summary>
    public const string Located = "orders_located";

    /// <summary>All that is traded.</summary>
    public static NetMsg.Builder Manifest() => NetMsg.Get("marketplace/manifest");

    /// <summary>
    /// Covers the whole market in one reply, in which the shelf looks up each thing by its id
    /// written as text.
    /// </summary>
    public static NetMsg.Builder AggregateOrderDetails() => NetMsg.Get("marketplace/aggregate_order_details");
    /// <summary>
    /// Covers one thing, so the caller has to add its symbol as "archetype" before sending.
    /// </summary>
    public static NetMsg.Builder AggregateForArchetype() => NetMsg.Get("marketplace/aggregate_order_details_for_archetype");

    /// <summary>
    /// Locate searches the player's own orders by default, so these two must say self: false to
    /// reach the market's orders.
    /// </summary>
    public static NetMsg.Builder LocateBuyOrders() => Locate(OrderType.Buy, self: false);
    public static NetMsg.Builder LocateSaleListings() => Locate(OrderType.Sell, self: false);
    public static NetMsg.Builder LocateMyBuyOrders() => Locate(OrderType.Buy);
    public static NetMsg.Builder LocateMySaleListings() => Locate(OrderType.Sell);
    public static NetMsg.Builder LocateMyClaimableBuyOrders() => Locate(OrderType.Buy, forClaim: true);
    public static NetMsg.Builder LocateMyClaimableSaleListings() => Locate(OrderType.Sell, forClaim: true);
    /// <summary>
    /// Expired orders have a path of their own, so neither "find_self" nor "for_claim" is sent with
    /// them.
    /// </summary>
    public static NetMsg.Builder LocateMyExpiredBuyOrders() => NetMsg.Get("marketplace/locate_expired_orders").Of(OrderType.Buy);
    public static NetMsg.Builder LocateMyExpiredSaleListings() => NetMsg.Get("marketplace/locate_expired_orders").Of(OrderType.Sell);
    public static NetMsg.Builder LocateMyReceipts() => NetMsg.Get("marketplace/locate_receipts");

    public static NetMsg.Builder ListingFeeRate() => NetMsg.Get("marketplace/listing_fee_rate");
    public static NetMsg.Builder RefreshTotalClaimables() => NetMsg.Get("marketplace/refresh_total_claimables");

    public static NetMsg.Builder CreateBuyOrder() => NetMsg.Post("marketplace/create_order").Of(OrderType.Buy);
    public static NetMsg.Builder CreateSaleListing() => NetMsg.Post("marketplace/create_order").Of(OrderType.Sell);

    /// <summary>Buys one at once, or nothing.</summary>
    public static NetMsg.Builder QuickBuy() => NetMsg.Post("marketplace/quick_order").Of(OrderType.Buy);

    /// <summary>Sells one at once, or nothing.</summary>
    public static NetMsg.Builder QuickSell() => NetMsg.Post("marketplace/quick_order").Of(OrderType.Sell);

    public static NetMsg.Builder CancelBuyOrder() => NetMsg.Post("marketplace/cancel_order").Of(OrderType.Buy);
    public static NetMsg.Builder CancelSaleListing() => NetMsg.Post("marketplace/cancel_order").Of(OrderType.Sell);
    public static NetMsg.Builder ClaimBuyOrder() => NetMsg.Post("marketplace/claim_order").Of(OrderType.Buy);
    public static NetMsg.Builder ClaimSaleListing() => NetMsg.Post("marketplace/claim_order").Of(OrderType.Sell);

    /// <summary>
    /// The shelf changes its own mark only after one of these two has been answered without an
    /// error.
    /// </summary>
    public static NetMsg.Builder AppendWishlist() => NetMsg.Post("marketplace/append_wishlist");
    public static NetMsg.Builder PopWishlist() => NetMsg.Post("marketplace/pop_wishlist");

    public static NetMsg.Builder PopulateDummyOrders() => NetMsg.Post("admin/populate_dummy_orders");
    public static NetMsg.Builder DepopulateDummyOrders() => NetMsg.Post("admin/depopulate_dummy_orders");
    public static NetMsg.Builder EnableBotTraders() => NetMsg.Post("admin/enable_bot_traders");
    public static NetMsg.Builder KillBotTraders() => NetMsg.Post("admin/kill_bot_traders");

    /// <summary>
    /// The manifest is read under its own key, "manifest", and not under Root; the caller picks the
    /// type that it is read into.
    /// </summary>
    public static T ConvertToManifest<T>(NetMsg.Response reply) where T : ManifestResponseBase, new() => Ephemeral.DeserializeResponse<T>("manifest", reply);

    /// <summary>
    /// Both flags travel as 1 or 0. LocateSaleListings thus sends order_type 1, find_self 0 and
    /// for_claim 0, while LocateMyClaimableBuyOrders sends 0, 1 and 1.
    /// </summary>
    private static NetMsg.Builder Locate(OrderType type, bool self = true, bool forClaim = false) =>
        NetMsg.Get("marketplace/locate_orders").Of(type).Param("find_self", self ? 1 : 0).Param("for_claim", forClaim ? 1 : 0);

    /// <summary>
    /// Sends the enum's number, so renumbering OrderType would change what these requests ask for.
    /// </summary>
    private static NetMsg.Builder Of(this NetMsg.Builder request, OrderType type) => request.Param("order_type", (int)type);
}
