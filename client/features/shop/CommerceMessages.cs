using Game.Archetype;
using Utility.Extensions;

/// <summary>The store, exchanges and what the player gets for cards and spending.</summary>
public static class CommerceMessages
{
    public static NetMsg.Builder ResyncCurrency() => NetMsg.Get("player/resync_currency");

    public static NetMsg.Builder ResyncInventory() => NetMsg.Get("player/resync_inventory");

    /// <summary>Asks for everything that the player owns. One of the two is called, once, and success only when all of it can be shown.</summary>
    public static void RefreshPlayerWalletAndInventory(Action? success = null, Action? error = null)
    {
        Refresh().Forget();

        async Task Refresh()
        {
            var isDone = !(await ResyncCurrency().SendAsync(lockUI: false)).IsError && !(await ResyncInventory().SendAsync(lockUI: false)).IsError;
            if (isDone) await ArchetypeCache.Get.WaitForCompleteAsync();
            (isDone ? success : error)?.Invoke();
        }
    }

    /// <summary>Buys a listing of the store with the game's currencies. The reply is a <see cref="Rewards.EphemeralResponse"/>.</summary>
    public static NetMsg.Builder ExecuteOfferV2Purchase(string listingSymbol, bool useEntitlement) =>
        NetMsg.Post("commerce/buy_v2_offer").Param("listing", listingSymbol).Param("e", useEntitlement ? "1" : "0").AddPlatformTimeOverride();

    /// <summary>"results" says of each symbol whether it can be had.</summary>
    public static Task<NetMsg.Response> GetFeaturedCrewAvailabilityAsync(IEnumerable<string> obtainSymbols) =>
        NetMsg.Post("commerce/check_crew_availability").ArrayParam("symbols", obtainSymbols).SendAsync(lockUI: false);

    /// <summary>"potential_crews" are the symbols of those who may come.</summary>
    public static Task<NetMsg.Response> GetFeaturedCrewAsync(string obtainSymbol) =>
        NetMsg.Get("commerce/reward_hint").Param("symbol", obtainSymbol).SendAsync(lockUI: false);

    public static NetMsg.Builder GetStoreLayout(string layout) => NetMsg.Get("commerce/store_layout_v2/" + layout).AddPlatformTimeOverride();

    public static NetMsg.Builder GetStoreDropRates(string store) => NetMsg.Get("commerce/drop_rates/" + store).AddPlatformTimeOverride();

    public static NetMsg.Builder ExecuteExchange(Currency source, Currency target, int count) =>
        NetMsg.Post("player/exchange_currency").Param("source", (int)source).Param("target", (int)target).Param("count", count);

    /// <param name="key">That of a <see cref="MonthlyOffer"/>.</param>
    public static NetMsg.Builder ClaimMonthlyCardReward(string key) => NetMsg.Get("commerce/claim_monthly_card").Param("type", key);

    public static NetMsg.Builder ClaimQuantumMonthlyCardReward() => NetMsg.Get("commerce/claim_quantum_monthly_card");

    /// <summary>What a full bar of spendings gives.</summary>
    public static NetMsg.Builder ClaimSpendingLegendaryBeholdReward() => NetMsg.Get("commerce/claim_legendary_behold");

    /// <summary>Claims the currency that an entitlement grants.</summary>
    public static NetMsg.Builder ExecuteEntitlementCurrencyPurchase(string symbol) => NetMsg.Post("commerce/e_buy_cur_bundle").Param("id", symbol);

    public static NetMsg.Builder ChooseLegendaryBeholdReward(int choiceIndex) => NetMsg.Post("commerce/choose").Param("choice", choiceIndex);

    public static NetMsg.Builder RefreshDailyFreePull() => NetMsg.Get("commerce/daily_free_pull");

    /// <summary>The reply is a <see cref="Rewards.EphemeralResponse"/>.</summary>
    public static NetMsg.Builder ClaimDailyFreePull() => NetMsg.Post("commerce/daily_free_pull_claim");

    public static NetMsg.Builder ResetDailyFreePull() => NetMsg.Post("admin/daily_free_pull_reset");

    public static NetMsg.Builder DailyFreePullResetTime(int seconds) => NetMsg.Post("admin/daily_free_pull_time").Param("seconds", seconds);
}
