public sealed partial class SelectCrewPanel
{
    public sealed partial class Builder
    {
        /// <summary>For screens with no order of their own: the most skilled first.</summary>
        public static int DefaultCrewSorter(Crew a, Crew b) => Crew.CompareByCoreSum(a, b);

        public static float EvaluateSkillDefault(Crew crew, Skill skill) => crew.GetSkillValue(skill, includeTiredModifier: true);

        /// <summary>
        /// Takes the top of the skill's range; a crew member without the skill counts as 0.
        /// </summary>
        public static float EvaluateSkillMaxProficiency(Crew crew, Skill skill) => crew.GetSkill(skill)?.range_max ?? 0;

        /// <summary>
        /// Only the first part feels the tired modifier: 200 now and a range_max of 80 give 280.
        /// </summary>
        public static float EvaluateSkillCombined(Crew crew, Skill skill) => EvaluateSkillDefault(crew, skill) + EvaluateSkillMaxProficiency(crew, skill);
    }
}
