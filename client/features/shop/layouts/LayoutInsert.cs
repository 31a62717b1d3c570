using System.Globalization;
using CorvaneEngine;

/// <summary>
/// The goods of a store as tiles: in two rows that grow to the right, as the server has arranged them. The screen around it says
/// which store it is, and hears what other goods would cost.
/// </summary>
public sealed class LayoutInsert : Component
{
    /// <param name="cost">What other goods cost now.</param>
    /// <param name="end">When they come by themselves; no moment where they never do.</param>
    public delegate void RefreshHandler(CurrencyAmount cost, Timestamp end);

    private const string AdaptiveOffer = "adaptive_offer";

    // These hold the tiles of all events.
    private static readonly string[] _eventLayouts = ["event", "event_ships"];

    private readonly SceneObject layoutContainer = null!;
    private readonly ScrollView scrollRect = null!;
    private readonly List<StoreContentPrefab> _tiles = [];
    private RefreshHandler? Refresh;
    private Action? reOpenAction;
    private string name = "main";
    private string? gameEventSymbol;
    private string? _shown;
    private int _request;

    /// <summary>The tiles have been placed.</summary>
    public Signal OnContent { get; } = new();

    /// <summary>The store could not be had, and the player has been told so.</summary>
    public Signal OnFailure { get; } = new();

    /// <summary>The width and height of a cell.</summary>
    public Vector2 gridSize { get; set; } = new(522, 513);

    /// <summary>Between the cells, in both directions.</summary>
    public int gutterSize { get; set; } = 40;

    /// <summary>The templates that a layout may name.</summary>
    public string[] allowedPrefabs { get; set; } = [];

    public ScrollView ScrollRect => scrollRect;
    public IReadOnlyList<StoreContentPrefab> Tiles => _tiles;

    /// <summary>Whether nothing is shown because the last answer was none.</summary>
    public bool HasFailed { get; private set; }

    /// <param name="layoutName">The name of a store, for <see cref="Open"/>.</param>
    /// <param name="reOpen">Shows the screen again, after a purchase.</param>
    /// <param name="eventSymbol">The event whose tiles are shown where those of all stand together.</param>
    public void Set(string layoutName, RefreshHandler? refresh, Action? reOpen, string? eventSymbol = null)
    {
        if (eventSymbol != gameEventSymbol) _shown = null;
        (name, Refresh, reOpenAction, gameEventSymbol) = (layoutName, refresh, reOpen, eventSymbol);
    }

    /// <summary>Shows the store that has been named.</summary>
    public void Open()
    {
        var symbol = name == AdaptiveOffer ? null : ConfigFromServer.Instance.platform.commerce.storeFronts.Find(front => front.name == name)?.symbol;
        var isOpen = symbol is not null && IsOpen(symbol);
        if (!isOpen) Clear();
        if (symbol is not null) Fetch(CommerceMessages.GetStoreLayout(symbol), lockUI: false, isOpen);
    }

    /// <summary>Shows the shop of a faction. Where it is open already, its goods stay until the new ones have come.</summary>
    public void OpenFactionLayout(string layoutId)
    {
        var isOpen = IsOpen(layoutId);
        if (!isOpen) Clear();
        Fetch(FactionMessages.StoreLayout(layoutId), lockUI: isOpen, isOpen);
    }

    /// <summary>Asks a faction for other goods.</summary>
    public void RefreshFactionLayout(string layoutId) => Fetch(FactionMessages.RefreshStoreLayout(layoutId), lockUI: true, isOpen: false, FactionShopService.InvalidateSources);

    public void DisplayLayout(StoreLayout layout)
    {
        Clear();
        _shown = layout.symbol;
        if (layout.refreshable)
        {
            var guard = layout.refreshGuard;
            Refresh?.Invoke(guard?.cost ?? new(), guard?.timeSecondsRemain ?? default);
        }
        var (column, row, lastRows) = (0, 0, 0);
        foreach (var (index, grid) in layout.grids.Index())
        {
            if (!IsShown(layout, grid) || grid.primary_content is null || DisplayItem(column, row, grid.format ?? "") is not { } tile) continue;
            tile.Set(grid, layout.symbol ?? "", index, reOpenAction);
            _tiles.Add(tile);
            var (columns, rows) = SizeOf(grid.format!);
            (column, row) = rows > 1 || row > 0 ? (column + columns, 0) : (column, row + 1);
            lastRows = rows;
        }
        var waiting = lastRows < 2 && row > 0 ? 1 : 0;
        layoutContainer.Rect.Width = (gridSize.X + gutterSize) * (column + waiting);
        AppsFlyerDelegate.TrackTimePortalOpened(layout.symbol ?? "");
        OnContent.Raise();
    }

    public void Close()
    {
        Clear();
        _request++;
        (Refresh, reOpenAction) = (null, null);
        EntitlementMessages.RefreshEntitlements();
    }

    private bool IsOpen(string symbol) => _shown == symbol && _tiles.Count > 0;

    /// <param name="isOpen">Whether the same goods are shown already, and the player has bought some.</param>
    private async void Fetch(NetMsg.Builder request, bool lockUI, bool isOpen, Action? onSuccess = null)
    {
        var number = ++_request;
        HasFailed = false;
        var reply = await request.SendAsync(lockUI);
        if (!reply.IsError) onSuccess?.Invoke();
        // Another store may be open by now, or none.
        if (number != _request || IsDestroyed) return;
        if (ErrorPanel.TryHandleError(reply, isOpen))
        {
            HasFailed = !isOpen;
            if (HasFailed) OnFailure.Raise();
        }
        else DisplayLayout(Ephemeral.DeserializeResponse<StoreLayout>(reply));
    }

    private bool IsShown(StoreLayout layout, StoreLayoutGrid grid) =>
        !_eventLayouts.Contains(layout.symbol) || gameEventSymbol is not null && grid.event_owner_symbol == gameEventSymbol;

    private StoreContentPrefab? DisplayItem(int column, int row, string template)
    {
        if (!allowedPrefabs.Contains(template))
        {
            Log.Warning($"Improperly formatted store item: {template} in {Object.Name}");
            return null;
        }
        var tile = Templates.Create<StoreContentPrefab>(template, layoutContainer);
        tile.Rect.AnchoredPosition = new((gridSize.X + gutterSize) * column, -(gridSize.Y + gutterSize) * row);
        return tile;
    }

    /// <summary>How many columns and rows a tile takes: "StoreTile_1x2" is high.</summary>
    private static (int Columns, int Rows) SizeOf(string format)
    {
        var size = format[(format.LastIndexOf('_') + 1)..].Split('x');
        return (Read(size[0]), Read(size.ElementAtOrDefault(1)));

        static int Read(string? number) => int.TryParse(number, CultureInfo.InvariantCulture, out var read) ? read : 0;
    }

    private void Clear()
    {
        foreach (var tile in _tiles) tile.Object.Destroy();
        _tiles.Clear();
        _shown = null;
    }
}
