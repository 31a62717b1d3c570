namespace Engine;

/// <summary>
/// A scene file made ready: classes, converted values and links in the order in which they are needed, so that making the
/// scene again reads and looks up nothing.
/// </summary>
internal sealed class ScenePlan(ElementPlan[] elements, int componentCount, Action<MadeScene>[] links, IReadOnlyList<SceneException> problems, IReadOnlyList<SceneReference> references)
{
    /// <summary>The faults of the file. All else is made.</summary>
    public IReadOnlyList<SceneException> Problems { get; } = problems;

    /// <summary>What the file asks for by name, for the check of all files.</summary>
    public IReadOnlyList<SceneReference> References { get; } = references;

    /// <summary>Makes the objects and switches them on together, so that their first callbacks find everything in place.</summary>
    public List<SceneObject> Make(SceneObject? parent)
    {
        var made = new MadeScene(new SceneObject[elements.Length], new Component[componentCount]);
        var roots = new List<SceneObject>(1);
        for (var i = 0; i < elements.Length; i++)
        {
            var element = elements[i];
            var isRoot = element.Parent < 0;
            var o = new SceneObject(element.Name, isRoot ? parent : made.Objects[element.Parent], element.IsActive && !isRoot, element.IsRect);
            made.Objects[i] = o;
            if (isRoot) roots.Add(o);
            if (element.Tag is not null) o.Tag = element.Tag;
            if (element.Layer is { } layer) o.Layer = layer;
            if (o.Transform is RectTransform rect) element.Placement?.Apply(rect);
            foreach (var place in element.Places) place(o.Transform);
            foreach (var component in element.Components) made.Components[component.Index] = component.Make(o);
        }
        foreach (var link in links) link(made);
        // Whoever gets the objects can fill all parts of a widget before it is first seen.
        foreach (var component in made.Components) (component as Widget)?.Prepare();
        for (var i = 0; i < elements.Length; i++)
            if (elements[i] is { Parent: < 0, IsActive: true }) made.Objects[i].SetActive(true);
        return roots;
    }
}

/// <summary>One making of a plan, by the numbers that the plan gives objects and components.</summary>
internal sealed record MadeScene(SceneObject[] Objects, Component[] Components);

/// <summary>Something that a scene file names and that must exist elsewhere.</summary>
internal readonly record struct SceneReference(Where Where, string Kind, string Name);

internal sealed class ElementPlan(int parent, string name)
{
    /// <summary>The number of the object above, or -1.</summary>
    public int Parent { get; } = parent;

    public string Name { get; set; } = name;
    public bool IsActive { get; set; } = true;
    public bool? IsRect { get; set; }
    public string? Tag { get; set; }
    public int? Layer { get; set; }
    public Placement? Placement { get; set; }
    public float? Width { get; set; }
    public float? Height { get; set; }
    public List<Action<Transform>> Places { get; } = [];
    public List<ComponentPlan> Components { get; } = [];

    /// <summary>The component that the element is written for.</summary>
    public ComponentPlan? Main { get; set; }
}

internal sealed class ComponentPlan(ComponentInfo info, int index)
{
    private readonly List<Action<Component>> _setters = [];

    public ComponentInfo Info { get; } = info;
    public int Index { get; } = index;

    public void Add(Action<Component> setter) => _setters.Add(setter);

    public Component Make(SceneObject o)
    {
        var component = o.Add(Info.Type);
        foreach (var setter in _setters) setter(component);
        return component;
    }
}
