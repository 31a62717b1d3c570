/*
 * Builds the requests of the seasonal shop; the caller decides when and how to send them. Buying
 * an item and marking the announcement as seen carry a run id, so that they refer to one
 * particular run of the shop. The cheats use admin paths.
 */
namespace Game.SeasonalEventShop;

public static class SeasonalEventShopMessages
{
    public static NetMsg.Builder RefreshShop() => NetMsg.Get("/seasonal_event_shop/refresh");

    public static NetMsg.Builder BuyShopItem(string symbol, int runId) => NetMsg.Post("seasonal_event_shop/buy_item").Param("symbol", symbol).Param("run_id", runId);

    public static NetMsg.Builder CallAnnouncementSeen(int runId) => NetMsg.Post("/seasonal_event_shop/announcement_seen").Param("run_id", runId);

    // For the developer console.

    public static NetMsg.Builder SetEventTokensCheat(int amount) => NetMsg.Post("/admin/season_shop_set_tokens").Param("amount", amount);

    public static NetMsg.Builder SetResetTimeCheat(int seconds) => NetMsg.Post("/admin/season_shop_set_reset_time").Param("seconds", seconds);

    public static NetMsg.Builder ActivatePassCheat() => NetMsg.Post("/admin/season_shop_activate_pass");

    public static NetMsg.Builder ClearAnnouncementSeenCheat() => NetMsg.Post("/admin/season_shop_clear_announcement");
}
