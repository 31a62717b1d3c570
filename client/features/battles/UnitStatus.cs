namespace ShipBattle;

[Flags]
public enum UnitStatus
{
    None = 0,
    /// <summary>Hits better.</summary>
    Position = 1,
    /// <summary>Neither fires nor is fired at.</summary>
    Cloak = 2,
    /// <summary>Wears down the other's hull.</summary>
    Boarding = 4,
    /// <summary>Wanted to board a ship that was cloaked.</summary>
    BoardingBlocked = 8,
    /// <summary>The other's shields are down.</summary>
    ShieldsCorvane = 16,
    /// <summary>Fires at what is cloaked.</summary>
    CloakImpaler = 32,
    /// <summary>A shot has just landed.</summary>
    JustHitEnemy = 64,
}

public static class UnitStatusUtil
{
    public static UnitStatus[] AllStatusesArray { get; } = [.. Enum.GetValues<UnitStatus>().Where(status => status != UnitStatus.None)];

    public static UnitStatus AllStatuses { get; } = AllStatusesArray.Aggregate((all, status) => all | status);

    public static bool IsKnown(UnitStatus status) => (status & ~AllStatuses) == 0;

    /// <summary>A newer server may name what this client has not learnt.</summary>
    public static bool IsUnknown(UnitStatus status) => !IsKnown(status);
}
