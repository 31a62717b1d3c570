/*
 * Walks through the market panel: the shelf with its filters and search, the buy and sell popup,
 * and the page of the captain's own orders with its cash box. The constructor opens the panel and
 * keeps its shelf; the tests press buttons by label or name and read texts back. Info gives the
 * shelf's numbers for an item, while Owned and Coins give the real holdings, so what is shown can
 * be held against what was paid. Baselines must be read before the press that changes them.
 * Refusals come from the server's fault switches, and changes by others from editing the server's
 * data or removing its offers.
 */
using App;
using Game.Archetype;
using Game.Marketplace;
using Game.Zarod;
using LocalServer;

namespace Tests.Features.Marketplace;

/// <summary>The market as a captain walks through it.</summary>
public sealed class MarketplacePanelTests : GameTest
{
    private readonly MarketplacePanel _panel;
    private readonly MarketplaceSearchDisplay _shelf;

    public MarketplacePanelTests()
    {
        _panel = Open<MarketplacePanel>();
        _shelf = _panel.Object.GetInChildren<MarketplaceSearchDisplay>()!;
    }

    private static long Owned(string symbol) => ZarodRoot.Get().Items.FirstOrDefault(item => item.Archetype?.symbol == symbol)?.Quantity ?? 0;

    private static long Coins => Owned("ism_subcoin");

    /// <summary>
    /// Works only for archetypes that are already in the cache, as it doesn't fetch.
    /// </summary>
    private MarketplaceSearchDisplay.GridListInfo Info(string symbol) => _shelf.GetGridListInfo((IZarodInventoryArchetype)ArchetypeCache.Get.GetCached(symbol)!);

    /// <summary>
    /// Looks in the whole panel unless a popup is given. The first text with the name wins, and a
    /// missing name fails the test with an exception.
    /// </summary>
    private string Text(string name, Component? inside = null) => (inside ?? _panel).Object.GetAllInChildren<Text>().Find(text => text.Name == name)!.Value;

    private void Show(MarketplaceSearchDisplay.FilterType filter)
    {
        _shelf.SetFilter(filter);
        _shelf.SelectItem(null);
        Rest();
    }

    /// <summary>
    /// Writes into the entry inside the named amount field, so the popup still applies its own
    /// rules: "9a9" ends up as 99.
    /// </summary>
    private static void Type(MarketplaceBuySellPopup popup, string field, string text) =>
        popup.Object.GetAllInChildren<MarketplaceAmountEntryField>().Find(found => found.Name == field)!.Object.GetInChildren<TextEntry>()!.Value = text;

    [Fact]
    public void TheShelfFollowsTheFilterAndTheSearch()
    {
        // Before a filter is set, the shelf shows only what the captain owns.
        Assert.All(_shelf.ShownItems, item => Assert.True(item.IsOwned()));
        Show(MarketplaceSearchDisplay.FilterType.None);
        Assert.True(_shelf.Count >= 60);
        // What is marked comes first, then the names decide.
        Assert.Equal([true, true, true, false], _shelf.ShownItems.Take(4).Select(item => _shelf.GetGridListInfo(item).isWishlisted));
        // Skips the three marked items, which stand in front, and compares the rest with a sort
        // that ignores case.
        Assert.Equal(_shelf.ShownItems.Skip(3).Select(item => ((NamedArchetype)item).Name).Order(StringComparer.CurrentCultureIgnoreCase), _shelf.ShownItems.Skip(3).Select(item => ((NamedArchetype)item).Name));
        Show(MarketplaceSearchDisplay.FilterType.LowToHigh);
        // Marked items lead this list as well, so they are skipped before the order of prices is
        // checked.
        var prices = _shelf.ShownItems.Skip(3).Select(item => _shelf.GetGridListInfo(item).lowestSellPrice).ToList();
        Assert.Equal(prices.Order(), prices);
        // A price of 0 means that nobody sells the thing. Sorted as a number it would come first
        // and look cheapest.
        Assert.DoesNotContain(0, prices);
        Show(MarketplaceSearchDisplay.FilterType.CanAfford);
        // The lower bound of 1 keeps out things without an offer, which would otherwise count as
        // affordable at 0.
        Assert.All(_shelf.ShownItems, item => Assert.InRange(_shelf.GetGridListInfo(item).lowestSellPrice, 1, Coins));
        Show(MarketplaceSearchDisplay.FilterType.KeystoneCratesOnly);
        // Somebody's crate is found by her name, and by what is in it.
        var search = _shelf.Object.GetInChildren<SearchBar>()!;
        search.Open("halloran");
        Assert.Equal("Wren", ((NamedArchetype)Assert.Single(_shelf.ShownItems)).ShortName);
        search.Search("tinkerer");
        Assert.Contains(_shelf.ShownItems, item => ((NamedArchetype)item).ShortName == "Wren");
        search.Search("nobody at all");
        Assert.True(Sees("Nothing in the chosen list goes by that name."));
    }

