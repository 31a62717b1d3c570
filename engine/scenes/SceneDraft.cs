namespace Engine;

/// <summary>A plan in the making: what the parts of the compiler have found out so far.</summary>
internal sealed class SceneDraft
{
    private readonly List<Action<MadeScene>> _links = [];
    private readonly List<SceneReference> _references = [];
    private int _componentCount;

    public List<ElementPlan> Elements { get; } = [];
    public List<SceneException> Problems { get; } = [];

    public void Note(Where where, string message) => Problems.Add(new(where, message));

    /// <summary>Remembers that something must exist outside of the file.</summary>
    public void Need(Where where, string kind, string name) => _references.Add(new(where, kind, name));

    public ComponentPlan AddComponent(Type type, ElementPlan element)
    {
        var component = new ComponentPlan(ComponentInfo.Of(type), _componentCount++);
        if (component.Info.NeedsRect) element.IsRect = true;
        element.Components.Add(component);
        return component;
    }

    /// <summary>Has something done once all objects of the scene are there.</summary>
    public void Link(Action<MadeScene> link) => _links.Add(link);

    /// <summary>Points a property or field at what elements supply.</summary>
    public void Link(ComponentPlan component, Member member, List<PartSource> sources)
    {
        var (index, first) = (component.Index, sources[0]);
        if (Values.ItemType(member.Type) is { } item)
            Link(made => member.Set(made.Components[index], Values.MakeList(member.Type, item, sources.ConvertAll(s => s.In(made)))));
        else Link(made => member.Set(made.Components[index], first.In(made)));
    }

    public ScenePlan Finish() => new([.. Elements], _componentCount, [.. _links], Problems, _references);
}
