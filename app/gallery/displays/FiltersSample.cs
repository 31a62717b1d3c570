/*
 * Builds a group of picture toggles, one for each different skill in the captain's crew, with that
 * skill's icon and colour.
 */
using Assets.Kelm.Scripts.UI;
using Engine;

namespace App;

internal sealed class FiltersSample : Sample
{
    protected override void Show()
    {
        var filters = Add<MultiSelectToggleGroup>("SampleFilters");
        // Distinct runs on the names before they are parsed, so a skill that ten members share
        // still gives one toggle.
        foreach (var skill in Character.Get.crew.SelectMany(c => c.Skills).Distinct().Select(Enum.Parse<Skill>))
        {
            var toggle = Templates.Create<Toggle>("PictureToggle", filters.Object);
            var icon = toggle.Object.Find("icon")!.Get<Image>()!;
            (icon.Sprite, icon.Color) = (SkillSpriteSet.FindSkillIcon(skill), SkillSpriteSet.FindSkillColor(skill));
            filters.Toggles.Add(toggle);
        }
    }
}
