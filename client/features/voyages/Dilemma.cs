namespace ServerState.Voyage;

/// <summary>A choice on which a voyage waits.</summary>
public sealed class Dilemma : ISerializable
{
    public int id;
    public string? symbol;
    public string? title;
    public string? icon;
    public string? intro;
    public State state;
    public List<DilemmaResolution> resolutions = [];

    public enum State
    {
        unresolved,
        resolved,
    }

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("symbol", ref symbol);
        s.Serialize("title", ref title);
        s.Serialize("icon", ref icon);
        s.Serialize("intro", ref intro);
        s.SerializeEnum("state", ref state);
        s.SerializeList("resolutions", ref resolutions);
    }
}

/// <summary>One of the answers to a dilemma, which requests name by its place in the list.</summary>
public sealed class DilemmaResolution : ISerializable
{
    public string? option;
    public string? skill;
    /// <summary>The story of what follows, and which crew member brings it about.</summary>
    public string? outro;
    public string[] outro_crew = [];
    public bool locked;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("option", ref option);
        s.Serialize("skill", ref skill);
        s.Serialize("outro", ref outro);
        s.SerializeArray("outro_crew", ref outro_crew);
        s.Serialize("locked", ref locked);
    }
}
