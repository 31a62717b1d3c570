/// <summary>How much the player can keep, and what more room costs.</summary>
public sealed partial class Character
{
    /// <summary>
    /// SerializeLimits reads this and the alert limit without raising a signal.
    /// </summary>
    public int itemLimit;
    /// <summary>With this many items the player is warned.</summary>
    public int alertItemLimit;

    public int crewLimit;
    public int crewLimitIncreasePerPurchase;
    public Cost? nextCrewLimitIncreaseCost;
    public bool canPurchaseCrewLimitIncrease;

    public int shuttleBays;
    public Cost? nextShuttleBayCost;
    public bool canPurchaseShuttleBay;

    public Signal CrewLimitChanged { get; } = new();
    public Signal NextCostCrewLimitIncreaseChanged { get; } = new();
    public Signal ShuttleBaysChanged { get; } = new();
    public Signal NextCostShuttleBayChanged { get; } = new();

    private void SerializeLimits(IStreamSerializer s)
    {
        s.Serialize("item_limit", ref itemLimit);
        s.Serialize("alert_item_limit", ref alertItemLimit);
        // Read before the crew limit, so that listeners of CrewLimitChanged find the new step. The
        // next cost and the permission are still the old ones at that moment.
        s.Serialize("crew_limit_increase_per_purchase", ref crewLimitIncreasePerPurchase);
        if (s.Serialize("crew_limit", ref crewLimit)) CrewLimitChanged.Raise();
        if (s.Serialize("next_crew_limit_increase_cost", ref nextCrewLimitIncreaseCost)) NextCostCrewLimitIncreaseChanged.Raise();
        // Cost and permission share one signal. When both reads report true it is raised twice,
        // the first time with the old permission.
        if (s.Serialize("can_purchase_crew_limit_increase", ref canPurchaseCrewLimitIncrease)) NextCostCrewLimitIncreaseChanged.Raise();
        // Waits until the whole reply is read, unlike the other signals here, so listeners also
        // see the next bay's cost and the shuttles, which are read later.
        if (s.Serialize("shuttle_bays", ref shuttleBays)) NetMsg.Response.ScheduleAfterDeserialize(ShuttleBaysChanged.Raise);
        if (s.Serialize("next_shuttle_bay_cost", ref nextShuttleBayCost)) NextCostShuttleBayChanged.Raise();
        if (s.Serialize("can_purchase_shuttle_bay", ref canPurchaseShuttleBay)) NextCostShuttleBayChanged.Raise();
    }
}
