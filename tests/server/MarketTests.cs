/*
 * Follows one captain's coins and stones through posting, trading, cancelling and claiming orders.
 * The constructor gives him 100 coins and 5 stones and clears the book, so the only orders are
 * those a test makes. Hold reads his items afresh each time, while Open builds a Market for the
 * clock's present time. A test therefore opens the market again after moving the clock, and calls
 * Keep after changing the book directly.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>What a captain pays, holds and gets at a market where everybody else stands still.</summary>
public sealed class MarketTests
{
    private const string Stone = "officer_keystone";
    private const int Somebody = 9001;

    private readonly ManualTime _time = new(new(2031, 3, 1, 12, 0, 0, TimeSpan.Zero));
    private readonly LocalServer.Game _game;
    private readonly PlayerState _player;

    public MarketTests()
    {
        _game = new(new() { Time = _time, Log = _ => { }, Random = new(1) }, default);
        _player = _game.Players.Create();
        Items.WithId(Id("ism_subcoin"))!["quantity"] = 100;
        Items.AsArray().Add(new JsonObject { ["id"] = Id(Stone), ["quantity"] = 5 });
        var market = Open();
        // Copied to a list first, because Remove changes the orders being walked through.
        market.Book.Orders.ToList().ForEach(market.Book.Remove);
        market.Book.Crowd = new(DateTimeOffset.MaxValue, 0, 1);
        market.Keep();
    }

    private JsonNode Items => _player["zarod_root"]["items"]!;

    /// <summary>
    /// An item he doesn't have counts as zero.
    /// </summary>
    private (int Coins, int Stones) Hold => (Items.WithId(Id("ism_subcoin")).Int("quantity", 0), Items.WithId(Id(Stone)).Int("quantity", 0));

    private int Id(string symbol) => _game.World.Find("archetypes", symbol)!.Int("id");

    private Market Open() => Market.Of(new(_game, _player, _time.GetUtcNow()));

    /// <summary>
    /// Only builds the order. It meets the captain's orders once it is given to Book.List or
    /// Book.Trade.
    /// </summary>
    private MarketOrder Other(Market market, bool sells, int count, int price) => new()
    {
        Id = ++market.Book.LastId,
        Item = Id(Stone),
        Owner = Somebody,
        Sells = sells,
        Price = price,
        Of = count,
        Left = count,
        Posted = _time.GetUtcNow(),
        Ends = _time.GetUtcNow().AddDays(1),
    };

    [Fact]
    public void ABuyerPaysWhatOthersAskAndPromisesTheRest()
    {
        var market = Open();
        market.Book.List(Other(market, sells: true, 2, 10));
        market.Book.List(Other(market, sells: true, 3, 12));
        // Five are bought at once for 20 and 36. The sixth finds no seller, so 13 is set aside for
        // it and 31 coins remain.
        var (order, deals) = market.Post(market.Good(Stone), sells: false, 6, 13);
        Assert.Equal([(2, 10), (3, 12)], deals.Select(deal => (deal.Count, deal.Price)));
        Assert.Equal((100 - 20 - 36 - 13, 10), Hold);
        // Gives back the 13 for the one not bought: 31 and 13 make 44, which is one short of the
        // 45 that five at 9 would cost.
        Open().Cancel(order.Id, sells: false);
        Assert.Equal((44, 10), Hold);
        Assert.Throws<GameError>(() => Open().Cancel(order.Id, sells: false));
        // More than there is.
        Assert.Throws<GameError>(() => Open().Post(market.Good(Stone), sells: false, 5, 9));
    }

    [Fact]
    public void WhatASellerHasPromisedIsGoneUntilTheOrderEnds()
    {
        var market = Open();
        // The four stones leave his hold on posting, before anybody buys.
        var (order, _) = market.Post(market.Good(Stone), sells: true, 4, 20);
        Assert.Equal((100, 1), Hold);
        market = Open();
        // The buyer offers 25 but pays the 20 asked. The 60 coins aren't paid out yet: they wait
        // as one claimable.
        market.Book.Trade(Other(market, sells: false, 3, 25), _time.GetUtcNow());
        market.Keep();
        Assert.Equal((100, 1, 1), (Hold.Coins, Hold.Stones, _player.Character.Int("total_marketplace_claimables")));
        // It expires, gives the last one back, and still owes the money.
        _time.Advance(TimeSpan.FromDays(15));
        Assert.True(Open().Find(order.Id, sells: true).IsExpired(_time.GetUtcNow()));
        // Returns the one stone unsold, but the order stays until its money is claimed.
        Open().Cancel(order.Id, sells: true);
        Assert.Equal((100, 2), Hold);
        market = Open();
        // Claim tells how many were sold, and pays 3 times 20. With nothing left or owed, the
        // order can no longer be found.
        Assert.Equal(3, market.Claim(market.Find(order.Id, sells: true)));
        Assert.Equal((160, 2, 0), (Hold.Coins, Hold.Stones, _player.Character.Int("total_marketplace_claimables")));
        Assert.Throws<GameError>(() => Open().Find(order.Id, sells: true));
    }

    /// <summary>Otherwise its owner would hear nothing of what it still holds.</summary>
    [Fact]
    public void AnOrderThatHasRunOutWaitsToBeTakenBack()
    {
        var market = Open();
        // Two at 9 set 18 coins aside, which leaves 82.
        var (order, _) = market.Post(market.Good(Stone), sells: false, 2, 9);
        Assert.Equal((82, 0), (Hold.Coins, _player.Character.Int("total_marketplace_claimables")));
        _time.Advance(TimeSpan.FromDays(15));
        // Time alone doesn't change the stored count of claimables. Keep works it out anew and
        // finds the order that has run out.
        Open().Keep();
        Assert.Equal(1, _player.Character.Int("total_marketplace_claimables"));
        Open().Cancel(order.Id, sells: false);
        Assert.Equal((100, 0), (Hold.Coins, _player.Character.Int("total_marketplace_claimables")));
    }

    [Fact]
    public void OneIsTradedAtOnceOrNotAtAll()
    {
        var market = Open();
        Assert.Null(market.TradeOne(market.Good(Stone), sells: true, 1));
        market.Book.List(Other(market, sells: false, 2, 30));
        Assert.Null(market.TradeOne(market.Good(Stone), sells: true, 31));
        // He would take 25 but gets the 30 that the waiting buyer bids, and is paid at once, with
        // nothing to claim. Asking 31 just before found nobody and left no trace.
        Assert.Equal(30, market.TradeOne(market.Good(Stone), sells: true, 25)!.Price);
        Assert.Equal((130, 4), Hold);
    }
}
