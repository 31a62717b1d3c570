using Game;

namespace Conflict;

/// <summary>What every crew member of a conflict must be.</summary>
public sealed class CrewRequirement : ISerializable
{
    public int min_stars;
    public int max_stars = 5;
    public string[]? traits;
    public string? description;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("min_stars", ref min_stars);
        s.Serialize("max_stars", ref max_stars);
        s.SerializeArray("traits", ref traits);
        s.Serialize("description", ref description);
    }

    /// <summary>Whether a crew member can take part. The highest number of stars counts, not the one reached.</summary>
    public bool MeetsRequirements(Crew? crew) => crew is not null
        && crew.maxRarity >= min_stars && crew.maxRarity <= max_stars
        && (traits is null || Array.TrueForAll(traits, trait => crew.HasTrait(trait, includeHidden: true)));
}
