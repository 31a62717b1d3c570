/*
 * Joins the token stall's requests to TokenShop, which does the buying, the resets and the
 * counting. Tokens are earned without a request: a handler for deeds watches what the player does
 * elsewhere and pays for dilemmas and won contests, at rates read from the world's "tokenshop"
 * entry.
 */
namespace LocalServer.Areas;

/// <summary>The stall that takes tokens.</summary>
internal static class SeasonalEventShopArea
{
    public static void Map(Routes routes)
    {
        routes.Get("seasonal_event_shop/refresh", TokenShop.Refresh);
        routes.Post("seasonal_event_shop/buy_item", call => TokenShop.Buy(call, call.Text("symbol"), call.Int("run_id")), "symbol", "run_id");
        routes.Post("seasonal_event_shop/announcement_seen", call => StallRecord.Of(call).IsAnnounced = true, "run_id");
        routes.Post("admin/season_shop_set_tokens", call => TokenShop.SetTokens(call, call.Int("amount")), "amount");
        routes.Post("admin/season_shop_set_reset_time", call => TokenShop.SetReset(call, call.Int("seconds")), "seconds");
        routes.Post("admin/season_shop_activate_pass", TokenShop.OpenPass);
        routes.Post("admin/season_shop_clear_announcement", TokenShop.ForgetAnnouncement);
        routes.OnDeed((call, deed) =>
        {
            // Pays by the count of the deed: at a rate of 3, a deed with a count of 2 brings 6
            // tokens.
            if (deed.Kind == "dilemmas_complete") TokenShop.Earn(call, deed.Count * call.World["tokenshop"].Int("per_dilemma"));
            // The deed must carry the contest's record, as the win is read from it; a lost contest
            // pays nothing.
            if (deed is { Kind: "gauntlet_contest", With: { } contest } && new GauntletContestRecord(contest).HasWon) TokenShop.Earn(call, call.World["tokenshop"].Int("per_contest"));
        });
        routes.Every(TimeSpan.FromMinutes(1), "token shop", (call, _) => TokenShop.GoOn(call));
    }
}
