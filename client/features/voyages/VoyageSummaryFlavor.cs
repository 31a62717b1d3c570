namespace ServerState.Voyage;

/// <summary>Lines of which every summary shows a few.</summary>
public sealed class VoyageSummaryFlavor : ISerializable
{
    private int _flavorAmount;
    private List<Summary> _summaries = [];

    /// <summary>How many lines a summary shows.</summary>
    public int FlavorAmount => _flavorAmount;
    public IReadOnlyList<Summary> Summaries => _summaries;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("flavor_amount", ref _flavorAmount);
        s.SerializeList("summaries", ref _summaries);
    }
}

/// <summary>Something that happened between so many and so many times.</summary>
public sealed class Summary : ISerializable
{
    private string _name = "";
    private int _min;
    private int _max;

    public string Name => _name;
    public int Min => _min;
    public int Max => _max;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeOrEmpty("name", ref _name);
        s.Serialize("min", ref _min);
        s.Serialize("max", ref _max);
    }
}
