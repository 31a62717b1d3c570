public enum CrewActiveStatus
{
    Idle = 0,
    InConflict = 1,
    OnShuttle = 2,
    OnVoyage = 3,
    /// <summary>Chosen for a shuttle that has not left.</summary>
    PendingOnShuttle = 5,
    PendingOnVoyage = 6,
}

/// <summary>What a crew member is away on.</summary>
public record struct CrewActiveLocationRef : ISerializable
{
    public CrewActiveStatus status;
    /// <summary>The id of the shuttle, the voyage or the conflict.</summary>
    public long id;
    /// <summary>The crew member's slot in the shuttle, the voyage or the conflict.</summary>
    public int index;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("active_status", ref status);
        s.Serialize("active_id", ref id);
        s.Serialize("active_index", ref index);
    }

    public readonly void AddCrew(Crew crew)
    {
        if (status != CrewActiveStatus.OnShuttle || TrySeat(crew)) return;
        // The crew come before the shuttles in the same reply.
        var place = this;
        if (!NetMsg.AfterDeserialize(_ => place.SeatLate(crew))) WarnOfMissingShuttle();
    }

    /// <summary>Leaves the seat alone when another crew member has taken it.</summary>
    public readonly void RemoveCrew(Crew crew)
    {
        if (status == CrewActiveStatus.OnShuttle && FindShuttle() is { } shuttle && shuttle.CrewInSlot(index) == crew) shuttle.SetCrew(index, null);
    }

    private readonly Shuttle? FindShuttle() => NetMsg.GetInstanceById<Shuttle>(id);

    private readonly bool TrySeat(Crew crew)
    {
        var shuttle = FindShuttle();
        shuttle?.SetCrew(index, crew);
        return shuttle is not null;
    }

    private readonly void SeatLate(Crew crew)
    {
        if (crew.activeLocation == this && !TrySeat(crew)) WarnOfMissingShuttle();
    }

    private readonly void WarnOfMissingShuttle() => Log.Warning($"Could not shuttle {id} for crew");
}
