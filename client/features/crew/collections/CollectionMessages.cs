using Game.Archetype;

/// <summary>Collections are named by their type.</summary>
public static class CollectionMessages
{
    public static NetMsg.Builder CalculateCollections() => NetMsg.Post("cryo_collections/calculate_collections");

    public static NetMsg.Builder ClaimMilestone(int collectionId) => NetMsg.Post("cryo_collections/claim_milestone").Param("type_id", collectionId);

    /// <summary>Answered by a <see cref="CryoCollectionContainer"/>.</summary>
    public static NetMsg.Builder GetCollectionInfo(int collectionId) => NetMsg.Post("cryo_collections/get_collection_info").Param("type_id", collectionId);

    /// <summary>Answered by a <see cref="CrewListResponse"/>.</summary>
    public static NetMsg.Builder CrewList() => NetMsg.Get("cryo_collections/crew_list");

    /// <summary>All crew who can belong to a collection; null when the server refuses, which the player has been told then.</summary>
    public static async Task<IReadOnlyList<CrewArchetype>?> FetchCrewAsync(bool lockUI)
    {
        var reply = await CrewList().SendAsync(lockUI);
        if (ErrorPanel.TryHandleError(reply)) return null;
        var answer = new CrewListResponse();
        reply.DeserializeInto(answer);
        var cache = ArchetypeCache.Get;
        foreach (var id in answer.crewArchetypeIds) cache.FetchById(id);
        await cache.WaitForCompleteAsync();
        return [.. answer.crewArchetypeIds.Select(id => cache.GetCached(id)).OfType<CrewArchetype>()];
    }

    public sealed class CrewListResponse : ISerializable
    {
        public long[] crewArchetypeIds = [];

        public void Serialize(IStreamSerializer s) => s.SerializeArray("crew_archetype_ids", ref crewArchetypeIds);
    }
}
