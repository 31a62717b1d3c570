/*
 * Exposes an item's rarity separately from its name and icon.
 */
namespace Game.Archetype;

public interface IDisplayableItemArchetype
{
    int Rarity { get; }
}
