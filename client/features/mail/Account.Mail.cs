/// <summary>The mail that waits for the player.</summary>
public sealed partial class Account
{
    public Mailbox.Counts mailboxCounts = new();

    /// <summary>Only the invitations of fleets.</summary>
    public Mailbox.Counts fleetInviteCounts = new();

    private void SerializeMail(IStreamSerializer s)
    {
        s.SerializeOrEmpty("mailbox", ref mailboxCounts);
        s.SerializeOrEmpty("fleet_invite", ref fleetInviteCounts);
    }
}
