/*
 * Builds the requests about objectives and reads the reply that lists them. The request methods
 * only prepare a builder, which the caller still has to send. PoolResponse asks the archetype
 * cache for each id and takes the answers through its own callback.
 */
using Game.Archetype;

namespace Game.Objective;

public static class ObjectiveMessages
{
    public static NetMsg.Builder ClaimReward(long id) => NetMsg.Post("objective/claim_reward_for_objective").Param("objective_id", id);

    /// <summary>The caller adds "objective", the symbol.</summary>
    public static NetMsg.Builder Give() => NetMsg.Post("objective/give_objective");

    public static NetMsg.Builder Pool() => NetMsg.Get("objective/pool");

    /// <summary>The objectives that there are. What they say comes a little later.</summary>
    public sealed class PoolResponse : ISerializable, IArchetypeCallback
    {
        private long[] objectives = [];

        public List<ObjectiveArchetype> ObjectiveArchetypes { get; } = [];

        public void Serialize(IStreamSerializer s)
        {
            if (!s.SerializeArray("objectives", ref objectives)) return;
            foreach (var id in objectives) ArchetypeCache.Get.FetchById((int)id, this);
        }

        public void OnArchetypeFetched(Archetype.Archetype? archetype)
        {
            // A null or another kind of archetype is dropped, so the list can end up shorter than
            // the ids.
            if (archetype is ObjectiveArchetype objective) ObjectiveArchetypes.Add(objective);
        }
    }
}
