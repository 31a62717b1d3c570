using ShipBattle;

/// <summary>A line that says what the ability of an action does, and which status the ship needs for it.</summary>
public sealed class ShipBattleAbilityItem : Component
{
    private const string Atlas = "atlas_qvm_icons_info";
    private const string NewerAtlas = "atlas_qvm_icons2_info";

    private readonly WebSprite statusIcon = null!;
    private readonly WebSprite conditionIcon = null!;
    private readonly Text description = null!;
    private readonly Text triggerTxt = null!;
    private readonly Text? conditionTxt;

    /// <summary>The sentence about an ability, with an amount that a phase of the charge may have changed.</summary>
    public static string GetAbilityText(UnitAction action, int abilityAmount) => BattleTexts.GetAbilityText(action, abilityAmount);

    /// <param name="currentAction">Without an ability, the line is hidden.</param>
    /// <param name="statRef">The icon of the stat that the action raises.</param>
    public void SetAbility(UnitAction currentAction, ImageRef statRef)
    {
        Object.SetActive(currentAction.ability is not null);
        if (currentAction.ability is not { } ability) return;
        description.Value = GetAbilityText(currentAction, ability.amount);
        statusIcon.ImageRef = IconFor(ability.type, statRef);
        var hasCondition = ability.condition != UnitStatus.None;
        conditionIcon.Object.SetActive(hasCondition);
        triggerTxt.Object.SetActive(hasCondition);
        conditionTxt?.Object.SetActive(hasCondition);
        if (!hasCondition) return;
        conditionIcon.ImageRef = ShipBattleStatusIcon.GetIconRef(ability.condition);
        conditionTxt?.Value = BattleTexts.ShortNameFor(ability.condition);
    }

    /// <summary>The sign of what an action does: the status that it brings, or else its ability. Null for one that only raises a stat.</summary>
    public static ImageRef? SignOf(UnitAction action) => action.status != UnitStatus.None ? ShipBattleStatusIcon.GetIconRef(action.status)
        : action.ability is { } ability ? IconFor(ability.type, BattleStat.ImageRefForType(action.bonusType)) : null;

    private static ImageRef IconFor(AbilityType type, ImageRef statRef) => type switch
    {
        AbilityType.Boost => statRef,
        AbilityType.DirectAttack => BattleStat.ATTACK,
        AbilityType.RepairHull => new("sb_hull_repair", Atlas),
        AbilityType.RepairShield or AbilityType.AddToShieldRegen => BattleStat.SHIELD_REGEN,
        AbilityType.AddToCritRate => BattleStat.CRIT_CHANCE,
        AbilityType.AddToCritBonus => new("sb_crit_bonus_increase", Atlas),
        AbilityType.AddToAttackSpeedPercent => BattleStat.ATTACKS_PER_SECOND,
        AbilityType.BoostBoarding => ShipBattleStatusIcon.STATUS_ICON_BOARDING,
        AbilityType.ForceCooldown => new("icon_shipability_emp", NewerAtlas),
        AbilityType.Overcharge => new("icon_shipability_overcharge", NewerAtlas),
        AbilityType.ReduceDamage => new("icon_shipability_electroplating", NewerAtlas),
        AbilityType.ReflectDamage => new("icon_shipability_reflectordish", NewerAtlas),
        _ => new("icon_bug", Atlas),
    };
}
