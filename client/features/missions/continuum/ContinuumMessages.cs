/*
 * Builds the requests for the continuum and its admin commands; a request goes out only when the
 * caller sends the returned builder. Queries are Get requests and changes are Post requests.
 * ManifestResponse takes equipment ids from the manifest and has the archetype cache fetch them,
 * collecting the pieces as its callback is called.
 */
using Game.Archetype;

namespace Game.Continuum;

public static class ContinuumMessages
{
    public static NetMsg.Builder Manifest() => NetMsg.Get("continuum/manifest");

    public static NetMsg.Builder RequestMissionInfo() => NetMsg.Get("mission/continuum_mission_info");

    public static NetMsg.Builder GetContainers() => NetMsg.Get("continuum/containers");

    /// <summary>Puts energy into a container.</summary>
    public static NetMsg.Builder AddQuellons(int amount, int index) => ForContainer("add_quellons", index).Param("amount", amount);

    public static NetMsg.Builder Unlock(int index) => ForContainer("unlock", index);

    public static NetMsg.Builder SkipCooldown(int index) => ForContainer("skip_cooldown", index);

    public static NetMsg.Builder RedeemContainer(int index) => ForContainer("redeem_container", index);

    public static NetMsg.Builder FillContainers() => NetMsg.Post("admin/fill_containers");

    public static NetMsg.Builder CompleteQuestChain(int difficulty) => NetMsg.Post("admin/complete_continuum_quests_chain").Param("difficulty", difficulty);

    /// <summary>
    /// Shared by the container actions: "unlock" with index 2 posts to continuum/unlock with the
    /// parameter index set to 2.
    /// </summary>
    private static NetMsg.Builder ForContainer(string action, int index) => NetMsg.Post($"continuum/{action}").Param("index", index);

    /// <summary>What equipment there is, which the archetype cache then fetches.</summary>
    public sealed class ManifestResponse : ISerializable, IArchetypeCallback
    {
        private long[]? _continuumEquipmentIds;
        private readonly List<ContinuumEquipmentArchetype> _continuumEquipmentArchetypes = [];

        /// <summary>
        /// Grows as archetypes arrive, so it may be incomplete right after Serialize.
        /// ContinuumService waits for the cache before it counts the equipment as known.
        /// </summary>
        public IReadOnlyList<ContinuumEquipmentArchetype> ContinuumEquipmentArchetype => _continuumEquipmentArchetypes;

        public void Serialize(IStreamSerializer s)
        {
            // Fetching belongs to loading only; saving, or a manifest without the field, stops
            // here.
            if (!s.SerializeArray("continuum_equipment", ref _continuumEquipmentIds) || !s.isLoading) return;
            foreach (var id in _continuumEquipmentIds ?? []) ArchetypeCache.Get.FetchById(id, this);
        }

        void IArchetypeCallback.OnArchetypeFetched(Archetype.Archetype? archetype)
        {
            // Null and other kinds of archetype are skipped, so the list can be shorter than the
            // ids.
            if (archetype is ContinuumEquipmentArchetype piece) _continuumEquipmentArchetypes.Add(piece);
        }
    }
}
