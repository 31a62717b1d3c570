/*
 * Looks for ways in which the game's own data would let a player grow richer without end. The
 * first test turns exchanges, store listings and quest rewards into rates between currencies,
 * chains them, and fails if a round trip yields more than it took; it leans on Value to price what
 * a listing gives and on Name to spell currencies alike. The others check that levels bring
 * something, that first rewards are tracked, and that trading in crates loses on average. World is
 * only read here, so the tests can run in whatever order.
 */
using System.Text.Json.Nodes;
using LocalServer;

namespace Tests.Server;

/// <summary>No way leads from one currency over others back to more of the first, as often as somebody likes.</summary>
public sealed class EconomyTests
{
    private const string Merits = "premiumearnable", Prisms = "premiumpurchasable", Honour = "honor";

    private readonly World _world = new();

    /// <summary>
    /// The rates must be gathered in full before they are chained, and chained before they are
    /// checked, because the last assertion reads the finished table.
    /// </summary>
    [Fact]
    public void NothingSellsForMoreThanItCosts()
    {
        // The most that one unit of a currency can become of another.
        var rates = new Dictionary<(string From, string To), double>();
        // The cheapest step of the schedule gives the best rate. With an amount of 100, a bonus of
        // 10 and a lowest step of 50, one unit becomes (150 + 10) / 50 = 3.2.
        foreach (var exchange in _world["start"]["player"]!["currency_exchanges"].Objects())
            Add(exchange.Text("input"), exchange.Text("output"), (exchange.Int("amount") * 1.5 + exchange.Int("bonus")) / exchange["schedule"].Ints().Min());
        foreach (var listing in _world["stores"].Objects().SelectMany(store => store["listings"].Objects()).Where(listing => listing.ContainsKey("price") && listing.ContainsKey("gives")))
        {
            // Parts in the same currency are added up first, since Add would keep only the largest
            // of them. The full price is then charged against each currency: for 100 that bring 30
            // of one and 50 of another, the rates are 0.3 and 0.5.
            var gains = listing["gives"].Objects().SelectMany(Value).GroupBy(gain => gain.Currency).ToDictionary(gain => gain.Key, gain => gain.Sum(each => each.Amount));
            foreach (var (currency, amount) in gains)
                Add(listing["price"].Text("currency", ""), currency, amount / listing["price"]!.Int("amount"));
        }
        // Quests are the way from energy to merits, if there is one: the best of what they give again and again.
        foreach (var quest in _world["missions"].Objects().SelectMany(mission => mission["quests"].Objects()))
        {
            // Levels without a cost are left out because the cost is the divisor below.
            foreach (var level in quest["mastery_levels"].Objects().Where(level => level.Int("energy_cost") > 0))
            {
                foreach (var reward in level["rewards"].Objects().Where(reward => reward.Text("type") == "currency"))
                    Add("energy", reward.Text("symbol"), (double)reward.Int("quantity") / level.Int("energy_cost"));
            }
        }

        // The list is fixed here, as the loops below write to the dictionary it is drawn from.
        var currencies = rates.Keys.SelectMany(pair => new[] { pair.From, pair.To }).Distinct().ToList();
        // This is the Floyd-Warshall scheme with products and maxima in place of sums and minima.
        // The currency in between has to be the outermost loop, or longer chains would be missed.
        // Rates of 0.5 and then 1.5 give 0.75 for the way over both.
        foreach (var between in currencies)
            foreach (var from in currencies)
                foreach (var to in currencies)
                    if (rates.TryGetValue((from, between), out var first) && rates.TryGetValue((between, to), out var second))
                        rates[(from, to)] = Math.Max(rates.GetValueOrDefault((from, to)), first * second);
        // Guards against an empty success: if the data were no longer read as expected, there
        // would be no rates and no loop to find.
        Assert.Contains((Merits, Honour), rates.Keys);
        // A currency with no way back to itself counts as 0 and passes, and getting back exactly
        // what was spent passes too.
        Assert.All(currencies, currency => Assert.True(rates.GetValueOrDefault((currency, currency)) <= 1, $"One {currency} becomes {rates.GetValueOrDefault((currency, currency))}"));

        void Add(string from, string to, double rate)
        {
            var pair = (Name(from), Name(to));
            rates[pair] = Math.Max(rates.GetValueOrDefault(pair), rate);
        }
    }

