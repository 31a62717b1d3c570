namespace Engine;

/// <summary>
/// Any number of rows that look alike, one below the other. Only those in view exist; one that is scrolled away comes back as
/// the next one at the other end.
/// </summary>
public sealed class List : Component
{
    // Rows beyond the edges, so that a quick pull never shows a gap.
    private const int Spare = 1;

    // The room for the scroll bar beside the rows.
    private const float BarRoom = 20;

    private readonly Dictionary<int, SceneObject> _rows = [];
    private readonly Stack<SceneObject> _idle = [];
    private readonly List<int> _left = [];
    private Action<SceneObject, int>? _fill;
    private (int First, int End) _range;

    /// <summary>The name of the template that each row is made from.</summary>
    public string Template { get; set; } = "";

    /// <summary>The height of a row; 0 takes that of the template.</summary>
    public float RowHeight { get; set; }
    public float Gap { get; set; } = 8;

    /// <summary>The scroll view around the rows; the list makes one on its own element if there is none.</summary>
    public ScrollView? View { get; set; }

    public int Count { get; private set; }

    /// <summary>Shows these items; each row in view is filled with the one that it stands for.</summary>
    public void Show<T>(IReadOnlyList<T> items, Action<SceneObject, T> fill) => Show(items.Count, (row, index) => fill(row, items[index]));

    public void Show(int count, Action<SceneObject, int> fill)
    {
        (Count, _fill) = (count, fill);
        Refresh();
    }

    /// <summary>Fills the rows in view again, after what they show has changed.</summary>
    public void Refresh()
    {
        // A list that is filled before it was ever seen shows its rows when it is.
        if (View?.Content is null) return;
        while (_rows.Count > 0) Park(_rows.Keys.First());
        _range = default;
        if (RowHeight <= 0 && Count > 0) MeasureRow();
        View.Content.Height = MathF.Max(0, Count * Step - Gap);
        Update();
    }

    /// <summary>Scrolls so that a row stands in the middle, as far as that goes.</summary>
    public void ScrollTo(int index)
    {
        if (View?.Content is null) return;
        var hidden = View.Content.Height - View.Rect.Height;
        if (hidden > 0) View.VerticalPosition = 1 - Math.Clamp((index * Step + (RowHeight - View.Rect.Height) / 2) / hidden, 0, 1);
        Update();
    }

    /// <summary>The row of an item, or null while it is out of view.</summary>
    public SceneObject? RowAt(int index) => _rows.GetValueOrDefault(index);

    protected override void OnCreated()
    {
        View ??= Object.GetOrAdd<ScrollView>();
        // A copied list has the rows of its original, which nobody would fill.
        View.Content?.Object.ClearChildren();
        View.OnChanged.Add(_ => Update());
    }

    protected override void OnStarted()
    {
        if (_fill is not null && _range == default) Refresh();
    }

    protected override void OnRectChanged() => Update();

    private float Step => RowHeight + Gap;

    private void Update()
    {
        if (_fill is null || View?.Content is null || RowHeight <= 0) return;
        var (top, height) = (View.Content.AnchoredPosition.Y, View.Rect.Height);
        var first = Math.Clamp((int)MathF.Floor(top / Step) - Spare, 0, Count);
        var end = Math.Clamp((int)MathF.Ceiling((top + height) / Step) + Spare, first, Count);
        if (_range == (first, end)) return;
        _range = (first, end);

        foreach (var index in _rows.Keys)
            if (index < first || index >= end) _left.Add(index);
        foreach (var index in _left) Park(index);
        _left.Clear();
        for (var index = first; index < end; index++)
            if (!_rows.ContainsKey(index)) Place(index);
        foreach (var row in _idle) row.SetActive(false);
    }

    private void Place(int index)
    {
        var row = _idle.TryPop(out var idle) ? idle : Make();
        _rows[index] = row;
        row.Rect.Place(1, index * Step, RowHeight);
        row.SetActive(true);
        _fill!(row, index);
    }

    private void Park(int index)
    {
        if (_rows.Remove(index, out var row) && row.Live() is not null) _idle.Push(row);
    }

    private SceneObject Make()
    {
        var row = Templates.Create(Template, View!.Content!.Object);
        (row.Rect.AnchorMin, row.Rect.AnchorMax) = (new(0, 1), new(1, 1));
        var right = View.VerticalBar is null ? 0 : BarRoom;
        row.Rect.SizeDelta = new(-right, row.Rect.Height);
        row.Rect.AnchoredPosition = new(-right * row.Rect.Pivot.X, 0);
        return row;
    }

    private void MeasureRow()
    {
        var row = Make();
        _idle.Push(row);
        var wanted = row.Get<LayoutElement>()?.Height ?? -1;
        RowHeight = wanted > 0 ? wanted : MathF.Max(1, row.Rect.Height);
    }
}
