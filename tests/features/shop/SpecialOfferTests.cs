/*
 * Follows special offers from the server to the peddler's panel, the shop, the home screen and the
 * popup queue. The offers depend on the clock, so the constructor first moves the time to where
 * three sale periods overlap, and only then signs in and starts the StoreService that all the
 * tests share. Tests change the player on the server, cause a refresh and wait with RunUntil until
 * the listings show it. SpecialOffers holds what is on sale for everybody, AdaptiveOffer what was
 * made for this player.
 */
using Core.Service;
using Game.Hud;
using Game.Offers;
using Game.Offers.Hud;
using Game.Shop;

namespace Tests.Features.Shop;

/// <summary>The peddler at the airlock, and how players meet him.</summary>
public sealed class SpecialOfferTests : GameTest
{
    private readonly StoreService _stores;

    public SpecialOfferTests()
    {
        // Each is on sale for some days of every so many.
        while (!(IsOpen(96, 72, 0) && IsOpen(72, 60, 24) && IsOpen(120, 96, 48))) Time.Leap(TimeSpan.FromHours(1));
        LoadConfig();
        SignInAsVeteran();
        SignInToPlatform();
        LoadPanels();
        // The queue must not start by itself, since popups would then come in the midst of other
        // tests. The test that needs it runs the chain by hand.
        ServiceManager.ProvideWithDefaultContainer(new HudPopupQueueService(delayInitialization: true));
        ServiceManager.ProvideWithDefaultContainer(_stores = new StoreService());
        // Both kinds of offer arrive some frames later, and the tests use them without asking for
        // null.
        RunUntil(() => _stores is { SpecialOffers: not null, AdaptiveOffer: not null });
    }

    [Fact]
    public void OffersHangInTheCoatAndOneIsTold()
    {
        Open<SpecialOfferMultiPanel>();
        Assert.True(Sees("The First Watch") && Sees("Five Lamplighters") && !Sees("Ten seminars"));
        // The offers form a ring of four. Three steps to the left end at the same one, To the Open
        // Sea, that a single step to the right reaches in the test of a purchase.
        Answer("chevron_left");
        Assert.True(Sees("The Night Market's Pass") && Sees("Earn up to 160 tokens a day, not 100"));
        Answer("chevron_left");
        Assert.True(Sees("With Best Regards") && Sees("Two Masterclasses"));
        Answer("chevron_left");
        Assert.True(Sees("To the Open Sea") && Sees("2,000 Honour"));
    }

    [Fact]
    public void WhatIsNotThereTodaySaysWhenItIs()
    {
        while (IsOpen(96, 72, 0)) Time.Leap(TimeSpan.FromHours(1));
        StoreService.ForceRefresh();
        // IsOpen already says no in the last hour of a sale, so the listing itself has to be
        // waited for.
        RunUntil(() => !_stores.SpecialOffers!.listings[0].active);
        _stores.OpenSpecialOfferPanel(_stores.SpecialOffers!, _stores.SpecialOffers!.listings[0]);
        Shown<SpecialOfferMultiPanel>();
        Assert.True(Sees("Back another day") && Sees("Again in"));
        Answer("chevron_left");
        Assert.False(Sees("Again in"));
    }

    [Fact]
    public void WhatIsBoughtIsShownAndNothingMoreIsOffered()
    {
        var (panel, merits) = (Open<SpecialOfferMultiPanel>(), Account.Instance.premiumEarnable);
        Answer("chevron_right");
        Answer("Buy");
        Answer("OK");
        Shown<PurchaseResultsPanel>();
        // The offer costs 400 merits.
        Assert.Equal(merits - 400, Account.Instance.premiumEarnable);
        Answer("Continue");
        Rest();
        // After the results the captain is back where he was, with neither the peddler nor the
        // shop in front of him.
        Assert.False(panel.isEntered || UIMgr.Instance.IsPanelOpen<ShopPanel>());
        Assert.False(_stores.SpecialOffers!.listings.Find(listing => listing.symbol == "offer_open_sea")!.active);
    }

