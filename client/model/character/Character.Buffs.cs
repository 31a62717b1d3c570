/// <summary>What strengthens the whole crew, with the cap of each buffed value.</summary>
public sealed partial class Character
{
    /// <summary>
    /// Each key has its own cap. The indexer throws for a key that is absent, so use TryGetValue
    /// when unsure.
    /// </summary>
    public Dictionary<string, float> collectionBuffsCapDict = [];
    public Dictionary<string, float> starbaseBuffsCapDict = [];
    public Dictionary<string, float> captainsBridgeBuffsCapDict = [];
    /// <summary>
    /// Loaded under its own key, not combined from the three above, so changing one of those leaves
    /// it as it is.
    /// </summary>
    public Dictionary<string, float> allBuffsCapDict = [];

    private void SerializeBuffs(IStreamSerializer s)
    {
        s.SerializeDictionary("collection_buffs_cap_hash", ref collectionBuffsCapDict);
        s.SerializeDictionary("starbase_buffs_cap_hash", ref starbaseBuffsCapDict);
        s.SerializeDictionary("captains_bridge_buffs_cap_hash", ref captainsBridgeBuffsCapDict);
        s.SerializeDictionary("all_buffs_cap_hash", ref allBuffsCapDict);
    }
}
