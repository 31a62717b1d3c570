/*
 * Shows the crew's average in each of six skills and gives access to the effect that belongs to a
 * skill.
 */
using ServerState.Voyage;

namespace Voyages;

/// <summary>What everybody aboard can do together. The first two skills of the voyage are marked.</summary>
public sealed class VoyageInfoPrefab : Component
{
    private readonly List<VoyageSkillCheckEffect> effects = [];

    public void SetVoyageInfo(Voyage voyage)
    {
        var sums = voyage.skillAgggregates ?? new();
        var (first, second) = (voyage.orderSkills?.primary_skill, voyage.orderSkills?.secondary_skill);
        // Effects and skills are paired by position, and Zip ends with the shorter list: with four
        // effects only command, diplomacy, engineering and security would appear. Reordering
        // either list puts values on the wrong effect. Missing sums count as 0.
        foreach (var (effect, (skill, value)) in effects.Zip(((Skill, SkillValue?)[])
            [
                (Skill.command_skill, sums.command_skill), (Skill.diplomacy_skill, sums.diplomacy_skill), (Skill.engineering_skill, sums.engineering_skill),
                (Skill.security_skill, sums.security_skill), (Skill.medicine_skill, sums.medicine_skill), (Skill.science_skill, sums.science_skill),
            ]))
        {
            effect.Show(skill, value?.Average ?? 0, isFirst: skill == first, isSecond: skill == second);
        }
    }

    /// <summary>
    /// Null when no effect stands for the skill.
    /// </summary>
    public VoyageSkillCheckEffect? EffectOf(Skill skill) => effects.Find(effect => effect.Skill == skill);

    public void StopEffects() => effects.ForEach(static effect => effect.StopEffect());
}
