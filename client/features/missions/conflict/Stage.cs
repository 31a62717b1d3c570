namespace Conflict;

/// <summary>The heading of a grid column.</summary>
public sealed class Stage : ISerializable
{
    public int grid_x;
    public string? text;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("grid_x", ref grid_x);
        s.Serialize("text", ref text);
    }
}