    [Fact]
    public void ThePassOfTheTokenShopComesWithTheLevelThatOpensIt()
    {
        Server.Edit(player => player.Character["level"] = 11);
        StoreService.ForceRefresh();
        // At level 11 the pass is missing and three listings remain.
        RunUntil(() => _stores.SpecialOffers!.listings.Count == 3);
        Server.Edit(player => player.Character["level"] = 12);
        // No refresh is forced after level 12 is set on the server, so opening the purchase has to
        // find the new listing without that help.
        Game.SeasonalEventShop.SeasonalEventShopService.OpenEventPassPurchase();
        RunUntil(() => Sees("Earn up to 160 tokens a day, not 100"));
    }

    [Fact]
    public void ACouponPays()
    {
        // The coupon is an entitlement in the state granted whose specialized field names the
        // offer it pays for.
        Server.Edit(player => player.Account["entitlements"]!["granted"]!.AsArray().Add(System.Text.Json.Nodes.JsonNode.Parse(
            """{"symbol": "gift_direct_game_item", "specialized": "offer_first_watch", "state": "granted", "cwinSecsTillOpen": 0, "cwinSecsTillClose": 0, "history": [{"ecount": 1}]}""")));
        LoadPlayer();
        StoreService.ForceRefresh();
        RunUntil(() => _stores.SpecialOffers!.listings[0].offer.coupons == 1);
        Open<SpecialOfferMultiPanel>();
        var (prisms, crew) = (Account.Instance.premiumPurchasable, Character.Get.crew.Count);
        Assert.True(Sees("Free"));
        Answer("Buy");
        // No OK comes between Buy and the results, as there is no price to agree to. The prisms
        // rise by the 100 in the offer, and nothing is taken.
        Shown<PurchaseResultsPanel>();
        Assert.Equal((prisms + 100, crew + 5), (Account.Instance.premiumPurchasable, Character.Get.crew.Count));
    }

    [Fact]
    public void WhatWasPackedForTheCaptainComesWhole()
    {
        var (offer, merits) = (Account.Instance.adaptiveOffer, Account.Instance.premiumEarnable);
        _stores.OpenSpecialOfferPanel(_stores.AdaptiveOffer!, _stores.AdaptiveOffer!.listings[0]);
        Shown<SpecialOfferMultiPanel>();
        Assert.True(Sees("The Lamplighter's Chest"));
        Answer("Buy");
        Answer("OK");
        var results = Shown<PurchaseResultsPanel>();
        Assert.NotNull(results);
        // The chest costs 1,800 merits and has 500 in it, so the purse ends 1,300 lower. The offer
        // was taken from the account before the purchase, so its count has to change in that same
        // object.
        Assert.Equal((merits - 1800 + 500, 0), (Account.Instance.premiumEarnable, offer.purchasesRemaining));
        RunUntil(() => !_stores.AdaptiveOffer!.listings[0].active);
    }

    [Fact]
    public void ThePersonalOfferComesOnceAfterAllElse()
    {
        var queue = ServiceManager.Resolve<HudPopupQueueService>();
        // Offers for everybody go first, so they are marked as seen to clear the way for the
        // personal one.
        _stores.SpecialOffers!.listings.ForEach(_stores.RecordOfferSeen);
        // Two rounds: in the first the chest must appear, in the second, after it was closed, it
        // must not.
        for (var comes = true; ; comes = false)
        {
            queue.MakeAndRunPopupChain(null, null, hudMustBeHighestPanelShown: false, delayInitialization: true);
            Rest();
            Assert.Equal(comes, Sees("The Lamplighter's Chest"));
            if (!comes) return;
            UIMgr.Instance.ClosePanel<SpecialOfferMultiPanel>();
            Rest();
        }
    }

    [Fact]
    public void NewsOfAnOfferBringItToTheShop()
    {
        Server.Edit(player => player.Account["adaptive_offer"]!["purchases_remaining"] = 7);
        // Nothing else asks for a refresh here. The message alone has to make the store fetch the
        // new count.
        GameNotificationChat.Notification.ProcessReceived(CorvaneEngine.Notification.instance, new(new Dictionary<string, object?> { ["context"] = "ADAPTIVE.OFFER" }));
        RunUntil(() => _stores.AdaptiveOffer!.listings[0].purchasesRemain == 7);
    }

