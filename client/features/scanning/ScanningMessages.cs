using Core.GameServer.Net;
using Game.Archetype;

namespace Game.Scanning;

public static class ScanningMessages
{
    /// <summary>The reply is a <see cref="ScanResultsResponse"/>.</summary>
    public static NetMsg.Builder Scan() => NetMsg.Get("scanning/scan");

    /// <summary>What a scan has found: always something, and now and then a crate.</summary>
    public sealed class ScanResultsResponse : ISerializable, IArchetypeCallback
    {
        public Reward? standardReward;
        public Reward? criticalReward;

        public bool HasCriticalReward => criticalReward is not null;

        /// <summary>Known once the archetypes have been fetched.</summary>
        public KeystoneCrateArchetype? CriticalRewardArchetype { get; private set; }

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("standard_reward", ref standardReward);
            if (s.Serialize("critical_reward", ref criticalReward) && criticalReward is not null)
                ArchetypeCache.Get.FetchById(criticalReward.id, this);
        }

        public void OnArchetypeFetched(Archetype.Archetype? archetype) => CriticalRewardArchetype = archetype as KeystoneCrateArchetype;
    }
}
