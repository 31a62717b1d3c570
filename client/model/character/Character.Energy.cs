/// <summary>Energy and tickets, which come back with time.</summary>
public sealed partial class Character
{
    public ReplayEnergy energy = new();
    public Tickets? cadetTickets;
    public Tickets? pvpTickets;
    public Tickets? eventTickets;

    public Signal EnergyDataUpdated { get; } = new();

    /// <summary>The free energy of a time of the day can be claimed, or no longer.</summary>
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
        if (boostsChanged) SetupBoostBoundryTrigger(true);
        if (changed) EnergyDataUpdated.Raise();
        s.Serialize("cadet_tickets", ref cadetTickets);
        s.Serialize("pvp_tickets", ref pvpTickets);
        s.Serialize("event_tickets", ref eventTickets);
    }

    private void SetupBoostBoundryTrigger(bool dispatchImmediately)
    {
        if (dispatchImmediately) BoostBoundryCrossed.Raise();
    }
}