    [Fact]
    public void TheHomeScreenCountsDownAnOfferThatIsAlone()
    {
        var row = Open<HUD>().Object.GetInChildren<HudAdaptiveOffer>()!;
        RunUntil(() => row.Object.ActiveSelf);
        string Left() => row.Object.GetAllInChildren<Text>().Single(text => text.Object.Name == "value").Value!;
        var before = Left();
        Assert.NotEqual("", before);
        // It is enough that the text changes, whatever the format of the time that is left.
        RunUntil(() => Left() != before);
    }

    [Fact]
    public void EachOfferComesByItselfOnce()
    {
        _stores.RecordOfferSeen(_stores.SpecialOffers!.listings.Find(listing => listing.symbol == "season_pass")!);
        // Nobody is called for what he can't pay.
        Account.Instance.premiumPurchasable = 399;
        // Only the client's purse is changed. With 399 prisms The First Watch is passed over for
        // an offer paid in merits; with 400 its price can be met and it comes first.
        Assert.Equal("offer_open_sea", _stores.NextOfferToPopup()!.symbol);
        Account.Instance.premiumPurchasable = 400;
        Assert.Equal("offer_first_watch", _stores.NextOfferToPopup()!.symbol);
        _stores.RecordOfferSeen(_stores.SpecialOffers!.listings[0]);
        Assert.Equal("offer_open_sea", _stores.NextOfferToPopup()!.symbol);
        var hasGoneOn = false;
        StoreService.ShowOffersAtLogin(() => hasGoneOn = true);
        Shown<SpecialOfferMultiPanel>();
        // Having been shown at login counts as having been seen, without a call of
        // RecordOfferSeen.
        Assert.Null(_stores.NextOfferToPopup());
        // What there is for this captain alone doesn't bring the peddler a second time.
        Press("backBtn");
        RunUntil(() => hasGoneOn);
        Assert.False(_stores.HasPopupToShow);
        // Nor does he come again with the same words when the game starts anew, on this day or another.
        Time.Leap(TimeSpan.FromDays(1));
        // A second service begins with nothing in its memory, so what was seen must have been kept
        // outside of the first.
        using (var next = new StoreService())
        {
            RunUntil(() => next.SpecialOffers is not null);
            Assert.False(next.HasPopupToShow);
        }
        _stores.ResetSeenOffers();
        Assert.True(_stores.HasPopupToShow);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void APressThatWasOnItsWayIsNotForThePeddler(bool comesAtLogin)
    {
        // The peddler comes unasked both at login and later on, so each way has to hold off a
        // press meant for what was there before.
        Novelty.Time = 0.3;
        if (comesAtLogin) StoreService.ShowOffersAtLogin(() => { });
        else _stores.TryToOpenSpecialOfferPopupWithNextOffer(() => { });
        RunUntil(() => UIMgr.Instance.IsPanelOpen<SpecialOfferMultiPanel>());
        Frames(30);
        var button = UIMgr.Instance.FindPanel<SpecialOfferMultiPanel>()!.Object.GetInChildren<Button>()!.Object;
        // After 30 frames the button doesn't yet take a press. After 60 more it does.
        Assert.False(Novelty.Lets(default, button));
        Frames(60);
        Assert.True(Novelty.Lets(default, button));
    }

    /// <summary>
    /// Tells whether an offer that is open for the first hours of each period can be bought now,
    /// with an hour to spare. For (96, 72, 0) it holds while the hours since the epoch, modulo 96,
    /// are below 71. The shift moves the start of the period: with 24, a period of 72 hours begins
    /// 24 hours earlier.
    /// </summary>
    private static bool IsOpen(int every, int open, int shift) => (Clock.UtcNow - DateTime.UnixEpoch).TotalHours + shift is var hours && hours % every < open - 1;
}
