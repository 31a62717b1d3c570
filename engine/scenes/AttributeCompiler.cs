using System.Reflection;

namespace Engine;

/// <summary>Turns attributes into what they do to an element and its components.</summary>
internal sealed class AttributeCompiler(SceneDraft draft)
{
    private readonly List<Action> _references = [];

    /// <summary>Whether events that find no method are left to those who use the file.</summary>
    public bool LeavesEvents { get; set; }

    /// <summary>Sets all attributes of an element: on the object, its own component, or else the one that its style has brought.</summary>
    public void SetAll(List<MarkupAttribute> attributes, string tag, ElementPlan element, PartOwner? self, ComponentPlan? styled, PartOwner? owner)
    {
        foreach (var attribute in attributes)
        {
            try
            {
                if (SetCommon(attribute, element)) continue;
                if (self is not null && Set(attribute, self.Component, self)) continue;
                if (styled is not null && Set(attribute, styled, self ?? owner)) continue;
                // What an unknown class has is unknown too.
                if (self is not null || tag == "Object") draft.Note(attribute.Where, $"{tag} has no '{attribute.Name}'");
            }
            catch (FormatException e) { draft.Note(attribute.Where, $"{attribute.Name}: {e.Message}"); }
        }
    }

    /// <summary>Has an attribute set a property, refer to an element or bind an event; false when the class has no such thing.</summary>
    public bool Set(MarkupAttribute attribute, ComponentPlan component, PartOwner? owner)
    {
        if (component.Info.Signal(attribute.Name) is { } signal) Bind(attribute, component, signal, owner);
        else if (component.Info.Attribute(attribute.Name) is not { } member) return false;
        else if (Part.CanBe(member.Type))
        {
            if (owner?.Component == component) owner.Give(member);
            // The element may come later in the file.
            _references.Add(() => Refer(attribute, component, member));
        }
        else SetValue(attribute, component, member);
        return true;
    }

    /// <summary>The element's component of a class, added if need be.</summary>
    public ComponentPlan Extra<T>(ElementPlan element) where T : Component =>
        element.Components.Find(c => c.Info.Type == typeof(T)) ?? draft.AddComponent(typeof(T), element);

    /// <summary>Finds the elements that attributes name, now that all are known.</summary>
    public void Finish()
    {
        foreach (var refer in _references) refer();
    }

    /// <summary>The attributes that every element has.</summary>
    private bool SetCommon(MarkupAttribute attribute, ElementPlan element)
    {
        T Read<T>() => (T)Values.Read(typeof(T), attribute.Value);
        switch (attribute.Name)
        {
            case "name" or "style" or "attached": break;
            case "active": element.IsActive = Read<bool>(); break;
            case "tag": element.Tag = attribute.Value; break;
            case "layer": element.Layer = Read<int>(); break;
            case "rect": (element.IsRect, element.Placement) = (true, Placement.Parse(attribute.Value)); break;
            case "width": element.Width = Read<float>(); break;
            case "height": element.Height = Read<float>(); break;
            case "minWidth" or "minHeight" or "grow": Set(attribute, Extra<LayoutElement>(element), null); break;
            case "alpha" when element.Main?.Info.Attribute("alpha") is null: Set(attribute, Extra<CanvasGroup>(element), null); break;
            case "pivot": Place(Read<Vector2>(), static (t, v) => ((RectTransform)t).Pivot = v); break;
            case "position": Place(Read<Vector3>(), static (t, v) => t.LocalPosition = v); break;
            case "angles": Place(Read<Vector3>(), static (t, v) => t.LocalAngles = v); break;
            case "scale": Place(Read<Vector3>(), static (t, v) => t.LocalScale = v); break;
            default: return false;
        }
        return true;

        void Place<T>(T value, Action<Transform, T> set) => element.Places.Add(transform => set(transform, value));
    }

    private void SetValue(MarkupAttribute attribute, ComponentPlan component, Member member)
    {
        var (name, text) = (attribute.Name, attribute.Value);
        if (name is "key" or "keys" || name.EndsWith("Key", StringComparison.Ordinal))
            foreach (var key in Values.Split(text)) draft.Need(attribute.Where, "key", key);
        else if (IsTemplate(name) && (Values.ItemType(member.Type) ?? member.Type) == typeof(string))
            foreach (var item in Values.Split(text)) draft.Need(attribute.Where, "template", item);
        if (Values.ContentKind(member.Type) is { } kind)
            foreach (var item in Values.ItemType(member.Type) is null ? [text] : Values.Split(text)) draft.Need(attribute.Where, kind, item);
        try
        {
            var value = Values.Read(member.Type, text);
            component.Add(Values.IsShared(member.Type) ? member.Setter(value) : c => member.Set(c, Values.Read(member.Type, text)));
        }
        catch (FormatException e) { draft.Note(attribute.Where, $"{name}: {e.Message}"); }
    }

    /// <summary>Whether a property of this name holds names of templates, such as "tilePrefab" or "itemTemplates".</summary>
    private static bool IsTemplate(string name) => name.Contains("template", StringComparison.OrdinalIgnoreCase) || name.EndsWith("Prefab", StringComparison.Ordinal);

    /// <summary>Has an event call a method of the nearest game component around it that has one of that name, at last its own.</summary>
    private void Bind(MarkupAttribute attribute, ComponentPlan source, PropertyInfo signal, PartOwner? owner)
    {
        var value = signal.PropertyType.GenericTypeArguments.FirstOrDefault();
        var isAround = false;
        var around = new List<PartOwner>();
        for (var at = owner; at is not null; at = at.Outer) around.Add(at);
        if (around.Count > 0 && around[0].Component == source) around = [.. around.Skip(1), around[0]];
        foreach (var target in around.Select(o => o.Component).Where(c => c.Info.IsGame))
        {
            isAround = true;
            if (target.Info.Method(attribute.Value, value) is not { } method) continue;
            draft.Link(made => ((ISceneSignal)signal.GetValue(made.Components[source.Index])!).Bind(made.Components[target.Index], method));
            return;
        }
        if (isAround || !LeavesEvents) draft.Note(attribute.Where, $"No component around it has a method {attribute.Value}({value?.Name}) for {attribute.Name}");
    }

    /// <summary>Points a property at the elements that the attribute names.</summary>
    private void Refer(MarkupAttribute attribute, ComponentPlan component, Member member)
    {
        var wanted = Values.ItemType(member.Type) ?? member.Type;
        var from = draft.Elements.FindIndex(e => e.Components.Contains(component));
        List<PartSource> sources = [];
        foreach (var name in Values.Split(attribute.Value))
        {
            var number = FindNear(from, name);
            if (number < 0) draft.Note(attribute.Where, $"{attribute.Name}: there is no element '{name}'");
            else if (PartSource.Of(draft.Elements[number], number, wanted) is { } source) sources.Add(source);
            else draft.Note(attribute.Where, $"{attribute.Name}: '{name}' has no {wanted.Name}");
        }
        if (sources.Count > 0) draft.Link(component, member, sources);
    }

    /// <summary>The element of this name that shares the closest parent, since templates repeat names.</summary>
    private int FindNear(int from, string name)
    {
        var elements = draft.Elements;
        for (var top = from; top >= 0; top = elements[top].Parent)
            for (var i = top; i < elements.Count; i++)
                if (elements[i].Name == name && IsBelow(i, top)) return i;
        return elements.FindIndex(e => e.Name == name);
    }

    private bool IsBelow(int number, int top)
    {
        while (number > top) number = draft.Elements[number].Parent;
        return number == top;
    }
}
