/// <summary>The six toggles with which lists of crew are filtered.</summary>
public static class SkillToggles
{
    /// <summary>The skills as they stand on the screen.</summary>
    public static readonly IReadOnlyList<Skill> Order =
    [
        Skill.command_skill, Skill.diplomacy_skill, Skill.engineering_skill, Skill.security_skill, Skill.medicine_skill, Skill.science_skill,
    ];

    public static Dictionary<Toggle, Skill> Match(IReadOnlyList<Toggle> toggles) => toggles.Zip(Order).ToDictionary();

    /// <summary>Marks the skill that was chosen last, by which the list is sorted, more than the others.</summary>
    public static void Highlight(IReadOnlyDictionary<Toggle, Skill> toggles, IReadOnlyList<Skill> active)
    {
        foreach (var (toggle, skill) in toggles)
            if (active.Contains(skill) && toggle.Mark?.Get<Box>() is { } mark)
                mark.EdgeColor = skill == active[^1] ? UIConfig.UIColor.ToggleSkillFilterHighlight : UIConfig.UIColor.ToggleSkillFilterShadowed;
    }
}
