/*
 * Adds console commands to inspect and steer seasons. Season takes the first argument as the
 * subcommand and the second, where it is a number, as an id, then asks the server, prints local
 * state or opens a panel. Local state comes from the character's season manager. Requests aren't
 * awaited, so the command returns before their replies, and what a reply brings is printed by its
 * own callback.
 */
using System.Text;
using Game.Activities;
using Game.Season;

/// <remarks>Seasons, their points and their turns.</remarks>
public sealed partial class KelmCommands
{
    public const string SeasonUsage =
        "SEASON [ pool | list | start <id> [delay] | advance <instance_id> [delay] | points <instance_id> [amount] | tclaim <instance_id> | refresh [instance_id] | panel [d|a|s] | ack <instance_id> [clear] ]";

    [HostCommand("SEASON SEASONS SEA", "Season commands", SeasonUsage)]
    public string Season(IReadOnlyList<string> arguments)
    {
        if (arguments.Count == 0) return Help(["SEASON"]);
        // The id falls back to 0, and is read even for words that have no use for it, such as
        // "list".
        var (word, id, seasons) = (arguments[0], arguments.ReadInt(1, 0), Character.Get.seasonManager);
        switch (word)
        {
            case "list":
                ConsoleLog.Print(seasons.seasons.Count == 0 ? "No seasons active" : Describe(seasons.seasons));
                break;
            case "pool":
                StandardGet("available_seasons", ShowSeasonPool).Send();
                break;
            case "start" or "advance":
                // The word becomes part of the request: "start 12 60" posts start_season_in with
                // id 12 and a delay of 60 seconds. The id means a season of the pool for start,
                // but a running instance for advance.
                StandardPost($"{word}_season_in", reply => ConsoleLog.Print($"{word} operation successful for season with status id {reply.GetObjectByKey("id")}"))
                    .Param("id", id).Param("delay_seconds", arguments.ReadInt(2, 0)).Send();
                break;
            case "points":
                // Without an amount, one point is given.
                StandardPost("give_season_points").Param("id", id).Param("amount", arguments.ReadInt(2, 1)).Send();
                break;
            case "tclaim":
                Ask(SeasonMessages.ClaimTierRewards(id));
                break;
            case "ack":
                Ask(SeasonMessages.Acknowledge(id));
                break;
            case "conclude":
                Ask(SeasonMessages.Conclude(id), static _ => { });
                break;
            case "refresh":
                RefreshAsync(seasons).Forget();
                break;
            case "panel":
                OpenSeasonScreen(arguments.ElementAtOrDefault(1));
                break;
            case "transition":
                // "end", in any case, picks the first season that waits to be concluded; another
                // word picks the current one. Either can be missing, and then the command is
                // refused.
                if ((arguments[1].Equals("end", StringComparison.OrdinalIgnoreCase) ? seasons.SeasonToConclude : seasons.CurrentSeason) is not { } shown)
                    return ConsoleController.Refuse("There is no such season");
                SeasonTransitionPanel.OpenWith(shown, null);
                break;
            default:
                return ConsoleController.Refuse("");
        }
        return "";
    }

    [HostCommand("SR SEASONRESET", "Reset the currently active season", "season reset")]
    public string ResetSeason(IReadOnlyList<string> arguments)
    {
        // Only a season in progress can be reset; without one the command throws before anything
        // is sent.
        var season = Character.Get.seasonManager.CurrentSeason ?? throw new InvalidOperationException("No season runs");
        Ask(AdminMessages.ResetSeason(season.id));
        return "Resetting Season...";
    }

    /// <summary>
    /// Each id fills ten columns, so 42 is followed by eight spaces before the title.
    /// </summary>
    private static string Describe(List<Game.Season.Season> seasons)
    {
        var text = new StringBuilder("Seasons:\n");
        foreach (var season in seasons)
        {
            text.Append($"{season.id,-10}{season.title}\n   Start: {season.startAt.FormatSecondsFromNow()} - End: {season.endAt.FormatSecondsFromNow()}\n");
            // A season that isn't acknowledged yet is listed with its title and dates only.
            if (season.IsUnacknowledged) continue;
            text.Append($"   Points {season.points} (redeemed={season.redeemedPoints} redeemedPremium={season.redeemedPremium})\n   Thresholds:\n");
            foreach (var tier in season.tiers ?? [])
                text.Append($"      {tier.points,-10} tm={tier.thresholdMet} sc={tier.standardClaimed} pc={tier.premiumClaimed} pu={season.HasPremiumEntitlement}\n");
        }
        return text.ToString();
    }

    private static void ShowSeasonPool(NetMsg.Response reply)
    {
        ConsoleLog.Print("Available Seasons:");
        foreach (var season in Ephemeral.DeserializeResponse<SeasonPool>(reply).seasons) ConsoleLog.Print($"{season.id,-10}{season.symbol,-20}");
    }

    /// <summary>
    /// The caller doesn't wait for this, so the flag marks the command as busy; the finally clears
    /// it even when the refresh throws.
    /// </summary>
    private static async Task RefreshAsync(Manager seasons)
    {
        AsynchCommandInProcess = true;
        try { await seasons.RefreshSeasons(); }
        finally { AsynchCommandInProcess = false; }
    }

    /// <summary>
    /// Everything but "a" and "s" opens the activities, also "d" and a missing argument. The
    /// comparison heeds case.
    /// </summary>
    private static void OpenSeasonScreen(string? screen)
    {
        if (screen == "a") CharacterPanel.OpenToAchievements();
        else if (screen == "s") SeasonsPanel.Open();
        else ActivitiesPanel.OpenTo();
    }

    /// <summary>
    /// The shape of the reply to available_seasons: one list under the key "seasons", read by
    /// ShowSeasonPool.
    /// </summary>
    private sealed class SeasonPool : ISerializable
    {
        public List<SeasonDescription> seasons = [];

        public void Serialize(IStreamSerializer s) => s.SerializeList("seasons", ref seasons);
    }
}
