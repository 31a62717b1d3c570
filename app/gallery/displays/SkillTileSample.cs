/*
 * Shows up to two skills of the crew member who has the most, as tiles that start at the real
 * values and then rise by fixed amounts: core 25, maximum 10, minimum 5.
 */
namespace App;

internal sealed class SkillTileSample : Sample
{
    public override bool Happens => true;

    protected override void Show()
    {
        var crew = Character.Get.crew.MaxBy(c => c.Skills.Count)!;
        foreach (var entry in crew.GetSkillEntries(includeTiredModifier: false).Take(2))
        {
            var tile = Add<SkillDisplay>("SkillTile");
            var value = crew.GetSkill(entry.skill)!;
            tile.Set(entry.skill, value);
            tile.AnimateValueTo(value.core + 25, value.range_max + 10, value.range_min + 5, 1);
        }
    }
}
