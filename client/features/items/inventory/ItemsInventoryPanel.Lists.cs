/*
 * Fills the virtual list with what the current tab, filter and search let through. A change of any
 * of these, or of the inventory itself, ends in Refill, which rebuilds the filtered lists, hands
 * them to the list and settles the selection. The list then asks back through Count, PrefabAt and
 * SetItem, and these must agree on the tab. Items and keystones are kept in separate lists, and
 * those of the kind not shown stay empty.
 */
using Game.Archetype;
using Game.Zarod;
using VirtualList;

/// <remarks>What is shown of each kind: filtered, searched and in order.</remarks>
public sealed partial class ItemsInventoryPanel : IListSource, IPrefabSource
{
    private readonly List<Item> _filteredItems = [];
    private readonly List<Game.Zarod.Item> _filteredKeystones = [];
    private readonly List<Game.Zarod.Item> _filteredCrates = [];
    private AbstractVirtualList _itemList = null!;
    private SceneObject filterGroup = null!;
    private SceneObject filterRoot = null!;
    private Text _noItemDisplayTxt = null!;
    private SceneObject _itemDisplayGrp = null!;
    /// <summary>
    /// Belongs to the current tab. ShowItemType sets it back to the first filter at every change of
    /// tab.
    /// </summary>
    private InventoryFilter _filter = InventoryFilter.All;

    public IReadOnlyList<Item> FilteredItems => _filteredItems;

    /// <summary>
    /// Items and Continuum share _filteredItems, so both fall to the last case.
    /// </summary>
    public int Count => _panelState switch
    {
        PanelState.Keystones => _filteredKeystones.Count,
        PanelState.Crates => _filteredCrates.Count,
        _ => _filteredItems.Count,
    };

    private bool IsSearching => searchBar.Text.Length > 0;

    /// <summary>
    /// Only of use when ShowsItems is false; on the item tabs both lists are empty.
    /// </summary>
    private List<Game.Zarod.Item> ShownZarodItems => _panelState == PanelState.Crates ? _filteredCrates : _filteredKeystones;

    /// <summary>
    /// Has to fit SetItem, which looks for a KeystoneDisplay or a KeystoneCrateDisplay on the view
    /// it is given.
    /// </summary>
    public string? PrefabAt(int index) => _panelState switch { PanelState.Keystones => "KeystoneTile", PanelState.Crates => "KeystoneCrateTile", _ => null };

    /// <summary>
    /// The click handlers hold the thing itself and not its index, so they stay right when the list
    /// is filled anew and positions shift.
    /// </summary>
    public void SetItem(SceneObject view, int index)
    {
        if (ShowsItems)
        {
            var item = _filteredItems[index];
            view.Get<InventoryTile>()!.Set(item, item == _selectedItem, () => ChooseItem(item));
            return;
        }
        var tradeable = ShownZarodItems[index];
        if (tradeable.Archetype is KeystoneArchetype keystone)
            view.Get<Game.CrewCrafting.KeystoneDisplay>()!.Bind(keystone, tradeable == _selectedZarodItem, () => SelectItem(tradeable));
        else view.Get<Game.CrewCrafting.KeystoneCrateDisplay>()!.Bind((KeystoneCrateArchetype)tradeable.Archetype!, tradeable == _selectedZarodItem, () => SelectItem(tradeable));
    }

    /// <summary>
    /// Rebuilds the rows for the tab. A row's place among them is its index into
    /// InventoryFilter.For, by which its handler finds the filter again.
    /// </summary>
    private void ShowFilters()
    {
        var filters = InventoryFilter.For(_panelState);
        filterGroup.SetActive(filters.Count > 0);
        filterRoot.ClearChildren();
        foreach (var (i, filter) in filters.Index())
        {
            var toggle = Templates.Create<Toggle>("InventoryFilterRow", filterRoot);
            toggle.Key = filter.Key;
            toggle.Object.GetAllInChildren<Image>().Find(image => image.Name == "icon")!.Sprite = Sprites.Get(filter.Icon);
            // Set before the handler is added, so building the rows does not refill the list.
            // ShowItemType does that afterwards.
            toggle.SetQuietly(i == 0);
            // The toggle that goes off reports too, and only the one that goes on may refill.
            toggle.OnChanged.Add(isOn => { if (isOn) ShowItemsOfType(i); });
        }
    }

    private void ShowItemsOfType(int index)
    {
        // An index outside the list gives null and thus All. Crates have no filters, so there even
        // 0 ends up here.
        _filter = InventoryFilter.For(_panelState).ElementAtOrDefault(index) ?? InventoryFilter.All;
        Refill();
        _itemList.CenterOn(0);
    }

    private void OnSearchValueChanged()
    {
        // The field takes their place.
        tabGroup.SetActive(!searchBar.searchFieldActive);
        // Keeps the filter while the text changes. On the crates tab IndexOf gives -1, which again
        // means All.
        ShowItemsOfType(InventoryFilter.For(_panelState).IndexOf(_filter));
    }

