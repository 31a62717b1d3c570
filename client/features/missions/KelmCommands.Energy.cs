/// <remarks>The hours of free energy, and what makes quests cheaper.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("UTC-OFFSET", "Update the UTC offset.", "UTC-OFFSET <value> | reset | boost")]
    public string SetUtcOffset(IReadOnlyList<string> arguments)
    {
        switch (arguments.FirstOrDefault())
        {
            case null:
                return ConsoleController.Refuse("Provide new offset value");
            case "reset":
                var own = (int)Clock.Provider.GetLocalNow().Offset.TotalMinutes;
                Ask(AdminMessages.SetUtcOffset(own));
                return $"resetting utc offset to {own}...";
            case "boost":
                Character.Get.energy.NextBoostWindow(out _, out var isOpen, out var seconds);
                if (isOpen) return "already in unclaimed boost window";
                var minutes = (seconds + 59) / 60;
                Ask(AdminMessages.AddUtcOffset(minutes));
                return $"adjusting utc offset by {minutes} minutes to reach next boost window...";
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
                var seconds = checked(arguments.RequireInt(1) * ParseStimDuration(arguments.ElementAtOrDefault(2)));
                Ask(AdminMessages.ExtendStimpack(seconds));
                return $"adding {seconds} seconds to stimpack...";
            case "info":
                return Character.Get.stimpack is { IsActive: true } pack ? pack.GetDebugInfo() : "no stimpack is active";
            case { } word:
                ConsoleLog.Print($"unknown arg: {word}");
                break;
        }
        return Help(["STIM"]);
    }

    /// <summary>The seconds that a unit has.</summary>
    private static int ParseStimDuration(string? unit) => unit switch { "d" => 86400, "h" => 3600, "m" => 60, _ => 1 };
}
