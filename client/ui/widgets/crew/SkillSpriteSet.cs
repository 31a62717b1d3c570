/// <summary>The pictures and colours of the skills, named after them.</summary>
public static class SkillSpriteSet
{
    /// <summary>
    /// None has no picture, so it is answered here with null and no lookup is made.
    /// </summary>
    public static Sprite? FindSkillIcon(Skill skill) => skill == Skill.none ? null : FindSkillIcon(SkillUtil.ToString(skill));

    public static Sprite? FindSkillIcon(string name) => Sprites.Find(ShortName(name));

    public static Color FindSkillColor(Skill skill) => skill == Skill.none ? Color.White : Theme.Color(ShortName(SkillUtil.ToString(skill)));

    /// <summary>
    /// Turns a name like "abc_skill" into "abc", the key for both picture and colour.
    /// </summary>
    private static string ShortName(string name) => name.Replace("_skill", "", StringComparison.Ordinal);
}
