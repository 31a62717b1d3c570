using Game;

[assembly: NetMsg.ObjectType<CryoCollection>]

/// <summary>Crew members who belong together. The player advances the collection by making them immortal.</summary>
public sealed partial class CryoCollection : NetMsg.RootObject, ISerializable
{
    public long id;
    public int typeId;
    public string name = "";
    public string description = "";
    /// <summary>How many members are immortal.</summary>
    public int progress;
    /// <summary>Whoever has one of them belongs to it, also when no screen shows the trait.</summary>
    public List<string> traits = [];
    /// <summary>Others who belong to it, by archetype.</summary>
    public List<int> extra_crew = [];
    public int claimable_milestone_index;
    public CryostasisMilestone currentMilestone = new();
    public string image = "";

    public override string GetObjectTypeName() => "collection";

    public bool claimable => currentMilestone.goal != 0 && progress >= currentMilestone.goal;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("type_id", ref typeId);
        s.SerializeOrEmpty("name", ref name);
        s.SerializeOrEmpty("description", ref description);
        s.Serialize("progress", ref progress);
        s.SerializeList("traits", ref traits);
        s.SerializeList("extra_crew", ref extra_crew);
        s.Serialize("claimable_milestone_index", ref claimable_milestone_index);
        s.SerializeOrEmpty("milestone", ref currentMilestone);
        s.SerializeOrEmpty("image", ref image);
    }

    public bool InCollection(ICrew crew) =>
        traits.Exists(trait => crew.HasTrait(trait, includeHidden: true)) || extra_crew.Contains(crew.ArchetypeId);

    /// <summary>Those with something to claim first, then those in progress, the most advanced first.</summary>
    public static int CollectionSorter(CryoCollection c1, CryoCollection c2)
    {
        if (c1.claimable != c2.claimable) return c1.claimable ? -1 : 1;
        var isComplete = c1.currentMilestone.goal == 0;
        if (isComplete != (c2.currentMilestone.goal == 0)) return isComplete ? 1 : -1;
        var order = c1.claimable || isComplete ? 0 : c2.progress.CompareTo(c1.progress);
        return order != 0 ? order : string.Compare(c1.name, c2.name, StringComparison.CurrentCulture);
    }
}
