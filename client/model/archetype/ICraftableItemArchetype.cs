namespace Game.Archetype;

/// <summary>Something that may have a recipe.</summary>
public interface ICraftableItemArchetype
{
    int Id { get; }
    CraftRecipe? Recipe { get; }
}
