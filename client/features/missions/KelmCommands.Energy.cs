/// <remarks>What quests cost: energy and its free hours, tickets, and supplies that save some.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// Without an argument this reads the balance the client already holds and sends nothing. The
    /// other accepted forms send a request, and their text is returned without regard to the reply.
    /// </summary>
    [HostCommand("QUELLONS ENERGY", "Gets or sets Quellons.", "QUELLONS [<amount> | resetboost]")]
    public string Quellons(IReadOnlyList<string> arguments)
    {
        switch (arguments.FirstOrDefault())
        {
            case null:
                return $"{Character.Get.energy.Balance}";
            case "resetboost":
                Ask(AdminMessages.ResetEnergyBoost());
                return "clearing claimed energy boost window...";
            // Comes after the fixed words, so only what is neither missing nor "resetboost" is
            // tried as a number. What doesn't parse falls to the refusal below, which adds the
            // help text.
            case var text when ConsoleArguments.ToInt(text) is { } amount:
                Ask(AdminMessages.SetEnergy(amount));
                return "setting character energy...";
            case var word:
                return ConsoleController.Refuse($"unknown argument {word}\n{Help(["ENERGY"])}");
        }
    }

    [HostCommand("TICKETS T", "Adds <amount> to <type> tickets, or reset time to next spend", "T[ICKETS] <type> [now | <amount>]")]
    public string Tickets(IReadOnlyList<string> arguments)
    {
        if (arguments.Count < 2) return Help(["TICKETS"]);
        // Decides how the second argument is read: "now" in any case resets, anything else has to
        // be a number. RequireInt is evaluated only in the second case, so "now" never reaches it.
        var isReset = IsNow(arguments[1]);
        Ask(isReset ? AdminMessages.ResetTickets(arguments[0]) : AdminMessages.AddTickets(arguments[0], arguments.RequireInt(1)));
        return $"{(isReset ? "resetting" : "adding")} {arguments[0]} tickets...";
    }

    [HostCommand("CT", "Adds <amount> to cadet tickets, or reset time to next spend", "CT now | <amount>")]
    public string CadetTickets(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["CT"]);
        // Works like Tickets, but without a type, so the word or amount is the first argument.
        var isReset = IsNow(arguments[0]);
        Ask(isReset ? AdminMessages.ResetCadetTickets() : AdminMessages.AddCadetTickets(arguments.RequireInt(0)));
        return $"{(isReset ? "resetting" : "adding")} cadet tickets...";
    }

    /// <summary>
    /// "reset" and a number replace the offset, while "boost" adds to the one in force. All offsets
    /// are in minutes.
    /// </summary>
    [HostCommand("UTC-OFFSET", "Update the UTC offset.", "UTC-OFFSET <value> | reset | boost")]
    public string SetUtcOffset(IReadOnlyList<string> arguments)
    {
        switch (arguments.FirstOrDefault())
        {
            case null:
                return ConsoleController.Refuse("Provide new offset value");
            case "reset":
                // The machine's own offset in whole minutes, with daylight saving as it is now:
                // two hours ahead of UTC gives 120.
                var own = (int)Clock.Provider.GetLocalNow().Offset.TotalMinutes;
                Ask(AdminMessages.SetUtcOffset(own));
                return $"resetting utc offset to {own}...";
            case "boost":
                Character.Get.energy.NextBoostWindow(out _, out var isOpen, out var seconds);
                if (isOpen) return "already in unclaimed boost window";
                // Rounds up to whole minutes, since rounding down would stop short of the window:
                // 61 seconds give 2 minutes, 60 give 1.
                var minutes = (seconds + 59) / 60;
                Ask(AdminMessages.AddUtcOffset(minutes));
                return $"adjusting utc offset by {minutes} minutes to reach next boost window...";
            // A parsed -1 is not taken as an offset and ends in the refusal below, like text that
            // is no number.
            case var text when ConsoleArguments.ToInt(text) is { } offset and not -1:
                Ask(AdminMessages.SetUtcOffset(offset));
                return "Updating UTC offset value";
            default:
                return ConsoleController.Refuse("Invalid offset value");
        }
    }

    [HostCommand("STIM", "view, extend or reset the stimpack", "STIM [ADD <N> [s | m | h | d] | RESET | INFO]")]
    public string Stim(IReadOnlyList<string> arguments)
    {
        switch (arguments.FirstOrDefault())
        {
            case "reset":
                Ask(AdminMessages.ResetStimpack());
                return "resetting stimpack...";
            case "add":
                if (arguments.Count < 2) return ConsoleController.Refuse("duration required");
                // "add 2 h" gives 7200 seconds; a missing or unknown unit counts as seconds. The
                // product is checked, so 25000 days, which exceed what an int holds, throw an
                // exception instead of wrapping to a negative duration.
                var seconds = checked(arguments.RequireInt(1) * ParseStimDuration(arguments.ElementAtOrDefault(2)));
                Ask(AdminMessages.ExtendStimpack(seconds));
                return $"adding {seconds} seconds to stimpack...";
            case "info":
                return Character.Get.stimpack is { IsActive: true } pack ? pack.GetDebugInfo() : "no stimpack is active";
            // An unknown word is printed and then answered with the help text. Without arguments
            // no case matches, and the help comes alone.
            case { } word:
                ConsoleLog.Print($"unknown arg: {word}");
                break;
        }
        return Help(["STIM"]);
    }

    private static bool IsNow(string word) => word.Equals("now", StringComparison.OrdinalIgnoreCase);

    /// <summary>The seconds that a unit has.</summary>
    private static int ParseStimDuration(string? unit) => unit switch { "d" => 86400, "h" => 3600, "m" => 60, _ => 1 };
}
