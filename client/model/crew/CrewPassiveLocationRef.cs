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
    /// <summary>The number of the seat.</summary>
    public int index;

    private readonly bool IsOnOwnShip => status == CrewPassiveStatus.InBattleStation && id == Character.Get.id;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("passive_status", ref status);
        s.Serialize("passive_id", ref id);
        s.Serialize("passive_index", ref index);
    }

    public readonly void AddCrew(Crew crew)
    {
        if (IsOnOwnShip) Character.Get.battleStations.AddCrew(crew, index);
    }

    public readonly void RemoveCrew(Crew crew)
    {
        if (IsOnOwnShip) Character.Get.battleStations.RemoveCrew(crew, index);
    }
}
