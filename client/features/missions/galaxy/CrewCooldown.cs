namespace Galaxy;

/// <summary>A crew member's rest after a specialist mission.</summary>
public sealed class CrewCooldown : ISerializable
{
    public int crewId;
    public DateTime disabledUntil;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("crew_id", ref crewId);
        if (s.isLoading && s.GetValue("disabled_until") is not null) s.SerializeServerDateTimeUTC("disabled_until", ref disabledUntil);
    }
}
