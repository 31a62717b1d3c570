namespace Engine;

/// <summary>Turns the markup of a scene or template into a plan. What it does not understand it notes and leaves out.</summary>
internal sealed class SceneCompiler
{
    private readonly SceneDraft _draft = new();
    private readonly AttributeCompiler _attributes;
    private readonly List<PartOwner> _owners = [];

    // The templates around the element at hand, the outermost first.
    private readonly List<(string Name, string File)> _templates = [];

    private SceneCompiler() => _attributes = new(_draft);

    public static ScenePlan Compile(Markup markup, string? template = null)
    {
        var compiler = new SceneCompiler();
        // A template of plain widgets leaves its events to the panels that use it.
        compiler._attributes.LeavesEvents = template is not null;
        if (template is not null)
        {
            compiler._templates.Add((template, markup.Where.File));
            markup = markup.Alone();
        }
        // A scene may hold several panels; a single one is its own file's root.
        if (markup.Tag == "Scene") foreach (var child in markup.Children) compiler.AddElement(child, -1, null);
        else compiler.AddElement(markup, -1, null, template);
        compiler._attributes.Finish();
        foreach (var owner in compiler._owners) owner.Fill(compiler._draft);
        return compiler._draft.Finish();
    }

    /// <summary>What is wrong with a style of the theme.</summary>
    public static IReadOnlyList<SceneException> CheckStyle(Markup style)
    {
        if (ComponentTypes.FindWithBases(style.Tag) is not { } type) return [new(style.Where, $"There is no component '{style.Tag}'")];
        var compiler = new SceneCompiler();
        var element = new ElementPlan(-1, style.Tag);
        element.Main = compiler._draft.AddComponent(type, element);
        compiler._attributes.SetAll(style.Attributes, style.Tag, element, new(element.Main, style.Where, null), null, null);
        return compiler._draft.Problems;
    }

    private void AddElement(Markup markup, int parent, PartOwner? owner, string? name = null)
    {
        if (owner is not null && AddData(markup, owner.Component)) return;
        name ??= markup["name"] ?? markup.Tag;
        var depth = _templates.Count;
        (markup, var type) = Resolve(markup);
        if (parent >= 0 && type is not null && IsAttached(markup, type)) AddAttached(markup, type, parent, owner);
        else AddObject(markup, type, parent, owner, name);
        _templates.RemoveRange(depth, _templates.Count - depth);
    }

    private bool AddData(Markup markup, ComponentPlan component)
    {
        if (SceneData.ListFor(component.Info.Type, markup.Tag) is not { } list || ComponentTypes.Find(markup.Tag) is not null) return false;
        var data = SceneData.Read(list, markup, _draft.Problems);
        component.Add(c => SceneData.Add(list, c, data));
        return true;
    }

    private void AddObject(Markup markup, Type? type, int parent, PartOwner? owner, string name)
    {
        var element = new ElementPlan(parent, name);
        var number = _draft.Elements.Count;
        _draft.Elements.Add(element);

        if (type is null && markup.Tag != "Object") _draft.AddComponent(typeof(Placeholder), element);
        var styled = AddStyleComponent(markup, type, element);
        element.Main = type is null ? null : _draft.AddComponent(type, element);
        var self = element.Main is null ? null : AddOwner(element.Main, markup, owner);
        _attributes.SetAll(WithStyle(markup, type), markup.Tag, element, self, styled, owner);
        Place(element);

        foreach (var child in markup.Children) AddElement(child, number, self ?? owner);
        if (markup["name"] is { } part) owner?.Offer(part, markup.Where, element, number, _draft);
    }

    private static bool IsAttached(Markup markup, Type type) => markup["attached"] is { } answer ? answer == "true" : ComponentInfo.Of(type).IsAttached;

    /// <summary>Adds a component to the object of the element around it.</summary>
    private void AddAttached(Markup markup, Type type, int number, PartOwner? owner)
    {
        var component = _draft.AddComponent(type, _draft.Elements[number]);
        var self = AddOwner(component, markup, owner);
        foreach (var attribute in WithStyle(markup, type))
            if (attribute.Name is not ("name" or "attached" or "style") && !_attributes.Set(attribute, component, self))
                _draft.Note(attribute.Where, $"{markup.Tag} has no '{attribute.Name}'");
        foreach (var child in markup.Children) AddElement(child, number, self);
        if (markup["name"] is { } part) owner?.Offer(part, markup.Where, new(number, part) { Main = component }, number, _draft);
    }

