namespace Engine;

/// <summary>An interface element that a canvas draws. Its shape is kept until it says that it has changed.</summary>
public abstract class Graphic : Component
{
    private int _atlasVersion;
    private int _lastSeen;

    public Color Color
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            MarkChanged();
        }
    } = Color.White;

    /// <summary>A factor for the alpha of the colour and the canvas groups; for fades that leave the colour alone.</summary>
    public float Alpha
    {
        get;
        set
        {
            if (field.Equals(value)) return;
            field = value;
            IsStale = true;
        }
    } = 1;

    /// <summary>Whether a pointer over it stops here; a transparent one can still catch.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>The way in which the element is drawn; null for the common way, which joins all its neighbours in one draw call.</summary>
    public Material? Material
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SceneTree.InterfaceChanged();
        }
    }

    /// <summary>Whether the element shows only where the innermost shaped mask around it hides the others.</summary>
    public bool CutsOut
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SceneTree.InterfaceChanged();
        }
    }

    /// <summary>How many canvas units one pixel of the window covers, for edges that must stay one pixel soft.</summary>
    public float PixelSize { get; internal set; } = 1;

    /// <summary>Whether nothing behind its rectangle shines through. The world is not drawn behind one that fills the window.</summary>
    public virtual bool IsOpaque => false;

    /// <summary>When it last came up, as <see cref="Novelty.Now"/> counts.</summary>
    internal double SeenSince { get; set; }
    internal bool WasSeen => _lastSeen > 0;

    internal Shape Shape { get; } = new();

    /// <summary>What the shape covers, in the element's own space.</summary>
    internal Rect Area { get; private set; }

    internal bool HasChanged { get => field || _atlasVersion != Atlas.Version; private set; } = true;

    /// <summary>Whether the shape has to be written to the canvas again, though it is right.</summary>
    internal bool IsStale { get; set; } = true;

    /// <summary>Has the shape built anew before the next picture.</summary>
    public void MarkChanged() => HasChanged = true;

    /// <summary>Whether a point in the element's own space touches it.</summary>
    public virtual bool Contains(Vector2 point) => Rect.LocalRect.Contains(point);

    /// <summary>Fills the shape, in the element's own space.</summary>
    protected abstract void Build(Shape shape);

    protected override void OnRectChanged() => MarkChanged();

    internal override void RunningChanged() => SceneTree.InterfaceChanged();

    /// <summary>Notes that it is among what is shown; the number of that rises by one with each change.</summary>
    internal void See(int picture)
    {
        if (_lastSeen != picture - 1) SeenSince = Novelty.Now;
        _lastSeen = picture;
    }

    internal void Rebuild()
    {
        HasChanged = false;
        _atlasVersion = Atlas.Version;
        IsStale = true;
        Shape.Clear();
        try
        {
            Build(Shape);
            for (var i = 0; i < Object.Components.Count; i++)
                if (Object.Components[i] is IShapeModifier modifier) modifier.Modify(this, Shape);
        }
        catch (Exception e) { Log.Exception(e, $"Drawing {Object.Path}"); }
        Area = Shape.Area;
    }
}
