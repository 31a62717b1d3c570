/// <summary>The player's mail.</summary>
public static class MailboxMessages
{
    public const string Received = "received";

    /// <summary>Asks for the mail with all that it says. The reply is a <see cref="Mailbox.ListBodyResponse"/>.</summary>
    /// <param name="type">The box: <see cref="Received"/>.</param>
    /// <param name="reason">When given, only mail about this.</param>
    public static NetMsg.Builder ListWithBody(string type, string? reason, int start, int max)
    {
        var request = NetMsg.Get("mailbox").Param("s", start).Param("m", max).Param("t", type).Param("body", "true");
        return reason is null ? request : request.Param("r", reason);
    }

    public static NetMsg.Builder Accept(long messageId)
    {
        Log.Info($"Mailbox: Sending accept for mail msgid: {messageId}");
        return NetMsg.Post("mailbox/accept").Param("id", messageId);
    }

    public static NetMsg.Builder Deny(long messageId)
    {
        Log.Info($"Mailbox: Sending deny for mail msgid: {messageId}");
        return NetMsg.Post("mailbox/deny").Param("id", messageId);
    }

    public static NetMsg.Builder DenyList(IEnumerable<string> messageIds)
    {
        var ids = string.Join(',', messageIds);
        Log.Info($"Mailbox: Sending deny for mail msgids: {ids}");
        return NetMsg.Post("mailbox/deny").Param("id", ids);
    }

    /// <summary>Asks how much mail there is, which comes with the account.</summary>
    public static void RefreshCounts() => NetMsg.SendAndGetLast("mailbox/mail_count", isPost: false, null,
        reply => Log.Error($"Warning: Failed to refresh mailbox counts: {reply.rawRequest?.Error}"));

    /// <summary>The reply is a <see cref="Fleet.SearchFleetResponse"/> with the fleets that have invited the player.</summary>
    public static NetMsg.Builder FleetInvites() => NetMsg.Get("mailbox/fleet_invites");

    /// <summary>Asks how many fleets have invited the player, which comes with the account.</summary>
    public static NetMsg.Builder FleetInviteCount() => NetMsg.Get("mailbox/fleet_invite_count");
}
