/*
 * Goes through the shop as a player does: opening packs, changing tabs, buying again from the
 * results, leaving with the back key and visiting the web shop. Most tests start
 * ShopPanel.OpenAsync without awaiting it, since its task belongs to a visit that the test itself
 * has to play, and then wait with Shown for the panel. The tests about buying again skip the shop
 * and open PurchaseResultsPanel directly with a tile of their own making.
 */
using CorvaneEngine;
using Game.Shop;

namespace Tests.Features.Shop;

/// <summary>What a captain does in the shop.</summary>
public sealed class ShopPanelTests : ShopTest
{
    [Fact]
    public void APackIsOpenedAndTheShopIsThereAgain()
    {
        var hasLeft = false;
        ShopPanel.OpenAsync(() => hasLeft = true).Forget();
        Shown<ShopPanel>();
        Assert.True(Sees("Crew for Every Ship"));
        var crew = Character.Get.crew.Count;
        Press("Open one free");
        Shown<PurchaseResultsPanel>();
        Assert.Equal(crew + 1, Character.Get.crew.Count);
        Answer("Continue");
        Shown<ShopPanel>();
        // Coming back from the results is still the same visit. The callback runs only when the
        // captain leaves by the back button.
        Assert.False(hasLeft);
        Press("backBtn");
        RunUntil(() => hasLeft);
    }

    [Fact]
    public void EachTabHasItsStallsAndKeepsThem()
    {
        ShopPanel.OpenAsync(store: "honor").Forget();
        Shown<ShopPanel>();
        Assert.True(Sees("The Hall of Honour") && Sees("Compass Citation"));
        foreach (var (tab, seen) in new[] { ("Supplies", "The Galley's Best"), ("Prisms", "100 Prisms"), ("Visitors", "Far Travellers") })
        {
            Press(tab);
            Rest();
            Assert.True(Sees(seen), seen);
        }
        UIMgr.Instance.ClosePanel<ShopPanel>();
        // No store is named this time, so the shop opens on the tab that was pressed last.
        ShopPanel.OpenAsync().Forget();
        Shown<ShopPanel>();
        Assert.True(Sees("Far Travellers"));
    }

    /// <summary>Nothing has told a new captain of the free crew member yet.</summary>
    [Fact]
    public void TheFirstGuestOfAllComesForNothingToo()
    {
        // The entry goes from the server and from the client's copy alike, so that neither side
        // knows of a free pull.
        Server.Edit(player => player.Character.Remove("daily_free_pull"));
        Character.Get.dailyFreePull = new();
        ShopPanel.OpenAsync(store: "event_crew").Forget();
        Shown<ShopPanel>();
        Answer("Welcome aboard");
        Shown<PurchaseResultsPanel>();
    }

    [Fact]
    public void AFreePackIsOpenedAgainAsLongAsThereAreCoupons()
    {
        ShopPanel.OpenAsync().Forget();
        Shown<ShopPanel>();
        var (crew, prisms) = (Character.Get.crew.Count, Account.Instance.GetCurrency(Currency.PremiumPurchasable));
        Press("Open one free");
        // The veteran has two coupons for this pack. The first press uses one and this the other,
        // which makes two new crew members for no prisms.
        Answer("Once more, free");
        RunUntil(() => App.Pressable.Find("Continue") is not null);
        Rest();
        Assert.Equal((crew + 2, prisms), (Character.Get.crew.Count, Account.Instance.GetCurrency(Currency.PremiumPurchasable)));
        // Null means that both buttons are gone: with no coupons left, the pack isn't offered
        // again here for prisms either.
        Assert.Null(App.Pressable.Find("Once more, free") ?? App.Pressable.Find("Once more"));
        Answer("Continue");
        Shown<ShopPanel>();
    }

    [Fact]
    public void TheBackKeyClosesAnExplanationBeforeTheShop()
    {
        ShopPanel.OpenAsync().Forget();
        var shop = Shown<ShopPanel>();
        Press("_toggle");
        RunUntil(() => Sees("What is in it"));
        Rest();
        // The first press closes only the explanation and the shop stays entered. The second one
        // leaves the shop.
        shop.OnEscapePressed();
        Rest();
        Assert.Equal((true, false), (shop.isEntered, Sees("What is in it")));
        shop.OnEscapePressed();
        RunUntil(() => !shop.isEntered);
    }