    [Fact]
    public void OneIsBoughtAtOnceAtThePriceThatIsShown()
    {
        // The price is read before buying, as the purchase may take the cheapest offer off the
        // shelf.
        var (coins, owned, price) = (Coins, Owned("epic_keystone"), Info("epic_keystone").lowestSellPrice);
        Assert.Equal((true, $"{price}"), (Sees("Renowned keystone"), Text("priceTxt")));
        Press("Buy one");
        var popup = Shown<MarketplaceBuySellPopup>();
        Assert.Contains($"{price}", Text("_descTxt", popup));
        Press(popup.Object.GetAllInChildren<Button>().Find(button => button.Name == "_okayBtn")!);
        RunUntil(() => Owned("epic_keystone") == owned + 1);
        Assert.Equal(coins - price, Coins);
        RunUntil(() => UIMgr.Instance.IsPanelOpen<SpecialRewardPopup>());
        Assert.False(popup.isEntered);
    }

    [Fact]
    public void AnOrderSaysWhatItPromisesAndWhyItCantBeMade()
    {
        Press("All orders");
        Rest();
        Press("Make buy order");
        var popup = Shown<MarketplaceBuySellPopup>();
        var price = Info("epic_keystone").lowestSellPrice;
        Assert.Equal($"Proposed: {price}, the lowest price now", Text("_actionDescTxt", popup));
        Type(popup, "_priceField", "9a9");
        Type(popup, "_countField", "3");
        // The letter in "9a9" is dropped, so the total is 99 × 3 = 297.
        Assert.Equal(["297", "× 3"], popup.Object.GetAllInChildren<Text>().FindAll(text => text.Name == "amount").Select(text => text.Value));
        // 100 is cut to 99, and 99 × 99 gives the 9,801 expected below.
        Type(popup, "_countField", "100");
        // The market takes 99 at most, and they are too dear.
        Assert.True(Sees("9,801") && Sees("Not enough Market Coins"));
        Type(popup, "_countField", "");
        Assert.True(Sees("How many?"));
        Type(popup, "_countField", "3");
        Press("Make buy order");
        Assert.True(Sees("You offer 99 Market Coins for each: 3 Renowned keystones for 297 in all."));
        var coins = Coins;
        Answer("Confirm");
        // The whole 297 is taken when the order is made, not when somebody fills it.
        Assert.Equal(coins - 297, Coins);
        Answer("See my orders");
        // The sample has 3 orders, and the new one makes it 4 of 10.
        RunUntil(() => Sees("4 / 10"));
    }

    [Fact]
    public void OnlyWhoSellsForLessThanProposedIsAskedAgain()
    {
        var item = ZarodRoot.Get().Items.Select(held => held.Archetype).OfType<KeystoneArchetype>().First();
        // A proposal of 50 is passed in, so 49 is just low enough to bring up the question.
        Run(MarketplaceBuySellPopup.OpenWith(MarketplaceBuySellPopup.PopupState.SellOrder, item, refreshPanelAction: null, nonOptimalPrice: 50));
        var popup = Shown<MarketplaceBuySellPopup>();
        Type(popup, "_priceField", "49");
        Answer("Offer for sale");
        Assert.True(Sees("Is that right?"));
        popup.Close();
        Frames(30);
        // Here the proposed price is left untouched, so the offer must go through without being
        // questioned.
        Run(MarketplaceBuySellPopup.OpenWith(MarketplaceBuySellPopup.PopupState.SellOrder, item, refreshPanelAction: null, nonOptimalPrice: 5000));
        Answer("Offer for sale");
        RunUntil(() => Sees("It's on the shelf"));
    }

