/// <summary>The skills, by the names that the server uses, also as keys of skill values.</summary>
public enum Skill
{
    none,
    command_skill,
    diplomacy_skill,
    engineering_skill,
    security_skill,
    science_skill,
    medicine_skill,
}

[Flags]
public enum SkillMask
{
    none = 0,
    command_skill = 1,
    diplomacy_skill = 2,
    engineering_skill = 4,
    security_skill = 8,
    science_skill = 16,
    medicine_skill = 32,
}

public enum Stat
{
    none,
    core,
    range_min,
    range_max,
}
