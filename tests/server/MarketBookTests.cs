/*
 * Checks the matching of orders in a MarketBook alone, without a game or a player. Make builds an
 * order, List also enters it in the book, and Trade then matches a new order against those that
 * wait. Time is a fixed moment handed to each call.
 */
using LocalServer;

namespace Tests.Server;

/// <summary>Who trades with whom at the market, and at which price.</summary>
public sealed class MarketBookTests
{
    private const int Stone = 7;
    private static readonly DateTimeOffset _now = new(2031, 3, 1, 12, 0, 0, TimeSpan.Zero);

    private readonly MarketBook _book = new();

    /// <summary>
    /// Takes the next number but leaves the book's lists alone. Negative hours give an order that
    /// has already ended.
    /// </summary>
    private MarketOrder Make(int owner, bool sells, int count, int price, int hours = 24) => new()
    {
        Id = ++_book.LastId,
        Item = Stone,
        Owner = owner,
        Sells = sells,
        Price = price,
        Of = count,
        Left = count,
        Posted = _now,
        Ends = _now.AddHours(hours),
    };

    private MarketOrder List(int owner, bool sells, int count, int price, int hours = 24)
    {
        var order = Make(owner, sells, count, price, hours);
        _book.List(order);
        return order;
    }

    [Fact]
    public void TheBestPriceComesFirstThenTheOldest()
    {
        List(1, sells: true, 2, 12);
        List(2, sells: true, 1, 10);
        List(3, sells: true, 4, 12);
        List(4, sells: true, 1, 9, hours: -1);
        List(5, sells: true, 1, 14);
        List(9, sells: true, 1, 8);
        // Wants 5 at up to 13: one from owner 2 at 10, two from owner 1 at 12, then two of owner
        // 3's four, listed later at the same price.
        var order = Make(9, sells: false, 5, 13);
        var deals = _book.Trade(order, _now);
        // The expired one, the dear one and the buyer's own stay where they are, and everybody gets the price that he has named.
        Assert.Equal([(2, 1, 10), (1, 2, 12), (3, 2, 12)], deals.Select(deal => (deal.Seller, deal.Count, deal.Price)));
        // No owner here is -1, so the buyer's own offer at 8 shows up again.
        Assert.Equal([(9, 1), (3, 2), (5, 1)], _book.Side(Stone, sells: true, _now, notBy: -1).Select(left => (left.Owner, left.Left)));
        Assert.Equal(0, order.Left);
    }

    [Fact]
    public void WhatIsLeftWaitsAtItsOwnPriceAndPaysIt()
    {
        var own = List(MarketOrder.ThePlayer, sells: false, 3, 20);
        List(1, sells: false, 1, 19);
        // The seller asks 15, but the best waiting bid is 20, and that is the price. Two of the
        // three wanted are then due to its owner.
        var deal = Assert.Single(_book.Trade(Make(2, sells: true, 2, 15), _now));
        Assert.Equal((20, 2, 1), (deal.Price, own.Due, own.Left));
        Assert.Equal((deal, 2), (Assert.Single(_book.Deals), _book.Sales[Stone].InDay(_now.AddHours(23))));
        // The day is over after exactly 24 hours, so the two sold no longer count.
        Assert.Equal(0, _book.Sales[Stone].InDay(_now.AddHours(24)));
    }
}
