/*
 * Registers console commands that give a currency or bring the listed ones down to zero, all
 * through the server's give_currency request. The table of symbols feeds both the short commands
 * and the robbery. A gift is a single request, while the robbery reads each balance from the
 * account and sends it back negated, one after another.
 */
using Game.Extensions;
using Utility.Cheats;

namespace Game;

/// <summary>Gives currencies and takes them all.</summary>
public sealed class CurrencyCheats : CheatRegistrar
{
    /// <summary>
    /// A currency missing here has no command of its own and is spared by ROBME, but GIVEC still
    /// takes its symbol.
    /// </summary>
    private static readonly (string Symbol, string ShortName)[] _currencies =
    [
        ("nonpremium", "np"),
        ("premium_purchasable", "pp"),
        ("premium_earnable", "pe"),
        ("honor", "hr"),
        ("season_points", "sp"),
        ("crew_crafting_energy", "cce"),
        ("fleet_boss_battles_energy", "fbbe"),
        ("ism_subcoin", "ism"),
    ];

    public override void RegisterCommands()
    {
        CommandDatabase.Register(["GIVE-CURRENCY", "GIVEC"], "Give a currency", "GIVEC <symbol> <amount>", Execute);
        CommandDatabase.Register(["ROBME"], "Zero currencies", "ROBME", ExecuteRobMe);
        // Execute expects the symbol before the amount, so the alias is bound to it and one types
        // just "np 50".
        foreach (var (symbol, shortName) in _currencies)
            CommandDatabase.Register([symbol, shortName], $"Gives {NameOf(symbol)}", $"{shortName} <amount>", MakeAlias(Execute, symbol));
    }

    private string Execute(IReadOnlyList<string> arguments)
    {
        // Further arguments are ignored, and the amount goes to the server as typed, without being
        // parsed here.
        if (arguments is not [var symbol, var amount, ..]) return ConsoleController.Refuse(Help(["GIVEC"]));
        StandardGet("give_currency").Param(symbol, amount).Send();
        return $"Giving {amount} {NameOf(symbol)}";
    }

    private string ExecuteRobMe(IReadOnlyList<string> arguments)
    {
        // Not awaited, so the console answers at once and the progress is printed as the requests
        // go out.
        DoRobberyAndShenanigans(Account.Instance).Forget();
        return "Attempting robbery";
    }

    private async Task DoRobberyAndShenanigans(Account account)
    {
        foreach (var (symbol, _) in _currencies)
        {
            var balance = account.GetCurrency(symbol.ToCurrency());
            if (balance <= 0) continue;
            ConsoleLog.Print($"Stealing {balance} {NameOf(symbol)}");
            // A balance of 120 is sent as -120, which leaves zero. Each answer is awaited before
            // the next request, and the first failure ends the robbery with the remaining
            // currencies untouched.
            if (!StandardResponseHandler(await StandardGetBuilder("give_currency").Param(symbol, -balance).SendAsync(lockUI: false))) return;
        }
    }

    private static string NameOf(string symbol) => symbol.ToCurrency().ToLocalizedName();
}
