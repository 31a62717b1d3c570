/// <summary>The collections of the stasis vault.</summary>
public sealed partial class Character
{
    public List<CryoCollection> cryoCollections = [];

    public Signal OnMilestoneChanged { get; } = new();

    /// <summary>How many collections have something to claim.</summary>
    public int ClaimableMilestones => cryoCollections.Count(collection => collection.claimable);

    private void SerializeCollections(IStreamSerializer s)
    {
        if (s.SerializeList("cryo_collections", ref cryoCollections) && s.isLoading) OnMilestoneChanged.Raise();
    }
}