    /// <summary>
    /// Unlike a change of filter this does not scroll to the top, so the player keeps his place
    /// when items come or go.
    /// </summary>
    private void RefreshItems()
    {
        if (ShowsItems) Refill();
        TryFlashInfoIcon();
    }

    private void RefreshZarodItems()
    {
        if (ShowsItems) return;
        // New crates may hold keystones not yet known, and the search looks at those.
        FetchCrateSecondaryArchetypes();
        Refill();
    }

    /// <summary>
    /// The order matters: the filtered lists must be ready before the list reads them through this
    /// source, and the selection is made from them last.
    /// </summary>
    private void Refill()
    {
        PopulateItems();
        PopulateZarodInventory();
        _itemList.SetSource(this);
        UpdateCountDisplay();
        UpdateDisplayGroup();
    }

    private void PopulateItems()
    {
        _filteredItems.Clear();
        if (!ShowsItems) return;
        var isContinuum = _panelState == PanelState.Continuum;
        foreach (var item in Character.Get.items)
            if (item.IsContinuum == isContinuum && _filter.Includes(item) && (!IsSearching || Contains(item.name))) _filteredItems.Add(item);
        // Without a search the items keep the character's order. With one, larger stacks come
        // first and equal ones go by name: 5 Bolts, 9 Cables and 5 Anvils become Cables, Anvils,
        // Bolts.
        if (IsSearching) _filteredItems.StableSort((a, b) => a.Quantity != b.Quantity ? b.Quantity.CompareTo(a.Quantity) : Compare(a.name, b.name));
    }

    private void PopulateZarodInventory()
    {
        _filteredKeystones.Clear();
        _filteredCrates.Clear();
        if (ShowsItems) return;
        var items = ZarodRoot.Get().Items;
        // Keystones with the same type of filter stand together, by name within each group. The
        // groups follow the order in which their first member appears among the owned ones. The
        // type test comes first, so the casts after it cannot fail.
        _filteredKeystones.AddRange(items.Where(item => item.Archetype is KeystoneArchetype keystone && _filter.Includes(keystone) && (!IsSearching || keystone.IncludesSearchTerm(Term)))
            .GroupBy(item => ((KeystoneArchetype)item.Archetype!).Filter?.GetType()).SelectMany(kind => kind.OrderBy(item => ((KeystoneArchetype)item.Archetype!).Name, StringComparer.CurrentCulture)));
        // Without a search the first key is 0 for every crate, so the name alone decides; with
        // one, larger quantities come first.
        _filteredCrates.AddRange(items.Where(item => item.Archetype is KeystoneCrateArchetype crate && (!IsSearching || IsFound(crate)))
            .OrderByDescending(item => IsSearching ? item.Quantity : 0).ThenBy(item => ((KeystoneCrateArchetype)item.Archetype!).Name, StringComparer.CurrentCulture));
    }

    /// <summary>Keeps what is chosen, unless that is gone.</summary>
    private void UpdateDisplayGroup()
    {
        _itemDisplayGrp.SetActive(Count > 0);
        _noItemDisplayTxt.Object.SetActive(Count == 0);
        if (Count == 0)
        {
            if (IsSearching) _noItemDisplayTxt.SetTextLocalized("CrewCraftingEmptyInventoryNoMatches");
            else _noItemDisplayTxt.SetTextLocalized($"CrewCraftingEmptyInventory{_panelState}");
        }
        // Falls back to the first entry, or to null when the list is empty, which clears the
        // stand. Keystones and crates are found again by id, so a record that was replaced by a
        // newer one stays chosen.
        if (ShowsItems) SelectItem(_selectedItem is not null && _filteredItems.Contains(_selectedItem) ? _selectedItem : _filteredItems.FirstOrDefault());
        else SelectItem(ShownZarodItems.Find(item => item.id == _selectedZarodItem?.id) ?? ShownZarodItems.FirstOrDefault());
    }

    // The field has it in the case in which it was typed.
    private string Term => searchBar.Text.ToLowerInvariant();

    /// <summary>
    /// Ignores case by itself, so it takes the text as typed; IncludesSearchTerm is given Term in
    /// lower case.
    /// </summary>
    private bool Contains(string text) => text.Contains(searchBar.Text, StringComparison.InvariantCultureIgnoreCase);

    private static int Compare(string a, string b) => string.Compare(a, b, StringComparison.CurrentCulture);

    /// <summary>By its name, by whom it is for, or by what may be in it.</summary>
    private bool IsFound(KeystoneCrateArchetype crate)
    {
        // Looks only at what is already cached and fetches nothing. A crate whose contents have
        // not arrived is found by its own name alone, which is why they are fetched when the panel
        // opens.
        var cache = ArchetypeCache.Get;
        return Contains(crate.Name)
            || crate is CrewKeystoneCrateArchetype { CrewArchetypeId: var crew } && cache.GetCached(crew) is CrewArchetype member && Contains(member.Name)
            || crate.KeystoneIds.Any(id => cache.GetCached(id) is KeystoneArchetype keystone && (Contains(keystone.Name) || keystone.Filter?.IncludesSearchTerm(Term) == true));
    }
}
