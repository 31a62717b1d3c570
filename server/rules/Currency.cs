/*
 * Ties the name of each currency to two functions, one that reads the player's balance and one
 * that changes it by an amount, negative for spending, so that callers needn't know where it is
 * stored. Kept builds the pair for a plain number in a JSON record, Growing for one that refills
 * with time; season points and VIP points bring their own. Of finds a currency by name in an index
 * built from All.
 */
using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Something to pay with: where a player's is, and how it looks as a reward.</summary>
internal sealed record Currency(string Symbol, Func<Call, long> Balance, Action<Call, int> Change)
{
    /// <summary>
    /// One list serves all players: the lambdas look up the record anew at each use, from the call
    /// they are given.
    /// </summary>
    public static readonly IReadOnlyList<Currency> All =
    [
        Kept("nonpremium", call => (call.Account, "money")) with { Look = new("Credits", "soft_currency_icon") },
        Kept("premium_purchasable", call => (call.Account, "premium_purchasable")) with { Look = new("Prisms", "pp_currency_icon") },
        Kept("premium_earnable", call => (call.Account, "premium_earnable")) with { Look = new("Merits", "pe_currency_icon") },
        Kept("honor", call => (call.Account, "honor")) with { Look = new("Honour", "honor_currency") },
        Kept("shuttle_rental_tokens", call => (call.Account, "shuttle_rental_tokens")) with { Look = new("Shuttle Charters", "shuttle_icon") },
        Growing("energy", call => Energy.Of(call.Character)),
        Kept("cadet_tickets", call => (call.Character["cadet_tickets"]!.AsObject(), "current")),
        Kept("pvp_tickets", call => (call.Character["pvp_tickets"]!.AsObject(), "current")),
        Kept("event_tickets", call => (call.Character["event_tickets"]!.AsObject(), "current")),
        Growing("crew_crafting_energy", call => SynthesisRecord.Of(call).Energy),
        Growing("fleet_boss_battles_energy", call => new Regrowth(call.Player["fleet_boss_battles_root"]["fleet_boss_battles_energy"]!.AsObject(), "regeneration_cap", "interval_seconds")),
        Kept("ism_subcoin", call => (KeystoneRecord.Find(call, call.World.Find("archetypes", "ism_subcoin")!.Int("id"))!, KeystoneRecord.Count))
            with { Look = new("Market Coins", "managed_game_coin_detailed_icon", "atlas_qvm_zarod_info") },
        new(Seasons.Points, call => Seasons.Current(call)?.Points ?? 0, Seasons.Earn) { Look = new("Season Points", "season_points_icon") },
        // Without a skirmish there is nothing to spend it on, and nowhere to keep it.
        Growing("intel", call => Skirmishes.Intel(call)),
        new("vip", call => VipRecord.Of(call).Points, Vip.Earn) { Look = new("VIP Points", "fleet_rank_admiral_icon") },
    ];

    /// <summary>
    /// Has to stand below All, because static fields are initialised in the order of the text. Two
    /// symbols that differ only in case or underscores would make ToDictionary throw.
    /// </summary>
    private static readonly Dictionary<string, Currency> _byName = All.ToDictionary(currency => Plain(currency.Symbol));

    /// <summary>Null for what is never a reward of its own.</summary>
    public CurrencyLook? Look { get; private init; }

    /// <summary>Costs and rewards name the same currency in different ways: "PremiumEarnable", "premium_earnable".</summary>
    public static Currency Of(string name) => _byName.GetValueOrDefault(Plain(name)) ?? throw new InvalidOperationException($"Nobody has said where the player's {name} is");

    private static string Plain(string name) => name.Replace("_", "").ToLowerInvariant();

    /// <summary>
    /// Where find gives null, the balance is 0 and a change does nothing.
    /// </summary>
    private static Currency Growing(string symbol, Func<Call, IGrowing?> find) => new(symbol,
        call => find(call)?.Balance(call.Now) ?? 0,
        (call, by) =>
        {
            // Set takes the new total, not the difference, so what has grown until now is counted
            // first: a balance of 7 changed by -2 is set to 5.
            if (find(call) is { } growing)
                growing.Set(call, growing.Balance(call.Now) + by);
        });

    /// <summary>
    /// The pattern only takes the pair apart and always matches, so the 0 is never reached.
    /// </summary>
    private static Currency Kept(string symbol, Func<Call, (JsonObject Record, string Key)> find) => new(symbol,
        call => find(call) is var (record, key) ? record.Long(key) : 0,
        (call, by) =>
        {
            var (record, key) = find(call);
            // Added up as a long, so 2147483647 and 1 more give 2147483648 instead of wrapping
            // round. The sum is written as it is, with no lower limit here.
            var balance = record.Long(key) + by;
            // Only money grows beyond 32 bits.
            call.Set(record, key, balance <= int.MaxValue ? JsonValue.Create((int)balance) : JsonValue.Create(balance));
        });
}

/// <summary>
/// Atlas needs naming only for an icon outside the default one, as with ism_subcoin.
/// </summary>
internal sealed record CurrencyLook(string Name, string Icon, string Atlas = "atlas_qvm_icons_info");
