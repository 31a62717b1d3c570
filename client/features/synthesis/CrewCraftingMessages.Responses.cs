/*
 * Reads the replies of the crew crafting calls and resolves the ids in them to archetypes. While
 * loading, Serialize reads the ids and asks ArchetypeCache for each, passing the response itself
 * as the callback. OnArchetypeFetched then stores what arrives. The archetypes may therefore still
 * be missing when deserializing is done, and a caller who needs them waits for the cache first, as
 * FetchResources does with WaitForCompleteAsync.
 */
using Game.Archetype;

namespace Game.CrewCrafting;

public static partial class CrewCraftingMessages
{
    /// <summary>Whom one can make, and of what.</summary>
    public class ManifestResponseBase : ISerializable
    {
        public long[]? CrewIds;
        public long[]? KeystoneIds;
        public long[]? KeystoneCrateIds;

        public virtual void Serialize(IStreamSerializer s)
        {
            s.SerializeArray("crew", ref CrewIds);
            s.SerializeArray("keystones", ref KeystoneIds);
            s.SerializeArray("keystone_crates", ref KeystoneCrateIds);
        }
    }

    /// <summary>The same with their definitions, once the cache has them all. A list that the reply leaves out is null.</summary>
    public sealed class ArchetypeEnrichedManifestResponse : ManifestResponseBase, IArchetypeCallback
    {
        public List<CrewArchetype>? CrewArchetypes { get; set; }
        public List<KeystoneArchetype>? KeystoneArchetypes { get; set; }
        public List<KeystoneCrateArchetype>? KeystoneCrateArchetypes { get; set; }

        public override void Serialize(IStreamSerializer s)
        {
            base.Serialize(s);
            if (!s.isLoading) return;
            // The lists must exist before the fetches below start, since OnArchetypeFetched drops
            // an archetype whose list is null.
            CrewArchetypes = ListFor<CrewArchetype>(CrewIds);
            KeystoneArchetypes = ListFor<KeystoneArchetype>(KeystoneIds);
            KeystoneCrateArchetypes = ListFor<KeystoneCrateArchetype>(KeystoneCrateIds);
            // All three kinds go through one callback, which sorts them by type. The cache takes
            // int ids, hence the cast.
            foreach (var id in new[] { CrewIds, KeystoneIds, KeystoneCrateIds }.SelectMany(ids => ids ?? [])) ArchetypeCache.Get.FetchById((int)id, this);
        }

        /// <summary>
        /// Adds in order of arrival, so a position in a list need not match the one in the id
        /// array.
        /// </summary>
        void IArchetypeCallback.OnArchetypeFetched(Archetype.Archetype? archetype)
        {
            switch (archetype)
            {
                case CrewArchetype crew: CrewArchetypes?.Add(crew); break;
                case KeystoneArchetype keystone: KeystoneArchetypes?.Add(keystone); break;
                case KeystoneCrateArchetype crate: KeystoneCrateArchetypes?.Add(crate); break;
            }
        }

        /// <summary>
        /// Three ids give an empty list with room for three, and an empty array gives an empty
        /// list, so null still means that the reply had no such field.
        /// </summary>
        private static List<T>? ListFor<T>(long[]? ids) => ids is null ? null : new(ids.Length);
    }

    /// <summary>Who has been made.</summary>
    public sealed class CraftResponse : ISerializable, IArchetypeCallback
    {
        public int crewId;

        /// <summary>
        /// Null until the cache has answered, and also if the answer is not a crew archetype.
        /// </summary>
        public CrewArchetype? Archetype { get; private set; }

        /// <summary>
        /// Looks the copy up among the player's crew on each call, so it can be null at first and
        /// found later.
        /// </summary>
        public Crew? FindCrew() => Character.Get.FindCrew(crewId);

        public void Serialize(IStreamSerializer s)
        {
            // The reply has only the id of the copy, and its archetype is known through the
            // player's crew. The crew member must therefore be there already when this is read, or
            // nothing is fetched.
            if (s.Serialize("crew_id", ref crewId) && s.isLoading && FindCrew() is { } crew) ArchetypeCache.Get.FetchById(crew.archetypeId, this);
        }

        void IArchetypeCallback.OnArchetypeFetched(Archetype.Archetype? archetype) => Archetype = archetype as CrewArchetype;
    }

    /// <summary>What was in a crate.</summary>
    public sealed class OpenCrateResponse : ISerializable, IArchetypeCallback
    {
        public long keystoneArchetypeId;

        public KeystoneArchetype? Archetype { get; private set; }

        public void Serialize(IStreamSerializer s)
        {
            // Unlike a craft, the reply names the archetype itself, so no lookup in the player's
            // data is needed.
            if (s.Serialize("keystone_archetype_id", ref keystoneArchetypeId) && s.isLoading) ArchetypeCache.Get.FetchById((int)keystoneArchetypeId, this);
        }

        void IArchetypeCallback.OnArchetypeFetched(Archetype.Archetype? archetype) => Archetype = archetype as KeystoneArchetype;
    }

    public sealed class DustEphemeralResponse : ISerializable
    {
        public int IsmReceived;

        /// <summary>Servers put the number at the top of the reply, or into its root.</summary>
        public static DustEphemeralResponse Read(NetMsg.Response reply)
        {
            // Both places are read into the same object, and the number stays 0 if neither has it.
            DustEphemeralResponse received = new();
            reply.DeserializeInto(received);
            reply.DeserializeInto("root", received);
            return received;
        }

        public void Serialize(IStreamSerializer s) => s.Serialize("ism_received", ref IsmReceived);
    }
}
