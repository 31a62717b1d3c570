using Game.Archetype;

/// <summary>A crew member in the gauntlet.</summary>
public sealed class ContestCrew : ISerializable
{
    public string? archetypeSymbol;
    public int crewId;
    public ContestCrewSkill[] skills = [];
    /// <summary>How tired the crew member is: 4 for each win since everybody has rested.</summary>
    public int debuff;
    /// <summary>Has lost, and must sit out until everybody has rested.</summary>
    public bool disabled;
    public bool selected;
    /// <summary>In percent.</summary>
    public int critChance;
    public int level;
    public int rarity;

    /// <summary>As the player reads it.</summary>
    public int Fatigue => debuff / 4;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("crew_id", ref crewId);
        s.Serialize("archetype_symbol", ref archetypeSymbol);
        s.SerializeArray("skills", ref skills);
        s.Serialize("debuff", ref debuff);
        s.Serialize("rarity", ref rarity);
        s.Serialize("level", ref level);
        s.Serialize("disabled", ref disabled);
        s.Serialize("crit_chance", ref critChance);
        s.Serialize("selected", ref selected);
    }

    public CrewArchetype? GetCachedArchetype() => archetypeSymbol is null ? null : ArchetypeCache.Get.GetCached(archetypeSymbol) as CrewArchetype;
}

/// <summary>What a crew member can roll with a skill.</summary>
public sealed class ContestCrewSkill : ISerializable
{
    public Skill skill;
    public int min;
    public int max;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeEnum("skill", ref skill);
        s.Serialize("min", ref min);
        s.Serialize("max", ref max);
    }
}
