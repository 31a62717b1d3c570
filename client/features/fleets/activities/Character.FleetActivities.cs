/// <summary>What the captain's fleet wants to reach today.</summary>
public sealed partial class Character
{
    public Timestamp nextFleetActivityReset;
    /// <summary>
    /// Empty from the start, so sums over it give 0 before anything has loaded.
    /// </summary>
    public List<FleetActivity> fleetActivities = [];

    public Signal FleetActivitiesChanged { get; } = new();

    private void SerializeFleetActivities(IStreamSerializer s)
    {
        s.SerializeTimestamp("next_fleet_activity_reset", ref nextFleetActivityReset);
        // Raised after the reset time is read, so listeners find both values new.
        if (s.SerializeList("fleet_activities", ref fleetActivities)) FleetActivitiesChanged.Raise();
    }
}
