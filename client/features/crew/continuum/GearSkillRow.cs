using Kelm.Scripts.CaptainsBridge;

namespace Game.Continuum;

/// <summary>What a piece of equipment adds to a skill, and the crew member's values without and with it.</summary>
public sealed class GearSkillRow : Component
{
    private readonly Image skillImg = null!;
    private readonly Box bar = null!;
    private readonly Text bonusTxt = null!;
    private readonly Text bonusRangeTxt = null!;
    private readonly SceneObject changeGroup = null!;
    private readonly Text nowTxt = null!;
    private readonly Text nowRangeTxt = null!;
    private readonly Text thenTxt = null!;
    private readonly Text thenRangeTxt = null!;

    /// <param name="skill">The skill.</param>
    /// <param name="bonus">What is added.</param>
    /// <param name="crew">Who would wear it; null when there is nothing to compare.</param>
    public void Set(Skill skill, SkillValue bonus, Crew? crew)
    {
        (skillImg.Sprite, skillImg.Color) = (SkillSpriteSet.FindSkillIcon(skill), SkillSpriteSet.FindSkillColor(skill));
        bar.Color = skillImg.Color;
        (bonusTxt.Value, bonusRangeTxt.Value) = ($"+{FormatUtil.FormatAmount(bonus.core)}", RangeOf(bonus));
        var now = crew?.GetSkill(skill);
        changeGroup.SetActive(now is not null);
        if (now is null) return;
        // The captain's buffs raise the bonus, too.
        var core = Character.Get.EvaluateBuff($"{SkillUtil.ToString(skill)}_core", (crew!.GetBaseSkill(skill) ?? now).core + bonus.core);
        SkillValue then = new() { core = (int)MathF.Round(core), range_min = now.range_min + bonus.range_min, range_max = now.range_max + bonus.range_max };
        (nowTxt.Value, nowRangeTxt.Value) = (FormatUtil.FormatAmount(now.core), RangeOf(now));
        (thenTxt.Value, thenRangeTxt.Value) = (FormatUtil.FormatAmount(then.core), RangeOf(then));
    }

    private static string RangeOf(SkillValue value) => FormatUtil.Range(value.range_min, value.range_max);
}
