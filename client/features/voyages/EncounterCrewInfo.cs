namespace ServerState.Voyage;

/// <summary>A crew member of the player's in an encounter.</summary>
public sealed class EncounterCrewInfo : ISerializable
{
    public int crew_id;
    public string? archetype_symbol;
    public bool rarity;
    public int level;
    public List<SkillData> skills = [];
    public int max_rarity;
    /// <summary>The crew member has lost a contest, and waits to be revived.</summary>
    public bool disabled;
    /// <summary>The skills that the crew member has not used yet, for which it gets a bonus, by their names.</summary>
    public Dictionary<string, SkillData> unused_skills = [];

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("crew_id", ref crew_id);
        s.Serialize("archetype_symbol", ref archetype_symbol);
        s.Serialize("rarity", ref rarity);
        s.Serialize("level", ref level);
        s.SerializeList("skills", ref skills);
        s.Serialize("max_rarity", ref max_rarity);
        s.Serialize("disabled", ref disabled);
        s.SerializeOrEmpty("unused_skills", ref unused_skills);
    }

    public (int Min, int Max) ExtractBonus(Skill skill) =>
        unused_skills.TryGetValue(SkillUtil.ToString(skill), out var bonus) ? (bonus.min, bonus.max) : (0, 0);

    /// <summary>What the crew member can roll: nothing without the skill.</summary>
    /// <param name="boost">An item that helps.</param>
    public (int Min, int Max) RangeOf(Skill skill, Item? boost = null)
    {
        if (skills.Find(known => known.skill == skill) is not { } known) return (0, 0);
        var ((min, max), help) = (ExtractBonus(skill), boost?.voyageBonuses?.GetValueOrDefault(skill));
        return (known.min + min + (help?.range_min ?? 0), known.max + max + (help?.range_max ?? 0));
    }

    public sealed class SkillData : ISerializable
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
}

public sealed class EncounterCrewsInfo : ISerializable
{
    public List<EncounterCrewInfo> crewsInfo = [];

    public void Serialize(IStreamSerializer s) => s.SerializeList("crew_info", ref crewsInfo);
}
