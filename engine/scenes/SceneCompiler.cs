using System.Reflection;

namespace Engine;

/// <summary>Turns the markup of a scene or template into a plan. What it does not understand it notes and leaves out.</summary>
internal sealed class SceneCompiler
{
    private readonly List<ElementPlan> _elements = [];
    private readonly List<Action<MadeScene>> _links = [];
    private readonly List<SceneException> _problems = [];
    private readonly List<SceneReference> _references = [];
    private readonly List<Owner> _owners = [];
    private readonly List<Action> _afterwards = [];
    private readonly HashSet<(ComponentPlan, string)> _referred = [];
    private readonly List<(string Name, string File)> _templates = [];
    private int _componentCount;
    private bool _isTemplate;

    public static ScenePlan Compile(Markup markup, string? template = null)
    {
        var compiler = new SceneCompiler();
        if (template is not null)
        {
            compiler._isTemplate = true;
            compiler._templates.Add((template, markup.Where.File));
        }
        // A scene may hold several panels; a single one is its own file's root.
        if (markup.Tag == "Scene") foreach (var child in markup.Children) compiler.AddElement(child, -1, null);
        else compiler.AddElement(markup, -1, null, template);
        foreach (var action in compiler._afterwards) action();
        foreach (var owner in compiler._owners) compiler.FillParts(owner);
        return new(compiler._elements, compiler._componentCount, compiler._links, compiler._problems, compiler._references);
    }

    /// <summary>What is wrong with a style of the theme.</summary>
    public static IReadOnlyList<SceneException> CheckStyle(Markup style)
    {
        if (ComponentTypes.FindWithBases(style.Tag) is not { } type) return [new(style.Where, $"There is no component '{style.Tag}'")];
        var compiler = new SceneCompiler();
        var element = new ElementPlan(-1, style.Tag);
        compiler.SetAll(style.Attributes, style.Tag, element, compiler.AddComponent(ComponentInfo.Of(type), element), null, null);
        return compiler._problems;
    }

    private void AddElement(Markup markup, int parent, Owner? owner, string? name = null)
    {
        if (owner?.Component is { } around && SceneData.ListFor(around.Info.Type, markup.Tag) is { } list)
        {
            var data = SceneData.Read(list, markup, _problems);
            around.Add(component => SceneData.Add(list, component, data));
            return;
        }

        name ??= markup["name"] ?? markup.Tag;
        var depth = _templates.Count;
        ComponentInfo? info;
        (markup, info) = Resolve(markup);

        if (parent >= 0 && info is not null && (markup["attached"] is { } attached ? attached == "true" : info.IsAttached))
        {
            AddAttached(markup, info, _elements[parent], parent, owner);
        }
        else
        {
            var element = new ElementPlan(parent, name);
            var number = _elements.Count;
            _elements.Add(element);
            var inner = AddComponents(markup, info, element, owner);
            Place(element);
            foreach (var child in markup.Children) AddElement(child, number, inner);
            if (markup["name"] is { } partName) OfferPart(partName, markup.Where, element, number, owner);
        }
        _templates.RemoveRange(depth, _templates.Count - depth);
    }

    /// <summary>A tag names a template or else a component; inside a template, its own name means the component.</summary>
    private (Markup, ComponentInfo?) Resolve(Markup markup)
    {
        if (markup.Tag == "Object")
        {
            if (markup["template"] is not { } named) return (markup, null);
            markup = markup with { Tag = named, Attributes = markup.Attributes.FindAll(a => a.Name != "template") };
            _references.Add(new(markup.Where, "template", named));
        }
        while (!IsWithin(markup) && Templates.Find(markup.Tag) is { } template)
        {
            _templates.Add((markup.Tag, template.Where.File));
            markup = template.With(markup);
        }
        try
        {
            if (ComponentTypes.Find(markup.Tag) is { } type) return (markup, ComponentInfo.Of(type));
            if (markup.Tag != "Object") Note(markup.Where, $"There is no component or template '{markup.Tag}'");
        }
        catch (FormatException e) { Note(markup.Where, e.Message); }
        return (markup, null);
    }

    /// <summary>Whether an element is written in the template that its tag names, or in one that this uses.</summary>
    private bool IsWithin(Markup markup)
    {
        var named = _templates.FindIndex(t => t.Name == markup.Tag);
        return named >= 0 && named <= _templates.FindLastIndex(t => t.File == markup.Where.File);
    }

