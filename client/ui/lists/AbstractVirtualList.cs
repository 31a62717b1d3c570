namespace VirtualList;

/// <summary>
/// A scroll view over any number of items that has cells only for those in view. What scrolls out of sight waits in a pool and
/// comes back as the cell of another item.
/// </summary>
public abstract class AbstractVirtualList : Component
{
    private readonly Dictionary<int, Cell> _activeCells = [];
    private readonly List<Cell> _pool = [];
    private (int Start, int End) _activeIndices;
    private SceneObject? _poolParent;
    private IPrefabSource? _prefabSource;
    private int? _wantedCenter;
    private bool _isCreated;
    private bool _isFilling;
    private int _updates;

    // The number of cells at the head of the pool that have been parked.
    private int _poolCommits;

    /// <summary>Raised with each cell that goes back to the pool.</summary>
    public Signal<SceneObject> OnItemReturnedToPool { get; } = new();

    /// <summary>The template of all cells for which the source names no other.</summary>
    public string tilePrefab { get; set; } = "";

    /// <summary>The number of cells beyond those in view, at each end.</summary>
    public int buffer { get; set; }

    /// <summary>Free room inside the edges: left, top, right, bottom.</summary>
    public Vector4 padding { get; set; }

    public ScrollView scrollRect => field ??= Object.GetOrAdd<ScrollView>();

    /// <summary>The cells that exist now are those of the items from here to <see cref="EndIndex"/>.</summary>
    public int StartIndex => _activeIndices.Start;

    /// <summary>The first item after those that have a cell.</summary>
    public int EndIndex => _activeIndices.End;

    public int ItemCount => Source?.Count ?? 0;

    public RectTransform Viewport => Rect;

    /// <summary>The object that holds the cells not in use, all hidden at once.</summary>
    public SceneObject PoolParent => _poolParent ??= new("PoolParent", Object, active: false);

    protected IListSource? Source { get; private set; }
    protected IPrefabDimensionsSource? PrefabDimensionsSource { get; private set; }

    protected RectTransform Content => scrollRect.Content!;

    // A list that was given items before it was first seen shows them once it is.
    private bool IsReady => _isCreated && scrollRect.Content is not null;

    /// <summary>The cell of an item, or null while it has none.</summary>
    public SceneObject? GetCell(int index) => _activeCells.GetValueOrDefault(index)?.View;

    public void SetSource(IListSource? source)
    {
        TakeSource(source);
        Invalidate();
    }

    public void RemoveSource() => SetSource(null);

    public void SetSourceAndCenterOn(IListSource? source, int index)
    {
        TakeSource(source);
        CenterOn(index);
    }

    /// <summary>Scrolls so that an item stands in the middle, as far as that goes.</summary>
    public void CenterOn(int index)
    {
        _wantedCenter = IsReady ? null : index;
        if (!IsReady) return;
        Layout.Force(Rect);
        OnInvalidate();
        scrollRect.Stop();
        Content.AnchoredPosition = GetCenteredScrollPosition(index);
        UpdateVisibilityDisjoint(CalculateActiveIndices());
    }

    /// <summary>Shows all items anew, after they have changed.</summary>
    public void Invalidate()
    {
        if (!IsReady) return;
        OnInvalidate();
        UpdateVisibilityDisjoint(CalculateActiveIndices());
    }

    /// <summary>Forgets the items and destroys all cells.</summary>
    public void Clear()
    {
        TakeSource(null);
        foreach (var cell in _activeCells.Values) ReturnToPool(cell);
        _activeCells.Clear();
        _activeIndices = default;
        _pool.Clear();
        _poolCommits = 0;
        _poolParent?.DestroyNow();
        _poolParent = null;
        scrollRect.Content?.Object.ClearChildren();
    }

    protected override void OnCreated()
    {
        if (tilePrefab.Length == 0) Log.Error("VirtualList does not have a Tile Prefab set. ");
        // A copied list comes with the cells of its original.
        _poolParent?.ClearChildren();
        scrollRect.Content?.Object.ClearChildren();
        (scrollRect.Horizontal, scrollRect.Vertical) = (ScrollAxis == 0, ScrollAxis == 1);
        _isCreated = true;
    }

    protected override void OnStarted()
    {
        if (_wantedCenter is { } index) CenterOn(index);
        else Invalidate();
        scrollRect.OnChanged.Add(_ => UpdateVisibility());
    }

    protected override void OnRectChanged()
    {
        if (!IsReady) return;
        foreach (var (index, cell) in _activeCells) PositionCell(cell.View, index);
        UpdateVisibility();
    }

    /// <summary>0 for a list that scrolls to the side, 1 for one that scrolls down.</summary>
    protected abstract int ScrollAxis { get; }

    /// <summary>Measures the content anew.</summary>
    protected abstract void OnInvalidate();

    protected abstract void PositionCell(SceneObject view, int index);

    /// <summary>The first item in a window, and the one after the last, give or take. The window counts from the content's upper left corner.</summary>
    protected abstract (int, int) CalculateRawIndices(Rect window);

    /// <summary>Where the content has to be for an item to stand in the middle.</summary>
    protected abstract Vector2 GetCenteredScrollPosition(int index);

    protected float PaddingForAxis(int axis) => axis == 0 ? padding.X : padding.Y;

