using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>
/// The other captains at the market. Each comes with an idea of what a thing is worth, takes what suits it, and lists the rest. Prices
/// follow from that, and move slowly up and down.
/// </summary>
internal sealed class MarketTraders(World world, MarketBook book, Random random, int lifetime)
{
    // Whoever finds so many better offers gives up.
    private const int Longest = 6;
    private const int Pace = 4, Most = 6;

    // The most that a buyer gives and the least that a seller takes, in parts of what a thing is worth.
    private const double MostWanted = 1.03, LeastAsked = 0.95;

    private static readonly TimeSpan _minute = TimeSpan.FromMinutes(1);

    private readonly JsonObject _data = world["market"].AsObject();
    private readonly List<KeystoneKind> _goods = KeystoneKind.All(world);

    private readonly int _opening = SynthesisRecord.Of(world).CratePrice;
    private readonly List<int> _captains = [.. world["captains"].Objects().Select(captain => captain.Int("id"))];

    // Keystones are worth more the rarer they are, and no two the same.
    private Dictionary<int, double> Keystones => field ??= _goods.Where(good => good.IsKeystone)
        .ToDictionary(keystone => keystone.Id, keystone => _data["worth"]!.Int($"{keystone.Rarity}") * (0.75 + keystone.Id * 37 % 100 / 200.0));

    private Dictionary<int, int[]> Crates => field ??= _goods.Where(good => good.IsCrate).ToDictionary(crate => crate.Id, crate => crate.Keystones);

    /// <summary>Lets them trade from one moment to another.</summary>
    public void GoOn(DateTimeOffset since, DateTimeOffset now)
    {
        for (var at = since + _minute; at <= now; at += _minute)
        {
            var crowd = book.Crowd is { } given && given.Until > at ? given : new(at, Pace, Most);
            for (var i = 0; i < crowd.Pace; i++)
                // Some things are asked for more often than others.
                Act(_goods[(int)(_goods.Count * Math.Pow(random.NextDouble(), 1.6))], crowd.Most, at);
        }
        foreach (var old in book.Orders.Where(order => order.Owner != MarketOrder.ThePlayer && !order.IsOpen(now)).ToList())
            book.Remove(old);
    }

    /// <summary>So many new orders, whatever the hour. Says how many of them were listed.</summary>
    public int Add(int count, DateTimeOffset now) => Enumerable.Range(0, count).Count(_ => Act(_goods[random.Next(_goods.Count)], Most, now));

    /// <summary>
    /// What something is worth to most captains. A crate is worth what is in it on average, less what it takes to open it, so that nobody gets
    /// rich by opening crates and selling what they hold.
    /// </summary>
    private double Worth(int id, DateTimeOffset at) => Crates.TryGetValue(id, out var keystones)
        ? Math.Max(_opening, keystones.Average(keystone => Worth(keystone, at)) * MostWanted / LeastAsked - _opening)
        : Keystones[id] * (1 + 0.12 * Math.Sin(at.ToUnixTimeSeconds() / (9 * 86400.0) * Math.Tau + id));

    private bool Act(KeystoneKind good, int most, DateTimeOffset at)
    {
        var sells = random.Next(2) == 0;
        if (_data[sells ? "unoffered" : "unwanted"].Texts().Contains(good.Symbol))
            return false;
        var far = random.NextDouble() * random.NextDouble();
        // Most come close to it, some dream.
        var price = Worth(good.Id, at) * (sells ? LeastAsked + 0.4 * far : MostWanted - 0.4 * far);
        var count = 1 + (int)(most * random.NextDouble() * random.NextDouble());
        var order = new MarketOrder
        {
            Id = ++book.LastId,
            Item = good.Id,
            Owner = _captains[random.Next(_captains.Count)],
            Sells = sells,
            Price = Math.Max(1, (int)Math.Round(price)),
            Of = count,
            Left = count,
            Posted = at,
            Ends = at.AddDays(lifetime * (0.3 + 0.7 * random.NextDouble())),
        };
        book.Trade(order, at);
        // Nobody buys what he sells himself.
        if (order.Left == 0 || book.Side(order.Item, !sells, at, MarketOrder.ThePlayer).Any(other => order.Takes(other.Price)))
            return false;
        book.List(order);
        if (book.Side(order.Item, sells, at, MarketOrder.ThePlayer).Skip(Longest).LastOrDefault() is { } last)
            book.Remove(last);
        return true;
    }
}
