/*
 * Sends market requests to the local server and checks coins, goods and status codes, mostly
 * without opening a panel. The constructor loads the config, signs in as the veteran and waits for
 * the archetypes. Ask sends a request and returns the reply, even a refused one; Read insists on
 * success and deserializes it, and Post and Locate build on these two. Owned and Coins read the
 * client's inventory, so a test takes them before and after a deal and compares. Tests that need a
 * quiet market remove bot traders and dummy orders first.
 */
using CorvaneEngine;
using Game.Archetype;
using Game.Marketplace;
using Game.Zarod;

namespace Tests.Features.Marketplace;

/// <summary>What the market does with coins and goods, whatever the screens show.</summary>
public sealed class MarketDealTests : GameTest
{
    private const string Officer = "officer_keystone";

    public MarketDealTests()
    {
        LoadConfig();
        SignInAsVeteran();
        // Owned compares symbols through item.Archetype, so an archetype that hasn't arrived would
        // make a held item count as 0.
        Run(ArchetypeCache.Get.WaitForCompleteAsync());
    }

    /// <summary>
    /// Takes the first matching entry, without adding up several, and gives 0 when the captain has
    /// none.
    /// </summary>
    private static long Owned(string symbol) => ZarodRoot.Get().Items.FirstOrDefault(item => item.Archetype?.symbol == symbol)?.Quantity ?? 0;

    /// <summary>
    /// Coins are an item of the inventory, so they are counted the same way as goods.
    /// </summary>
    private static long Coins => Owned("ism_subcoin");

    private static NetMsg.Response Ask(NetMsg.Builder request) => Run(request.SendAsync(lockUI: false));

    /// <summary>
    /// Fails with the text of the request when the server refuses. A test that expects a refusal
    /// has to use Ask and look at the status code.
    /// </summary>
    private static T Read<T>(NetMsg.Builder request) where T : ISerializable, new()
    {
        var reply = Ask(request);
        Assert.False(reply.IsError, reply.RequestText);
        return Ephemeral.DeserializeResponse<T>(MarketplaceMessages.Root, reply);
    }

    private static MarketplaceMessages.CreateOrderEphemeralResponse Post(NetMsg.Builder request, string symbol, int count, int price) =>
        Read<MarketplaceMessages.CreateOrderEphemeralResponse>(request.Param("archetype", symbol).Param("quantity", count).Param("price", price));

    /// <summary>
    /// Unlike Read, this deserializes with the Located root and doesn't check for an error first.
    /// </summary>
    private static List<MarketplaceOrder> Locate(NetMsg.Builder request) =>
        Ephemeral.DeserializeResponse<MarketplaceMessages.LocateOrdersEphemeralResponse>(MarketplaceMessages.Located, Ask(request)).OrdersLocated;

    [Fact]
    public void NearlyEverythingIsOfferedAndWanted()
    {
        var market = Read<MarketplaceMessages.AggregateDetailsEphemeralResponse>(MarketplaceMessages.AggregateOrderDetails()).Aggregation;
        Assert.True(market.Count >= 60);
        // One of each always; what is worth little on a day may be sold out besides.
        Assert.InRange(market.Values.Count(thing => thing.SellCount == 0), 1, 3);
        Assert.InRange(market.Values.Count(thing => thing.BuyCount == 0), 1, 3);
        // A Low of 0 is let through, as a thing without sellers has no lowest price to compare
        // with.
        Assert.All(market.Values, thing => Assert.True(thing.Low == 0 || thing.High < thing.Low));
        Assert.Contains(market.Values, thing => thing.Low > Coins);
        Assert.Contains(market.Values, thing => thing.Wishlisted);
        // The badge of the home screen knows the sample's orders before anybody has looked in.
        NetMsg.Builder[] waiting = [MarketplaceMessages.LocateMyClaimableBuyOrders(), MarketplaceMessages.LocateMyClaimableSaleListings(), MarketplaceMessages.LocateMyExpiredBuyOrders(), MarketplaceMessages.LocateMyExpiredSaleListings()];
        // An order may turn up in more than one of the four lists, so ids are made distinct before
        // they are compared with the badge.
        Assert.Equal(Character.Get.totalMarketplaceClaimables, waiting.SelectMany(Locate).Select(order => order.id).Distinct().Count());
    }

