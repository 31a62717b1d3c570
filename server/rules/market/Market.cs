using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>
/// The market between captains, as one player finds it. It has been going for a while when the player first looks in, and goes on from then on,
/// also while the game is closed.
/// </summary>
internal sealed class Market
{
    public const string Money = "ism_subcoin";

    private const string Kept = "market", Claimables = "total_marketplace_claimables";

    // As long as it has been going when the player first looks in, and the most that it catches up on.
    private static readonly TimeSpan _before = TimeSpan.FromDays(3), _longest = TimeSpan.FromDays(7);

    // There are hundreds of orders, so each is written as short as can be.
    private static readonly JsonSerializerOptions _form = new() { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault, Converters = { new Milliseconds() } };

    private readonly Call _call;
    private readonly JsonNode _rules;
    private MarketTraders? _traders;

    private Market(Call call, MarketBook? book)
    {
        (_call, _rules) = (call, call.Player.Settings);
        Book = book ?? new();
        if (book is not null)
            return;
        Traders.GoOn(call.Now - _before, call.Now);
        if (call.Player.IsVeteran)
            new MarketSample(call, Book).Fill();
        Keep();
    }

    public MarketBook Book { get; }

    // Only who trades needs them, and they take a while to think of what everything is worth.
    public MarketTraders Traders => _traders ??= new(_call.World, Book, _call.Random, _rules.Int("order_lifetime_value"));

    public static bool HasTraded(PlayerState player) => player.Hidden[Kept]?[nameof(MarketBook.Deals)] is JsonArray { Count: > 0 };

    public static Market Of(Call call) => new(call, Read(call));

    /// <summary>The book of a save that knew its moments by their seconds, and sales by the number of their hour.</summary>
    public static void CountInMilliseconds(PlayerState player)
    {
        if (player.Hidden[Kept] is not JsonObject book)
            return;
        foreach (var record in book["Orders"].Objects().Concat(book["Deals"].Objects()).Append(book["Crowd"]))
            foreach (var key in (string[])["Posted", "Ends", "At", "Until"])
                if (record?[key] is { } moment)
                    record[key] = (long)moment * 1000;
        foreach (var sales in book["Sales"]?.AsObject().Select(sales => sales.Value!).ToList() ?? [])
            if (sales["Hours"] is JsonObject hours)
                sales["Hours"] = new JsonArray([.. hours.Select(hour => new JsonObject { ["Since"] = long.Parse(hour.Key, CultureInfo.InvariantCulture) * 3_600_000, ["Count"] = (int)hour.Value! })]);
    }

    /// <summary>Brings the market to the moment of a call, if the player knows it, and tells what has been bought and sold.</summary>
    public static void GoOn(Call call, DateTimeOffset since)
    {
        if (Read(call) is not { } book)
            return;
        var market = new Market(call, book);
        var due = book.Own.Sum(order => order.Due);
        market.Traders.GoOn(since > call.Now - _longest ? since : call.Now - _longest, call.Now);
        market.Keep();
        if (book.Own.Sum(order => order.Due) > due)
            call.PushNews(call.Player, "MARKET.TRANSACTION");
    }

    /// <summary>Keeps what has changed, and how many orders the player can fetch something from.</summary>
    public void Keep()
    {
        var own = Book.Own.ToList();
        foreach (var done in own.Where(order => order.Due == 0 && (order.Left == 0 || order.IsCancelled)))
            Book.Remove(done);
        Book.Deals.RemoveRange(0, Math.Max(0, Book.Deals.Count - _rules.Int("market_receipt_count")));
        _call.Remember(Kept, JsonSerializer.SerializeToNode(Book, _form));
        // An order that has run out still holds what it promised.
        var claimables = own.Count(order => order.Due > 0 || order.IsExpired(_call.Now));
        if (_call.Character.Int(Claimables) != claimables)
            _call.Set(_call.Character, Claimables, claimables);
    }

    /// <summary>Something that can be traded.</summary>
    public KeystoneKind Good(string symbol) => KeystoneKind.Find(_call.World, symbol) ?? throw new GameError(400, "This isn't traded at the market");

    /// <summary>
    /// Trades what others take at once, at their prices, and lists the rest. That holds what it promises: the money of a buyer, the goods of
    /// a seller.
    /// </summary>
    public (MarketOrder Order, List<MarketDeal> Deals) Post(KeystoneKind item, bool sells, int count, int price)
    {
        if (count < 1 || count > _rules.Int("maximum_quantity_per_order"))
            throw new GameError(400, "So many can't be traded at once");
        if (price < 1 || price > _rules.Int("maximum_price_per_order"))
            throw new GameError(400, "This price isn't possible");
        var order = Make(item, sells, count, price);
        var deals = Settle(order);
        if (order.Left > 0)
        {
            if (Book.Own.Count(own => own.Sells == sells && own.Left > 0 && !own.IsCancelled) >= _rules.Int("maximum_orders_per_type_per_player"))
                throw new GameError(400, "You have as many orders as the market allows");
            if (!sells)
                Pay((long)order.Left * price);
            Book.List(order);
        }
        Keep();
        return (order, deals);
    }

