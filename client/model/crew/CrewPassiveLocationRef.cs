public enum CrewPassiveStatus
{
    Idle = 0,
    InBattleStation = 3,
}

/// <summary>Where a crew member sits aboard the ship, whatever else it is busy with.</summary>
public record struct CrewPassiveLocationRef : ISerializable
{
    public CrewPassiveStatus status;
    /// <summary>The character whose ship it is.</summary>
    public int id;
    /// <summary>The seat.</summary>
    public int index;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("passive_status", ref status);
        s.Serialize("passive_id", ref id);
        s.Serialize("passive_index", ref index);
    }
}
