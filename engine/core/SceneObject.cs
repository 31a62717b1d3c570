namespace Engine;

/// <summary>A named node of the scene tree. What it does is up to its components.</summary>
public sealed class SceneObject : IMortal
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private bool _activeSelf = true;
    private bool _isResting;

    /// <summary>Makes an object, below a parent or as a root. Below a rectangle it is a rectangle too, unless told otherwise.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool active = true, bool? isRect = null)
    {
        Name = name;
        _activeSelf = active;
        Transform = isRect ?? parent?.Transform is RectTransform ? new RectTransform(this) : new Transform(this);
        if (parent is null) SceneTree.Roots.Add(this);
        else
        {
            Parent = parent;
            Layer = parent.Layer;
            parent._children.Add(this);
        }
        IsActive = active && (parent?.IsActive ?? true);
        SceneTree.OrderChanged(this);
    }

    public string Name { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>The object's layer, 0 to 31; cameras and picking choose by it.</summary>
    public int Layer { get; set; }

    public SceneObject? Parent { get; private set; }
    public Transform Transform { get; }
    public RectTransform Rect => Transform as RectTransform ?? throw new InvalidOperationException($"{Path} is no interface element");
    public IReadOnlyList<SceneObject> Children => _children;
    public IReadOnlyList<Component> Components => _components;
    public bool IsDestroyed { get; private set; }

    /// <summary>Whether the object itself is switched on, whatever its parents are.</summary>
    public bool ActiveSelf => _activeSelf;

    /// <summary>
    /// Keeps the object off for whoever it belongs to, such as a closed panel. Whether it is on after that says <see cref="SetActive"/>,
    /// which can be called meanwhile.
    /// </summary>
    public bool IsResting
    {
        get => _isResting;
        set
        {
            if (_isResting == value || IsDestroyed) return;
            _isResting = value;
            UpdateActive();
        }
    }

    /// <summary>Whether the object and all above it are switched on.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Roots with this mark stay when another scene is loaded alone.</summary>
    public bool SurvivesLoads { get; set; }

    /// <summary>Raised each time the object stops being active, after its components have heard.</summary>
    internal event Action? SwitchedOff;

    public string Path => Parent is null ? "/" + Name : Parent.Path + "/" + Name;

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            var siblings = Siblings;
            if (!siblings.Remove(this)) return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            SceneTree.OrderChanged(this);
        }
    }

    private List<SceneObject> Siblings => Parent?._children ?? SceneTree.Roots;

    public void SetActive(bool active)
    {
        if (_activeSelf == active || IsDestroyed) return;
        _activeSelf = active;
        UpdateActive();
    }

    public void SetParent(SceneObject? parent, bool keepWorld = false)
    {
        if (parent == Parent || IsDestroyed) return;
        for (var above = parent; above is not null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{Path} cannot go below itself");

        var world = Transform.World;
        Siblings.Remove(this);
        SceneTree.OrderChanged(this);
        _isResting = false;
        Parent = parent;
        Siblings.Add(this);
        Transform.ParentChanged();
        if (keepWorld) PlaceInWorld(world);
        UpdateActive();
        ForEachComponentBelow(c => c.ParentChanged());
        SceneTree.OrderChanged(this);
    }

    public void SetLayerBelow(int layer)
    {
        Layer = layer;
        foreach (var child in _children) child.SetLayerBelow(layer);
    }

    /// <summary>
    /// Copies the object as it is now, with all below it, to the same place under a parent or to the same place in the world.
    /// </summary>
    public SceneObject Copy(SceneObject? parent, bool keepWorld = false) => ObjectCopy.Make(this, parent, keepWorld);

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type, true)!);

    /// <summary>The first component of a class or interface on this object, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T match) return match;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Whether something is this object or lies below it.</summary>
    public bool Holds(SceneObject? part)
    {
        while (part is not null && part != this) part = part.Parent;
        return part is not null;
    }

    /// <summary>The nearest component of a class or interface on this object or above it.</summary>
    public T? GetInParents<T>(bool includeInactive = false) where T : class
    {
        for (var o = this; o is not null; o = o.Parent)
            if ((includeInactive || o.IsActive) && o.Get<T>() is { } match) return match;
        return null;
    }

    /// <summary>The first component of a class or interface on this object or below it, parents before children.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if (child.GetInChildren<T>(includeInactive) is { } match) return match;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, includeInactive);
        return found;
    }

    /// <summary>A descendant by its path below this object, such as "Header/Title".</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            at = at._children.Find(c => c.Name == name);
            if (at is null) return null;
        }
        return at;
    }

    /// <summary>Destroys the object at the end of the frame; until then it lives on.</summary>
    public void Destroy() => SceneTree.DestroyLater(this);

    public void DestroyNow()
    {
        if (IsDestroyed) return;
        _activeSelf = false;
        UpdateActive();
        Bury();
        Siblings.Remove(this);
        SceneTree.OrderChanged(this);
    }

    /// <summary>Destroys all children at once, so that the same frame can make new ones.</summary>
    public void ClearChildren()
    {
        for (var i = _children.Count - 1; i >= 0; i--)
            if (i < _children.Count) _children[i].DestroyNow();
    }

    public override string ToString() => Path;

    internal void RectChanged()
    {
        // By index, since a component may add others while it hears of this.
        for (var i = 0; i < _components.Count; i++)
            if (_components[i].HasCreated) _components[i].RectChanged();
    }

    internal void Remove(Component component) => _components.Remove(component);

    internal void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        if (!includeInactive && !IsActive) return;
        foreach (var component in _components)
            if (component is T match) found.Add(match);
        foreach (var child in _children) child.Collect(found, includeInactive);
    }

    internal void PlaceInWorld(Matrix4x4 world)
    {
        var local = Parent is not null && Matrix4x4.Invert(Parent.Transform.World, out var inverse) ? world * inverse : world;
        if (!Matrix4x4.Decompose(local, out var scale, out var rotation, out var position)) return;
        (Transform.LocalScale, Transform.LocalRotation, Transform.LocalPosition) = (scale, rotation, position);
    }

    private Component Add(Component component)
    {
        if (IsDestroyed) throw new InvalidOperationException($"{Name} is destroyed");
        component.Object = this;
        _components.Add(component);
        if (IsActive) component.Activate();
        return component;
    }

    private void UpdateActive()
    {
        var active = _activeSelf && !_isResting && (Parent?.IsActive ?? true);
        if (active == IsActive) return;
        IsActive = active;
        SceneTree.OrderChanged(this);
        // A callback may switch the object back, or take something away: then those behind it have moved up, and the walk
        // begins anew, which leaves alone what has been done.
        for (var i = 0; i < _components.Count && IsActive == active; i++)
        {
            var component = _components[i];
            if (active) component.Activate();
            else component.Deactivate();
            if (i < _components.Count && _components[i] != component) i = -1;
        }
        if (!active) SwitchedOff?.Invoke();
        for (var i = 0; i < _children.Count && IsActive == active; i++)
        {
            var child = _children[i];
            child.UpdateActive();
            if (i < _children.Count && _children[i] != child) i = -1;
        }
    }

    private void Bury()
    {
        for (var i = _children.Count - 1; i >= 0; i--)
            if (i < _children.Count) _children[i].Bury();
        for (var i = _components.Count - 1; i >= 0; i--)
            if (i < _components.Count) _components[i].Bury();
        IsDestroyed = true;
        _children.Clear();
        _components.Clear();
    }

    private void ForEachComponentBelow(Action<Component> action)
    {
        for (var i = 0; i < _components.Count; i++) action(_components[i]);
        for (var i = 0; i < _children.Count; i++) _children[i].ForEachComponentBelow(action);
    }
}
