public static class SkillUtil
{
    /// <summary>The names that the server uses, by skill.</summary>
    private static readonly string[] sSkillStrings = Enum.GetNames<Skill>();

    public static string ToString(Skill skill) => sSkillStrings[(int)skill];

    /// <summary>The key of its name.</summary>
    public static string KeyOf(Skill skill, bool useFull) => useFull ? ToString(skill) + "_full" : ToString(skill);

    public static string ToLocalizedName(Skill skill, bool useFull) => LanguageManager.Get(KeyOf(skill, useFull));

    /// <summary>The skills as the bits of a <see cref="SkillMask"/>.</summary>
    public static int SkillsCollectionToMask(IEnumerable<Skill> skills) => skills.Aggregate(0, (mask, skill) => mask | BitOf(skill));

    public static bool Has(int mask, Skill skill) => (mask & BitOf(skill)) != 0;

    /// <summary>Reads the name of a skill in a reply.</summary>
    internal static Skill Read(object? name, IFormatProvider culture) => $"{name}".ToSkill();

    private static int BitOf(Skill skill) => skill == Skill.none ? 0 : 1 << (int)skill - 1;
}