    [Fact]
    public void APartOfAnOrderMayComeAtOnce()
    {
        Show(MarketplaceSearchDisplay.FilterType.LowToHigh);
        // Keeps the numbers from before the purchase, which are needed for the sum and for seeing
        // that the shelf has moved on.
        var info = _shelf.GetGridListInfo(_shelf.ShownItems[0]);
        Press("All orders");
        Rest();
        Press("Make buy order");
        var popup = Shown<MarketplaceBuySellPopup>();
        // One more than is offered at the lowest price. Were 4 offered at 30, the order would be
        // for 5: 150 coins are taken, 4 come at once and 1 stays wanted.
        Type(popup, "_countField", $"{info.countAtLow + 1}");
        Press("Make buy order");
        var coins = Coins;
        Answer("Confirm");
        RunUntil(() => Sees("A part has come"));
        Assert.Equal(coins - (info.countAtLow + 1) * info.lowestSellPrice, Coins);
        Assert.EndsWith($"Still wanted: 1, for {info.lowestSellPrice} each.", Text("_descTxt", popup));
        // What is gone is no longer offered behind it.
        RunUntil(() => _shelf.GetGridListInfo(info.archetype).lowestSellPrice != info.lowestSellPrice);
    }

    /// <summary>What the server refuses has not happened, and can be tried again.</summary>
    [Fact]
    public void ARefusalChangesNothing()
    {
        // Takes a toggle that is still off, so that the press asks the server to add a mark.
        var wish = _shelf.Object.GetAllInChildren<Toggle>().First(toggle => toggle.Name == "_wishlistToggle" && !toggle.IsOn);
        Server.Switches.Faults["marketplace/append_wishlist"] = Fault.Error(503);
        Press(wish);
        Shown<ErrorPanel>().Close();
        Rest();
        // Only the mark that was there before remains among the owned items, so the shelf hasn't
        // counted the refused one.
        Assert.Equal(1, _shelf.ShownItems.Count(item => _shelf.GetGridListInfo(item).isWishlisted));
        Assert.False(wish.IsOn);

        Press("My orders");
        RunUntil(() => Sees("3 / 10"));
        Server.Switches.Faults["marketplace/cancel_order"] = Fault.Error(503);
        Press("Cancel");
        Answer("Cancel it");
        Shown<ErrorPanel>().Close();
        Assert.False(Sees("Cancelled"));
        // The fault must go before the second try. The question is still open after the refusal,
        // so the same answer is given again without pressing Cancel first.
        Server.Switches.Faults.Clear();
        var coins = Coins;
        Answer("Cancel it");
        RunUntil(() => Sees("Cancelled") && Sees("2 / 10"));
        // Cancelling an untouched buy order returns all of the 390 coins held for it.
        Assert.Equal(coins + 390, Coins);
    }

    [Fact]
    public void TheCashBoxIsEmptiedAtOnce()
    {
        Press("My orders");
        RunUntil(() => Sees("Sold: 4 Officer keystones"));
        // Read once the orders are on screen and before collecting, so that the differences are
        // due to the cash box alone.
        var (coins, scholars) = (Coins, Owned("scholar_keystone"));
        Answer("Collect");
        RunUntil(() => Sees("Yours now: 420 Market Coins, 2 Scholar keystones."));
        // Two that have run out are still to be taken back.
        Assert.Equal((coins + 420, scholars + 2, 2), (Coins, Owned("scholar_keystone"), Character.Get.totalMarketplaceClaimables));
        Answer("OK");
        RunUntil(() => Sees("Nothing to collect"));
        Press("Past deals");
        RunUntil(() => Sees("Bought") && Sees("The last 50 deals"));
    }

