/// <summary>New letters.</summary>
internal static partial class ServerNews
{
    [News("MAILBOX.UPDATE")]
    private static void OnMail()
    {
        MailboxMessages.RefreshCounts();
        // Not asked for in a fleet, where HuddyBadger.FleetInviteCount is 0 anyway.
        if (!Account.Instance.InFleet) MailboxMessages.FleetInviteCount().Send();
    }
}
