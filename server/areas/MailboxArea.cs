namespace LocalServer.Areas;

/// <summary>Mail. Nobody here writes any yet.</summary>
internal static class MailboxArea
{
    public static void Map(Routes routes)
    {
        routes.Get("mailbox/mail_count", _ => { });
        routes.Get("mailbox/fleet_invite_count", _ => { });
    }
}
