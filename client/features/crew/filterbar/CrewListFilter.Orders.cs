/*
 * Compares two crew members in the ways that the bar offers. A negative result puts a first, so
 * comparing b with a lists high values first, and a later key counts only while the earlier ones
 * are equal. The skill orders share SortBySkill, whose result depends on the toggled skill.
 */
using Game;

/// <remarks>The orders. Lists that use them sort with <see cref="StableSortExtensions.StableSort"/>.</remarks>
public sealed partial class CrewListFilter
{
    /// <summary>
    /// Without a default order all are equal, and a stable sort leaves the list as it came.
    /// </summary>
    public int DefaultSort(ICrew a, ICrew b) => _defaultComparison?.Invoke(a, b) ?? 0;

    /// <summary>
    /// Level 100 with a highest rarity of 4 comes before level 90 with 5; SortCrewByRarity turns
    /// these two round.
    /// </summary>
    public int SortCrewByLevel(ICrew a, ICrew b) =>
        CrewOrders.OverflowLast(a, b) is not 0 and var overflow ? overflow
        : b.Level.CompareTo(a.Level) is not 0 and var level ? level
        : b.MaxRarity.CompareTo(a.MaxRarity);

    public int SortCrewByRarity(ICrew a, ICrew b) =>
        CrewOrders.OverflowLast(a, b) is not 0 and var overflow ? overflow
        : b.MaxRarity.CompareTo(a.MaxRarity) is not 0 and var rarity ? rarity
        : b.Level.CompareTo(a.Level);

    public int SortAlphabetical(ICrew a, ICrew b) =>
        CrewOrders.OverflowLast(a, b) is not 0 and var overflow ? overflow
        : string.CompareOrdinal(a.ShortName, b.ShortName) is not 0 and var shortName ? shortName
        : string.CompareOrdinal(a.Name, b.Name) is not 0 and var name ? name
        : b.Level.CompareTo(a.Level);

    public int SortCrewByImmortalized(ICrew a, ICrew b) =>
        b.IsImmortal.CompareTo(a.IsImmortal) is not 0 and var immortal ? immortal
        : a.IsImmortal ? b.MaxRarity.CompareTo(a.MaxRarity)
        : CrewOrders.ImmortalityOf(b).CompareTo(CrewOrders.ImmortalityOf(a));

    public int SortCrewByBase(ICrew a, ICrew b) => SortBySkill(a, b, Builder.EvaluateSkillDefault);

    public int SortCrewByProficiency(ICrew a, ICrew b) => SortBySkill(a, b, Builder.EvaluateSkillMaxProficiency);

    public int SortCrewByCombined(ICrew a, ICrew b) => SortBySkill(a, b, Builder.EvaluateSkillCombined);

    /// <summary>By what somebody who can go brings to the skill that was looked for last.</summary>
    public int SortBySelectedSkillAndProficiency(ICrew a, ICrew b) =>
        Score(b).CompareTo(Score(a)) is not 0 and var order ? order : Crew.CompareByCoreSum(a, b);

    // Those for whom there is no room come first here: the player may want to use them while they are there.
    private int SortBySkill(ICrew a, ICrew b, Func<ICrew, Skill, float> evaluate)
    {
        // The arguments are swapped against the other orders, which turns the result round.
        if (CrewOrders.OverflowLast(b, a) is not 0 and var overflow) return overflow;
        // Whoever has the skill precedes whoever lacks it, so the values are compared only between
        // two who are alike in that.
        var order = _toggledSkill == Skill.none ? CrewOrders.MostAdvancedFirst(a, b)
            : b.HasSkill(_toggledSkill).CompareTo(a.HasSkill(_toggledSkill)) is not 0 and var has ? has
            : evaluate(b, _toggledSkill).CompareTo(evaluate(a, _toggledSkill));
        return order != 0 ? order : string.CompareOrdinal(b.Symbol, a.Symbol);
    }

    /// <summary>
    /// Uses the skill toggled last, which still counts after its toggle is switched off.
    /// </summary>
    private int Score(ICrew crew) =>
        crew.IsExpiring || crew.ActiveStatus == CrewActiveStatus.PendingOnVoyage || crew.GetBuffedSkillValue(_lastToggledSkill) is not { } value
            ? 0
            : value.Average;
}
