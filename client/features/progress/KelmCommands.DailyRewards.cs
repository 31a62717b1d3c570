/// <remarks>The gift of the day.</remarks>
public sealed partial class KelmCommands
{
    [HostCommand("DAILY_REWARDS_OVERRIDE", "Specify what 'today' is for the daily reward system [<year> <month> <day>]", "DAILY_REWARDS_OVERRIDE")]
    public string DailyRewardsOverride(IReadOnlyList<string> arguments)
    {
        // Fewer than three words bring the help text and send nothing.
        if (arguments.Count < 3) return Help(["DAILY_REWARDS_OVERRIDE"]);
        // The words go on as text, without being checked here as a date. The callback prints the
        // confirmation, apart from the text returned below.
        Ask(AdminMessages.DailyRewardsOverride(arguments[0], arguments[1], arguments[2]), static _ => ConsoleLog.Print("Override Set"));
        return "Request sent.";
    }

    [HostCommand("DAILY_REWARDS_NEXT", "Increments the daily reward override day.  If none is set, it makes an override of tomorrow.", "DAILY_REWARDS_NEXT")]
    public string DailyRewardsIncrementOverride(IReadOnlyList<string> arguments)
    {
        // No date goes along, so the day to count from is not chosen here.
        Ask(AdminMessages.DailyRewardsIncrementOverride(), static _ => ConsoleLog.Print("Daily Reward Override Incremented"));
        return "Request sent.";
    }
}
