/*
 * Decides which goods the shelf shows and in what order. A chosen filter leads to
 * PopulateFilteredList, which picks and sorts the goods into _filteredItems; RefreshItemSearchData
 * then narrows these by the typed text into _searchedItems and redraws the list. The goods and
 * their market numbers come from the other half of the class, which calls PopulateFilteredList
 * again when those numbers or the player's marks change. SetItems fills _ranks, on which the
 * sorting leans for ties.
 */
using Game.Archetype;
using Game.Extensions;
using Game.Zarod;

namespace Game.Marketplace;

/// <remarks>What of it is shown, and in which order.</remarks>
public sealed partial class MarketplaceSearchDisplay
{
    /// <summary>
    /// The place of a key is the number of its FilterType, because ShowFilteredItems casts the
    /// chosen option straight to the enum: option 2 is "MarketplaceWishlist" and Wishlist. A change
    /// to one needs the same change to the other.
    /// </summary>
    private static readonly string[] _dropDownKeys =
    [
        "MarketplaceFilterNone", "MarketplaceFilterOwned", "MarketplaceWishlist", "MarketplaceFilterHottest", "MarketplaceFilterSortLowToHigh",
        "MarketplaceFilterSortHighToLow", "MarketplaceFilterCanAfford", "MarketplaceFilterHasBuyOrders", "MarketplaceFilterKeystonesOnly", "MarketplaceFilterKeystoneCratesOnly",
    ];

    private readonly List<IZarodInventoryArchetype> _filteredItems = [];
    /// <summary>
    /// Drawn from _filteredItems in the same order, so it needs no sorting; it stays empty while
    /// nothing is searched for.
    /// </summary>
    private readonly List<IZarodInventoryArchetype> _searchedItems = [];

    // The places in the order of the names, so that no list has to compare names again.
    private readonly Dictionary<IZarodInventoryArchetype, int> _ranks = [];

    private DropDown _filterDropDown = null!;
    private SearchBar searchBar = null!;
    private FilterType _currentFilter = FilterType.Owned;
    /// <summary>
    /// Tells Shown which of the two lists to use, so it must change together with them.
    /// </summary>
    private bool _activeSearch;

    /// <summary>In the order in which the player chooses from them.</summary>
    public enum FilterType
    {
        None = 0,
        Owned = 1,
        Wishlist = 2,
        Hottest = 3,
        LowToHigh = 4,
        HighToLow = 5,
        CanAfford = 6,
        HasBuyOrders = 7,
        KeystonesOnly = 8,
        KeystoneCratesOnly = 9,
    }

    /// <summary>What is shown now, in its order.</summary>
    public IReadOnlyList<IZarodInventoryArchetype> ShownItems => Shown;

    /// <summary>Each visit begins with what the player has. Whoever has nothing sees everything.</summary>
    public void SetToDefaultFilter() => SetFilter(OwnedItems().Any() ? FilterType.Owned : FilterType.None);

    public void SetFilter(FilterType filter)
    {
        _currentFilter = filter;
        _filterDropDown.SetQuietly((int)filter);
        // Comes before the list is built, since building it reads the search bar's text.
        searchBar.Reset();
        PopulateFilteredList();
    }

    public void PopulateFilteredList()
    {
        _filteredItems.Clear();
        // Owned goods come from the player's inventory and not from the market's list, so things
        // that are no longer traded can appear too.
        _filteredItems.AddRange(_currentFilter == FilterType.Owned ? OwnedItems() : _marketplaceItems.Where(item => IsListed(item, GetGridListInfo(item))));
        // List.Sort doesn't keep the order of equals, so the comparers settle ties by rank or
        // name.
        _filteredItems.Sort(_currentFilter switch
        {
            FilterType.Hottest => HotnessComparer,
            FilterType.LowToHigh => LowToHighPriceComparer,
            FilterType.HighToLow => HighToLowPriceComparer,
            _ => DefaultComparer,
        });
        // The search works on the filtered list, so it has to run again whenever that list has
        // changed.
        RefreshItemSearchData();
    }

    protected override void OnCreated()
    {
        _filterDropDown.Keys = _dropDownKeys;
        _filterDropDown.SetQuietly((int)_currentFilter);
    }

    /// <summary>
    /// OfType leaves out whatever the player holds whose archetype is not of this kind.
    /// </summary>
    private static IEnumerable<IZarodInventoryArchetype> OwnedItems() => ZarodRoot.Get().Items.Select(item => item.Archetype).OfType<IZarodInventoryArchetype>();

