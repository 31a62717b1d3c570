namespace Game.Archetype;

/// <summary>Something of which the game tells where to get it.</summary>
public interface IGettableItemArchetype
{
    IReadOnlyList<ItemSource> Sources { get; }
}
