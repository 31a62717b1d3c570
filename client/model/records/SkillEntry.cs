/// <summary>One skill with its value. The largest value sorts first.</summary>
public readonly record struct SkillEntry(Skill skill, float value) : IComparable<SkillEntry>
{
    public int CompareTo(SkillEntry other) => other.value.CompareTo(value);
}
