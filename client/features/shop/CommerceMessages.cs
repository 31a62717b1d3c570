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

    /// <inheritdoc cref="ExecuteOfferV2Purchase(string, bool)"/>
    public static void ExecuteOfferV2Purchase(string listingSymbol, bool useEntitlement, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        ExecuteOfferV2Purchase(listingSymbol, useEntitlement).OnSuccess(success).OnError(error).Send();

    /// <summary>"results" says of each symbol whether it can be had.</summary>
    public static Task<NetMsg.Response> GetFeaturedCrewAvailabilityAsync(IEnumerable<string> obtainSymbols) =>
        NetMsg.Post("commerce/check_crew_availability").ArrayParam("symbols", obtainSymbols).SendAsync(lockUI: false);

    /// <summary>"potential_crews" are the symbols of those who may come.</summary>
    public static Task<NetMsg.Response> GetFeaturedCrewAsync(string obtainSymbol) =>
        NetMsg.Get("commerce/reward_hint").Param("symbol", obtainSymbol).SendAsync(lockUI: false);

    public static void GetStoreLayout(string layout, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("commerce/store_layout_v2/" + layout).AddPlatformTimeOverride().OnSuccess(success).OnError(error).Send();

    public static void GetStoreDropRates(string store, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("commerce/drop_rates/" + store).AddPlatformTimeOverride().OnSuccess(success).OnError(error).Send();

    public static NetMsg.Builder ExecuteExchange(Currency source, Currency target, int count) =>
        NetMsg.Post("player/exchange_currency").Param("source", (int)source).Param("target", (int)target).Param("count", count);

    public static void ExecuteExchange(Currency source, Currency target, int count, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        ExecuteExchange(source, target, count).OnSuccess(success).OnError(error).Send();

    /// <param name="key">That of a <see cref="MonthlyOffer"/>.</param>
    public static void ClaimMonthlyCardReward(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error, string key) =>
        NetMsg.Get("commerce/claim_monthly_card", success, error, "type", key);

    public static void ClaimQuantumMonthlyCardReward(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("commerce/claim_quantum_monthly_card", success, error);

    /// <summary>What a full bar of spendings gives.</summary>
    public static void ClaimSpendingLegendaryBeholdReward(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Get("commerce/claim_legendary_behold", success, error);

    /// <summary>Claims the currency that an entitlement grants.</summary>
    public static void ExecuteEntitlementCurrencyPurchase(string symbol, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("commerce/e_buy_cur_bundle", success, error, "id", symbol);

    public static void ChooseLegendaryBeholdReward(int choiceIndex, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("commerce/choose").Param("choice", choiceIndex).OnSuccess(success).OnError(error).Send();

    public static void RefreshDailyFreePull(NetMsg.CallbackDelegate? success = null, NetMsg.CallbackDelegate? error = null) =>
        NetMsg.Get("commerce/daily_free_pull", success, error);

    /// <summary>The reply is a <see cref="Rewards.EphemeralResponse"/>.</summary>
    public static void ClaimDailyFreePull(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("commerce/daily_free_pull_claim", success, error);

    public static void ResetDailyFreePull(NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("admin/daily_free_pull_reset", success, error);

    public static void DailyFreePullResetTime(int seconds, NetMsg.CallbackDelegate? success, NetMsg.CallbackDelegate? error) =>
        NetMsg.Post("admin/daily_free_pull_time").Param("seconds", seconds).OnSuccess(success).OnError(error).Send();
}
