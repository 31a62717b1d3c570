/*
 * Registers one console command, SCANNING, whose first argument picks what to do, in any letter
 * case. Each choice builds a request, sends it without waiting for a reply, and returns a line
 * that tells what was asked for, not what came of it. Without a known choice the help is returned
 * and nothing is sent.
 */
using System.Globalization;
using Utility.Cheats;

namespace Game.Scanning;

/// <summary>Scans that are cheap again, and as lucky as one wants.</summary>
public sealed class ScanningCheats : CheatRegistrar
{
    private const float SoonSeconds = 5;

    public override void RegisterCommands() => CommandDatabase.Register(["SCANNING"], "Do things with scanning", "SCANNING [soon|reset|set-crit]", Execute);

    private string Execute(IReadOnlyList<string> arguments)
    {
        switch (arguments.FirstOrDefault()?.ToLowerInvariant())
        {
            case "soon":
                return ResetSoon(arguments.ElementAtOrDefault(1));
            case "reset":
                StandardGet("reset_scanning").Send();
                return "Resetting scanning";
            case "set-crit":
                return SetChance(arguments.ElementAtOrDefault(1));
            default:
                return Help(["SCANNING"]);
        }
    }

    private string ResetSoon(string? typed)
    {
        // Without an argument the request carries no delay and the text names 5 seconds; a
        // readable number goes into both.
        var (request, delay) = (StandardGet("reset_scanning_soon"), typed is null ? SoonSeconds : 0);
        if (typed is not null && ConsoleArguments.ToFloat(typed) is { } seconds) request.Param("delay", delay = seconds);
        request.Send();
        return string.Create(CultureInfo.InvariantCulture, $"Resetting scanning in {delay} seconds");
    }

    /// <summary>A number above 1 is a percentage.</summary>
    private string SetChance(string? typed)
    {
        // This stays in the text when no number could be read, and the request then carries no
        // chance.
        var (request, shown) = (StandardGet("set_scanning_critical_success_chance"), "<minimum>");
        if (typed is not null && ConsoleArguments.ToFloat(typed) is { } chance)
        {
            // So 25 becomes 0.25 and is shown as 25.00%, while 1 stays 1 and means 100.00%.
            if (chance is > 1 and <= 100) chance /= 100;
            request.Param("chance", chance);
            shown = string.Create(CultureInfo.InvariantCulture, $"{chance * 100:0.00}%");
        }
        request.Send();
        return "Setting scanning critical success chance to " + shown;
    }
}
