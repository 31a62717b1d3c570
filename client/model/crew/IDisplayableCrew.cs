namespace Game;

/// <summary>Who a crew member is, whether the player owns one or not.</summary>
public interface IDisplayableCrew
{
    string Symbol { get; }
    int ArchetypeId { get; }
    string Name { get; }
    string ShortName { get; }
    string Flavor { get; }
    ImageRef? Icon { get; }
    ImageRef? Portrait { get; }
    ImageRef? FullBody { get; }
    int MaxRarity { get; }

    /// <summary>The names of the skills.</summary>
    IReadOnlyList<string> Skills { get; }

    /// <summary>Whether the crew member can only go on voyages, and the antimatter that it adds to them.</summary>
    bool IsVoyageExclusive(out int antimatterBonus);
}
