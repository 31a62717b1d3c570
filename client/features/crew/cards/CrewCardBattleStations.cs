/*
 * Hides the bonus effects and the action at first, until a screen asks for them. ShowBonus and
 * ShowAction depend only on what they are given. SetBonus reads the crew member from the CrewCard,
 * so it has to be called after the card is filled, and again when somebody else is shown.
 */
using ShipBattle;

/// <summary>Adds to a crew card what matters at battle stations: whether somebody strengthens the ship with a skill.</summary>
[Attached]
public sealed class CrewCardBattleStations : Component
{
    private SkillDisplay? bonusIndicator;
    private SceneObject? bonusEffects;
    private SceneObject? actionGroup;
    private WebSprite? actionSign;
    private Text? actionTxt;

    protected override void OnCreated()
    {
        ShowBonus(false);
        ShowAction(null);
    }

    public void ShowBonus(bool show) => bonusEffects?.SetActive(show);

    /// <summary>Says what somebody would do in battle.</summary>
    public void ShowAction(UnitAction? action)
    {
        actionGroup?.SetActive(action is not null);
        if (action is null) return;
        var needed = action.ability?.condition ?? UnitStatus.None;
        // The status that the ability requires comes first, then the ability's own sign, and the
        // picture of the bonus type only if there is neither.
        actionSign?.ImageRef = needed != UnitStatus.None ? ShipBattleStatusIcon.GetIconRef(needed) : ShipBattleAbilityItem.SignOf(action) ?? BattleStat.ImageRefForType(action.bonusType);
        actionTxt?.Value = action.status != UnitStatus.None ? BattleTexts.ShortNameFor(action.status) : BattleTexts.ShortFor(action, action.ability?.amount ?? 0);
    }

    public void SetBonus(Skill skill)
    {
        // Without a card or a crew member the pattern doesn't match, which hides the indicator.
        var hasBonus = Get<CrewCard>()?.crew is { HasShipBonus: true } crew && crew.HasSkill(skill);
        bonusIndicator?.Object.SetActive(hasBonus);
        if (hasBonus) bonusIndicator?.Set(skill);
    }
}
