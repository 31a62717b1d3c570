/// <summary>
/// Holds the reply to StasisVaultMessages.Restore, whose id RestoreAsync looks up.
/// </summary>
public sealed class ImmortalRestoreResponse : ISerializable
{
    public int restored_crew_id;

    public void Serialize(IStreamSerializer s) => s.Serialize("restored_crew_id", ref restored_crew_id);
}
