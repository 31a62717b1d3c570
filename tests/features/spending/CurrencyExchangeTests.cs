/*
 * Checks the arithmetic of currency exchanges twice: as the client predicts it and as the server
 * charges it. ApplyExchange gives the client a made-up player with a single exchange, so that
 * count, price, gain and limit can be worked out by hand without signing in. The later tests sign
 * in as the veteran and carry exchanges out, comparing balances before and after. Refusals are
 * read from the end of the server's log.
 */
namespace Tests.Features.Spending;

/// <summary>What the client makes of an exchange, and what the server charges for it.</summary>
public sealed class CurrencyExchangeTests : GameTest
{
    private static Account Account => Account.Instance;

    /// <summary>
    /// The player holds 30 of what is bought and pays in Honor. The callers supply the remaining
    /// fields, which decide the size, price and limit of an exchange.
    /// </summary>
    private static void ApplyExchange(string fields) =>
        Apply($"'player': {{'id': 1, 'premium_earnable': 30, 'currency_exchanges': [{{'id': 1, 'output': 'PremiumEarnable', 'input': 'Honor', {fields}}}]}}");

    /// <summary>
    /// One exchange gives 45 + 5 = 50, and 30 are there already. For 131 wanted, 101 are lacking,
    /// which takes three exchanges. With one made today the prices start at the second step: 20 +
    /// 40, and then the last step again, 40, which makes 100. If nothing is lacking, count, price
    /// and gain are 0. In the last row 42949673 exchanges would give 2147483650, so the gain stops
    /// at int.MaxValue.
    /// </summary>
    [Theory]
    [InlineData(150, 1, 3, 100, 150)]
    [InlineData(130, 1, 2, 60, 100)]
    [InlineData(131, 1, 3, 100, 150)]
    [InlineData(130, 9, 2, 80, 100)]
    [InlineData(30, 0, 0, 0, 0)]
    [InlineData(10, 0, 0, 0, 0)]
    [InlineData(int.MaxValue, 0, 42949673, 1717986870, int.MaxValue)]
    public void WhatIsLackingIsBoughtAtRisingPrices(int wanted, int today, int count, int price, int gain)
    {
        ApplyExchange($"'amount': 45, 'bonus': 5, 'schedule': [10, 20, 40], 'exchanges_today': {today}");
        Assert.True(Account.CanExchange(new(wanted, Currency.PremiumEarnable), out var prediction));
        Assert.Equal((count, price, gain), (prediction.exchangesNeeded, prediction.source!.amount, prediction.target!.amount));
        Assert.Equal((Currency.Honor, Currency.PremiumEarnable, false), (prediction.source.currency, prediction.target.currency, prediction.OverLimit));
        Account.ExchangeRate(Currency.PremiumEarnable, count, out var rate);
        // Asking for the same number of exchanges directly has to give the same prediction as
        // starting from the wanted amount.
        Assert.Equal($"{rate}", $"{prediction}");
    }

    /// <summary>
    /// The day's earlier exchanges count too: 4 + 1 just reaches a limit of 5, and 4 + 2 is over
    /// it. A limit of 0 allows none, while -1 means that there is no limit.
    /// </summary>
    [Theory]
    [InlineData(4, 5, 1, false)]
    [InlineData(4, 5, 2, true)]
    [InlineData(0, 0, 1, true)]
    [InlineData(4, -1, 1000, false)]
    public void ADayHasItsLimit(int today, int limit, int count, bool isOver)
    {
        ApplyExchange($"'amount': 50, 'schedule': [10], 'exchanges_today': {today}, 'limit': {limit}");
        Account.ExchangeRate(Currency.PremiumEarnable, count, out var prediction);
        Assert.Equal(isOver, prediction.OverLimit);
    }

    /// <summary>
    /// No price, no amount, or a bonus that eats up the amount: 5 - 5 = 0. Each makes the exchange
    /// unusable.
    /// </summary>
    [Theory]
    [InlineData("'amount': 50, 'schedule': []")]
    [InlineData("'amount': 0, 'schedule': [10]")]
    [InlineData("'amount': 5, 'bonus': -5, 'schedule': [10]")]
    public void AnExchangeThatGivesNothingIsNoOffer(string fields)
    {
        ApplyExchange(fields);
        Assert.False(Account.CanExchange(new(100, Currency.PremiumEarnable), out var prediction));
        // The prediction is then the default value, and it must still be possible to ask it
        // questions and even to execute it, which does nothing and reports two times false.
        Assert.Equal((default, false, false), (prediction, prediction.OverLimit, prediction.ShouldDisallowSaleOverCap));
        Assert.False(Account.ExchangeRate(Currency.Honor, 1, out _));
        Assert.Equal((false, false), Run(prediction.ExecuteExchangeAsync()));
    }

