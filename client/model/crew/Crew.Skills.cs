using Game;

public partial class Crew
{
    private SkillEntry[] _cachedSkillEntries = [];
    private SkillEntry[] _cachedBaseSkillEntries = [];

    public Dictionary<string, SkillValue> GetSkillValues() => _skills;

    public SkillValue? GetSkill(Skill skill) => _skills.GetValueOrDefault(SkillUtil.ToString(skill));
    public SkillValue? GetBaseSkill(Skill skill) => _baseSkillValues.GetValueOrDefault(SkillUtil.ToString(skill));
    public bool HasSkill(Skill skill) => GetSkill(skill) is not null;

    public float GetSkillValue(Skill skill, bool includeTiredModifier) => this.GetBuffedSkillValueCore(skill, includeTiredModifier);

    public SkillValue? GetLowestSkill() => _skills.Values.MinBy(value => value.core);

    public void SetSkill(IReadOnlyDictionary<string, SkillValue> values) => Add(values, _skills);
    public void SetBaseSkill(IReadOnlyDictionary<string, SkillValue> values) => Add(values, _baseSkillValues);

    /// <summary>The best skill first. The next call fills the same array again.</summary>
    public SkillEntry[] GetSkillEntries(bool includeTiredModifier)
    {
        Fill(ref _cachedSkillEntries, _skills, includeTiredModifier && tired ? ConfigFromServer.Instance.conflict.tired_crew_coefficient : 1);
        Array.Sort(_cachedSkillEntries);
        return _cachedSkillEntries;
    }

    /// <summary>In the order of the skills. The next call fills the same array again.</summary>
    public SkillEntry[] GetBaseSkillEntries()
    {
        Fill(ref _cachedBaseSkillEntries, _baseSkillValues, 1);
        Array.Sort(_cachedBaseSkillEntries, (a, b) => a.skill.CompareTo(b.skill));
        return _cachedBaseSkillEntries;
    }

    private static void Fill(ref SkillEntry[] entries, Dictionary<string, SkillValue> values, float factor)
    {
        if (entries.Length != values.Count) entries = new SkillEntry[values.Count];
        var i = 0;
        foreach (var (name, value) in values) entries[i++] = new(name.ToSkill(), value.core * factor);
    }

    // Copies, so that a change of this crew member leaves the definition alone that the values come from.
    private static void Add(IReadOnlyDictionary<string, SkillValue> values, Dictionary<string, SkillValue> to)
    {
        foreach (var (name, value) in values) to.Add(name, value.DeepCopy());
    }
}
