using Core.GameServer.Net;
using Game.Archetype;

public sealed partial class Character
{
    /// <summary>Fully advanced crew members of one kind that the player has put into storage.</summary>
    public sealed class StoredImmortal : ISerializable, IArchetypeCallback
    {
        /// <summary>The archetype of the crew members.</summary>
        public int id;
        public int quantity;
        public int zentrits;

        /// <summary>The definition of the crew members, once <see cref="FetchArchetype"/> has brought it.</summary>
        public CrewArchetype? Archetype { get; private set; }

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("quantity", ref quantity);
            s.Serialize("zentrits", ref zentrits);
            EventBuffer.TryNotify(typeof(StoredImmortal));
        }

        public void FetchArchetype()
        {
            if (Archetype is null) ArchetypeCache.Get.FetchById(id, this);
        }

        public void OnArchetypeFetched(Archetype? archetype) => Archetype = archetype as CrewArchetype ?? Archetype;
    }
}
