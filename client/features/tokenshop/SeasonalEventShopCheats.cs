/*
 * Registers the SES console command and picks the action by its first word, in any letter case,
 * together with the exact number of arguments. Tokens, reset time and pass go through Send, whose
 * reply handler raises the shop's update signal, so that an open shop panel draws itself again.
 * The announcement commands work without that signal.
 */
using Utility.Cheats;

namespace Game.SeasonalEventShop;

/// <summary>The season's stall as one wants to see it.</summary>
public sealed class SeasonalEventShopCheats : CheatRegistrar
{
    public override void RegisterCommands() =>
        CommandDatabase.Register(["SES"], "Seasonal event shop", "SES [ANNOUNCEMENT] | [FORGETANNOUNCEMENT] | [ACTIVATEPASS] | [SETTOKENS <count tokens>]", SeasonalEventShopOps);

    private string SeasonalEventShopOps(IReadOnlyList<string> arguments)
    {
        // With no arguments the first part is null and fits no case, so the help comes up. The
        // same happens to "st" without an amount, because the count is then 1 and not 2.
        switch (arguments.FirstOrDefault()?.ToLowerInvariant(), arguments.Count)
        {
            case ("st" or "settokens", 2):
                return Set(arguments[1], SeasonalEventShopMessages.SetEventTokensCheat);
            case ("resettime", 2):
                return Set(arguments[1], SeasonalEventShopMessages.SetResetTimeCheat);
            case ("ann" or "announcement", 1):
                SeasonalEventShopService.TryOpenAnnouncement(force: true);
                return "The announcement starts showing";
            case ("fann" or "forgetannouncement", 1):
                Ask(SeasonalEventShopMessages.ClearAnnouncementSeenCheat());
                return "The announcement was forgotten";
            case ("pass" or "activatepass", 1):
                return Send(SeasonalEventShopMessages.ActivatePassCheat());
            default:
                return Help(["SES"]);
        }
    }

    private string Set(string typed, Func<int, NetMsg.Builder> request)
    {
        if (ConsoleArguments.ToInt(typed) is not { } value) return ConsoleController.Refuse($"{typed} is not a number");
        return Send(request(value));
    }

    private string Send(NetMsg.Builder request)
    {
        Ask(request, reply =>
        {
            SeasonalEventShopRoot.UpdateState();
            StandardSuccess(reply);
        });
        return "request sent";
    }
}