    protected float PaddingBehind(int axis) => axis == 0 ? padding.Z : padding.W;

    protected void SetContentLength(float length)
    {
        if (ScrollAxis == 0) Content.Width = length;
        else Content.Height = length;
    }

    /// <summary>The place of the content that has a stretch of it in the middle of the window, without going past its ends.</summary>
    protected Vector2 Center(float start, float length)
    {
        var (view, whole) = (Viewport.Size[ScrollAxis], Content.Size[ScrollAxis]);
        var offset = Math.Clamp(start - (view - length) * 0.5f, 0, MathF.Max(0, whole - view));
        return ScrollAxis == 0 ? new(-offset, 0) : new(0, offset);
    }

    /// <summary>How large the template of the cells is by itself.</summary>
    protected Vector2 MeasureTile()
    {
        var cell = TakeFromPool(tilePrefab);
        _pool.Add(cell);
        var (size, wish) = (cell.View.Rect.Size, cell.View.Get<LayoutElement>());
        CommitPool();
        return new(wish?.Width > 0 ? wish.Width : size.X, wish?.Height > 0 ? wish.Height : size.Y);
    }

    private void TakeSource(IListSource? source) =>
        (Source, _prefabSource, PrefabDimensionsSource) = (source, source as IPrefabSource, source as IPrefabDimensionsSource);

    private (int Start, int End) CalculateActiveIndices()
    {
        if (Source is null) return default;
        var (size, pivot, at) = (Content.Size, Content.Pivot, Content.AnchoredPosition);
        var window = new Rect(new(size.X * pivot.X - at.X, at.Y + size.Y * (1 - pivot.Y)), Viewport.Size);
        var (a, b) = CalculateRawIndices(window);
        return (Math.Max(Math.Min(a, b) - buffer, 0), Math.Min(Math.Max(a, b) + buffer, ItemCount));
    }

    /// <summary>Updates the cells after scrolling: touches only the items that come and go.</summary>
    private void UpdateVisibility()
    {
        var next = CalculateActiveIndices();
        var (start, end) = _activeIndices;
        if (next == _activeIndices) return;
        // A cell that is being filled may move the list. Those after it still show what they showed before.
        if (_isFilling || start >= next.End || end <= next.Start)
        {
            UpdateVisibilityDisjoint(next);
            return;
        }
        BeginFilling(next);
        for (var i = Math.Min(next.End, start) - 1; i >= next.Start; i--)
            if (!ActivateCell(i)) return;
        for (var i = Math.Max(next.Start, end); i < next.End; i++)
            if (!ActivateCell(i)) return;
        EndFilling();
    }

    /// <summary>Fills the cells of all items in view anew.</summary>
    private void UpdateVisibilityDisjoint((int Start, int End) next)
    {
        BeginFilling(next);
        for (var i = next.Start; i < next.End; i++)
            if (!ActivateCell(i)) return;
        EndFilling();
    }

    private void BeginFilling((int Start, int End) next)
    {
        _updates++;
        (_isFilling, _activeIndices) = (true, next);
        DeactivateCellsBeside(next);
    }

    private void EndFilling()
    {
        _isFilling = false;
        CommitPool();
    }

    /// <summary>
    /// False when the cell has changed the list, as that of an offer does which turns out to be over: the other cells have been
    /// brought up to date then.
    /// </summary>
    private bool ActivateCell(int index)
    {
        var update = _updates;
        var prefab = _prefabSource?.PrefabAt(index) ?? tilePrefab;
        if (_activeCells.TryGetValue(index, out var cell) && cell.Prefab != prefab)
        {
            ReturnToPool(cell);
            cell = null;
        }
        if (cell is null)
        {
            cell = TakeFromPool(prefab);
            _activeCells[index] = cell;
            cell.View.SetParent(Content.Object);
            if (update != _updates) return false;
        }
        PositionCell(cell.View, index);
        try { Source?.SetItem(cell.View, index); }
        // One item that cannot be shown must not take the others with it.
        catch (Exception e) { Log.Exception(e, $"Item {index} of {Object.Path}"); }
        return update == _updates;
    }

    private void DeactivateCellsBeside((int Start, int End) next)
    {
        foreach (var (index, cell) in _activeCells)
            if ((index < next.Start || index >= next.End) && _activeCells.Remove(index)) ReturnToPool(cell);
    }

    private void ReturnToPool(Cell cell)
    {
        OnItemReturnedToPool.Raise(cell.View);
        _pool.Add(cell);
    }

    private Cell TakeFromPool(string prefab)
    {
        for (var i = _pool.Count - 1; i >= 0; i--)
        {
            var cell = _pool[i];
            if (cell.Prefab != prefab) continue;
            _pool.RemoveAt(i);
            if (i < _poolCommits) _poolCommits--;
            return cell;
        }
        return new(Templates.Create(prefab, Content.Object), prefab);
    }

    /// <summary>Parks what this update has left over. A cell that left and came back meanwhile has never moved.</summary>
    private void CommitPool()
    {
        for (; _poolCommits < _pool.Count; _poolCommits++) _pool[_poolCommits].View.SetParent(PoolParent);
    }

    private sealed record Cell(SceneObject View, string Prefab);
}
