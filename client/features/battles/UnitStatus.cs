namespace ShipBattle;

[Flags]
public enum UnitStatus
{
    None = 0,
    /// <summary>The ship hits better.</summary>
    Position = 1,
    /// <summary>The ship neither fires nor is fired at.</summary>
    Cloak = 2,
    /// <summary>The ship's crew wear down the other ship's hull.</summary>
    Boarding = 4,
    /// <summary>The ship wanted to board one that was cloaked.</summary>
    BoardingBlocked = 8,
    /// <summary>The other ship's shields are down.</summary>
    ShieldsCorvane = 16,
    /// <summary>The ship fires at cloaked ships.</summary>
    CloakImpaler = 32,
    /// <summary>A shot of the ship has landed a moment ago.</summary>
    JustHitEnemy = 64,
}

public static class UnitStatusUtil
{
    public static UnitStatus[] AllStatusesArray { get; } = [.. Enum.GetValues<UnitStatus>().Where(status => status != UnitStatus.None)];

    public static UnitStatus AllStatuses { get; } = AllStatusesArray.Aggregate((all, status) => all | status);

    /// <summary>Whether all that an ability needs can come about. A hit needs nobody to bring it.</summary>
    public static bool Covers(UnitStatus brought, UnitStatus needed) => (needed & ~brought & ~UnitStatus.JustHitEnemy) == 0;

    /// <summary>All that some actions bring.</summary>
    public static UnitStatus BroughtBy(IEnumerable<UnitAction> actions) => actions.Aggregate(UnitStatus.None, static (all, action) => all | action.status);

    /// <summary>One of several; none for none.</summary>
    public static UnitStatus FirstOf(UnitStatus statuses) => statuses & (UnitStatus)(-(int)statuses);

    public static bool IsKnown(UnitStatus status) => (status & ~AllStatuses) == 0;

    /// <summary>Whether this client does not know the status: a newer server may name others.</summary>
    public static bool IsUnknown(UnitStatus status) => !IsKnown(status);
}