    private void AddAttached(Markup markup, ComponentInfo info, ElementPlan element, int number, Owner? owner)
    {
        var component = AddComponent(info, element);
        var self = new Owner(component, markup.Where, owner);
        if (info.IsGame || info.Parts.Count > 0) _owners.Add(self);
        foreach (var attribute in WithStyle(markup, info))
        {
            if (attribute.Name is "name" or "attached" or "style") continue;
            if (!Set(attribute, component, self)) Note(attribute.Where, $"{info.Type.Name} has no '{attribute.Name}'");
        }
        if (markup["name"] is { } name) OfferPart(name, markup.Where, new(number, name) { Components = { component } }, number, owner);
        foreach (var child in markup.Children) AddElement(child, number, self);
    }

    /// <summary>Gives an element its components and all that its attributes say; returns what its children belong to.</summary>
    private Owner? AddComponents(Markup markup, ComponentInfo? info, ElementPlan element, Owner? owner)
    {
        if (info is null && markup.Tag != "Object") AddComponent(ComponentInfo.Of(typeof(Placeholder)), element);
        var styled = AddStyleComponent(markup, info, element);
        var component = info is null ? null : AddComponent(info, element);
        element.Main = component;
        var self = component is null ? owner : new Owner(component, markup.Where, owner);
        if (component is not null) _owners.Add(self!);

        SetAll(info is null ? markup.Attributes : WithStyle(markup, info), markup.Tag, element, component, styled, self);
        return self;
    }

    private void SetAll(List<MarkupAttribute> attributes, string tag, ElementPlan element, ComponentPlan? component, ComponentPlan? styled, Owner? self)
    {
        foreach (var attribute in attributes)
        {
            try
            {
                if (SetCommon(attribute, element, component)) continue;
                if (component is not null && Set(attribute, component, self)) continue;
                if (styled is not null && Set(attribute, styled, self)) continue;
                // What an unknown class has is unknown too.
                if (component is not null || tag == "Object") Note(attribute.Where, $"{tag} has no '{attribute.Name}'");
            }
            catch (FormatException e) { Note(attribute.Where, $"{attribute.Name}: {e.Message}"); }
        }
    }

    /// <summary>A panel is a class of the game without a look; its style brings the component that draws it.</summary>
    private ComponentPlan? AddStyleComponent(Markup markup, ComponentInfo? info, ElementPlan element)
    {
        ComponentPlan? added = null;
        foreach (var name in StyleNames(markup))
        {
            if (Theme.Find(name, info?.Type) is not null) continue;
            if (Theme.Find(name) is not { } style)
            {
                Note(markup.Where, $"The theme has no style '{name}'");
                continue;
            }
            if (info?.Type.IsAssignableTo(typeof(Graphic)) == true || ComponentTypes.Find(style.Tag) is not { } type)
            {
                Note(markup.Where, $"The style '{name}' is for {style.Tag}, not for {markup.Tag}");
                continue;
            }
            added ??= AddComponent(ComponentInfo.Of(type), element);
            var attributes = Theme.Find("", type) is { } basis ? Markup.Merge(basis.Attributes, style.Attributes) : style.Attributes;
            foreach (var attribute in attributes)
                if (!Set(attribute, added, null)) Note(attribute.Where, $"{style.Tag} has no '{attribute.Name}'");
        }
        return added;
    }

