namespace Pvp;

/// <summary>How a battle in the arena ended.</summary>
public sealed class Results : ISerializable
{
    public bool won;
    public int divisionId;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("won", ref won);
        s.Serialize("division_id", ref divisionId);
    }
}
