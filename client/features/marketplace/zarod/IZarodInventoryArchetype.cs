namespace Game.Zarod;

/// <summary>Something that players trade with each other.</summary>
public interface IZarodInventoryArchetype
{
    long Id { get; }
}
