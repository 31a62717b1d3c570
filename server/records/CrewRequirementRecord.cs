using System.Text.Json.Nodes;

namespace LocalServer;

/// <summary>Whom a conflict admits.</summary>
internal sealed class CrewRequirementRecord(JsonObject json) : WireRecord(json, call: null)
{
    private const int MostStars = 5;

    /// <summary>How many stars somebody can get counts, not how many they have.</summary>
    public bool IsMetBy(World world, CrewRecord member)
    {
        var stars = member.Archetype(world).MaxRarity;
        return stars >= Json.Int("min_stars", 0) && stars <= Json.Int("max_stars", MostStars) && Json["traits"].Texts().All(trait => CrewSkills.HasTrait(member, trait));
    }
}
