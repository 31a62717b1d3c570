using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Draws the interface elements below it. One without a canvas above it covers the window: its rectangle is centred on 0
/// and measured in units that grow with the window.
/// </summary>
[Attached]
public sealed class Canvas : Component
{
    public static readonly Vector2 Reference = new(1920, 1080);

    // Pictures that cover the window are as wide as one of 21:9. Some screens that go by that name are a little wider still.
    private const float WidestPicture = 2560;
    private const float JustWider = 1.02f;

    private static readonly List<Canvas> _roots = [];

    /// <summary>Canvases with a higher order lie on top. One below another canvas stays among its elements until an order is set.</summary>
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

    /// <summary>How all canvases grow with the window.</summary>
    public static CanvasFit Fit
    {
        get;
        set
        {
            field = value;
            FitAll();
        }
    }

    /// <summary>Pixels of the window per unit.</summary>
    public static float Scale { get; private set; } = 1;

    internal bool HasOrder { get; private set; }

    /// <summary>The uppermost element under a point, in canvas units, that catches the pointer.</summary>
    /// <param name="counts">What is looked at; null for everything.</param>
    public static Graphic? Pick(Vector2 point, Func<Graphic, bool>? counts = null) => CanvasBatcher.Pick(point, counts);

    /// <summary>Converts a point of the window, in pixels from the lower left, to canvas units.</summary>
    public static Vector2 FromScreen(Vector2 pixel) => (pixel - Window.Size / 2) / Scale;

    /// <summary>Converts canvas units to a point of the window, in pixels from the lower left.</summary>
    public static Vector2 ToScreen(Vector2 point) => point * Scale + Window.Size / 2;

    internal static ReadOnlySpan<Canvas> Roots => CollectionsMarshal.AsSpan(_roots);

    internal static void FitAll()
    {
        var ratio = Window.Size / Reference;
        Scale = Math.Max(0.01f, Fit switch
        {
            CanvasFit.Width => ratio.X,
            CanvasFit.Height => ratio.Y,
            _ => Math.Min(ratio.X, ratio.Y),
        });
        if (Window.Size.X / (Scale * WidestPicture) is > 1 and < JustWider and var beyond) Scale *= beyond;
        foreach (var canvas in _roots) canvas.FitToWindow();
        SceneTree.InterfaceChanged();
    }

    internal override void RunningChanged()
    {
        SceneTree.InterfaceChanged();
        _roots.Remove(this);
        if (!IsRunning || Object.Parent?.GetInParents<Canvas>(includeInactive: true) is not null) return;
        _roots.Add(this);
        FitToWindow();
    }

    protected override void OnParentChanged() => RunningChanged();

    private void FitToWindow()
    {
        (Rect.AnchorMin, Rect.AnchorMax, Rect.Pivot) = (Vector2.Half, Vector2.Half, Vector2.Half);
        Rect.AnchoredPosition = Vector2.Zero;
        Rect.SizeDelta = Window.Size / Scale;
    }
}
