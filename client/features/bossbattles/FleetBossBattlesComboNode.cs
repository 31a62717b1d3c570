/*
 * Loads one link of a chain and gets the crew archetype that belongs to it. Serialize reads the
 * traits, the captain and an archetype id; the id goes to ArchetypeCache, with this link as the
 * receiver for OnArchetypeFetched. UnlockedCrewArchetype can therefore still be null while
 * IsActivated is already true, since that depends on the captain alone.
 */
using Game.Archetype;

namespace Game.FleetBossBattles;

/// <summary>A link of the chain: what it asks for, and who stands there.</summary>
public sealed class FleetBossBattlesComboNode : ISerializable, IArchetypeCallback
{
    private string[]? visibleTraits;
    private string[]? hiddenTraits;
    private UnlockedCharacterInfo? unlockedCharacter;
    private int unlockedCrewArchetypeId;

    public IReadOnlyList<string> VisibleTraits => visibleTraits ?? [];
    /// <summary>As long as nobody stands there, only their number is known.</summary>
    public IReadOnlyList<string> HiddenTraits => hiddenTraits ?? [];
    /// <summary>The captain who has brought somebody.</summary>
    public UnlockedCharacterInfo? UnlockedCharacter => unlockedCharacter;
    public CrewArchetype? UnlockedCrewArchetype { get; set; }

    public bool IsActivated => unlockedCharacter is not null;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeArray("open_traits", ref visibleTraits);
        s.SerializeArray("hidden_traits", ref hiddenTraits);
        s.Serialize("unlocked_character", ref unlockedCharacter);
        // The archetype is asked for on loading only, for an id other than 0, and while none is
        // set. Saving writes the id alone, so the archetype itself has to be fetched again after a
        // load.
        if (s.Serialize("unlocked_crew_archetype_id", ref unlockedCrewArchetypeId) && s.isLoading && unlockedCrewArchetypeId != 0 && UnlockedCrewArchetype is null)
            ArchetypeCache.Get.FetchById(unlockedCrewArchetypeId, this);
    }

    public void OnArchetypeFetched(Archetype.Archetype? archetype)
    {
        // Null or an archetype of another kind leaves the property as it was.
        if (archetype is CrewArchetype crew) UnlockedCrewArchetype = crew;
    }

    public sealed class UnlockedCharacterInfo : ISerializable
    {
        private string? name;
        private ImageRef? icon;
        private bool isCurrent;

        public string? Name => name;
        public ImageRef? Icon => icon;
        /// <summary>It is the player.</summary>
        public bool IsCurrent => isCurrent;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("name", ref name);
            s.Serialize("crew_avatar_icon", ref icon);
            s.Serialize("is_current", ref isCurrent);
        }
    }
}
