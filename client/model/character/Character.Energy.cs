using CorvaneEngine;

/// <summary>Energy and tickets, which come back with time.</summary>
public sealed partial class Character
{
    private const int BoostActivity = -1;

    public ReplayEnergy energy = new();
    public Tickets? cadetTickets;
    public Tickets? pvpTickets;
    public Tickets? eventTickets;

    public Signal EnergyDataUpdated { get; } = new();

    /// <summary>Raised when a time of the day begins or ends in which free energy can be claimed.</summary>
    public Signal BoostBoundryCrossed { get; } = new();

    public Tickets? GetTickets(Currency currency) => currency switch
    {
        Currency.CadetTickets => cadetTickets,
        Currency.PvpTickets => pvpTickets,
        Currency.EventTickets => eventTickets,
        _ => null,
    };

    private void SerializeEnergy(IStreamSerializer s)
    {
        var (changed, boostsChanged) = energy.Serialize(s);
        // The player has just claimed, which the activity of the free energy shows.
        if (s.SerializeAndReturnInt("seconds_from_last_boost_claim", -1) == 0) dailyActivities.Find(activity => activity.id == BoostActivity)?.DispatchChanged();
        if (boostsChanged) SetupBoostBoundryTrigger(true);
        if (changed)
        {
            EnergyDataUpdated.Raise();
            UpdateEnergyNotifications();
            UpdateEnergyBoostNotifications();
        }
        s.Serialize("cadet_tickets", ref cadetTickets);
        s.Serialize("pvp_tickets", ref pvpTickets);
        s.Serialize("event_tickets", ref eventTickets);
    }

    // The trigger comes a second late, so that the boundary has been crossed for certain.
    private void SetupBoostBoundryTrigger(bool dispatchImmediately)
    {
        if (dispatchImmediately) BoostBoundryCrossed.Raise();
        if (energy.NextBoostBoundary is not -1 and var seconds)
            Notification.instance.ScheduleInGameNotification(BoostWindow.BoundryNoteKey, "", TimeSpan.FromSeconds(seconds + 1), (_, _) =>
            {
                BoostBoundryCrossed.Raise();
                SetupBoostBoundryTrigger(false);
            });
    }
}
