/*
 * MakeSorter hands the sorter two lists of orders, one for when no skill is looked for and one for
 * when some are; FilterChanged switches between them with SetMode. The first order in each list
 * comes from the screen's options, the others are fixed. The comparers return a negative number to
 * put a first, and SortCandidates runs them through the sorter's Compare. The skill orders read
 * _activeSkills at each comparison, so another skill needs a new sort but no new sorter.
 */
using CorvaneEngine;
using Galaxy;
using Kelm.Scripts.UI.Utility.SelectCrewPanelFilter;
using Kelm.Scripts.UI.Utility.SelectCrewPanelSorter;

/// <remarks>The orders among which the player chooses.</remarks>
public sealed partial class SelectCrewPanel
{
    private DropDown? dropdown;
    private SelectCrewPanelSorter? panelSorter;
    private int _lastSkillIndex;
    private int _lastNonSkillIndex;

    public void ClearSortIndexes() => (_lastSkillIndex, _lastNonSkillIndex) = (0, 0);

    private void MakeSorter()
    {
        panelSorter?.Release();
        // _activeSkills must be up to date here, as its count decides which of the two lists the
        // sorter starts with.
        var sorter = panelSorter = new(dropdown, _lastSkillIndex, _lastNonSkillIndex, [.. GeneralOrders()], [.. SkillOrders()], _activeSkills.Count > 0);
        sorter.OnRefresh.Add(() => RefreshList(filter: false, resetScroll: true));
        // The handler reads the local sorter, so it stays with the one it was made for when the
        // field gets another.
        sorter.CurrentIndexChanged.Add(() =>
        {
            if (_options.KeepsOrder) (_lastSkillIndex, _lastNonSkillIndex) = (sorter.CurrentSkillIndex, sorter.CurrentNonSkillIndex);
        });
    }

    private IEnumerable<SortingMethod> GeneralOrders()
    {
        yield return new(_options.SorterName, _options.Sorter);
        // Without a dropdown the player can't switch, so the first order is enough.
        if (dropdown is null) yield break;
        if (_options.HasUnexhaustedFirst) yield return new("GalaxyUnexhaustedFirstSortingTitle", UnexhaustedFirst(_options.Sorter));
        yield return new("CrewDetailsSortLevel", CompareByLevel);
        yield return new("CrewDetailsSortRarity", CompareByRarity);
        yield return new("CrewDetailsSortAlphabetical", CompareByName);
        yield return new("Immortalized", CompareByImmortality);
        if (PlayerEnvironment.Get().continuumMissionEnabled) yield return new("CrewDetailsSortZP", CompareByPoints, ListOnlyImmortals());
    }

    private IEnumerable<SortingMethod> SkillOrders()
    {
        yield return new("CrewDetailsSortDefault", _options.HasAvailableFirst ? ByAvailableSkills(_options.Evaluator) : BySkill(_options.Evaluator));
        if (dropdown is null) yield break;
        if (_options.HasUnexhaustedFirst) yield return new("GalaxyUnexhaustedFirstSortingTitle", UnexhaustedFirst(BySkill(_options.Evaluator)));
        yield return new("CrewDetailsSortSkillBase", BySkill(Builder.EvaluateSkillDefault));
        yield return new("CrewDetailsSortSkillProficiency", BySkill(Builder.EvaluateSkillMaxProficiency));
        yield return new("CrewDetailsSortSkillCombined", BySkill(Builder.EvaluateSkillCombined));
    }

    private Action<bool> ListOnlyImmortals()
    {
        // Both are kept for the callback: Remove has to get the same filter object that was added,
        // from the same collection, even if panelCrewFilter has been replaced since.
        var (filter, immortals) = (panelCrewFilter, new CustomCrewFilter(crew => crew.IsImmortal));
        return isChosen =>
        {
            if (isChosen) filter.Add(immortals);
            else filter.Remove(immortals);
            RefreshList(filter: true, resetScroll: false);
        };
    }

    /// <summary>
    /// Zentrits only decide between two immortals of equal level; otherwise the higher maxRarity
    /// goes first.
    /// </summary>
    private static int CompareByLevel(Crew a, Crew b) =>
        CrewOrders.OverflowLast(a, b) is not 0 and var overflow ? overflow
        : b.level.CompareTo(a.level) is not 0 and var level ? level
        : a.IsImmortal && b.IsImmortal && b.Zentrits.CompareTo(a.Zentrits) is not 0 and var points ? points
        : b.maxRarity.CompareTo(a.maxRarity);

