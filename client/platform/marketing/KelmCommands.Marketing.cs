/// <remarks>The marketing service of the local server.</remarks>
public sealed partial class KelmCommands
{
    /// <summary>
    /// The patterns match the exact number of words, so "message" without a campaign ends in the
    /// help text.
    /// </summary>
    [HostCommand("MARKETING", "Have the marketing service send a message or a push, or show the milestones that it knows", "MARKETING [message <campaign> | push <panel> | milestones]")]
    public string Marketing(IReadOnlyList<string> arguments)
    {
        switch (arguments)
        {
            case ["message", var campaign]:
                Ask(AdminMessages.SendMarketingMessage(campaign));
                return "Asking for the message...";
            case ["push", var panel]:
                // The panel is typed without "goto"; it is added here because
                // Swrve.HandleCustomAction turns away actions that don't begin with it.
                Ask(AdminMessages.SendMarketingPush("goto " + panel));
                return "Asking for the push...";
            case ["milestones"]:
                // The heading below is the command's own result, while the lines under it are
                // printed by this callback from the reply.
                Ask(AdminMessages.GetMilestones(), reply =>
                {
                    foreach (var milestone in Ephemeral.DeserializeResponse<MarketingMilestones>(reply).Milestones) ConsoleLog.Print($"{milestone.name} {milestone.payload}");
                });
                return "Milestones:";
            default:
                return Help(["MARKETING"]);
        }
    }
}
