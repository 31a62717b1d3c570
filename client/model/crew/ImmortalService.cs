using Game.Archetype;

/// <summary>Makes crew members of those that the player has put into storage, so that lists can show them among the others.</summary>
public sealed class ImmortalService
{
    private const int FullyTrained = 100;

    public static Crew CreateFakeFrozenCrew(CrewArchetype archetype)
    {
        var crew = new OwnedCrew
        {
            level = FullyTrained,
            equipment = [1, 1, 1, 1],
            archetypeId = archetype.id,
            symbol = archetype.symbol,
            name = archetype.Name,
            shortName = archetype.ShortName,
            icon = archetype.Icon,
            portrait = archetype.Portrait,
            full_body = archetype.FullBody,
            maxRarity = archetype.MaxRarity,
            rarity = archetype.MaxRarity,
            traits = [.. archetype.Traits],
        };
        crew.SetBaseSkill(archetype.MaxFullyFusedSkillValues);
        crew.SetSkill(archetype.MaxFullyFusedSkillValues);
        return crew;
    }
}
