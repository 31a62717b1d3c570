using Game.Archetype;

/// <summary>Turns the records of stored crew into crew members, so that lists can show them among the others.</summary>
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
