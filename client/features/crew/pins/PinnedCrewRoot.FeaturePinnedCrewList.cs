/*
 * Holds the pins of one feature as two lists, in which the index is the pin order. Either list may
 * be null, which PinnedCrewRoot reads as no pins.
 */
namespace Game.PinnedCrew;

public sealed partial class PinnedCrewRoot
{
    public sealed class FeaturePinnedCrewList : ISerializable
    {
        public int featureId;
        public List<int>? crewIdList;
        /// <summary>Frozen crew members have no ids of their own.</summary>
        public List<int>? frozenArchetypeIdList;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("feature_id", ref featureId);
            s.SerializeList("crew_ids", ref crewIdList);
            s.SerializeList("frozen_archetype_ids", ref frozenArchetypeIdList);
        }
    }
}
