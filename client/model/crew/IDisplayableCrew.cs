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

    /// <summary>Can only go on voyages, to which it adds antimatter.</summary>
    bool IsVoyageExclusive(out int antimatterBonus);
}
