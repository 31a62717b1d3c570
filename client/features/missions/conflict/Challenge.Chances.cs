using Game;

namespace Conflict;

/// <summary>A preview of how a crew member would do. The server rolls the outcome.</summary>
public sealed partial class Challenge
{
    /// <summary>The skill that a crew member tries with. Who lacks the right one takes the lowest other skill, and only a part of it.</summary>
    public (SkillValue Skill, float Coefficient) SkillValue(Crew crew) => crew.GetSkill(skill) is { } value
        ? (value, 1)
        : (crew.GetLowestSkill() ?? new(), ConfigFromServer.Instance.conflict.untrained_skill_coefficient);

    /// <summary>The bonus for a crew member's traits. Hidden traits open locks, but bring no bonus.</summary>
    public int TraitBonus(Crew crew, Quest.MasteryLevel masteryLevel) =>
        trait_bonuses.Sum(bonus => bonus.trait is { } trait && crew.HasTrait(trait, includeHidden: false) ? bonus.GetTraitBonusForMastery(masteryLevel) : 0);

    /// <summary>The difficulty, and between what bounds the crew member's competency will be.</summary>
    public (int Difficulty, float Low, float High) CalculationHelper(Crew crew, Quest.MasteryLevel masteryLevel)
    {
        var (value, coefficient) = SkillValue(crew);
        float bonus = TraitBonus(crew, masteryLevel);
        var multiplier = (container as ICrewSkillModifierSource)?.GetCrewSkillModifier(crew) ?? 1;
        return (container!.GetTotalDifficulty(this, masteryLevel), Competency(value.range_min), Competency(value.range_max));

        float Competency(int range) => (coefficient * (value.core + range) + bonus) * multiplier;
    }

    /// <summary>The chances of a success and of a critical success, from 0 to 1.</summary>
    public (float Success, float Critical) CalculateSuccessChance(Crew crew, Quest.MasteryLevel masteryLevel)
    {
        var (difficulty, least, most) = CalculationHelper(crew, masteryLevel);
        return (ChanceToReach(difficulty, least, most), ChanceToReach(difficulty + CriticalThreshold, least, most));
    }

    /// <summary>The chance that a competency within these bounds is enough. The server rolls whole numbers.</summary>
    public static float ChanceToReach(int difficulty, float least, float most)
    {
        var (low, high) = ((int)least, (int)most);
        return Math.Clamp((high - difficulty + 1f) / (high - low + 1), 0, 1);
    }

    public RelativeDifficulty CalculateRelativeDifficulty(Crew crew, Quest.MasteryLevel masteryLevel)
    {
        var (difficulty, low, high) = CalculationHelper(crew, masteryLevel);
        if (low >= difficulty) return RelativeDifficulty.Easy;
        return high < difficulty ? RelativeDifficulty.Hard : RelativeDifficulty.Moderate;
    }

    /// <summary>Whether a crew member may try it and has a chance. It takes both in one person.</summary>
    public bool IsAchievableFor(Crew crew, Quest.MasteryLevel masteryLevel) => IsFor(crew) && CalculateRelativeDifficulty(crew, masteryLevel) != RelativeDifficulty.Hard;

    public Crew PickCrew(IEnumerable<Crew> crew) => crew.MaxBy(member => member.GetSkillValue(skill, includeTiredModifier: true))!;
}
