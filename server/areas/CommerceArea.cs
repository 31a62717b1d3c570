/*
 * Lets the player exchange one currency for another, shows the goods of event shops, and passes
 * the monthly cards on to MonthlyCards. Exchange is the part with rules of its own: it turns the
 * client's numbers into currency names, finds the matching ExchangeRecord, checks the day's limit,
 * works out price and gain, and then moves the money. The record's Today count decides both what
 * is left of the limit and where in the price list the next exchange starts.
 */
using System.Text.Json.Nodes;

namespace LocalServer.Areas;

/// <summary>What the player buys: one currency for another. What a monthly card gives each day.</summary>
internal static class CommerceArea
{
    // As the client numbers them.
    private static readonly string[] _currencies =
    [
        "Nonpremium", "PremiumPurchasable", "PremiumEarnable", "Energy", "CadetTickets", "PvpTickets", "EventTickets", "Honor",
        "Intel", "ShuttleRentalTokens", "IsmSubcoin", "CrewCraftingEnergy", "FleetBossBattlesEnergy", "ConquestTokens",
    ];

    public static void Map(Routes routes)
    {
        routes.Get("player/resync_currency", call => call.Repeat(call.Account, "money", "premium_purchasable", "premium_earnable", "honor", "shuttle_rental_tokens"));
        routes.Post("player/exchange_currency", Exchange, "source", "target", "count");

        routes.Get("commerce/store_layout_v2/*", ShowGoods, "time");
        routes.Get("commerce/claim_monthly_card", call => MonthlyCards.Claim(call, "monthly_card_daily_collect"), "type");
        routes.Get("commerce/claim_quantum_monthly_card", call => MonthlyCards.Claim(call, "quantum_monthly_card_daily_collect"));
        routes.Every(TimeSpan.Zero, "monthly cards", (call, _) => MonthlyCards.Update(call));
    }

    private static void ShowGoods(Call call)
    {
        // Refuse always throws, so the goods are described just for a shop that EventStore has.
        if (!EventStore.Has(call.PathEnd))
            Refuse(call);
        EventStore.Describe(call, call.PathEnd).Tell(call);
    }

    private static void Refuse(Call call) => throw new GameError(400, "The shop isn't open yet");

    /// <summary>Each exchange of a day costs what the schedule says; the last price holds for all further ones.</summary>
    private static void Exchange(Call call)
    {
        var (source, target, count) = (Currency(call, "source"), Currency(call, "target"), call.Int("count"));
        var exchange = ExchangeRecord.Of(call.Player, call).FirstOrDefault(exchange => exchange.Input == source && exchange.Output == target)
            ?? throw new GameError(400, "Nobody makes this exchange");
        var (today, limit) = (exchange.Today, exchange.Limit);
        if (count < 1)
            throw new GameError(400, "There is nothing to exchange");
        // A negative limit means that there is none. With a limit of 5 and 3 made today, a count
        // of 2 passes and 3 is refused.
        if (limit >= 0 && count > limit - today)
            throw new GameError(400, "That is more than you can exchange today");

        var prices = exchange.Prices.Select(price => (long)price).ToList();
        // With prices 10, 20, 30, one exchange made today and a count of 4, this takes 20 and 30;
        // the two that are left cost 30 each, 110 in all. The Min keeps the last price in reach
        // when today is past the end of the list. The list needs at least one price, since
        // prices[^1] throws without.
        var listed = prices.Skip(Math.Min(today, prices.Count - 1)).Take(count).ToList();
        var total = listed.Sum() + (count - listed.Count) * prices[^1];
        var gain = (long)count * (Amount(call, exchange) + exchange.Bonus);
        // The sums are made as long, so that a result too large for an int is caught here and not
        // cut short by the casts below.
        if (total > int.MaxValue || gain > int.MaxValue)
            throw new GameError(400, "That is too much at once");

        Wallet.Pay(call, source, (int)total);
        Wallet.Earn(call, target, (int)gain);
        // Counted last, so a payment that throws leaves the day's count as it was.
        exchange.Today += count;
    }

    /// <summary>
    /// With MostRoom set, the amount is the player's replay_energy_max, but no more than MostRoom:
    /// 150 against a MostRoom of 100 gives 100.
    /// </summary>
    private static int Amount(Call call, ExchangeRecord exchange) => exchange.MostRoom is { } most ? Math.Min(call.Character.Int("replay_energy_max"), most) : exchange.Amount;

    /// <summary>
    /// The number is a place in _currencies, so the order of that list must stay: 3 is "Energy".
    /// Anything below 0 or above 13 finds nothing and is refused.
    /// </summary>
    private static string Currency(Call call, string parameter) =>
        _currencies.ElementAtOrDefault(call.Int(parameter)) ?? throw new DeveloperError(400, "There is no such currency");
}
