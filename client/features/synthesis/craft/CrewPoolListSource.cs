/*
 * Keeps the list of crew cards that a virtual list shows for the chosen keystones. Initialize
 * supplies the allowed crew and must come before FilterByKeystones, which narrows them but draws
 * nothing. OnOwnedOrStoredImmortalCrewUpdated rebuilds the lookups of the player's own and stored
 * crew, then calls RefreshList, which joins both sides into cards, sorts them and hands them to
 * the virtual list. A change of the crew list filter leads to RefreshList too.
 */
using Game.Archetype;
using VirtualList;

namespace Game.CrewCrafting;

/// <summary>Those whom the chosen keystones leave, each with the player's own copy where there is one, as the cards of a list.</summary>
public sealed class CrewPoolListSource : IListSource
{
    private const float LeftOut = 0.2f;

    private readonly List<CrewArchetype> _filteredCrew = [];
    private readonly Dictionary<int, Crew> _mostProgressedCrewByArchetypeId = [];
    private readonly HashSet<int> _storedImmortalCrewArchetypeIds = [];
    private readonly List<CollectableCrew> _collectableCrew = [];
    private readonly AbstractVirtualList _virtualList;
    private readonly CrewListFilter _crewListFilter;
    private readonly Action<CollectableCrew> _onCrewSelected;

    public CrewPoolListSource(AbstractVirtualList virtualList, CrewListFilter crewListFilter, Action<CollectableCrew> onCrewSelected)
    {
        (_virtualList, _crewListFilter, _onCrewSelected) = (virtualList, crewListFilter, onCrewSelected);
        crewListFilter.OnChange.Add(RefreshList);
    }

    /// <summary>Everybody who can come at all.</summary>
    public IReadOnlyList<CrewArchetype> AllowedCrew { get; private set; } = [];

    /// <summary>Always the same list, for those who keep it.</summary>
    public IReadOnlyList<CrewArchetype> FilteredCrew => _filteredCrew;

    public int Count => _collectableCrew.Count;

    public void Initialize(IReadOnlyList<CrewArchetype> allowedCrew) => AllowedCrew = allowedCrew;

    /// <summary>Leaves those for whom every keystone stands. <see cref="RefreshList"/> shows them.</summary>
    public void FilterByKeystones(IReadOnlyList<KeystoneArchetype> keystones)
    {
        // Cleared and refilled in place because FilteredCrew hands out this very list.
        _filteredCrew.Clear();
        // A keystone without a filter yields null, which is not false, so it excludes nobody. With
        // no keystones at all, everyone allowed stays.
        foreach (var crew in AllowedCrew)
            if (keystones.All(keystone => keystone.Filter?.IncludesCrew(crew) != false)) _filteredCrew.Add(crew);
    }

    public void OnOwnedOrStoredImmortalCrewUpdated()
    {
        _mostProgressedCrewByArchetypeId.Clear();
        foreach (var crew in Character.Get.crew)
        {
            if (crew.inBuyBackState) continue;
            // One entry per archetype: the first copy found is taken, and a later one replaces it
            // only if HasMoreProgress says so. A later copy in overflow never does.
            if (!_mostProgressedCrewByArchetypeId.TryGetValue(crew.archetypeId, out var known) || HasMoreProgress(crew, known)) _mostProgressedCrewByArchetypeId[crew.archetypeId] = crew;
        }
        _storedImmortalCrewArchetypeIds.Clear();
        _storedImmortalCrewArchetypeIds.UnionWith(Character.Get.storedImmortals.Select(stored => stored.id));
        RefreshList();
    }

    public void RefreshList()
    {
        _collectableCrew.Clear();
        foreach (var archetype in _filteredCrew)
        {
            var isStored = _storedImmortalCrewArchetypeIds.Contains(archetype.id);
            // Being stored wins over an owned copy: the card then gets null for the crew and only
            // the stored flag.
            _collectableCrew.Add(new(archetype, isStored ? null : _mostProgressedCrewByArchetypeId.GetValueOrDefault(archetype.id), isStored));
        }
        // The sort is stable, so crew that compare equal keep the order of the allowed crew.
        _collectableCrew.StableSort(_crewListFilter.CurrentComparison);
        _virtualList.SetSourceAndCenterOn(this, 0);
    }

    public void SetItem(SceneObject view, int index)
    {
        var crew = _collectableCrew[index];
        // Crew that the list filter rejects stay in the list, only faded to 0.2. The click
        // captures the crew and not the index, so it still means the same one after the list is
        // rebuilt.
        view.Get<CollectableCrewCard>()!.Bind(crew, _crewListFilter.ShouldFilter(crew) ? LeftOut : 1, () => _onCrewSelected(crew));
    }

    public void Cleanup() => _virtualList.RemoveSource();

    private static bool HasMoreProgress(Crew crew, Crew known) =>
        !crew.InOverFlow && (crew.rarity > known.rarity || crew.level > known.level || crew.IsImmortal);
}
