/*
 * Adds skill bonuses, sources and a recipe to the item's fields; ContinuumEquipmentArchetype
 * builds on it through base.SerializeFields.
 */
using Game.Archetype;

/// <summary>What crew members wear, and what that adds to their skills.</summary>
public class EquipmentArchetype : ItemArchetype, ICraftableItemArchetype, IGettableItemArchetype
{
    /// <summary>
    /// Can be null, so readers must guard against it, as BonusSkills does.
    /// </summary>
    public Dictionary<Skill, SkillValue>? bonuses;
    private List<ItemSource>? _sources;
    private CraftRecipe? _recipe;

    public CraftRecipe? Recipe => _recipe;
    public IReadOnlyList<ItemSource> Sources => _sources ?? [];

    protected override void SerializeFields(IStreamSerializer s)
    {
        base.SerializeFields(s);
        s.SerializeSkillBonuses(ref bonuses);
        IGettableItemArchetypeExtensions.SerializeItemSources(s, ref _sources);
        s.Serialize("recipe", ref _recipe);
    }
}
