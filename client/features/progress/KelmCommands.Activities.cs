/*
 * Console commands that list the activities, push their progress and reset the day. Activity picks
 * the operation by its first word and hands a reset on to ResetDailyActivities. Changes go to the
 * server as admin messages, through Ask for a single one and through CompleteActivitiesAsync for
 * the whole list, while Missing works out how much an activity still needs.
 */
using System.Globalization;
using System.Text;

/// <remarks>What there is to do today, and achievements.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// What complete_break_meta gives the daily meta activity in place of the missing amount.
    /// </summary>
    private const int BrokenMetaProgress = 4;

    [HostCommand("ACT ACTIVITY ACTIVITIES", "Activity (Daily/Achievement) operations, with a given amount(optional)", "ACT[IVITY] [list | [p|progress|adv|advance] <amount>]")]
    public string Activity(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return ConsoleController.Refuse(Help(["ACTIVITY"]));
        // A second word that is absent or no number gives 0, which "complete" takes to mean the
        // whole list.
        var (id, amount) = (long.TryParse(arguments.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out var number) ? number : 0, arguments.ReadInt(2, 1));
        switch (arguments[0].ToLowerInvariant())
        {
            case "list":
                ConsoleLog.Print(DescribeActivities(arguments.ElementAtOrDefault(1)));
                break;
            case "progress" or "p" or "advance" or "adv":
                Ask(AdminMessages.GiveDailyActivityProgress(id, amount));
                break;
            // Only an id other than 0 comes here. First throws when no activity has it.
            case "complete" when id != 0:
                Ask(AdminMessages.GiveDailyActivityProgress(id, Missing(Character.Get.dailyActivities.First(activity => activity.id == id))));
                break;
            case "complete":
                // Not awaited: the command returns at once, and the outcome is printed when the
                // last reply has come.
                CompleteActivitiesAsync(Missing).Forget();
                break;
            case "complete_break_meta":
                CompleteActivitiesAsync(static activity => activity.IsDailyMeta ? BrokenMetaProgress : Missing(activity)).Forget();
                break;
            case "reset":
                // The words after "reset" are read just as RESET_DAILY_ACTIVITIES reads its own.
                ResetDailyActivities([.. arguments.Skip(1)]);
                break;
            default:
                return ConsoleController.Refuse("");
        }
        return "";
    }

    [HostCommand("RESET_DAILY_ACTIVITIES", "Reset daily activities (as if the day just ended)", "RESET_DAILY_ACTIVITIES [delay [seconds] | all]")]
    public string ResetDailyActivities(IReadOnlyList<string> arguments)
    {
        var (delay, all) = (0, false);
        for (var i = 0; i < arguments.Count; i++)
        {
            switch (arguments[i].ToLowerInvariant())
            {
                case "delay":
                    // Moves i on to the number, and the loop then steps past it: "delay 60 all"
                    // reads 60 at index 1 and goes on with "all" at index 2. A refusal returns
                    // before anything is sent.
                    if (ConsoleArguments.ToInt(arguments.ElementAtOrDefault(++i)) is not { } seconds) return Refuse("The delay must be a number of seconds: ");
                    delay = seconds;
                    break;
                case "all":
                    all = true;
                    break;
                default:
                    return Refuse("unrecognized RESET_DAILY_ACTIVITIES command");
            }
        }
        Ask(AdminMessages.ResetDailyActivities(delay, all));
        return "resetting daily activities...";

        static string Refuse(string reason) => ConsoleController.Refuse($"{reason}\n\n{Help(["RESET_DAILY_ACTIVITIES"])}");
    }

    [HostCommand("GIVE_DA_PROGRESS", "Gives one step of progress towards completion of the specified daily activity goal", "GIVE_DA_PROGRESS [id] [amount]")]
    public string GiveDailyActivityProgress(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["GIVE_DA_PROGRESS"]);
        // Without a second argument the activity gets one step.
        Ask(AdminMessages.GiveDailyActivityProgress(arguments.RequireInt(0), arguments.Count > 1 ? arguments.RequireInt(1) : 1));
        return "progressing in daily activity...";
    }

    /// <summary>
    /// A goal of 10 with 7 reached gives 3. The cast drops any fraction, and progress beyond the
    /// goal gives a negative number.
    /// </summary>
    private static int Missing(DailyActivity activity) => (int)(activity.goal - activity.progress);

    /// <param name="filter">"d" for those of the day, "o" for achievements.</param>
    private static string DescribeActivities(string? filter)
    {
        IEnumerable<DailyActivity> activities = Character.Get.dailyActivities;
        // Tested before the filter, so a filter that matches nothing leaves just the heading.
        if (!activities.Any()) return "No activities";
        if (filter?.ToLowerInvariant() is "d") activities = activities.Where(activity => activity.IsDaily);
        else if (filter?.ToLowerInvariant() is "o") activities = activities.Where(activity => activity.IsAchievement);
        var text = new StringBuilder("Activities:\n");
        // Sorts by the enum's values, so daily entries precede achievements. Within each group the
        // order of the list stays.
        foreach (var activity in activities.OrderBy(activity => activity.lifetime))
        {
            text.Append($"{activity.id,-10} [{activity.lifetime}] {activity.name}\n");
            text.Append(CultureInfo.InvariantCulture, $"   Progress: {activity.progress}/{activity.goal} ({activity.status})\n");
        }
        return text.ToString();
    }

    /// <summary>One after the other, since each can bring another further.</summary>
    private static async Task CompleteActivitiesAsync(Func<DailyActivity, int> amount)
    {
        AsynchCommandInProcess = true;
        try
        {
            List<NetMsg.Response> replies = [];
            // Works on a copy, since the character's list may change while a reply is awaited. The
            // amount is worked out when an activity's turn comes, so it can take in progress that
            // earlier replies brought.
            foreach (var activity in Character.Get.dailyActivities.ToList())
                replies.Add(await AdminMessages.GiveDailyActivityProgress(activity.id, amount(activity)).SendAsync(lockUI: false));
            // An error reply does not stop the rest. Failures are reported one by one at the end,
            // and success is printed only when there are none.
            var failed = replies.FindAll(reply => reply.IsError);
            if (failed.Count == 0) ConsoleLog.Print("Request succeeded");
            else failed.ForEach(reply => Report(reply));
        }
        finally { AsynchCommandInProcess = false; }
    }
}