    /// <summary>Trades one at once, or nothing.</summary>
    public MarketDeal? TradeOne(KeystoneKind item, bool sells, int price)
    {
        var order = Make(item, sells, 1, price);
        // Whoever finds nobody needs nothing, either.
        if (!Book.Side(order.Item, !sells, _call.Now, MarketOrder.ThePlayer).Any(other => order.Takes(other.Price)))
            return null;
        var deal = Settle(order).Single();
        Keep();
        return deal;
    }

    /// <summary>Ends an order, and gives back what it holds. What has been bought or sold with it can still be fetched.</summary>
    public MarketOrder Cancel(int id, bool sells)
    {
        var order = Find(id, sells);
        if (order.Left == 0 || order.IsCancelled)
            throw new GameError(400, "This order has ended already");
        if (sells)
            Keystones.Add(_call, order.Item, order.Left);
        else
            Earn((long)order.Left * order.Price);
        order.IsCancelled = true;
        Keep();
        return order;
    }

    /// <summary>Gives the player what an order has brought so far.</summary>
    public int Claim(MarketOrder order)
    {
        if (order.Due is not (> 0 and var count))
            throw new GameError(400, "There is nothing to collect from this order");
        if (order.Sells)
            Earn((long)count * order.Price);
        else
            Keystones.Add(_call, order.Item, count);
        order.Due = 0;
        Keep();
        return count;
    }

    public MarketOrder Find(int id, bool sells) => Book.Own.FirstOrDefault(order => order.Id == id && order.Sells == sells) ?? throw new GameError(400, "You don't have this order");

    /// <summary>The state of the market for one thing, in numbers. What the player himself offers is left out: he can't trade with himself.</summary>
    public MarketSumRecord Sum(int item) => new(Others(item, sells: false), Others(item, sells: true), Book.Sales.GetValueOrDefault(item), Book.Wishes.Contains(item), _call.Now);

    public List<MarketOrder> Others(int item, bool sells) => [.. Book.Side(item, sells, _call.Now, MarketOrder.ThePlayer)];

    public MarketOrderRecord Describe(MarketOrder order) => new(order, Person(order.Owner));

    public MarketDealRecord Describe(MarketDeal deal) => new(deal, Person(deal.Buyer), Person(deal.Seller));

    private static MarketBook? Read(Call call) => call.Player.Hidden[Kept].Deserialize<MarketBook>(_form);

    private MarketOrder Make(KeystoneKind item, bool sells, int count, int price) => new()
    {
        Id = ++Book.LastId,
        Item = item.Id,
        Owner = MarketOrder.ThePlayer,
        Sells = sells,
        Price = price,
        Of = count,
        Left = count,
        Posted = _call.Now,
        Ends = _call.Now.AddDays(_rules.Int("order_lifetime_value")),
    };

    /// <summary>Trades with those who are there, and lets goods and money change hands.</summary>
    private List<MarketDeal> Settle(MarketOrder order)
    {
        if (order.Sells)
            Keystones.Add(_call, order.Item, -order.Left);
        var deals = Book.Trade(order, _call.Now);
        if (deals.Count == 0)
            return deals;
        var money = deals.Sum(deal => (long)deal.Count * deal.Price);
        if (order.Sells)
            Earn(money);
        else
        {
            Pay(money);
            Keystones.Add(_call, order.Item, deals.Sum(deal => deal.Count));
        }
        _call.Did("market_trade", deals.Sum(deal => deal.Count), Describe(deals[0]));
        return deals;
    }

    private void Pay(long amount) => Wallet.Pay(_call, Money, (int)Math.Min(amount, int.MaxValue));

    // Nobody can have more than the game counts.
    private void Earn(long amount) => Wallet.Earn(_call, Money, (int)Math.Min(amount, int.MaxValue));

    private int Person(int owner) => owner == MarketOrder.ThePlayer ? _call.Player.CharacterId : owner;

    // As all moments that nobody sees: so they follow a clock that was set right.
    private sealed class Milliseconds : JsonConverter<DateTimeOffset>
    {
        public override DateTimeOffset Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => DateTimeOffset.FromUnixTimeMilliseconds(reader.GetInt64());

        public override void Write(Utf8JsonWriter writer, DateTimeOffset value, JsonSerializerOptions options) => writer.WriteNumberValue(value.ToUnixTimeMilliseconds());
    }
}