    /// <summary>Beside the energy and merits of each level there is something of its own to look forward to.</summary>
    [Fact]
    public void EachLevelOpensOrBringsSomething()
    {
        var opened = _world["config"]["features_unlock_config"]!["feature_unlocks"]!.AsObject().Select(feature => feature.Value!.AsObject()).Concat(Openings.Announce(_world, static text => text)).Select(each => each.Int("character_unlock_level"));
        var brought = _world["levelrewards"].Objects().SelectMany(gift => gift["levels"].Ints());
        // The range starts at 2 and has 49 numbers, so it covers levels 2 to 50; what is left over
        // are the levels with nothing.
        Assert.Empty(Enumerable.Range(2, 49).Except(opened.Concat(brought)));
    }

    /// <summary>Merits or things for a first success are had once, which the player's mission keeps count of.</summary>
    [Fact]
    public void WhatIsWonForTheFirstTimeIsCounted()
    {
        foreach (var entry in _world["missions"].Objects().SelectMany(mission => mission["quests"].Objects()))
        {
            // Only challenges whose critical reward holds something count. Each mastery level must
            // list the same ids as jackpots in the same order, and a quest without such challenges
            // is passed over.
            var firsts = _world["quests"].WithId(entry.Int("id"))!["challenges"].Objects().Where(challenge => challenge["critical"]?["reward"].Objects().Any() == true).Select(challenge => challenge.Int("id")).ToList();
            Assert.All(entry["mastery_levels"].Objects().Where(_ => firsts.Count > 0), level => Assert.Equal(firsts, level["jackpots"].Objects().Select(jackpot => jackpot.Int("id"))));
        }
    }

    /// <summary>Whoever buys crates, opens them and sells what was in them gets no richer by it.</summary>
    [Fact]
    public void OpeningCratesIsNoTrade()
    {
        var time = new ManualTime(new(2031, 3, 1, 12, 0, 0, TimeSpan.Zero));
        using var game = new LocalServer.Game(new() { Time = time, Log = _ => { }, Random = new(1) }, default);
        var market = Market.Of(new(game, game.Players.Create(), time.GetUtcNow()));
        var opening = _world["start"]["crew_crafting_root"]!["config"]!.Int("ism_subcoin_cost_to_open_crate");
        // Buying at the low price and selling at the high one favours the trader, which makes the
        // check stricter. Each keystone weighs the same: a crate at 500 with keystones worth 300
        // and 500 gains 400 - 500, less the cost of opening.
        var gains = _world["archetypes"].Objects().Where(archetype => archetype.ContainsKey("keystones")).Select(crate => (Price: market.Sum(crate.Int("id")).Json.Int("low"), Worth: crate["keystones"].Ints().Average(keystone => market.Sum(keystone).Json.Int("high"))))
            .Where(crate => crate.Price > 0).Select(crate => crate.Worth - crate.Price - opening).ToList();
        // Single crates may bring a gain; only the mean must be a loss, over more than ten crates
        // so that it says something.
        Assert.True(gains.Count > 10 && gains.Average() < 0, string.Join(", ", gains));
    }

    private static string Name(string currency) => currency.Replace("_", "").ToLowerInvariant();

    /// <summary>The money that something is or becomes: crew are worth honour when they leave.</summary>
    private IEnumerable<(string Currency, double Amount)> Value(JsonObject content)
    {
        // The order of the cases matters, as the first that fits returns. An entry without a
        // quantity counts once.
        var quantity = content.Int("quantity", 1);
        if (content["right"] is { } right && right["daily"] is { } daily)
            return [(content.Text("symbol") == "monthly_card" ? Prisms : "crewcraftingenergy", (double)(int)daily * right.Int("days"))];
        if (content.ContainsKey("table"))
        {
            // The result is what the table gives on average, found by valuing its lines
            // recursively. Two draws from lines worth 40 and 80 with weights 1 and 3 give 2 * (40
            // * 1/4 + 80 * 3/4) = 140.
            var table = _world["loot"][content.Text("table")].Objects().ToList();
            return table.SelectMany(line => Value(line).Select(gain => (gain.Currency, quantity * gain.Amount * line.Int("weight") / table.Sum(other => other.Int("weight")))));
        }
        // The list of rewards starts at rarity 1, hence the index one lower. A number under "crew"
        // is used as the rarity; otherwise the highest rarity of the crew member found by symbol
        // is.
        if (content.ContainsKey("crew") || _world.Find("crew", content.Text("symbol", "")) is not null)
            return [(Honour, quantity * _world["start"]["character"]!["honor_reward_by_rarity"].Ints().ElementAt((content.ContainsKey("crew") ? content.Int("crew") : _world.Find("crew", content.Text("symbol"))!.Int("max_rarity")) - 1))];
        // Whatever Offers.Money does not know as a currency adds nothing to the rates.
        return Offers.Money(content.Text("symbol", ""), 1) is not null ? [(Name(content.Text("symbol")), quantity)] : [];
    }
}