    private static int CompareByRarity(Crew a, Crew b) =>
        CrewOrders.OverflowLast(a, b) is not 0 and var overflow ? overflow
        : b.maxRarity.CompareTo(a.maxRarity) is not 0 and var rarity ? rarity
        : b.level.CompareTo(a.level);

    private static int CompareByName(Crew a, Crew b) =>
        CrewOrders.OverflowLast(a, b) is not 0 and var overflow ? overflow
        : string.Compare(a.shortName, b.shortName, StringComparison.CurrentCulture) is not 0 and var shortName ? shortName
        : string.Compare(a.name, b.name, StringComparison.CurrentCulture) is not 0 and var name ? name
        : b.level.CompareTo(a.level);

    /// <summary>
    /// Two who are not immortal and equally far along give 0, and the stable sort leaves them as
    /// they were.
    /// </summary>
    private static int CompareByImmortality(Crew a, Crew b) =>
        CompareByPoints(a, b) is not 0 and var order ? order
        : a.IsImmortal ? b.maxRarity.CompareTo(a.maxRarity) : 0;

    /// <summary>
    /// False sorts before true, so comparing b with a puts immortals first. Among them more
    /// Zentrits win; among the others, the higher ImmortalityOf.
    /// </summary>
    private static int CompareByPoints(Crew a, Crew b) =>
        b.IsImmortal.CompareTo(a.IsImmortal) is not 0 and var immortal ? immortal
        : a.IsImmortal ? b.Zentrits.CompareTo(a.Zentrits)
        : CrewOrders.ImmortalityOf(b).CompareTo(CrewOrders.ImmortalityOf(a));

    /// <summary>
    /// Here a is compared with b, so false, meaning no cooldown, comes first. The given order
    /// decides within each group.
    /// </summary>
    private static CrewSorterDelegate UnexhaustedFirst(CrewSorterDelegate otherwise) => (a, b) =>
        GalaxyService.Instance.IsInCooldown(a).CompareTo(GalaxyService.Instance.IsInCooldown(b)) is not 0 and var rested ? rested : otherwise(a, b);

    /// <summary>By the skill that was chosen last.</summary>
    private CrewSorterDelegate BySkill(CrewSkillEvaluator evaluate) => (a, b) =>
    {
        (a, b) = (GetFrozenCrewIfExists(a), GetFrozenCrewIfExists(b));
        if (CrewOrders.OverflowLast(a, b) is not 0 and var overflow) return overflow;
        // Comparing b with a puts the higher value first: 300 for a and 250 for b give a negative
        // number. With no skill chosen, rarity and level decide.
        var order = _activeSkills is [.., var latest] ? evaluate(b, latest).CompareTo(evaluate(a, latest)) : CrewOrders.MostAdvancedFirst(a, b);
        // Equal ones go by symbol in reverse, again b against a, so the later symbol comes first.
        return order != 0 ? order : string.Compare(b.symbol, a.symbol, StringComparison.CurrentCulture);
    };

    /// <summary>By all skills together, where more than one can be chosen. Those who are away count for nothing.</summary>
    private CrewSorterDelegate ByAvailableSkills(CrewSkillEvaluator evaluate)
    {
        return (a, b) =>
        {
            (a, b) = (GetFrozenCrewIfExists(a), GetFrozenCrewIfExists(b));
            return Sum(b).CompareTo(Sum(a)) is not 0 and var order ? order : string.CompareOrdinal(b.symbol, a.symbol);
        };

        float Sum(Crew crew)
        {
            var sum = 0f;
            // They stay in the list with a sum of 0, which puts them behind anyone with a positive
            // sum.
            if (!crew.Available || crew.ActiveStatus == CrewActiveStatus.PendingOnVoyage) return sum;
            // With a capacity of 1 the loop starts at the last skill, so only the latest counts.
            // With a capacity of 2, skills worth 200 and 150 give 350.
            for (var i = _options.ToggleCapacity > 1 ? 0 : _activeSkills.Count - 1; i < _activeSkills.Count; i++) sum += evaluate(crew, _activeSkills[i]);
            return sum;
        }
    }
}
