/*
 * Compares requests, written out as method, path and parameters, with the text the server expects.
 * Sent does the work for each: it sends to a ManualServer, reads the request that arrives, answers
 * it and waits until nothing is in flight, so that one server can serve many requests in turn. The
 * last test uses the simulated server instead, and checks which callback a refresh of wallet and
 * inventory calls when one of its requests fails.
 */
using Tests.Net;

namespace Tests.Features.Commerce;

/// <summary>What the requests of the store and of daily rewards look like to the server, which reads each in its own way.</summary>
public sealed class CommerceRequestTests : GameTest
{
    /// <summary>
    /// The requests are functions because some, such as the spin, read the player's state, which is
    /// only applied once the test runs. Parameters are compared in the order they are sent. Truth
    /// values are written in three ways, as 1 and 0, as true and as False, and must stay so for
    /// each request. The id 5000000000 doesn't fit into 32 bits, so it shows that ids are sent as
    /// long.
    /// </summary>
    private static readonly (string Sent, Func<NetMsg.Builder> Request)[] _requests =
    [
        ("GET player/resync_currency", CommerceMessages.ResyncCurrency),
        ("POST commerce/buy_v2_offer listing=crate&e=1", () => CommerceMessages.ExecuteOfferV2Purchase("crate", true)),
        ("POST commerce/buy_v2_offer listing=crate&e=0", () => CommerceMessages.ExecuteOfferV2Purchase("crate", false)),
        ("GET commerce/store_layout_v2/main", () => CommerceMessages.GetStoreLayout("main")),
        ("GET commerce/drop_rates/main", () => CommerceMessages.GetStoreDropRates("main")),
        ("POST player/exchange_currency source=2&target=3&count=4", () => CommerceMessages.ExecuteExchange(Currency.PremiumEarnable, Currency.Energy, 4)),
        ("GET commerce/claim_monthly_card type=MONTHLYCARD", () => CommerceMessages.ClaimMonthlyCardReward(MonthlyOffer.Currency.key)),
        ("GET commerce/claim_quantum_monthly_card", CommerceMessages.ClaimQuantumMonthlyCardReward),
        ("GET commerce/claim_legendary_behold", CommerceMessages.ClaimSpendingLegendaryBeholdReward),
        ("POST commerce/e_buy_cur_bundle id=gift", () => CommerceMessages.ExecuteEntitlementCurrencyPurchase("gift")),
        ("POST commerce/choose choice=2", () => CommerceMessages.ChooseLegendaryBeholdReward(2)),
        ("POST commerce/daily_free_pull_claim", CommerceMessages.ClaimDailyFreePull),
        ("POST admin/daily_free_pull_reset", CommerceMessages.ResetDailyFreePull),
        ("POST admin/daily_free_pull_time seconds=30", () => CommerceMessages.DailyFreePullResetTime(30)),
        ("GET adaptive_offers/get_offer", AdaptiveOfferMessages.GetOffer),
        ("GET zarvo refresh=true", () => ZarvoMessages.View(true)),
        ("POST zarvo/spin expected_cost=10&is_free=False&expected_currency=2", () => ZarvoMessages.Spin(false)),
        ("POST daily_activity/complete id=5000000000", () => DailyActivityMessages.Complete(5_000_000_000)),
        ("GET daily_activity/refresh", DailyActivityMessages.Refresh),
        ("POST daily_activity/progress_one_time id=7", () => DailyActivityMessages.ProgressOneTime(7)),
        ("POST daily_activity/boost_quellons_with_ad", DailyActivityMessages.BoostQuellonsWithAd),
        ("POST daily_rewards/refresh", DailyRewardsMessages.UpdateAll),
        ("POST daily_rewards/seconds_until_next_reward", DailyRewardsMessages.UpdateSecondsUntilNextReward),
        ("POST daily_rewards/claim_today", DailyRewardsMessages.ClaimToday),
    ];