    [Fact]
    public void WhatIsSoldWhileTheGameIsClosedWaitsForTheCaptain()
    {
        var (coins, owned) = (Coins, Owned(Officer));
        // Nobody is there, so it waits; then comes a busy hour, and everybody takes what costs next to nothing.
        Ask(MarketplaceMessages.KillBotTraders());
        Ask(MarketplaceMessages.DepopulateDummyOrders());
        var order = Post(MarketplaceMessages.CreateSaleListing(), Officer, 3, 2).Order!;
        // The goods leave the hold when the listing is made, not when somebody buys them.
        Assert.Equal(owned - 3, Owned(Officer));
        Ask(MarketplaceMessages.EnableBotTraders().Param("duration_minutes", 60).Param("actions_per_minute", 100).Param("max_quantity_per_trade", 5));
        // The trades scheduled for the 60 minutes fall within this leap, and loading the player
        // again brings their results to the client.
        Time.Leap(TimeSpan.FromHours(1));
        LoadPlayer();
        var waiting = Character.Get.totalMarketplaceClaimables;
        var sold = Assert.Single(Locate(MarketplaceMessages.LocateMyClaimableSaleListings()), found => found.id == order.id);
        // Sold, but not collected: 3 wait to be claimed and 0 are still on offer.
        Assert.Equal((3, 0), (sold.quantityUnclaimed, sold.quantity));
        Assert.Equal(3, Read<MarketplaceMessages.ClaimOrderEphemeralResponse>(MarketplaceMessages.ClaimSaleListing().Param("id", order.id)).Claim!.quantity);
        // 3 sold at 2 each bring 6 coins, without any deduction, and the badge drops by the one
        // order claimed.
        Assert.Equal((coins + 6, waiting - 1), (Coins, Character.Get.totalMarketplaceClaimables));
        // Claiming the same order twice is refused, or it would be paid twice.
        Assert.Equal(400, Ask(MarketplaceMessages.ClaimSaleListing().Param("id", order.id)).StatusCode);
    }

    /// <summary>
    /// The rows include amounts below one, 100 where the market takes 99 at most, a price of 0, the
    /// coins themselves and a symbol that no archetype has.
    /// </summary>
    [Theory]
    [InlineData(Officer, 0, 5)]
    [InlineData(Officer, 100, 5)]
    [InlineData(Officer, 1, 0)]
    [InlineData(Officer, 23, 5)]
    [InlineData(Officer, -1, 5)]
    [InlineData("ism_subcoin", 1, 5)]
    [InlineData("nothing", 1, 5)]
    public void NobodySellsWhatCantBeSold(string symbol, int count, int price)
    {
        // Taken before the request, to show that a refused sale removes neither goods nor coins.
        var before = (Coins, Owned(Officer));
        Assert.Equal(400, Ask(MarketplaceMessages.CreateSaleListing().Param("archetype", symbol).Param("quantity", count).Param("price", price)).StatusCode);
        Assert.Equal(before, (Coins, Owned(Officer)));
    }

    [Fact]
    public void NobodyHoldsMoreOrdersThanAllowed()
    {
        // Fills up from what the sample already holds, and expired orders count too: with three
        // present, seven are posted. They must stay unfilled, as a filled one would leave its
        // place free.
        for (var i = Locate(MarketplaceMessages.LocateMyBuyOrders()).Count + Locate(MarketplaceMessages.LocateMyExpiredBuyOrders()).Count; i < 10; i++)
            Assert.Equal(OrderFillStatus.Unfilled, Post(MarketplaceMessages.CreateBuyOrder(), Officer, 1, 1).OrderFillStatus);
        // Read after the loop, because making a buy order already takes its price.
        var coins = Coins;
        Assert.Equal(400, Ask(MarketplaceMessages.CreateBuyOrder().Param("archetype", Officer).Param("quantity", 1).Param("price", 1)).StatusCode);
        Assert.Equal(coins, Coins);
    }

