namespace Game.Extensions;

/// <summary>How each currency is named and shown.</summary>
public static class CurrencyExtensions
{
    private const string Unknown = "unknown";

    public static string ToLocalizedName(this Currency currency) => LanguageManager.Get(Key(currency));

    /// <summary>The name beside an amount: one Prism, two Prisms. Some languages write it small there.</summary>
    public static string ToLocalizedName(this Currency currency, long amount) => Beside(currency, amount, Key(currency));

    public static string ToLocalizedShortName(this Currency currency) => LanguageManager.Get(ShortKey(currency));

    /// <inheritdoc cref="ToLocalizedName(Currency, long)"/>
    public static string ToLocalizedShortName(this Currency currency, long amount) => Beside(currency, amount, ShortKey(currency));

    public static string ToLocalizedFlavor(this Currency currency) => LanguageManager.Get(Key(currency, "Flavor"));

    /// <summary>Where it comes from; null where nothing is said, as of what can be bought.</summary>
    public static string? ToLocalizedAcquisition(this Currency currency) =>
        Key(currency, "Acquisition") is var key && LanguageManager.instance.KeyExists(key) ? LanguageManager.Get(key) : null;

    public static ImageRef ToIconRef(this Currency currency) =>
        CurrencyInfo.Of(currency) is { } info ? new(info.Icon, info.Atlas) : new("bug_icon", "atlas_qvm_icons_info");

    private static string ShortKey(Currency currency) => Key(currency, CurrencyInfo.Of(currency) is { HasShortName: true } ? "Short" : "");

    // Those that can't be counted are joined by words of their own in some languages: "6 points d'énergie".
    private static string Beside(Currency currency, long amount, string key) =>
        Key(currency, "Beside") is var joined && LanguageManager.instance.KeyExists(joined) ? LanguageManager.Get(For(amount, joined))
        : LanguageManager.Get("CurrencyBesideAmount", LanguageManager.Get(For(amount, key)));

    private static string For(long amount, string key) => amount == 1 && LanguageManager.instance.KeyExists($"{key}One") ? $"{key}One" : key;

    private static string Key(Currency currency, string ending = "") => CurrencyInfo.Of(currency) is { } info ? info.NameKey + ending : Unknown;
}
