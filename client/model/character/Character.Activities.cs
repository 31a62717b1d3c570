/// <summary>What begins anew every day.</summary>
public sealed partial class Character
{
    /// <summary>
    /// No signal here tells of a changed reset time, so code that shows one has to read the current
    /// value again.
    /// </summary>
    public Timestamp nextDailyActivityReset;
    public Timestamp nextStarbaseDonationReset;
    public Timestamp nextFleetActivityReset;

    private void SerializeActivities(IStreamSerializer s)
    {
        s.SerializeTimestamp("next_daily_activity_reset", ref nextDailyActivityReset);
        s.SerializeTimestamp("next_starbase_donation_reset", ref nextStarbaseDonationReset);
        s.SerializeTimestamp("next_fleet_activity_reset", ref nextFleetActivityReset);
    }
}