    private static IEnumerable<string> StyleNames(Markup markup) => (markup["style"] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>What the theme says of the class, then of the named styles, then what the element says itself.</summary>
    private static List<MarkupAttribute> WithStyle(Markup markup, ComponentInfo info)
    {
        List<MarkupAttribute> attributes = [];
        foreach (var name in StyleNames(markup).Prepend(""))
            if (Theme.Find(name, info.Type) is { } style)
                attributes = Markup.Merge(attributes, style.Attributes);
        return attributes.Count == 0 ? markup.Attributes : Markup.Merge(attributes, markup.Attributes);
    }

    private ComponentPlan AddComponent(ComponentInfo info, ElementPlan element)
    {
        var component = new ComponentPlan(info, _componentCount++);
        if (info.NeedsRect) element.IsRect = true;
        element.Components.Add(component);
        return component;
    }

    /// <summary>The attributes that every element has.</summary>
    private bool SetCommon(MarkupAttribute attribute, ElementPlan element, ComponentPlan? component)
    {
        var text = attribute.Value;
        switch (attribute.Name)
        {
            case "name" or "style": return true;
            case "active": element.IsActive = (bool)Values.Read(typeof(bool), text); return true;
            case "tag": element.Tag = text; return true;
            case "layer": element.Layer = (int)Values.Read(typeof(int), text); return true;
            case "rect":
                (element.IsRect, element.Placement) = (true, Placement.Parse(text));
                return true;
            case "width": element.Width = (float)Values.Read(typeof(float), text); return true;
            case "height": element.Height = (float)Values.Read(typeof(float), text); return true;
            case "minWidth" or "minHeight" or "grow":
                Set(attribute, Extra(typeof(LayoutElement), element), null);
                return true;
            case "alpha" when component?.Info.Attribute("alpha") is null:
                Set(attribute, Extra(typeof(CanvasGroup), element), null);
                return true;
            case "pivot":
                var pivot = (Vector2)Values.Read(typeof(Vector2), text);
                element.Places.Add(t => ((RectTransform)t).Pivot = pivot);
                return true;
            case "position":
                var position = (Vector3)Values.Read(typeof(Vector3), text);
                element.Places.Add(t => t.LocalPosition = position);
                return true;
            case "angles":
                var angles = (Vector3)Values.Read(typeof(Vector3), text);
                element.Places.Add(t => t.LocalAngles = angles);
                return true;
            case "scale":
                var scale = (Vector3)Values.Read(typeof(Vector3), text);
                element.Places.Add(t => t.LocalScale = scale);
                return true;
            default: return false;
        }
    }

    /// <summary>
    /// Without a rectangle of its own an element fills its parent, or lies in its middle with the size it names. In a row,
    /// column or grid the size is a wish.
    /// </summary>
    private void Place(ElementPlan element)
    {
        var inLayout = element.Parent < 0 ? (bool?)null : _elements[element.Parent].Components.Exists(c => c.Info.Type.IsAssignableTo(typeof(LayoutGroup)));
        var (width, height) = (element.Width, element.Height);
        if (inLayout != false && (width ?? height) is not null)
        {
            var layout = Extra(typeof(LayoutElement), element);
            layout.Add(c => ((LayoutElement)c).Width = width ?? -1);
            layout.Add(c => ((LayoutElement)c).Height = height ?? -1);
        }
        if (element.Placement is null && ((width ?? height) is not null || inLayout == false)) element.Placement = Placement.Centered(width, height);
    }

    /// <summary>The element's component of a class, added if need be.</summary>
    private ComponentPlan Extra(Type type, ElementPlan element) =>
        element.Components.Find(c => c.Info.Type == type) ?? AddComponent(ComponentInfo.Of(type), element);

    /// <summary>Has an attribute set a property, link to another element or bind an event; false when the class has no such thing.</summary>
    private bool Set(MarkupAttribute attribute, ComponentPlan component, Owner? self)
    {
        var (name, text) = (attribute.Name, attribute.Value);
        if (component.Info.Signal(name) is { } signal)
        {
            Bind(attribute, component, signal, self);
            return true;
        }
        if (component.Info.Attribute(name) is not { } member) return false;
        if (name is "template" or "key") _references.Add(new(attribute.Where, name, text));
        if (Part.CanBe(member.Type))
        {
            _afterwards.Add(() => Refer(attribute, component, member));
            return true;
        }
        try
        {
            if (Values.ContentKind(member.Type) is { } kind)
                foreach (var item in Values.ItemType(member.Type) is null ? [text] : Values.Split(text)) _references.Add(new(attribute.Where, kind, item));
            var value = Values.Read(member.Type, text);
            component.Add(Values.IsShared(member.Type) ? member.Setter(value) : c => member.Set(c, Values.Read(member.Type, text)));
        }
        catch (FormatException e) { Note(attribute.Where, $"{name}: {e.Message}"); }
        return true;
    }

    /// <summary>Has an event call a method of the nearest game component around it that has one of that name.</summary>
    private void Bind(MarkupAttribute attribute, ComponentPlan source, PropertyInfo signal, Owner? self)
    {
        var value = signal.PropertyType.GenericTypeArguments.FirstOrDefault();
        var isOwn = self?.Component == source;
        for (var owner = isOwn ? self!.Outer : self; owner is not null; owner = owner.Outer)
            if (TryBind(owner)) return;
        if (isOwn && TryBind(self!)) return;
        // A template of plain widgets leaves its events to the panels that use it.
        if (_isTemplate && !_owners.Exists(o => o.Component.Info.IsGame)) return;
        Note(attribute.Where, $"No component around it has a method {attribute.Value}({value?.Name}) for {attribute.Name}");

        bool TryBind(Owner owner)
        {
            if (!owner.Component.Info.IsGame || owner.Component.Info.Method(attribute.Value, value) is not { } method) return false;
            var (from, to) = (source.Index, owner.Component.Index);
            _links.Add(made => ((ISignal)signal.GetValue(made.Components[from])!).Bind(made.Components[to], method));
            return true;
        }
    }

    /// <summary>Points a property at the elements that the attribute names.</summary>
    private void Refer(MarkupAttribute attribute, ComponentPlan component, Member member)
    {
        var wanted = Values.ItemType(member.Type) ?? member.Type;
        var from = _elements.FindIndex(e => e.Components.Contains(component));
        List<Source> sources = [];
        foreach (var name in Values.Split(attribute.Value))
        {
            var number = FindNear(from, name);
            if (number < 0) Note(attribute.Where, $"{attribute.Name}: there is no element '{name}'");
            else if (Source.Of(_elements[number], number, wanted) is { } source) sources.Add(source);
            else Note(attribute.Where, $"{attribute.Name}: '{name}' has no {wanted.Name}");
        }
        if (sources.Count > 0) Link(component, member, sources);
        _referred.Add((component, member.Name));
    }

    /// <summary>The element of this name that shares the closest parent, since templates repeat names.</summary>
    private int FindNear(int from, string name)
    {
        for (var top = from; top >= 0; top = _elements[top].Parent)
            for (var i = top; i < _elements.Count; i++)
                if (_elements[i].Name == name && IsBelow(i, top)) return i;
        return _elements.FindIndex(e => e.Name == name);
    }

    private bool IsBelow(int number, int top)
    {
        while (number > top) number = _elements[number].Parent;
        return number == top;
    }

    /// <summary>
    /// Offers a named element to the components around it. A widget that takes it leaves it to the game's class as well,
    /// unless that finds one of the same name elsewhere.
    /// </summary>
    private void OfferPart(string name, Where where, ElementPlan element, int number, Owner? owner)
    {
        var isTaken = false;
        for (; owner is not null; owner = owner.Outer)
        {
            if (owner.Component.Info.FindPart(name) is not { } part) continue;
            if (Source.Of(element, number, part.Type) is not { } source)
            {
                if (owner.Component.Info.IsGame) Note(where, $"{owner.Component.Info.Type.Name}.{part.Member.Name} wants a {part.Type.Name}, which '{name}' is not");
                else continue;
            }
            else
            {
                if (!owner.Filled.TryGetValue(part, out var offers)) owner.Filled[part] = offers = [];
                offers.Add(new(source, where, isTaken));
            }
            if (owner.Component.Info.IsGame) return;
            isTaken = true;
        }
    }

    private void FillParts(Owner owner)
    {
        var info = owner.Component.Info;
        foreach (var part in info.Parts)
        {
            var offers = owner.Filled.GetValueOrDefault(part, []);
            if (offers.Exists(o => !o.IsTaken)) offers = offers.FindAll(o => !o.IsTaken);
            if (!part.IsList && offers.Count > 1) Note(offers[1].Where, $"{info.Type.Name}.{part.Member.Name} takes one element, and there are {offers.Count} of that name");
            if (offers.Count > 0) Link(owner.Component, part.Member, offers.ConvertAll(o => o.Source));
            else if (part.IsRequired && !_referred.Contains((owner.Component, part.Member.Name)))
                Note(owner.Where, $"{info.Type.Name} needs a {part.Type.Name} named '{part.Name}'");
        }
    }

    private void Link(ComponentPlan component, Member member, List<Source> sources)
    {
        var index = component.Index;
        if (Values.ItemType(member.Type) is { } item)
            _links.Add(made => member.Set(made.Components[index], Values.MakeList(member.Type, item, sources.ConvertAll(s => s.In(made)))));
        else
        {
            var source = sources[0];
            _links.Add(made => member.Set(made.Components[index], source.In(made)));
        }
    }

    private void Note(Where where, string message) => _problems.Add(new(where, message));

    /// <summary>A component that may take parts and events from the elements below it.</summary>
    private sealed class Owner(ComponentPlan component, Where where, Owner? outer)
    {
        public ComponentPlan Component { get; } = component;
        public Where Where { get; } = where;
        public Owner? Outer { get; } = outer;
        public Dictionary<Part, List<Offer>> Filled { get; } = [];
    }

    private readonly record struct Offer(Source Source, Where Where, bool IsTaken);

    /// <summary>What an element supplies to a part: its object, its placement or one of its components.</summary>
    private readonly record struct Source(int Object, int Component, bool IsTransform)
    {
        public static Source? Of(ElementPlan element, int number, Type wanted)
        {
            if (wanted == typeof(SceneObject)) return new(number, -1, false);
            if (wanted.IsAssignableTo(typeof(Transform))) return new(number, -1, true);
            var component = element.Main?.Info.Type.IsAssignableTo(wanted) == true ? element.Main : element.Components.Find(c => c.Info.Type.IsAssignableTo(wanted));
            return component is null ? null : new(number, component.Index, false);
        }

        public object In(MadeScene made) => Component >= 0 ? made.Components[Component] : IsTransform ? made.Objects[Object].Transform : made.Objects[Object];
    }
}