    [Fact]
    public void EachRequestIsWrittenAsTheServerReadsIt()
    {
        // The spin sends the price the client believes in, so expected_cost=10 and
        // expected_currency=2 come from this update.
        Apply("'player': {'id': 1, 'character': {'id': 5, 'zarvo': {'id': 1, 'next_spin_cost': {'currency': 'PremiumEarnable', 'amount': 10}}}}");
        using var server = new ManualServer();
        Assert.Equal(_requests.Select(request => request.Sent), _requests.Select(request => Sent(server, request.Request().Send)));
        // A list repeats its key for each element. These methods send by themselves and return a
        // task, which is let go because Sent waits for the request.
        Assert.Equal("POST commerce/check_crew_availability symbols[]=a&symbols[]=b", Sent(server, () => CommerceMessages.GetFeaturedCrewAvailabilityAsync(["a", "b"]).Forget()));
        Assert.Equal("GET commerce/reward_hint symbol=a", Sent(server, () => CommerceMessages.GetFeaturedCrewAsync("a").Forget()));
    }

    [Fact]
    public void TheStoreCanBeSeenAsItWillBe()
    {
        using var server = new ManualServer();
        // The override is static and adds a time to the requests, so the finally block has to
        // remove it, or requests in later tests would carry it too.
        BuilderExtensions.SetPlatformTimeOverride(new(2031, 3, 1, 8, 30, 0, DateTimeKind.Utc));
        try
        {
            Assert.Equal("POST commerce/buy_v2_offer listing=a&e=0&time=2031-03-01T08:30:00Z", Sent(server, CommerceMessages.ExecuteOfferV2Purchase("a", false).Send));
            Assert.Equal("GET commerce/store_layout_v2/main time=2031-03-01T08:30:00Z", Sent(server, CommerceMessages.GetStoreLayout("main").Send));
        }
        finally { BuilderExtensions.SetPlatformTimeOverride(null); }
    }

    [Theory]
    [InlineData(null, "success")]
    [InlineData("player/resync_currency", "error")]
    [InlineData("player/resync_inventory", "error")]
    public void EverythingThatThePlayerOwnsIsRefreshedOrNot(string? fault, string outcome)
    {
        SignInAsVeteran();
        // Only the server knows of the 7, so the client can have it only through the refresh.
        Server.Edit(player => player.Account["honor"] = 7);
        if (fault is not null) Server.Switches.Faults[fault] = LocalServer.Fault.Error(503);
        var heard = new List<string>();
        CommerceMessages.RefreshPlayerWalletAndInventory(() => heard.Add("success"), () => heard.Add("error"));
        RunUntil(() => heard.Count > 0);
        // A few more frames give a second callback the chance to show up; the list must hold
        // exactly one.
        Frames(5);
        Assert.Equal([outcome], heard);
        // The wallet arrives even when the inventory fails: the outcome is then "error", but the
        // honor is 7 all the same.
        Assert.Equal(fault != "player/resync_currency", Account.Instance.honor == 7);
    }

    /// <summary>Without what every request carries.</summary>
    internal static string Sent(ManualServer server, Action send)
    {
        send();
        RunUntil(() => server.Arrived > 0);
        var request = server.Next();
        using var reader = new StreamReader(request.Request.InputStream);
        // A GET carries its values in the query, the others in the body.
        var values = request.Request.HttpMethod == "GET" ? request.Request.Url!.Query.TrimStart('?') : reader.ReadToEnd();
        ManualServer.Answer(request, "[]");
        // Waits until the client has taken in the answer, so that the next call starts with
        // nothing in flight.
        RunUntil(() => Http.InFlight.Count == 0);
        var own = values.Split('&').Where(value => !value.StartsWith("client_api=") && !value.StartsWith("access_token="));
        // Decoding comes after the splitting, so an encoded ampersand within a value can't break
        // it in two. TrimEnd removes the blank that is left when there are no parameters.
        return $"{request.Request.HttpMethod} {request.Request.Url!.AbsolutePath.TrimStart('/')} {Uri.UnescapeDataString(string.Join('&', own))}".TrimEnd();
    }
}
