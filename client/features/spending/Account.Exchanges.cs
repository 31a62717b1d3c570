/// <summary>What the player can turn one currency into another by.</summary>
public sealed partial class Account
{
    public List<CurrencyExchange> currencyExchanges = [];

    /// <summary>The first one that gives the currency.</summary>
    public CurrencyExchange? FindExchange(Currency currency) => currencyExchanges.Find(exchange => exchange.OfOutput(currency));

    /// <summary>What it takes to get what the player lacks for a cost; false when nothing gives that currency.</summary>
    public bool CanExchange(Cost cost, out CurrencyExchange.Prediction prediction)
    {
        prediction = FindExchange(cost.currency)?.PredictExchange(cost) ?? default;
        return prediction.exchange is not null;
    }

    /// <summary>What so many exchanges into the currency take; false when nothing gives it.</summary>
    public bool ExchangeRate(Currency currency, int numExchanges, out CurrencyExchange.Prediction prediction)
    {
        prediction = FindExchange(currency)?.ExchangeRate(numExchanges) ?? default;
        return prediction.exchange is not null;
    }

    /// <summary>Makes exchanges while the player waits. False when that fails, which the player is told.</summary>
    public async Task<bool> ExecuteExchange(Currency source, Currency target, int count) =>
        !ErrorPanel.TryHandleError(await CommerceMessages.ExecuteExchange(source, target, count).SendAsync(lockUI: true));
}
