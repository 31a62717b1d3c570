namespace Game.Hud;

/// <remarks>Mail.</remarks>
public sealed partial class HuddyBadger
{
    public int FriendsMailCount => Account.Instance.mailboxCounts.reasons.friends;

    public int SansFriendsMailCount => Account.Instance.mailboxCounts.received - FriendsMailCount;

    /// <summary>Whoever is in a fleet needs no other.</summary>
    public int FleetInviteCount => Account.Instance.InFleet ? 0 : Account.Instance.fleetInviteCounts.received;
}