    /// <summary>
    /// A thing without market numbers has all counts and prices at 0. Hence CanAfford asks for a
    /// sell order first, or a thing that nobody sells would pass with its price of 0. Owned isn't
    /// decided here, as PopulateFilteredList takes that list from the inventory.
    /// </summary>
    private bool IsListed(IZarodInventoryArchetype item, GridListInfo info) => _currentFilter switch
    {
        FilterType.None => true,
        FilterType.Wishlist => info.isWishlisted,
        FilterType.Hottest => info.numSoldLastDay > 0,
        FilterType.LowToHigh or FilterType.HighToLow => info.numSellOrders > 0,
        FilterType.CanAfford => info.numSellOrders > 0 && info.lowestSellPrice <= MarketplaceWords.Balance,
        FilterType.HasBuyOrders => info.numBuyOrders > 0,
        FilterType.KeystonesOnly => item is KeystoneArchetype,
        FilterType.KeystoneCratesOnly => item is KeystoneCrateArchetype,
        _ => false,
    };

    /// <summary>What the filter is about stands under each name.</summary>
    private (string Text, bool IsPrice) LabelOf(GridListInfo info) => _currentFilter switch
    {
        FilterType.Hottest => (LanguageManager.Get("MarketplaceItemsSoldLastDay", info.numSoldLastDay), false),
        FilterType.Owned or FilterType.HasBuyOrders => info.numBuyOrders > 0 ? (LanguageManager.Get("MarketplaceBuyOrderHighestLabel", info.highestBuyPrice), true) : ("", false),
        _ => info.numSellOrders > 0 ? (LanguageManager.Get("MarketplaceSellOrderLowestLabel", info.lowestSellPrice), true) : ("", false),
    };

    /// <summary>
    /// Equal values skip the comparison by number, leaving marks, then rank or name.
    /// </summary>
    private int DefaultComparer(IZarodInventoryArchetype a, IZarodInventoryArchetype b) => Compare(a, b, 0, 0);
    private int LowToHighPriceComparer(IZarodInventoryArchetype a, IZarodInventoryArchetype b) => Compare(a, b, GetGridListInfo(a).lowestSellPrice, GetGridListInfo(b).lowestSellPrice);
    /// <summary>
    /// The values are swapped to put the highest first: with a at 30 and b at 50, Compare gets 50
    /// and 30, returns a positive number, and b goes ahead.
    /// </summary>
    private int HighToLowPriceComparer(IZarodInventoryArchetype a, IZarodInventoryArchetype b) => Compare(a, b, GetGridListInfo(b).lowestSellPrice, GetGridListInfo(a).lowestSellPrice);
    private int HotnessComparer(IZarodInventoryArchetype a, IZarodInventoryArchetype b) => Compare(a, b, GetGridListInfo(b).numSoldLastDay, GetGridListInfo(a).numSoldLastDay);

    /// <summary>What the player has marked comes first, whatever the order.</summary>
    private int Compare(IZarodInventoryArchetype a, IZarodInventoryArchetype b, int first, int second)
    {
        // b is compared with a because false sorts before true; if only a is marked, the result is
        // negative and a comes first.
        if (GetGridListInfo(b).isWishlisted.CompareTo(GetGridListInfo(a).isWishlisted) is not 0 and var byWish) return byWish;
        if (first != second) return first.CompareTo(second);
        // The player may have something that is no longer traded.
        return _ranks.TryGetValue(a, out var rank) && _ranks.TryGetValue(b, out var other) ? rank.CompareTo(other)
            : string.Compare(a.Name(), b.Name(), StringComparison.CurrentCultureIgnoreCase);
    }

    private void ShowFilteredItems(int option)
    {
        _currentFilter = (FilterType)option;
        PopulateFilteredList();
        // Null chooses the first thing shown, so the new list has to be ready by now.
        SelectItem(null);
    }

    private void RefreshItemSearchData()
    {
        _activeSearch = searchBar.Text.Length > 0;
        _searchedItems.Clear();
        // Lowered once here, as Contains lowers only the name.
        var term = searchBar.Text.ToLowerInvariant();
        if (_activeSearch) _searchedItems.AddRange(_filteredItems.Where(item => Matches(item, term)));
        RedrawVirtualList();
    }

    // A crate is found by all that is in it, as far as that is known by now.
    private static bool Matches(IZarodInventoryArchetype item, string term) => item switch
    {
        KeystoneArchetype keystone => Contains(keystone.Name, term) || keystone.IncludesSearchTerm(term),
        KeystoneCrateArchetype crate => Contains(crate.Name, term)
            || crate is CrewKeystoneCrateArchetype own && ArchetypeCache.Get.GetCached(own.CrewArchetypeId) is CrewArchetype crew && Contains(crew.Name, term)
            || crate.KeystoneIds.Any(id => ArchetypeCache.Get.GetCached(id) is KeystoneArchetype inside && inside.IncludesSearchTerm(term)),
        _ => false,
    };

    /// <summary>
    /// Expects a term already in lower case; a capital letter in it would never match.
    /// </summary>
    private static bool Contains(string name, string term) => name.ToLowerInvariant().Contains(term, StringComparison.Ordinal);
}
