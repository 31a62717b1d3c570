namespace Engine;

/// <summary>An element that a call to <see cref="Gui"/> has made, kept for the same call in the next frame.</summary>
internal sealed class GuiNode(string kind, SceneObject o)
{
    private readonly List<GuiNode> _children = [];
    private int _used;

    public string Kind { get; } = kind;
    public SceneObject Object { get; } = o;

    /// <summary>Whether the player has used the element since the last frame.</summary>
    public bool IsTouched { get; set; }

    /// <summary>Whether the player has used it or anything in it since the last frame.</summary>
    public bool IsTouchedWithin => IsTouched || _children.Exists(static c => c.IsTouchedWithin);

    /// <summary>For a list: the first row that was shown.</summary>
    public int FirstRow { get; set; }

    /// <summary>The object below which the node's own elements go.</summary>
    public SceneObject Inside { get; set; } = o;

    public bool IsEmpty => _children.Count == 0;

    /// <summary>The element that stood here in the last frame, if it is of the same kind; otherwise a new one in its place.</summary>
    public GuiNode Next(string kind, Action<GuiNode> make)
    {
        var at = _used++;
        if (at < _children.Count && _children[at].Kind == kind && _children[at].Object.Live() is not null) return _children[at];
        // A window has a name of its own and is known by it after the one before it was closed.
        var later = kind.Contains(':') ? _children.FindIndex(at, c => c.Kind == kind && c.Object.Live() is not null) : -1;
        if (later > at)
        {
            Remove(at, later - at);
            return _children[at];
        }
        if (at < _children.Count) Remove(at, 1);
        var node = new GuiNode(kind, new SceneObject(kind, Inside));
        _children.Insert(at, node);
        node.Object.SiblingIndex = at;
        make(node);
        return node;
    }

    /// <summary>Ends the frame for this element: what nobody asked for again goes.</summary>
    public void Close()
    {
        Remove(_used, _children.Count - _used);
        _used = 0;
    }

    private void Remove(int first, int count)
    {
        for (var i = first; i < first + count; i++) _children[i].Object.DestroyNow();
        _children.RemoveRange(first, count);
    }
}
