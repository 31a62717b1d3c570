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
    /// <summary>Of the shuttle, the voyage or the conflict.</summary>
    public long id;
    /// <summary>The slot in it.</summary>
    public int index;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("active_status", ref status);
        s.Serialize("active_id", ref id);
        s.Serialize("active_index", ref index);
    }
}
