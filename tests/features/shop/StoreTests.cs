/*
 * Tests the StoreService and the purchases behind the shop, mostly without any panels. The
 * constructor fills the player's purse on the server, loads it into the client and fetches the
 * stores; Listing and Store then look things up in the views of the latest fetch. Buy runs a
 * PurchaseFlow and gives back what it brought, or null if nothing was bought. Refused covers
 * purchases that end in a message. Where a test edits the server without loading the player again,
 * the client goes on with its old numbers.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Offers;
using Game.Shop.FeaturedCrew;
using LocalServer;
using PlatformService = Core.Platform.SDK.PlatformService;

namespace Tests.Features.Shop;

/// <summary>The stores of the shop, with the real server.</summary>
public sealed class StoreTests : GameTest
{
    private readonly StoreService _stores;

    public StoreTests()
    {
        LoadConfig();
        SignInAsVeteran();
        SignInToPlatform();
        _stores = new();
        Server.Edit(player =>
        {
            player.Account["premium_purchasable"] = 5000;
            player.Account["premium_earnable"] = 5000;
            player.Account["honor"] = 100_000;
        });
        // The edit changes only the server, so the client has to load the player before it knows
        // of the money.
        LoadPlayer();
        // The fetch returns its error, so null means that it went well.
        Assert.Null(Run(_stores.FetchShopStoresAsync()));
    }

    private PlayerStoreView Store(string symbol) => _stores.ShopStoreViews[symbol];

    /// <summary>
    /// Searches again on each call, so a test that asks after a purchase gets the present state.
    /// The symbol alone is enough, whichever store it is in.
    /// </summary>
    private PlayerListingView Listing(string symbol) => _stores.ShopStoreViews.Values.SelectMany(store => store.listings).First(listing => listing.symbol == symbol);

    private async Task<Rewards.EphemeralResponse?> Buy(string symbol, bool useCoupon = false)
    {
        var listing = Listing(symbol);
        Rewards.EphemeralResponse? brought = null;
        var store = _stores.ShopStoreViews.Values.First(store => store.listings.Contains(listing));
        // The callback has to run exactly when the flow reports success. A purchase that succeeds
        // and brings nothing fails here, and so does one that fails and still brings something.
        Assert.Equal(await new PurchaseFlow(store, listing, rewards => brought = rewards, useCoupon).ExecuteAsync(), brought is not null);
        return brought;
    }

    [Fact]
    public void TheTabsShowWhatThePlayerCanHave()
    {
        Assert.Equal(["crew", "event_crew", "currency", "honor", "consumables"], Account.Instance.shopConfig.Stores.Select(store => store.Symbol));
        Assert.All(Account.Instance.shopConfig.Stores, store => Assert.NotEmpty(Store(store.DataKey).listings));
        // The offers for the popup aren't part of the fetch of the stores and come by themselves a
        // little later.
        RunUntil(() => _stores.NextOfferToPopup() is not null);

        var pack = Listing("lamplighters_one");
        Assert.Equal(("Lamplighters", "Open one", 2, "lamplighters_ten"), (pack.offer.titles[0], pack.offer.descriptions[0], pack.offer.coupons, pack.SecondaryListing!.symbol));
        Assert.Equal((100, Currency.PremiumPurchasable), (pack.ToInGameCost()!.amount, pack.ToInGameCost()!.currency));
        Assert.True(pack.IsPurchaseClickAction() && pack.HasDropRateObtains() && !Listing("prize_wheel").IsPurchaseClickAction());
    }

    [Fact]
    public void WhatIsBoughtIsPaidForAndComes()
    {
        var prisms = Account.Instance.premiumPurchasable;
        var (spent, goal) = (0, 0);
        Character.Get.LegendaryBeholdProgress.OnChanged += change => (spent, goal) = (change.NewProgressValue, change.NewProgressGoalValue);
        // The handler must be called as soon as it is added. Otherwise both numbers would still be
        // 0, and this would compare -100 with 0.
        Assert.Equal(goal - 100, spent);
        var crew = Character.Get.crew.Count;
        var loot = Run(Buy("lamplighters_ten"))!.rewards!.loot!;
        // Ten cost 900 prisms, not ten times 100. Only 100 were missing to the goal, and the
        // progress stops there instead of running past it.
        Assert.Equal((10, prisms - 900, goal), (loot.Count, Account.Instance.premiumPurchasable, spent));
        Assert.Equal(crew + 10, Character.Get.crew.Count);
        Assert.False(UIMgr.Instance.IsAnyUILocked);

        // A coupon pays for one.
        Assert.NotNull(Run(Buy("lamplighters_one", useCoupon: true)));
        // The coupon takes the place of the price: the prisms stay, and of two coupons one is
        // left.
        Assert.Equal((prisms - 900, 1), (Account.Instance.premiumPurchasable, Listing("lamplighters_one").offer.coupons));

        // Prisms come with points, and with more prisms for who has a level.
        var points = Account.Instance.vipPoints;
        Assert.Equal(7, Listing("handful_of_prisms").BonusGlimmerite());
        Run(Buy("handful_of_prisms"));
        // The 107 prisms are the 100 of the listing and the 7 of the bonus.
        Assert.Equal((prisms - 900 + 107, points + 50), (Account.Instance.premiumPurchasable, Account.Instance.vipPoints));
    }

    [Fact]
    public void WhatIsSoldOutComesBackTheNextDayOrNever()
    {
        Run(Buy("honour_citation"));
        Run(Buy("honour_legend"));
        var (daily, once) = (Listing("honour_citation"), Listing("honour_legend"));
        // Both are sold out, with none remaining. IsCoolingDown tells the one that will return
        // from the one that won't.
        Assert.Equal((false, true, 0), (daily.active, daily.IsCoolingDown, daily.purchasesRemain));
        Assert.Equal((false, false, 0), (once.active, once.IsCoolingDown, once.purchasesRemain));

        var honour = Account.Instance.honor;
        Refused("honour_legend", "You have bought all that there is of it");
        Assert.Equal(honour, Account.Instance.honor);

        // Nobody has to ask: the store knows when something changes.
        Time.Leap(TimeSpan.FromSeconds(daily.secondsRemain + 1));
        Frames(1, daily.secondsRemain + 1);
        // The test calls no fetch here; the service has to renew its views by itself.
        RunUntil(() => Listing("honour_citation").active);
        Assert.False(Listing("honour_legend").active);
    }

    [Fact]
    public void APaidPathOfTheSeasonIsSoldOnce()
    {
        // The veteran is on one of them.
        Assert.False(Listing("season_lantern_path").active);
        Assert.NotNull(Run(Buy("season_summit_path")));
        Assert.False(Listing("season_summit_path").active);
    }

    [Fact]
    public void AFailedPurchaseTellsWhyAndAPaidOneAlwaysBringsSomething()
    {
        // The client isn't told, and still believes in 5,000 prisms. So it lets the purchase
        // begin, and the refusal has to be shown when it comes.
        Server.Edit(player => player.Account["premium_purchasable"] = 10);
        Refused("lamplighters_one", "This costs more Prisms than you have.");

        // The fault hits the player's commerce object and not the purchase itself. What was paid
        // for must still be reported, and the lock on the UI released.
        Server.Switches.Faults[$"object/commerce/{ServiceManager.Resolve<PlatformService>().User.id}"] = Fault.Error(503);
        Assert.NotNull(Run(Buy("lamplighters_one", useCoupon: true)));
        Assert.False(UIMgr.Instance.IsAnyUILocked);
    }

    [Fact]
    public void TheOddsAreThoseOfTheDraw()
    {
        var store = Store("crew");
        // The odds come as text, one line for each rarity with a percentage after the colon. The
        // invariant culture keeps the decimal point from depending on the computer.
        var odds = Run(_stores.DropRateInfoAsync(store, Listing("lamplighters_one")))!.Split('\n').Select(line => line.Split(": "))
            .Select(line => double.Parse(line[1].TrimEnd('%', ' '), CultureInfo.InvariantCulture)).ToList();
        Assert.Equal(100, odds.Sum(), 6);
        // Sixty packs of ten cost 54,000 prisms, far more than the constructor gave.
        Server.Edit(player => player.Account["premium_purchasable"] = 1_000_000);
        var drawn = Enumerable.Range(0, 60).SelectMany(_ => Run(Buy("lamplighters_ten"))!.rewards!.loot!).CountBy(reward => reward.rarity).ToDictionary();
        Assert.Equal(600, drawn.Values.Sum());
        // Of 600 draws, 6 are one percent, so dividing by 6.0 gives percentages: 30 draws are 5%.
        // The lines run from rarity 5 down to 3, and each share may be up to 5 points off.
        foreach (var (index, rarity) in new[] { 5, 4, 3 }.Index()) Assert.InRange(drawn.GetValueOrDefault(rarity) / 6.0, odds[index] - 5, odds[index] + 5);
        Assert.Null(Run(_stores.DropRateInfoAsync(store, Listing("prize_wheel"))));
    }

    [Fact]
    public void ItIsKnownWhoMayComeOutOfAPack()
    {
        var insights = new BundleInsightsProvider();
        var (pack, wheel) = (Listing("lamplighters_one"), Listing("prize_wheel"));
        // HasCrews only looks into the cache and doesn't fetch, so before FetchHasCrewAsync the
        // answer is no, even for a pack with crew in it.
        Assert.Equal(("", false), insights.HasCrews(pack.offer.obtain));
        Run(insights.FetchHasCrewAsync(Store("crew").listings));
        var (symbol, hasCrew) = insights.HasCrews(pack.offer.obtain);
        Assert.True(hasCrew);
        var crew = Run(insights.GetCrewsAsync(symbol))!;
        Assert.Equal(5, crew[0].MaxRarity);
        Assert.All(crew, member => Assert.InRange(member.MaxRarity, 3, 5));
        // The same list comes back, so the second call was answered from the cache.
        Assert.Same(crew, Run(insights.GetCrewsAsync(symbol)));
        Assert.Null(Run(insights.GetCrewsAsync("somebody")));
        Assert.False(insights.HasCrews(wheel.offer.obtain).HasCrews);
        insights.InvalidateCache();
        Assert.False(insights.HasCrews(pack.offer.obtain).HasCrews);
    }

    /// <summary>Nobody else can say when it is, and buy what is closed.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyDevelopersSeeTheStoresAsTheyWillBe(bool isDeveloper)
    {
        // The right to look ahead hangs on a claimed entitlement, so an empty list makes an
        // ordinary player.
        if (!isDeveloper) Server.Edit(player => player.Account["entitlements"]!["claimed"] = new JsonArray());
        // Only a listing that is open now and has an end can show the difference.
        var pack = _stores.ShopStoreViews.Values.SelectMany(store => store.listings).First(listing => listing is { active: true, secondsRemain: > 0 });
        var platform = ServiceManager.Resolve<PlatformService>();
        // One minute past the end the pack is closed for whoever may set the time. For anybody
        // else the server keeps to its own clock, so the pack stays active and can be bought.
        BuilderExtensions.SetPlatformTimeOverride(pack.endTime.AddMinutes(1));
        try
        {
            platform.TimeOverride = BuilderExtensions.PlatformTimeOverride;
            Assert.Null(Run(_stores.FetchShopStoresAsync()));
            Assert.Equal(!isDeveloper, Listing(pack.symbol).active);
            Assert.Equal(isDeveloper, Run(CommerceMessages.ExecuteOfferV2Purchase(pack.symbol, false).SendAsync(lockUI: true)).IsError);
        }
        finally { BuilderExtensions.SetPlatformTimeOverride(null); }
    }

    [Fact]
    public void TheWheelGivesEachPrizeOnceAndIsFollowedByAnother()
    {
        Run(_stores.FetchZarvoWheelAsync());
        var wheel = _stores.ZarvoWheel!;
        Assert.Equal((10, Reward.Type.crew), (wheel.drops.Count, wheel.drops[^1].reward!.type));
        Assert.NotNull(wheel.drops[^1].reward!.fullBody);
        var won = wheel.drops.Count(drop => drop.claimed);
        var prices = new List<int>();
        // The wheel is fetched once, and each spin has to update that same object. A null cost
        // means that nothing is left to win, and ends the loop.
        while (wheel.nextSpinCost is { } cost)
        {
            prices.Add(cost.amount);
            Assert.False(Run(ZarvoMessages.Spin(isFree: false).SendAsync(lockUI: true)).IsError);
            Assert.Equal(won + prices.Count, wheel.drops.Count(drop => drop.claimed));
        }
        Assert.Equal(10, won + prices.Count);
        // Sorting and removing duplicates changes nothing only if each price is higher than the
        // one before.
        Assert.Equal(prices.Order().Distinct(), prices);

        Time.Leap(TimeSpan.FromDays(1));
        Frames();
        Run(_stores.FetchZarvoWheelAsync());
        // The next day's wheel is a new one with all ten prizes open, and its prices begin at 10
        // again.
        Assert.Equal((10, 10), (_stores.ZarvoWheel!.drops.Count(drop => !drop.claimed), _stores.ZarvoWheel.nextSpinCost!.amount));
    }

    [Fact]
    public void OneGuestADayComesForNothing()
    {
        var crew = Character.Get.crew.Count;
        Assert.False(Run(CommerceMessages.ClaimDailyFreePull().SendAsync(lockUI: true)).IsError);
        Assert.Equal((crew + 1, false), (Character.Get.crew.Count, Character.Get.dailyFreePull.Available));
        Assert.True(Run(CommerceMessages.ClaimDailyFreePull().SendAsync(lockUI: true)).IsError);
        // The next guest comes at midnight UTC and not 24 hours after the last: a claim at 15:00
        // opens again after nine hours.
        Assert.Equal(Clock.UtcNow.Date.AddDays(1), Character.Get.dailyFreePull.NextClaimDateTime);
    }

    /// <summary>
    /// Tries a purchase that must fail, and checks that the player reads the reason. The panels are
    /// loaded here because the constructor leaves them out.
    /// </summary>
    private void Refused(string symbol, string reason)
    {
        LoadPanels();
        // The purchase isn't awaited yet, as it can't end before the message is answered. Running
        // it first would wait for an OK that nobody gives.
        var purchase = Buy(symbol);
        var message = Shown<ConfirmationPopupPanel>();
        Assert.Contains(message.Object.GetAllInChildren<Text>(), text => text.Value.Contains(reason));
        Answer("OK");
        Assert.Null(Run(purchase));
    }
}
