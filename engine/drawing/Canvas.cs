using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Draws the interface elements below it. One without a canvas above it covers the window: its rectangle is centred on 0
/// and measured in units that grow with the window.
/// </summary>
public sealed class Canvas : Component
{
    public static readonly Vector2 Reference = new(1920, 1080);

    private static readonly List<Canvas> _roots = [];

    /// <summary>Higher ones lie on top. A canvas below another one stays in its place among the elements there until it has an order of its own.</summary>
    public int SortOrder
    {
        get;
        set
        {
            if (field == value && HasOrder) return;
            field = value;
            HasOrder = true;
            SceneTree.InterfaceChanged();
        }
    }

    public CanvasFit Fit
    {
        get;
        set
        {
            field = value;
            FitToWindow();
        }
    }

    /// <summary>Pixels of the window per unit.</summary>
    public float Scale { get; private set; } = 1;

    internal bool HasOrder { get; private set; }

    /// <summary>The uppermost element under a point of the window that catches the pointer. Points count in pixels from the lower left.</summary>
    public static Graphic? Pick(Vector2 pixel) => CanvasBatcher.Pick(pixel);

    /// <summary>Whether all canvas groups above a component let it be used.</summary>
    public static bool IsInteractable(Component component)
    {
        for (var o = component.Object; o is not null; o = o.Parent)
        {
            if (o.Get<CanvasGroup>() is not { IsRunning: true } group) continue;
            if (!group.Interactable) return false;
            if (group.IgnoresParents) break;
        }
        return true;
    }

    /// <summary>The canvas that an element is measured by: the highest one above it.</summary>
    public static Canvas? RootOf(SceneObject element)
    {
        Canvas? found = null;
        for (var o = element; o is not null; o = o.Parent) found = o.Get<Canvas>() ?? found;
        return found;
    }

    /// <summary>From a point of the window, in pixels from the lower left, to canvas units.</summary>
    public Vector2 FromScreen(Vector2 pixel) => (pixel - Window.Size / 2) / RootScale;

    /// <summary>From canvas units to a point of the window, in pixels from the lower left.</summary>
    public Vector2 ToScreen(Vector2 point) => point * RootScale + Window.Size / 2;

    internal static ReadOnlySpan<Canvas> Roots => CollectionsMarshal.AsSpan(_roots);

    private float RootScale => (RootOf(Object) ?? this).Scale;

    internal static void FitAll()
    {
        foreach (var canvas in _roots) canvas.FitToWindow();
    }

    internal override void RunningChanged()
    {
        SceneTree.InterfaceChanged();
        if (!IsRunning) _roots.Remove(this);
        else if (RootOf(Object) == this)
        {
            _roots.Add(this);
            FitToWindow();
        }
    }

    protected override void OnParentChanged()
    {
        _roots.Remove(this);
        if (IsRunning) RunningChanged();
    }

    private void FitToWindow()
    {
        if (!_roots.Contains(this)) return;
        var ratio = Window.Size / Reference;
        Scale = Math.Max(0.01f, Fit switch
        {
            CanvasFit.Width => ratio.X,
            CanvasFit.Height => ratio.Y,
            _ => Math.Min(ratio.X, ratio.Y),
        });
        (Rect.AnchorMin, Rect.AnchorMax, Rect.Pivot) = (Vector2.Half, Vector2.Half, Vector2.Half);
        Rect.AnchoredPosition = Vector2.Zero;
        Rect.SizeDelta = Window.Size / Scale;
        SceneTree.InterfaceChanged();
    }
}
