/// <summary>Names the crew member that two different ones became.</summary>
public sealed class EphemeralCrossFuseResponse : ISerializable
{
    public int crew_id;

    public void Serialize(IStreamSerializer s) => s.Serialize("crew_id", ref crew_id);
}
