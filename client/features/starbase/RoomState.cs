/// <summary>What can be done with a room of the starbase.</summary>
public enum RoomState
{
    Donating,
    /// <summary>The player may start the upgrade.</summary>
    ReadyForUpgradeOfficer,
    /// <summary>Only the fleet's officers may start the upgrade.</summary>
    ReadyForUpgradeMember,
    /// <summary>Another room is being upgraded.</summary>
    ReadyForUpgradeBlocked,
    Upgrading,
    MaxLevel,
}
