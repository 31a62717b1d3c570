/// <summary>All that sets one currency apart from the others.</summary>
/// <param name="Symbol">By which rewards and prices name it.</param>
/// <param name="Icon">The picture, in the atlas of most icons unless it is a file of its own.</param>
public sealed record CurrencyInfo(Currency Currency, string Symbol, string Icon, string? Atlas = CurrencyInfo.Icons)
{
    private const string Icons = "atlas_qvm_icons_info";
    private const string MarketIcons = "atlas_qvm_zarod_info";

    /// <summary>In the order in which rewards show them.</summary>
    public static readonly IReadOnlyList<CurrencyInfo> All =
    [
        new(Currency.EventTickets, "event_tickets", "event_expedition_ticket_icon") { Source = account => account.character.eventTickets },
        new(Currency.Intel, "intel", "items/events/intel_currency.png", null) { Code = "it", HasShortName = false, Source = account => account.GetIntel },
        new(Currency.PremiumPurchasable, "premium_purchasable", "pp_currency_icon") { ADay = 0, Code = "pp", Coolness = 4, Owned = account => account.premiumPurchasable },
        new(Currency.IsmSubcoin, "ism_subcoin", "managed_game_coin_detailed_icon", MarketIcons) { ADay = 15, Owned = _ => Game.Zarod.ZarodRoot.Get().IsmSubcoinBalance },
        new(Currency.PremiumEarnable, "premium_earnable", "pe_currency_icon") { ADay = 100, Code = "pe", Coolness = 12, Owned = account => account.premiumEarnable },
        new(Currency.Nonpremium, "nonpremium", "soft_currency_icon") { ADay = 20000, Code = "np", Coolness = 26, Owned = account => account.money },
        new(Currency.Honor, "honor", "honor_currency") { ADay = 1000, Code = "honor", Coolness = 8, Owned = account => account.honor },
        new(Currency.PvpTickets, "pvp_tickets", "fleetmarker_icon") { Code = "pt", Source = account => account.character.pvpTickets },
        new(Currency.CadetTickets, "cadet_tickets", "cadet_icon") { Code = "ct", Source = account => account.character.cadetTickets },
        new(Currency.Energy, "energy", "energy_icon") { Code = "en", Source = account => account.character.energy },
        new(Currency.CrewCraftingEnergy, "crew_crafting_energy", "crew_crafting_energy_detailed_icon", MarketIcons)
        {
            Code = "cce", HasShortName = false, Source = _ => Game.CrewCrafting.CrewCraftingRoot.Get().energy,
        },
        new(Currency.FleetBossBattlesEnergy, "fleet_boss_battles_energy", "fleet_boss_battles/icons/fbb_energy_icon.png", null)
        {
            Code = "fbe", HasShortName = false, Source = _ => Game.FleetBossBattles.FleetBossBattlesRoot.Get().Energy,
        },
        new(Currency.ShuttleRentalTokens, "shuttle_rental_tokens", "shuttle_icon") { ADay = 0, NameKey = "ShuttleRentalToken", HasShortName = false, Owned = account => account.shuttleRentalTokens },
    ];

    private static readonly Dictionary<Currency, CurrencyInfo> _byCurrency = All.ToDictionary(info => info.Currency);

    /// <summary>By which commands name it.</summary>
    public string? Code { get; private init; }

    /// <summary>The key of its name. Those of other texts begin with it.</summary>
    public string NameKey { get; private init; } = $"{Currency}";

    public bool HasShortName { get; private init; } = true;

    /// <summary>As in <see cref="global::Coolness"/>.</summary>
    public int Coolness { get; private init; } = global::Coolness.Least;

    /// <summary>What about a day of playing brings in. Nobody spends more at once without a question, and of what stands in for real money nothing.</summary>
    public int ADay { get; private init; } = int.MaxValue;

    /// <summary>What brings it back by itself, if anything does.</summary>
    public Func<Account, IRegrowing?> Source { get; private init; } = _ => null;

    private Func<Account, long>? Owned { get; init; }

    /// <summary>Null for what nobody can have.</summary>
    public static CurrencyInfo? Of(Currency currency) => _byCurrency.GetValueOrDefault(currency);

    public int BalanceOf(Account account) => int.CreateSaturating(Owned?.Invoke(account) ?? Source(account)?.Balance ?? 0);
}