    /// <summary>Until the market has answered, nothing is there to be collected once more.</summary>
    [Fact]
    public void TheCashBoxForgetsTheLastVisit()
    {
        Press("My orders");
        RunUntil(() => Sees("Sold: 4 Officer keystones"));
        _panel.Close();
        Open<MarketplacePanel>();
        Press("My orders");
        // Checked right after the press with no wait in between, as a wait would let the answer
        // arrive and hide a leftover from the last visit.
        Assert.Equal((false, null), (Sees("Sold: 4 Officer keystones"), Pressable.Find("Collect")));
        RunUntil(() => Sees("Sold: 4 Officer keystones") && Pressable.Find("Collect") is not null);
    }

    /// <summary>A line has no room for minutes and seconds beside them, not even for a moment.</summary>
    [Fact]
    public void AnOrderTellsDaysAndHoursFromTheFirstMoment()
    {
        List<string> times = [];
        Press("My orders");
        // The condition collects the times itself, so they are those of the first moment that
        // shows any. A separate look afterwards could miss a wrong first text.
        RunUntil(() => (times = [.. _panel.Object.GetAllInChildren<Text>().Where(static text => text.Name == "ValueTxt").Select(static text => text.Value).Where(static time => time.Contains('d'))]).Count > 0);
        Assert.All(times, static time => Assert.Matches(@"^\d+d \d+h$", time));
    }

    /// <summary>Others may take a part of an order while the captain still thinks about it.</summary>
    [Fact]
    public void OnlyWhatIsLeftOfAnOrderComesBack()
    {
        Press("My orders");
        RunUntil(() => Sees("3 / 10"));
        Press("Cancel");
        var coins = Coins;
        // Changes the server's data without telling the client, which still shows the full order
        // while its question is open.
        Server.Edit(player =>
        {
            // Picks buy orders that carry no Owner and have more than one left. Both values on the
            // right are worked out before either is assigned, so Due uses the old Left: 3 left
            // become 1 left and 2 due.
            foreach (var order in player.Hidden["market"]!["Orders"].Objects().Where(order => !order.ContainsKey("Owner") && !order.ContainsKey("Sells") && order.Int("Left", 0) > 1))
                (order["Left"], order["Due"]) = (1, order.Int("Left") - 1);
        });
        Answer("Cancel it");
        RunUntil(() => Sees("Cancelled"));
        // The untouched order would return 390, so a partly filled one must return less, but more
        // than nothing.
        Assert.InRange(Coins, coins + 1, coins + 389);
        Assert.True(Sees($"{Coins - coins} Market Coins are back with you."));
    }

    [Fact]
    public void WhatNobodyTookComesBackAndCanBeOfferedAgain()
    {
        Press("My orders");
        RunUntil(() => Sees("Take back"));
        var owned = Owned("ithune_keystone");
        Answer("Take back");
        RunUntil(() => Sees("Try once more?"));
        Assert.Equal(owned + 1, Owned("ithune_keystone"));
        Answer("Offer again");
        var popup = Shown<MarketplaceBuySellPopup>();
        Assert.Contains("Ithune", Text("_descTxt", popup));
        // The popup starts from the price of the returned offer, 95.
        Assert.Contains("95", Text("_actionDescTxt", popup));
        Assert.False(Sees("You have none"));
    }

    /// <summary>When nobody sells it any more, no price is invented.</summary>
    [Fact]
    public void NothingIsSoldThatNobodyOffers()
    {
        // Offers vanish on the server while the panel still shows the old price, so the purchase
        // below is tried and fails.
        Run(MarketplaceMessages.KillBotTraders().SendAsync(lockUI: false));
        Run(MarketplaceMessages.DepopulateDummyOrders().SendAsync(lockUI: false));
        Press("Buy one");
        Answer("Buy one");
        RunUntil(() => Sees("Somebody was faster"));
        Answer("OK");
        RunUntil(() => Sees("None for sale"));
        // A price may outlive its offers.
        var item = _shelf.ShownItems[0];
        // Builds an entry with a price of 70 but no sell orders. The button has to go by the
        // number of orders, not by the price.
        _shelf.SetInfo(_shelf.GetGridListInfo(item) with { archetype = item, numSellOrders = 0, lowestSellPrice = 70 });
        _shelf.SelectItem(item);
        Assert.Null(Pressable.Find("Buy one"));
    }
}
