using Core.GameServer.Net;

public sealed partial class Character
{
    /// <summary>Fully advanced crew members of one kind that the player has put into storage.</summary>
    public sealed class StoredImmortal : ISerializable
    {
        /// <summary>The archetype of the crew members.</summary>
        public int id;
        public int quantity;
        public int zentrits;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("quantity", ref quantity);
            s.Serialize("zentrits", ref zentrits);
            EventBuffer.TryNotify(typeof(StoredImmortal));
        }
    }
}
