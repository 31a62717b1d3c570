/*
 * Fills, sorts and shows the keystones that can be picked, taking the choices and the allowed crew
 * from the parent panel. RefreshData is the centre: Fill selects by search text, ownership and
 * selection, Sort groups the result, and then the empty-shelf message is set and the grid gets its
 * source. The grid calls back into SetItem for each view, and OnItemReturnedToPool undoes that
 * binding when a view is recycled. ScrollTo works on the list as the last refresh left it.
 */
using Game.Archetype;
using Game.Marketplace;
using Game.Zarod;
using VirtualList;

namespace Game.CrewCrafting;

/// <summary>
/// The shelf with the keystones: those that the player has and those that are chosen, grouped by what they go by. The name of somebody
/// who may come lists all that fit her.
/// </summary>
public sealed class KeystoneInventoryDisplay : Component, IListSource
{
    // What the tutorial speaks of. On a short shelf it is easily found.
    private const int LongShelf = 7;
    private static readonly string[] _tutorialKeystones = ["crafty_keystone", "android_keystone"];

    private readonly List<KeystoneArchetype> _filteredKeystones = [];
    private VirtualGridList _keystoneList = null!;
    private SearchBar searchBar = null!;
    private Toggle _showUnownedToggle = null!;
    private CanvasGroup _canvasGroup = null!;
    private Text nothing = null!;
    private Button wayBtn = null!;

    public CanvasGroup CanvasGroup => _canvasGroup;

    public int Count => _filteredKeystones.Count;

    public IReadOnlyList<KeystoneArchetype> FilteredKeystones => _filteredKeystones;

    private static bool HasCrates => ZarodRoot.Get().Items.Any(static item => item is { Quantity: > 0, Archetype: KeystoneCrateArchetype });

    /// <summary>
    /// Looked up on first use and kept. Inactive parents count, so it is found even while the panel
    /// is hidden.
    /// </summary>
    private CrewCraftingPanel Panel => field ??= Object.GetInParents<CrewCraftingPanel>(includeInactive: true)!;

    /// <param name="searchText">What to look for, as if the player had typed it.</param>
    public void Show(string? searchText = null)
    {
        Object.SetActive(true);
        if (string.IsNullOrEmpty(searchText)) RefreshData();
        else searchBar.Open(searchText);
    }

    public void Hide() => Object.SetActive(false);

    public void RefreshData()
    {
        Fill();
        Sort();
        nothing.Object.SetActive(Count == 0);
        // The way to more keystones is offered only when the shelf is empty without a search. With
        // search text, emptiness may just mean that nothing matched, so the button stays hidden
        // and its label is left as it was.
        wayBtn.Object.SetActive(Count == 0 && searchBar.Text.Length == 0);
        if (searchBar.Text.Length > 0) nothing.Key = "CrewCraftingNoKeystoneFound";
        else if (HasCrates) (nothing.Key, wayBtn.Key) = ("CrewCraftingNoKeystones", "CrewCraftingToCrates");
        else if (MarketplaceVisit.IsPossible) (nothing.Key, wayBtn.Key) = ("CrewCraftingKeystonesAtMarket", "CrewCraftingToMarket");
        else (nothing.Key, wayBtn.Key) = ("CrewCraftingNoKeystones", "HomeScan");
        _keystoneList.SetSource(this);
    }

    public void ScrollTo(KeystoneArchetype keystone)
    {
        // A keystone that is not listed gives -1, and the list then stays where it is.
        if (_filteredKeystones.IndexOf(keystone) is >= 0 and var index) _keystoneList.SetSourceAndCenterOn(this, index);
    }

    public void SetItem(SceneObject view, int index)
    {
        var keystone = _filteredKeystones[index];
        view.Get<KeystoneDisplay>()!.Bind(keystone, Panel.SelectedKeystones.Contains(keystone), () => Panel.OnKeystoneSelectedFromInventory(keystone));
        // The identifier carries the symbol of the keystone, so the tutorial can point at it
        // whichever pooled view shows it.
        view.GetOrAdd<TutorialID>().SetFullyQualifiedId($"InventoryKeystones:{keystone.symbol}");
    }

