public static class CurrencyUtils
{
    /// <summary>The currency of a symbol in any case, as rewards carry it. Some write it without its underscores.</summary>
    public static Currency FromString(string? symbol) =>
        Find(info => info.Symbol.Equals(symbol, StringComparison.OrdinalIgnoreCase) || info.Symbol.Replace("_", "").Equals(symbol, StringComparison.OrdinalIgnoreCase));

    /// <summary>The currency of a short code, as commands carry it.</summary>
    public static Currency FromCode(string? code) => Find(info => code is not null && info.Code == code);

    private static Currency Find(Func<CurrencyInfo, bool> isWanted) => CurrencyInfo.All.FirstOrDefault(isWanted)?.Currency ?? Currency.Invalid;
}
