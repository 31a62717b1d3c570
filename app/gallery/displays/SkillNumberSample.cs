/*
 * Shows a number for each skill that somebody in the crew has, taken from the first member found
 * with it; the other skills are left out.
 */
namespace App;

internal sealed class SkillNumberSample : Sample
{
    protected override void Show()
    {
        foreach (var skill in Enum.GetValues<Skill>())
            if (Character.Get.crew.Find(c => c.HasSkill(skill)) is { } crew) Add<SkillDisplay>("SkillNumber").Set(skill, crew.GetSkill(skill));
    }
}
