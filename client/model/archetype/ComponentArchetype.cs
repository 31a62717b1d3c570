namespace Game.Archetype;

/// <summary>What equipment is made of.</summary>
public class ComponentArchetype : ItemArchetype, ICraftableItemArchetype, IGettableItemArchetype
{
    private List<ItemSource>? _sources;
    private CraftRecipe? _recipe;

    public CraftRecipe? Recipe => _recipe;
    public IReadOnlyList<ItemSource> Sources => _sources ?? [];

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        IGettableItemArchetypeExtensions.SerializeItemSources(s, ref _sources);
        s.Serialize("recipe", ref _recipe);
    }
}

/// <summary>What equipment of the continuum is made of.</summary>
public sealed class GizmoArchetype : ComponentArchetype;
