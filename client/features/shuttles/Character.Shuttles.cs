/// <summary>The missions that factions offer, and the shuttles that are away on missions.</summary>
public sealed partial class Character
{
    public List<ShuttleAdventure> shuttle_adventures = [];

    public Signal ShuttlesChanged { get; } = new();

    public Shuttle? ShuttleReturningSoonest => ShuttlesInProgress.MinBy(shuttle => shuttle.expires_in);
    public int NumShuttlesInProgress => ShuttlesInProgress.Count(shuttle => !shuttle.isRental);
    public int NumOwnedShuttlesInProgress => NumShuttlesInProgress;
    /// <summary>The bays from which a shuttle can set out. Whoever is back has left none taken, and an event can have more on their way than there are.</summary>
    public int FreeShuttleBays => Math.Max(0, shuttleBays - NumShuttlesInProgress);
    public int NumRentalsInProgress => ShuttlesInProgress.Count(shuttle => shuttle.isRental);

    public IEnumerable<Shuttle> ShuttlesInProgress => EveryShuttle.Where(shuttle => shuttle.state == Shuttle.State.InProcess);

    private IEnumerable<Shuttle> EveryShuttle => shuttle_adventures.SelectMany(adventure => adventure.shuttles);

    public ShuttleAdventure? FindShuttleAdventureForToken(int tokenArchetypeId) =>
        tokenArchetypeId == 0 ? null : shuttle_adventures.Find(adventure => adventure.token_archetype_id == tokenArchetypeId);

    public Shuttle? FindShuttleAdventureOccupyingCrew(Crew crew) => EveryShuttle.FirstOrDefault(shuttle => shuttle.id == crew.activeLocation.id);

    /// <summary>Whether somebody is back with a shuttle that nobody has welcomed yet.</summary>
    public bool IsBackInHangar(Crew member) => member.ActiveStatus == CrewActiveStatus.OnShuttle && FindShuttleAdventureOccupyingCrew(member) is { IsBack: true };

    public List<Shuttle> AllShuttles() => [.. EveryShuttle.Where(shuttle => shuttle.state != Shuttle.State.Expired)];

    public int GetCompletedShuttleAdventuresCount() => shuttle_adventures.Count(adventure =>
        adventure.shuttles is [{ state: Shuttle.State.Completed }, ..] or [{ state: Shuttle.State.Revealed, expires_in.SecondsFromNow: > 0 }, ..]);

    public void DispatchShuttlesChangedEvent() => ShuttlesChanged.Raise();

    /// <summary>An event that begins counts for the missions that are on offer already.</summary>
    public void MeetShuttleEvent()
    {
        foreach (var shuttle in EveryShuttle) shuttle.MeetEvent();
        ShuttlesChanged.Raise();
    }

    /// <summary>The missions that an event has changed are again as they were.</summary>
    public void ForgetShuttleEvent(GameEvent over)
    {
        foreach (var shuttle in EveryShuttle.Where(shuttle => shuttle.gameEventData?.gameEvent == over)) shuttle.gameEventData = null;
        ShuttlesChanged.Raise();
    }

    private void SerializeShuttles(IStreamSerializer s)
    {
        if (s.SerializeList("shuttle_adventures", ref shuttle_adventures)) NetMsg.Response.ScheduleAfterDeserialize(ShuttlesChanged.Raise);
    }
}
