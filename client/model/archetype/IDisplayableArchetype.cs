/*
 * Lets screens show items and named archetypes alike; Icon may be null.
 */
namespace Game.Archetype;

public interface IDisplayableArchetype
{
    string Name { get; }
    string Flavor { get; }
    ImageRef? Icon { get; }
}
