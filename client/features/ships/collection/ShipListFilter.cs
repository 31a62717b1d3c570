using static ShipSchematicManager;

namespace Game.ShipCollection;

/// <summary>Says which ships the collection lists, and in what order.</summary>
public sealed class ShipListFilter : Component
{
    // The usual order is that of the sorter.
    private static readonly (string Key, Comparison<ShipPreviewModel>? Order)[] _comparisons =
    [
        ("ShipDetailsSortDefault", null), ("ShipDetailsSortLevel", LevelSort), ("ShipDetailsSortShardProgress", ShardProgressSort),
        ("ShipDetailsSortAlphabetical", AlphabeticalSort), ("ShipDetailsSortOwnership", OwnershipSort), ("ShipDetailsSortUnowned", UnownedSort),
    ];

    private readonly ShipMenuSorter _sorter = new();
    private readonly List<Toggle> _rarityToggles = [];
    private readonly SearchBar searchBar = null!;
    private readonly DropDown _dropdown = null!;

    // The toggle that is on; -1 for ships of any rarity.
    private int _currentRarity = -1;

    /// <summary>The skirmish that a ship is chosen for; null for the usual order.</summary>
    public GameEvent? GameEvent { set => _sorter.GameEvent = value; }

    /// <summary>The voyage that a ship is chosen for; null for the usual order.</summary>
    public VoyageContext? VoyageContext { set => _sorter.VoyageContext = value; }

    public Signal OnFilterChange { get; } = new();

    public Comparison<ShipPreviewModel> CurrentComparison => _comparisons[Math.Max(0, _dropdown.Value)].Order ?? _sorter.Compare;

    public static int LevelSort(ShipPreviewModel x, ShipPreviewModel y) => y.ShipPreviewEntry.Level.CompareTo(x.ShipPreviewEntry.Level);

    public static int ShardProgressSort(ShipPreviewModel x, ShipPreviewModel y) => y.PercentComplete.CompareTo(x.PercentComplete);

    public static int AlphabeticalSort(ShipPreviewModel x, ShipPreviewModel y) => string.CompareOrdinal(x.Ship.name, y.Ship.name);

    public static int OwnershipSort(ShipPreviewModel x, ShipPreviewModel y) => y.IsOwned.CompareTo(x.IsOwned);

    public static int UnownedSort(ShipPreviewModel x, ShipPreviewModel y) => OwnershipSort(y, x);

    public bool Contains(ShipPreviewEntry entry)
    {
        if (entry.info?.ship is not { } ship) return false;
        return (_currentRarity < 0 || ship.rarity == _currentRarity + 1)
            && (searchBar.Text.Length == 0 || Matches(ship.name) || ship.traits.Exists(trait => Matches(ConfigFromServer.Instance.NameForShipTrait(trait))));
    }

    /// <summary>Shows all ships in the usual order again. Nobody hears of it.</summary>
    public void Clear()
    {
        _currentRarity = -1;
        foreach (var toggle in _rarityToggles) toggle.SetQuietly(false);
        searchBar.Reset();
        _dropdown.SetQuietly(0);
    }

    /// <summary>Leaves only these rarities to choose from.</summary>
    public void RestrictToggleRange(int minRarity, int maxRarity)
    {
        foreach (var (i, toggle) in _rarityToggles.Index()) toggle.Interactable = i + 1 >= minRarity && i + 1 <= maxRarity;
    }

    public void EnableAllToggles() => RestrictToggleRange(1, _rarityToggles.Count);

    protected override void OnCreated()
    {
        _dropdown.Keys = [.. _comparisons.Select(comparison => comparison.Key)];
        _dropdown.OnChanged.Add(_ => OnFilterChange.Raise());
        foreach (var toggle in _rarityToggles) toggle.OnChanged.Add(_ => OnToggleChanged());
        searchBar.OnSearched.Add(OnFilterChange.Raise);
    }

    private bool Matches(string name) => name.Contains(searchBar.Text, StringComparison.InvariantCultureIgnoreCase);

    private void OnToggleChanged()
    {
        // The one that goes off tells it, too.
        var rarity = _rarityToggles.FindIndex(toggle => toggle.IsOn);
        if (rarity == _currentRarity) return;
        _currentRarity = rarity;
        OnFilterChange.Raise();
    }
}
