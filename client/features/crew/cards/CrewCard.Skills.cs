/// <remarks>What the crew member can do, the best skill first.</remarks>
public sealed partial class CrewCard
{
    private readonly List<SkillDisplay> skillDisplays = [];
    private readonly SkillValue _shownProficiency = new();
    private SceneObject? tiredBG;
    private SkillModifier? _skillModifier;
    private IReadOnlyList<Skill> _onlySkills = [];

    /// <summary>Gives the value of a skill as it counts on a screen.</summary>
    public delegate int SkillModifier(Crew crew, Skill skill);

    public bool ShowAsTired => crew is { Tired: true };

    public void SetSkillModifier(SkillModifier? modifier)
    {
        if (modifier == _skillModifier) return;
        _skillModifier = modifier;
        UpdateSkillDisplays();
    }

    /// <summary>Puts a skill into another place than its value would.</summary>
    public void ShowSkillAtIndex(Skill skill, int index)
    {
        skillDisplays[index].Set(skill, crew?.GetSkill(skill));
        if (crew is not null && _skillModifier is not null) skillDisplays[index].Value = _skillModifier(crew, skill);
    }

    /// <summary>Shows these skills in their order, and no others, until the card is given a crew member again.</summary>
    public void ShowOnly(IReadOnlyList<Skill> skills)
    {
        _onlySkills = skills;
        for (var i = 0; i < skillDisplays.Count; i++)
        {
            skillDisplays[i].Object.SetActive(i < skills.Count);
            if (i < skills.Count) ShowSkillAtIndex(skills[i], i);
        }
    }

    /// <summary>Lets the numbers run to what the crew member can do now.</summary>
    public void AnimateSkills(double seconds)
    {
        if (crew is null) return;
        tiredBG?.SetActive(crew.Tired);
        foreach (var (display, entry) in skillDisplays.Zip(crew.GetSkillEntries(includeTiredModifier: true)))
        {
            display.AnimateValueTo(_skillModifier?.Invoke(crew, entry.skill) ?? (int)entry.value, seconds);
            display.ValueColor = crew.Tired ? UIConfig.UIColor.TiredPink : UIConfig.UIColor.White;
        }
    }

    private void UpdateSkillDisplays()
    {
        if (crew is null) return;
        tiredBG?.SetActive(crew.Tired);
        if (skillDisplays.Count == 0) return;
        var entries = crew.GetSkillEntries(includeTiredModifier: true);
        for (var i = 0; i < skillDisplays.Count; i++)
        {
            var display = skillDisplays[i];
            display.Object.SetActive(i < entries.Length);
            if (i >= entries.Length) continue;
            var skill = entries[i].skill;
            var value = _skillModifier?.Invoke(crew, skill) ?? (int)entries[i].value;
            display.Set(skill, value);
            if (display.HasProficiencyDisplay && crew.GetSkill(skill) is { } known)
            {
                (_shownProficiency.core, _shownProficiency.range_min, _shownProficiency.range_max) = (value, known.range_min, known.range_max);
                display.SetProficiency(skill, _shownProficiency);
            }
            display.ValueColor = crew.Tired ? UIConfig.UIColor.TiredPink : UIConfig.UIColor.White;
        }
        if (_onlySkills.Count > 0) ShowOnly(_onlySkills);
    }
}
