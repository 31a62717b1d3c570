/// <summary>The factions' shops.</summary>
public static class FactionMessages
{
    /// <summary>The reply is a <see cref="CorvaneEngine.StoreLayout"/>.</summary>
    public static NetMsg.Builder StoreLayout(string layoutId) => NetMsg.Post("faction/store_layout/").Param("id", layoutId).AddPlatformTimeOverride();

    /// <summary>Asks for other goods, which may cost something. The reply is as that of <see cref="StoreLayout"/>.</summary>
    public static NetMsg.Builder RefreshStoreLayout(string layoutId) => NetMsg.Post("faction/refresh_store_layout/").Param("id", layoutId).AddPlatformTimeOverride();

    /// <summary>For <see cref="FactionShopService"/>.</summary>
    public static NetMsg.Builder AllStoreLayouts() => NetMsg.Get("faction/all_store_layouts/").AddPlatformTimeOverride();

    /// <param name="offer">The symbol of what is bought and, behind a colon, the key of what the player has seen there.</param>
    /// <param name="useEntitlement">Whether a coupon or a gift pays for it.</param>
    public static NetMsg.Builder BuyStoreOffer(string offer, string layoutId, bool useEntitlement) =>
        NetMsg.Post("faction/buy_store_offer/").Param("id", offer).Param("layout", layoutId).Param("e", useEntitlement ? "1" : "0").AddPlatformTimeOverride();
}
