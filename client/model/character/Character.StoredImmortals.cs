/*
 * Keeps the stored crew as a list for reading and as a dictionary for lookups by archetype id. The
 * dictionary is rebuilt when the list is read, before listeners are notified; code that changes
 * the list elsewhere must keep the two in step.
 */
using Core.GameServer.Net;

/// <summary>The crew members in storage.</summary>
public sealed partial class Character
{
    public List<StoredImmortal> storedImmortals = [];
    public Dictionary<int, StoredImmortal> storedImmortalsDict = [];

    public int FindStoredImmortalQuantityForId(int id) => GetStoredImmortal(id)?.quantity ?? 0;

    public StoredImmortal? GetStoredImmortal(int archetypeId) => storedImmortalsDict.GetValueOrDefault(archetypeId);

    private void SerializeStoredImmortals(IStreamSerializer s)
    {
        if (!s.SerializeList("stored_immortals", ref storedImmortals)) return;
        UpdateStoredImmortalsDictionary();
        EventBuffer.TryNotify(typeof(StoredImmortal));
    }

    private void UpdateStoredImmortalsDictionary()
    {
        storedImmortalsDict.Clear();
        // If two records share an id, the later one wins.
        foreach (var stored in storedImmortals) storedImmortalsDict[stored.id] = stored;
    }
}
