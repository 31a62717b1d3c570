/// <summary>
/// Passes a pair of whole-number coordinates and an optional display name through a single
/// Serialize method.
/// </summary>
public sealed class ZoneConnection : ISerializable
{
    public int xcoord;
    public int ycoord;
    public string? display_name;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("xcoord", ref xcoord);
        s.Serialize("ycoord", ref ycoord);
        s.Serialize("display_name", ref display_name);
    }
}
