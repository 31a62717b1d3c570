/// <summary>The buffs that strengthen the whole crew, with the cap of each buffed value.</summary>
public sealed partial class Character
{
    public List<Buff> crewCollectionBuffs = [];
    public List<Buff> starbaseBuffs = [];
    public List<Buff> captainsBridgeBuffs = [];
    /// <summary>
    /// Read from its own key in SerializeBuffs and not summed up from the three lists above, so a
    /// change to one of those doesn't show here.
    /// </summary>
    public List<Buff> allBuffs = [];

    public Dictionary<string, float> collectionBuffsCapDict = [];
    public Dictionary<string, float> starbaseBuffsCapDict = [];
    public Dictionary<string, float> captainsBridgeBuffsCapDict = [];
    public Dictionary<string, float> allBuffsCapDict = [];

    /// <summary>Adds the caps of one source to those of others.</summary>
    public static void MergeBuffCapDictionaries(Dictionary<string, float> dict, Dictionary<string, float> mergedDict)
    {
        // A stat that mergedDict lacks counts as 0, so a cap of 10 here and 5 already there give
        // 15. The result is written into mergedDict itself; merging the same source twice counts
        // it twice.
        foreach (var (stat, cap) in dict) mergedDict[stat] = mergedDict.GetValueOrDefault(stat) + cap;
    }

    /// <summary>
    /// The strings are the keys of the data and don't follow one pattern: the caps of
    /// crew_collection_buffs stand under collection_buffs_cap_hash, without "crew".
    /// </summary>
    private void SerializeBuffs(IStreamSerializer s)
    {
        s.SerializeList("crew_collection_buffs", ref crewCollectionBuffs);
        s.SerializeOrEmpty("collection_buffs_cap_hash", ref collectionBuffsCapDict);
        s.SerializeList("starbase_buffs", ref starbaseBuffs);
        s.SerializeOrEmpty("starbase_buffs_cap_hash", ref starbaseBuffsCapDict);
        s.SerializeList("captains_bridge_buffs", ref captainsBridgeBuffs);
        s.SerializeOrEmpty("captains_bridge_buffs_cap_hash", ref captainsBridgeBuffsCapDict);
        s.SerializeList("all_buffs", ref allBuffs);
        s.SerializeOrEmpty("all_buffs_cap_hash", ref allBuffsCapDict);
    }
}
