/// <remarks>Lists of crew members, by their symbols.</remarks>
public static partial class CrewMessages
{
    /// <summary>
    /// Wraps a plain array because each list arrives as an object of its own, with the symbols
    /// under crew_list.
    /// </summary>
    public sealed class CrewList : ISerializable
    {
        /// <summary>
        /// Null until something is read into it; NamedCrewList turns that into an empty array.
        /// </summary>
        public string[]? crewList;

        public void Serialize(IStreamSerializer s) => s.SerializeArray("crew_list", ref crewList);
    }

    public readonly record struct NamedCrewList(string Key, string[] List)
    {
        /// <summary>
        /// Accepts a missing list or one without symbols and gives an empty array for both, so
        /// those who enumerate the map needn't check for null.
        /// </summary>
        public NamedCrewList(string key, CrewList? list) : this(key, list?.crewList ?? []) { }
    }

    /// <summary>Those whom only one feature of the game gives.</summary>
    public sealed class FeatureExclusiveCrewMap : ISerializable, IEnumerable<NamedCrewList>
    {
        /// <summary>
        /// Each list is null unless it is read. A further feature needs a field here, a line in
        /// Serialize and one in GetEnumerator, or it is left out of reading or of enumeration.
        /// </summary>
        public CrewList? voyage;
        public CrewList? fusion;
        public CrewList? collections;
        public CrewList? achievement;
        public CrewList? captains_bridge;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("voyage", ref voyage);
            s.Serialize("fusion", ref fusion);
            s.Serialize("collections", ref collections);
            s.Serialize("achievement", ref achievement);
            s.Serialize("captains_bridge", ref captains_bridge);
        }

        /// <summary>All features, also those without any crew.</summary>
        public IEnumerator<NamedCrewList> GetEnumerator()
        {
            // The order is fixed by these lines, and the names given out are the same as the keys
            // in Serialize.
            yield return new("voyage", voyage);
            yield return new("fusion", fusion);
            yield return new("collections", collections);
            yield return new("achievement", achievement);
            yield return new("captains_bridge", captains_bridge);
        }

        System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
    }

    public sealed class CrewSourceResponse : ISerializable
    {
        /// <summary>Whom each of the asked packs can hold.</summary>
        public Dictionary<string, CrewList> crewByPull = [];
        /// <summary>
        /// Starts as an empty map, which already enumerates as five features with no crew.
        /// </summary>
        public FeatureExclusiveCrewMap featureExclusiveCrew = new();
        /// <summary>The archetypes that can be made of keystones.</summary>
        public long[] crewCraftingPool = [];

        /// <summary>
        /// The fields go in by ref, so that reading can replace the defaults set above.
        /// </summary>
        public void Serialize(IStreamSerializer s)
        {
            s.SerializeOrEmpty("crew_by_pull", ref crewByPull);
            s.SerializeOrEmpty("feature_exclusive_crew", ref featureExclusiveCrew);
            s.SerializeArray("crew_crafting_pool", ref crewCraftingPool);
        }
    }
}
