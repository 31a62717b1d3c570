namespace ServerState.Voyage;

/// <summary>Lines about small things that happen on voyages. Every summary shows a few of them.</summary>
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

/// <summary>A line for something that happened on the voyage, if it did so between min and max times.</summary>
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