    /// <summary>From the hold to whoever pays, and without anybody to the market, with an offer begun.</summary>
    [Fact]
    public void TheHoldSellsAtOnceOrLeadsToTheMarket()
    {
        Open<ItemsInventoryPanel>();
        Press("Keystones");
        Press("Officer");
        var (coins, owned) = (Coins, Owned(Officer));
        Answer("Sell");
        Shown<MarketplaceBuySellPopup>();
        Answer("Sell one now");
        // Waits for both halves of the deal in one condition, so a moment with only one of them
        // done isn't taken for the end.
        RunUntil(() => Coins > coins && Owned(Officer) == owned - 1);
        // The pattern also holds when the popup was never created, so the wait ends in that case
        // too.
        RunUntil(() => UIMgr.Instance.FindPanel<SpecialRewardPopup>() is not { isEntered: true });

        // With buyers gone, the same button has to offer the way to the market and no longer an
        // instant sale.
        Ask(MarketplaceMessages.KillBotTraders());
        Ask(MarketplaceMessages.DepopulateDummyOrders());
        Answer("Sell");
        RunUntil(() => Sees("To the market?"));
        Answer("To the market");
        Shown<MarketplaceBuySellPopup>();
        Assert.True(Sees("Proposed: 5, what a keystone is worth as dust") && Sees("Officer keystone"));
        Assert.True(UIMgr.Instance.IsPanelOpen<MarketplacePanel>());
    }

    /// <summary>A new captain has all limits, or every field for an amount would stay at 0.</summary>
    [Fact]
    public void ANewCaptainKnowsTheLimits()
    {
        // Puts a new guest in place of the veteran from the constructor; the limits are there once
        // the player is loaded again.
        AccessToken.SaveInstance(new(Server.NewGuest(), "", 1_000_000));
        LoadPlayer();
        var environment = Account.Instance.environment;
        Assert.DoesNotContain(0, new[] { environment.marketplaceOrderLimit, environment.maximumQuantityPerOrder, environment.maximumPricePerOrder, environment.orderLifetime, environment.numPastTransactionsShown });
    }

    [Fact]
    public void RecordsAreReadAsTheyCome()
    {
        var order = Read<MarketplaceOrder>("{'expires_seconds': -1, 'state': 'Cancelled', 'order_type': 1, 'created_at': null}");
        // An expires_seconds of -1 means no expiry at all, while 0, in the next check, means
        // already expired. A created_at of null becomes the default date.
        Assert.Equal((false, false, OrderState.Cancelled, OrderType.Sell, default), (order.HasExpiration, order.IsExpired, order.state, order.orderType, order.createdAt));
        Assert.True(Read<MarketplaceOrder>("{'expires_seconds': 0}").IsExpired);
        // Converted to UTC before comparing, so the result doesn't depend on the time zone of the
        // machine.
        Assert.Equal(new DateTime(2031, 3, 1, 12, 0, 0, DateTimeKind.Utc), Read<MarketplaceReceipt>("{'created_at': '2031-03-01T12:00:00Z'}").createdAt.ToUniversalTime());
        // A claim that doesn't say is_sell_order is read as a purchase.
        Assert.Equal((OrderType.Buy, OrderType.Sell), (Read<MarketplaceClaim>("{'id': 1}").orderType, Read<MarketplaceClaim>("{'is_sell_order': true}").orderType));
        // A reply with an order but no order_fill_status must throw, so that no status is assumed.
        Assert.Throws<MarketplaceMessages.FailedToSerializeOrderFillStatus>(() =>
            MarketplaceMessages.ConvertToDeal<MarketplaceMessages.CreateOrderEphemeralResponse>(new("""[{"action": "ephemeral", "root": {"order": {"id": 1}}}]""")));
        // With status 2 the order is dropped, even though the reply contains one, so callers must
        // expect null here.
        Assert.Null(Read<MarketplaceMessages.CreateOrderEphemeralResponse>("{'order_fill_status': 2, 'order': {'id': 1}}").Order);
    }
}
