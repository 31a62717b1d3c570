/*
 * Takes the crew member with the most skills and shows up to two of them as rows, each of which
 * gets its present values before it rises.
 */
namespace App;

/// <summary>Skills in full, and one that rises.</summary>
internal sealed class SkillSheetSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var crew = Character.Get.crew.MaxBy(c => c.Skills.Count)!;
        foreach (var entry in crew.GetSkillEntries(includeTiredModifier: false).Take(2))
        {
            var row = Add<CrewSkillRow>("SkillSheetRow", width: 480);
            var value = crew.GetSkill(entry.skill)!;
            row.Set(entry.skill, value, crew.GetBaseSkill(entry.skill), UIConfig.UIColor.White);
            row.ShowPotential(value.core + 100);
            // The maximum comes before the minimum here: a core of 200 with a range of 50 to 90
            // goes to 225 with 55 to 100.
            row.Display.AnimateValueTo(value.core + 25, value.range_max + 10, value.range_min + 5, 1);
        }
    }
}
