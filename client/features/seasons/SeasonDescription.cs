/*
 * One entry of the pool that the console lists, with the id that its start command takes.
 */
namespace Game.Season;

/// <summary>A season that developers can begin.</summary>
public sealed class SeasonDescription : ISerializable
{
    public int id;
    public string? symbol;
    public string? title;
    public string? description;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("symbol", ref symbol);
        s.Serialize("title", ref title);
        s.Serialize("description", ref description);
    }
}
