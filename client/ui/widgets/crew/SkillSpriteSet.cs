/// <summary>The pictures of the skills, named after them.</summary>
public static class SkillSpriteSet
{
    public static Sprite? FindSkillIcon(Skill skill) => skill == Skill.none ? null : FindSkillIcon(SkillUtil.ToString(skill));

    public static Sprite? FindSkillIcon(string name) => Sprites.Find(name.Replace("_skill", "", StringComparison.Ordinal));
}
