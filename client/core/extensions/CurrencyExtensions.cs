namespace Game.Extensions;

/// <summary>How each currency is named and shown.</summary>
public static class CurrencyExtensions
{
    private const string Unknown = "unknown";
    private const string Icons = "atlas_qvm_icons_info";
    private const string MarketIcons = "atlas_qvm_zarod_info";

    public static string ToLocalizedName(this Currency currency) => LanguageManager.Get(Key(currency));

    /// <summary>The name beside an amount: one Prism, two Prisms. Some languages write it small there.</summary>
    public static string ToLocalizedName(this Currency currency, long amount) => Beside(amount, Key(currency));

    public static string ToLocalizedShortName(this Currency currency) => LanguageManager.Get(ShortKey(currency));

    /// <inheritdoc cref="ToLocalizedName(Currency, long)"/>
    public static string ToLocalizedShortName(this Currency currency, long amount) => Beside(amount, ShortKey(currency));

    public static string ToLocalizedFlavor(this Currency currency) => LanguageManager.Get(Key(currency, "Flavor"));

    public static ImageRef ToIconRef(this Currency currency) => currency switch
    {
        Currency.Nonpremium => new("soft_currency_icon", Icons),
        Currency.PremiumPurchasable => new("pp_currency_icon", Icons),
        Currency.PremiumEarnable => new("pe_currency_icon", Icons),
        Currency.Energy => new("energy_icon", Icons),
        Currency.CadetTickets => new("cadet_icon", Icons),
        Currency.PvpTickets => new("fleetmarker_icon", Icons),
        Currency.EventTickets => new("event_expedition_ticket_icon", Icons),
        Currency.Honor => new("honor_currency", Icons),
        Currency.Intel => new("items/events/intel_currency.png"),
        Currency.ShuttleRentalTokens => new("shuttle_icon", Icons),
        Currency.IsmSubcoin => new("managed_game_coin_detailed_icon", MarketIcons),
        Currency.CrewCraftingEnergy => new("crew_crafting_energy_detailed_icon", MarketIcons),
        Currency.FleetBossBattlesEnergy => new("fleet_boss_battles/icons/fbb_energy_icon.png"),
        _ => new("bug_icon", Icons),
    };

    private static string ShortKey(Currency currency) => currency switch
    {
        Currency.Intel or Currency.ShuttleRentalTokens or Currency.CrewCraftingEnergy or Currency.FleetBossBattlesEnergy => Key(currency),
        _ => Key(currency, "Short"),
    };

    // Those that can't be counted have one name.
    private static string Beside(long amount, string key) =>
        LanguageManager.Get("CurrencyBesideAmount", LanguageManager.Get(amount == 1 && LanguageManager.instance.KeyExists($"{key}One") ? $"{key}One" : key));

    private static string Key(Currency currency, string ending = "") => currency switch
    {
        Currency.ShuttleRentalTokens => "ShuttleRentalToken" + ending,
        >= Currency.Nonpremium and < Currency.ConquestTokens => currency + ending,
        _ => Unknown,
    };
}
