/// <summary>The six toggles with which lists of crew are filtered, in their order on the screen.</summary>
public static class SkillToggles
{
    private static readonly Skill[] _order =
    [
        Skill.command_skill, Skill.diplomacy_skill, Skill.engineering_skill, Skill.security_skill, Skill.medicine_skill, Skill.science_skill,
    ];

    public static Dictionary<Toggle, Skill> Match(IReadOnlyList<Toggle> toggles) => toggles.Zip(_order).ToDictionary();

    /// <summary>Marks the skill that was chosen last, by which the list is sorted, more than the others.</summary>
    public static void Highlight(IReadOnlyDictionary<Toggle, Skill> toggles, IReadOnlyList<Skill> active)
    {
        foreach (var (toggle, skill) in toggles)
            if (active.Contains(skill) && toggle.Mark?.Get<Box>() is { } mark)
                mark.EdgeColor = skill == active[^1] ? UIConfig.UIColor.ToggleSkillFilterHighlight : UIConfig.UIColor.ToggleSkillFilterShadowed;
    }
}
