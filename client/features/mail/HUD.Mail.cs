/*
 * Turns the count of received mail into local notifications. At the start, and again whenever the
 * counts change, it removes the reminder that is still scheduled and notifies anew only if the
 * count has risen since the last look.
 */
using CorvaneEngine;

/// <remarks>Says when there is new mail.</remarks>
public sealed partial class HUD
{
    private const string MailNotice = "QVM.MAILBOX.UNREAD";

    private int _mailTold;

    private void BeginToTellOfMail()
    {
        Account.Instance.mailboxCounts.OnCountChanges.Add(TellOfMail);
        TellOfMail();
        MailboxMessages.FleetInviteCount().Send();
    }

    private void TellOfMail()
    {
        var count = Account.Instance.mailboxCounts.received;
        Notification.instance.RemoveScheduledLocalNotification(MailNotice);
        // What the player has just answered is no news.
        if (count > _mailTold)
        {
            NotificationDef.TryNotify("mailbox_1", noteKey: MailNotice);
            NotificationDef.TryNotify("mailbox_2", noteKey: MailNotice);
        }
        // Kept when the count falls too, so 3, 1, 2 notifies again at the 2.
        _mailTold = count;
    }
}