    public void Cleanup()
    {
        searchBar.Reset();
        _showUnownedToggle.SetQuietly(false);
        _keystoneList.RemoveSource();
        _keystoneList.scrollRect.VerticalPosition = 1;
    }

    /// <summary>The group of a keystone.</summary>
    public static string GetKeystoneType(KeystoneArchetype keystone) => keystone.Filter switch
    {
        KeystoneArchetype.SkillFilter => "Skills",
        KeystoneArchetype.RarityFilter => "Rarity",
        KeystoneArchetype.TraitFilter => "Traits",
        _ => "",
    };

    protected override void OnCreated() => _keystoneList.OnItemReturnedToPool.Add(OnItemReturnedToPool);

    private void Fill()
    {
        _filteredKeystones.Clear();
        var term = searchBar.Text.ToLowerInvariant();
        // Only a whole name counts, in any case of letters: for somebody called "Ann", "ann" finds
        // her, while "an" stays an ordinary search.
        var sought = term.Length == 0 ? null : Panel.AllowedCrew.FirstOrDefault(crew => crew.Name.ToLowerInvariant() == term);
        // When somebody is sought, ownership, selection and the toggle play no part. A keystone
        // without a filter is left out here, since null is not true.
        foreach (var keystone in Panel.KeystoneArchetypes)
            if (sought is not null ? keystone.Filter?.IncludesCrew(sought) == true : IsListed(keystone, term)) _filteredKeystones.Add(keystone);
    }

    /// <summary>
    /// A selected keystone is listed even if it is not owned or does not match the term. Others
    /// must pass both tests: owned or the toggle on, and an empty or matching term.
    /// </summary>
    private bool IsListed(KeystoneArchetype keystone, string term) => Panel.SelectedKeystones.Contains(keystone)
        || (_showUnownedToggle.IsOn || keystone.IsOwned()) && (term.Length == 0 || keystone.IncludesSearchTerm(term));

    private void Sort()
    {
        // Groups come in the order in which their first keystone was listed, and names are sorted
        // within each. ToList is needed because the query reads the list that is cleared below.
        var sorted = _filteredKeystones.GroupBy(GetKeystoneType).SelectMany(kind => kind.OrderBy(keystone => keystone.Name, StringComparer.CurrentCulture)).ToList();
        if (CrewCraftingPanel.IsInTutorial && sorted.Count >= LongShelf)
        {
            // Each one found goes to the very front, so the last in the array ends up first:
            // android_keystone, then crafty_keystone, then the rest.
            foreach (var symbol in _tutorialKeystones)
            {
                if (sorted.Find(keystone => keystone.symbol == symbol) is not { } first) continue;
                sorted.Remove(first);
                sorted.Insert(0, first);
            }
        }
        _filteredKeystones.Clear();
        _filteredKeystones.AddRange(sorted);
    }

    /// <summary>To where the nearest keystones are.</summary>
    private void FindSome()
    {
        // The cases stand in the same order as in RefreshData, so that the button leads where its
        // label says. Change both together.
        if (HasCrates) ItemsInventoryPanel.OpenWith(ItemsInventoryPanel.PanelState.Crates).Forget();
        else if (MarketplaceVisit.IsPossible) MarketplacePanel.OpenWith(filter: MarketplaceSearchDisplay.FilterType.KeystonesOnly).Forget();
        else GamePlaces.Get<ScanningPlace>().Enter();
    }

    /// <summary>
    /// The value is ignored because IsListed reads the toggle itself.
    /// </summary>
    private void ToggleChanged(bool showsUnowned) => RefreshData();

    private static void OnItemReturnedToPool(SceneObject view)
    {
        // Drops the click handler, so a pooled view no longer holds on to the keystone it showed.
        view.Get<KeystoneDisplay>()?.Cleanup();
        view.Get<TutorialID>()?.SetFullyQualifiedId(null);
    }
}
