/*
 * Collects the default order for one showing of the crew list's bar and hands it over when Show
 * opens the bar; its static methods give the values by which the skill orders rank.
 */
using Game;

public sealed partial class CrewListFilter
{
    /// <summary>Describes one showing of the bar.</summary>
    public sealed class Builder(CrewListFilter panel)
    {
        private Comparison<ICrew>? _defaultComparison;

        public static float EvaluateSkillDefault(ICrew crew, Skill skill) => crew.GetBuffedSkillValueCore(skill, includeTiredModifier: true);

        /// <summary>
        /// Without a value for the skill this is 0.
        /// </summary>
        public static float EvaluateSkillMaxProficiency(ICrew crew, Skill skill) => crew.GetBuffedSkillValue(skill)?.range_max ?? 0;

        public static float EvaluateSkillCombined(ICrew crew, Skill skill) => EvaluateSkillDefault(crew, skill) + EvaluateSkillMaxProficiency(crew, skill);

        /// <summary>The first of the orders, while no skill is looked for.</summary>
        public Builder DefaultCrewComparison(Comparison<ICrew>? comparison)
        {
            _defaultComparison = comparison;
            return this;
        }

        public void Show()
        {
            // Handed over even when null, so that the order of an earlier showing doesn't remain.
            panel._defaultComparison = _defaultComparison;
            panel.Open();
        }
    }
}
