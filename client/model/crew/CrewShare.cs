/// <summary>A crew member that the player lends to others.</summary>
public sealed class CrewShare : ISerializable
{
    public int id;

    public void Serialize(IStreamSerializer s) => s.Serialize("id", ref id);
}
