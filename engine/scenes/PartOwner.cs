namespace Engine;

/// <summary>A component of a scene file that may take parts and events from the elements below it.</summary>
internal sealed class PartOwner(ComponentPlan component, Where where, PartOwner? outer)
{
    private readonly Dictionary<Part, List<Offered>> _offers = [];
    private readonly HashSet<string> _given = [];

    public ComponentPlan Component { get; } = component;

    /// <summary>The next owner around this one.</summary>
    public PartOwner? Outer { get; } = outer;

    private ComponentInfo Info => Component.Info;

    /// <summary>Notes that an attribute has filled a member.</summary>
    public void Give(Member member) => _given.Add(member.Name);

    /// <summary>
    /// Offers a named element to this component and those around it, up to the first game component that wants it. A widget
    /// that takes it leaves it to the game's class as well, unless that finds one of the same name elsewhere.
    /// </summary>
    public void Offer(string name, Where where, ElementPlan element, int number, SceneDraft draft)
    {
        var isTaken = false;
        for (var owner = this; owner is not null; owner = owner.Outer)
        {
            if (owner.Info.FindPart(name) is not { } part) continue;
            if (PartSource.Of(element, number, part.Type) is { } source)
            {
                if (!owner._offers.TryGetValue(part, out var offers)) owner._offers[part] = offers = [];
                offers.Add(new(source, where, isTaken));
                isTaken = true;
            }
            else if (owner.Info.IsGame) draft.Note(where, $"{owner.Info.Type.Name}.{part.Member.Name} wants a {part.Type.Name}, which '{name}' is not");
            if (owner.Info.IsGame) return;
        }
    }

    /// <summary>Fills the component's parts with what was offered, and misses those it needs.</summary>
    public void Fill(SceneDraft draft)
    {
        foreach (var part in Info.Parts)
        {
            var offers = _offers.GetValueOrDefault(part, []);
            if (offers.Exists(o => !o.IsTaken)) offers = offers.FindAll(o => !o.IsTaken);
            if (!part.IsList && offers.Count > 1) draft.Note(offers[1].Where, $"{Info.Type.Name}.{part.Member.Name} takes one element, and there are {offers.Count} of that name");
            if (offers.Count > 0) draft.Link(Component, part.Member, offers.ConvertAll(o => o.Source));
            else if (part.IsRequired && !_given.Contains(part.Member.Name)) draft.Note(where, $"{Info.Type.Name} needs a {part.Type.Name} named '{part.Name}'");
        }
    }

    private readonly record struct Offered(PartSource Source, Where Where, bool IsTaken);
}
