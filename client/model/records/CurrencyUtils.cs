public static class CurrencyUtils
{
    // Rewards are sorted and drawn by it. Some write a symbol without its underscores.
    private static readonly Dictionary<string, Currency> _bySymbol = CurrencyInfo.All.SelectMany(info => new[] { info.Symbol, info.Symbol.Replace("_", "") }.Distinct(), (info, symbol) => (symbol, info.Currency))
        .ToDictionary(named => named.symbol, named => named.Currency, StringComparer.OrdinalIgnoreCase);

    /// <summary>The currency of a symbol in any case, as rewards carry it.</summary>
    public static Currency FromString(string? symbol) => symbol is null ? Currency.Invalid : _bySymbol.GetValueOrDefault(symbol, Currency.Invalid);

    /// <summary>The currency of a short code, as commands carry it.</summary>
    public static Currency FromCode(string? code) => CurrencyInfo.All.FirstOrDefault(info => code is not null && info.Code == code)?.Currency ?? Currency.Invalid;
}