    /// <summary>
    /// For energy the captain's maximum takes the place of the amount, up to 100, and the bonus is
    /// added after that: 80 + 5 = 85, but 500 gives 100 + 5 = 105. Other currencies ignore the
    /// maximum: 30 + 5 = 35.
    /// </summary>
    [Theory]
    [InlineData("Energy", 80, 85)]
    [InlineData("Energy", 500, 105)]
    [InlineData("Nonpremium", 80, 35)]
    public void EnergyIsSoldByTheTank(string output, int cap, int gain)
    {
        Apply($"'player': {{'id': 1, 'character': {{'id': 5, 'replay_energy_max': {cap}}}, 'currency_exchanges': [{{'id': 1, 'output': '{output}', 'amount': 30, 'bonus': 5, 'schedule': [1], 'dynamic_amount': {{'enabled': true, 'max': 100}}}}]}}");
        Assert.Equal(gain, Account.currencyExchanges[0].AmountPlusBonus);
    }

    /// <summary>The client shows a price, and the server takes the same, until the day's limit; the next day begins anew.</summary>
    [Fact]
    public void TheServerTakesWhatWasShown()
    {
        SignInAsVeteran();
        // Three rounds of two use up the day's six exchanges, and the price is asked anew in each
        // because it rises with the exchanges already made.
        for (var i = 0; i < 3; i++)
        {
            Account.ExchangeRate(Currency.CadetTickets, 2, out var offer);
            var (merits, tickets) = (Account.premiumEarnable, Account.GetCurrency(Currency.CadetTickets));
            Assert.Equal((true, false), Run(offer.ExecuteExchangeAsync()));
            Assert.Equal((merits - offer.source!.amount, tickets + 2), (Account.premiumEarnable, Account.GetCurrency(Currency.CadetTickets)));
        }
        Account.ExchangeRate(Currency.CadetTickets, 1, out var last);
        // The seventh still has a price, 90, but is marked as over the limit, and the server
        // refuses it as well.
        Assert.Equal((true, 90), (last.OverLimit, last.source!.amount));
        Assert.False(Run(Account.ExecuteExchange(Currency.PremiumEarnable, Currency.CadetTickets, 1)));
        Assert.Contains("more than you can exchange today", ServerLog.Last());

        Time.Leap(TimeSpan.FromDays(1));
        LoadPlayer();
        Account.ExchangeRate(Currency.CadetTickets, 1, out var next);
        // After a day both the count and the price begin again, so the first exchange costs 40.
        Assert.Equal((false, 40), (next.OverLimit, next.source!.amount));
    }

    [Theory]
    [InlineData(Currency.PremiumEarnable, Currency.Nonpremium, 1000, "You don't have enough")]
    [InlineData(Currency.PremiumEarnable, Currency.Nonpremium, 0, "There is nothing to exchange")]
    [InlineData(Currency.PremiumEarnable, Currency.Nonpremium, -3, "There is nothing to exchange")]
    [InlineData(Currency.PremiumEarnable, Currency.Nonpremium, int.MaxValue, "That is too much at once")]
    [InlineData(Currency.Nonpremium, Currency.PremiumEarnable, 1, "Nobody makes this exchange")]
    [InlineData(Currency.Invalid, Currency.Nonpremium, 1, "There is no such currency")]
    public void TheServerRefusesWhatItDoesNotOffer(Currency source, Currency target, int count, string reason)
    {
        SignInAsVeteran();
        var (merits, credits) = (Account.premiumEarnable, Account.money);
        Assert.False(Run(Account.ExecuteExchange(source, target, count)));
        Assert.EndsWith(reason, ServerLog.Last());
        // Signing in again fetches the balances from the server, so the comparison shows that
        // nothing was taken there either.
        LoadPlayer();
        Assert.Equal((merits, credits), (Account.premiumEarnable, Account.money));
    }
}