    private PartOwner AddOwner(ComponentPlan component, Markup markup, PartOwner? outer)
    {
        var owner = new PartOwner(component, markup.Where, outer);
        _owners.Add(owner);
        return owner;
    }

    /// <summary>A tag names a template or else a component; inside a template, its own name means the component.</summary>
    private (Markup, Type?) Resolve(Markup markup)
    {
        if (markup.Tag == "Object")
        {
            if (markup["template"] is not { } named) return (markup, null);
            markup = markup with { Tag = named, Attributes = markup.Attributes.FindAll(a => a.Name != "template") };
            _draft.Need(markup.Where, "template", named);
        }
        while (!IsWithin(markup) && Templates.Find(markup.Tag) is { } template)
        {
            _templates.Add((markup.Tag, template.Where.File));
            markup = template.With(markup);
        }
        try
        {
            if (markup.Tag == "Object") return (markup, null);
            if (ComponentTypes.Find(markup.Tag) is { } type) return (markup, type);
            _draft.Note(markup.Where, $"There is no component or template '{markup.Tag}'");
        }
        catch (FormatException e) { _draft.Note(markup.Where, e.Message); }
        return (markup, null);
    }

    /// <summary>Whether an element is written in the template that its tag names, or in one that this uses.</summary>
    private bool IsWithin(Markup markup)
    {
        var named = _templates.FindIndex(t => t.Name == markup.Tag);
        return named >= 0 && named <= _templates.FindLastIndex(t => t.File == markup.Where.File);
    }

    /// <summary>A panel is a class of the game without a look; its style brings the component that draws it.</summary>
    private ComponentPlan? AddStyleComponent(Markup markup, Type? type, ElementPlan element)
    {
        ComponentPlan? added = null;
        foreach (var name in StyleNames(markup).Where(name => Theme.Find(name, type) is null))
        {
            if (Theme.Find(name) is not { } style) _draft.Note(markup.Where, $"The theme has no style '{name}'");
            else if (type?.IsAssignableTo(typeof(Graphic)) == true || ComponentTypes.Find(style.Tag) is not { } look)
                _draft.Note(markup.Where, $"The style '{name}' is for {style.Tag}, not for {markup.Tag}");
            else
            {
                added ??= _draft.AddComponent(look, element);
                foreach (var attribute in Markup.Merge(Theme.Find("", look)?.Attributes ?? [], style.Attributes)) _attributes.Set(attribute, added, null);
            }
        }
        return added;
    }

    /// <summary>What the theme says of the class, then of the named styles, then what the element says itself.</summary>
    private static List<MarkupAttribute> WithStyle(Markup markup, Type? type)
    {
        var attributes = StyleNames(markup).Prepend("").Select(name => Theme.Find(name, type)).OfType<Markup>()
            .Aggregate<Markup, List<MarkupAttribute>>([], (all, style) => Markup.Merge(all, style.Attributes));
        return attributes.Count == 0 ? markup.Attributes : Markup.Merge(attributes, markup.Attributes);
    }

    private static IEnumerable<string> StyleNames(Markup markup) => (markup["style"] ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// Without a rectangle of its own an element fills its parent, or lies in its middle with the size it names. In a row,
    /// column or grid the size is a wish.
    /// </summary>
    private void Place(ElementPlan element)
    {
        var inLayout = element.Parent < 0 ? (bool?)null : _draft.Elements[element.Parent].Components.Exists(c => c.Info.Type.IsAssignableTo(typeof(LayoutGroup)));
        var (width, height) = (element.Width, element.Height);
        var hasSize = (width ?? height) is not null;
        if (hasSize && inLayout != false)
        {
            _attributes.Extra<LayoutElement>(element).Add(c => (((LayoutElement)c).Width, ((LayoutElement)c).Height) = (width ?? -1, height ?? -1));
        }
        if (element.Placement is null && (hasSize || inLayout == false)) element.Placement = Placement.Centered(width, height);
    }
}