    /// <summary>A tile of a store's layout. Only the purchase that succeeds counts.</summary>
    [Theory]
    [InlineData("offerV2", 1, true)]
    [InlineData("offerV2", -1, true)]
    [InlineData("offerV2", 0, false)]
    [InlineData("offer", 1, false)]
    public void ATileIsBoughtAgainWhileSomeAreLeft(string type, int left, bool isOffered)
    {
        // Another purchase is offered only for the type offerV2 and while purchase_avail isn't 0.
        // A value of -1 stands for no limit.
        var tile = new StoreLayoutGridContent { symbol = "lamplighters_one", action_type = type, offer = new() { purchase_avail = left, cost = new() { currency_type = "premium_purchasable", amount = 100 } } };
        PurchaseResultsPanel.OpenAsync([RewardSamples.Money(Currency.Honor, "honor", 5)], null, tile).Forget();
        RunUntil(() => App.Pressable.Find("Continue") is not null);
        Assert.Equal(isOffered, App.Pressable.Find("Once more") is not null);
        if (!isOffered) return;
        Server.Switches.Faults["commerce/buy_v2_offer"] = LocalServer.Fault.Error(503);
        Answer("Once more");
        // The first OK agrees to the price, the second puts away the error that the fault brings.
        // The purchase that succeeds below needs only one.
        Answer("OK");
        Answer("OK");
        // A failed purchase must leave the count as it was, or the last one would be lost without
        // having been bought.
        Assert.Equal(left, tile.offer.purchase_avail);
        Server.Switches.Faults.Clear();
        var crew = Character.Get.crew.Count;
        Answer("Once more");
        Answer("OK");
        RunUntil(() => App.Pressable.Find("Continue") is not null);
        // One that was left becomes 0, as Math.Min(1, 0) is 0, while -1 stays -1. So the button
        // goes in the first case and remains in the second.
        Assert.Equal((crew + 1, Math.Min(left, 0)), (Character.Get.crew.Count, tile.offer.purchase_avail));
        Assert.Equal(left < 0, App.Pressable.Find("Once more") is not null);
    }

    /// <summary>Also after the dearest of the hall of honour, whose price once covered the French words.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    [InlineData("es")]
    [InlineData("fr")]
    public void WhatIsBoughtAgainCanBeReadBesideItsPrice(string language)
    {
        LanguageManager.SetLanguage(language);
        var tile = new StoreLayoutGridContent { symbol = "ilka_voss", action_type = "offerV2", offer = new() { purchase_avail = 1, cost = new() { currency_type = "honor", amount = 50_000 } } };
        PurchaseResultsPanel.OpenAsync([RewardSamples.Money(Currency.Honor, "honor", 5)], null, tile).Forget();
        RunUntil(() => Sees(LanguageManager.Get("BuyAgain")));
        Frames(2);
        var texts = Shown<PurchaseResultsPanel>().Object.GetInChildren<BuyButton>()!.Object.GetAllInChildren<Text>().Where(static text => text.Object.IsVisibleInHierarchy()).ToList();
        // These are the words and the price. If one were hidden, the check of the widths below
        // would pass without having looked at it.
        Assert.Equal(2, texts.Count);
        Assert.All(texts, static text => Assert.True(App.Wording.Fits(text), text.Value));
    }

    /// <summary>The server names the page. What isn't one of the web could be a program on the player's computer.</summary>
    [Theory]
    [InlineData("https://shop.invalid/reach", "'Google, Steam'", true)]
    [InlineData("https://shop.invalid/reach", "65", true)]
    [InlineData("https://shop.invalid/reach", "'Amazon'", false)]
    [InlineData("file:///usr/bin/true", "'Google'", false)]
    [InlineData("", "'Google'", false)]
    public void TheWebShopIsAPageAndNothingElse(string address, string platforms, bool isShown)
    {
        // Doubled braces stand for single ones in the interpolated text. The platforms come either
        // as a list of names in quotes or as a bare number, and both forms must be understood.
        Apply($"'player': {{'id': {Account.Instance.id}, 'shop_config': {{'web_store': {{'url': '{address}', 'enabled_platforms': {platforms}, 'tab_image': {{'file': 'items/glow_crystal_3'}}}}}}}}");
        ShopPanel.OpenAsync().Forget();
        Shown<ShopPanel>();
        Assert.Equal(isShown, Sees("The shop on the web"));
        if (!isShown) return;
        var (opener, opened) = (Machine.Opener, new List<Uri>());
        // The opener is replaced while the tab is pressed, so the address is caught and no browser
        // starts. It is static and is therefore put back right after.
        Machine.Opener = uri =>
        {
            opened.Add(uri);
            return null;
        };
        Press("_webStoreTab");
        Machine.Opener = opener;
        // The page is opened once, at just the address the server gave, and the player's kelmid
        // lies ready in the clipboard.
        Assert.Equal((address, $"{Account.Instance.kelmid}"), (Assert.Single(opened).AbsoluteUri, Clipboard.Text));
    }
}
