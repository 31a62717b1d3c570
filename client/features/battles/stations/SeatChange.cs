namespace BattleStations;

/// <summary>Somebody takes a station, perhaps from another one, and perhaps from somebody else.</summary>
public sealed record SeatChange(Crew Crew, int Slot, int PreviousSlot, Crew? Displaced)
{
    /// <summary>Puts everybody back where they were.</summary>
    public void Undo(Roster roster)
    {
        roster.RemoveCrew(Crew, Slot);
        if (PreviousSlot >= 0) roster.AddCrew(Crew, PreviousSlot);
        if (Displaced is not null) roster.AddCrew(Displaced, Slot);
    }
}
