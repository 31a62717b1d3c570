namespace Game.Hud;

/// <remarks>The goals of the fleet.</remarks>
public sealed partial class HuddyBadger
{
    /// <summary>Rewards that the fleet has earned and the player hasn't taken.</summary>
    public int FleetActivityClaimCount => Account.Instance.InFleet ? _captain.fleetActivities.Sum(activity => activity.claimsAvailableCount) : 0;
}
