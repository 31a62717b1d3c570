/// <summary>How far the player is in a tutorial.</summary>
public sealed class TutorialProgress : ISerializable
{
    private string? tutorial;
    private string? state;

    public string? Tutorial => tutorial;
    public string? State => state;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("symbol", ref tutorial);
        s.Serialize("state", ref state);
    }
}
