namespace ShipBattle;

/// <summary>What actions do, in words.</summary>
public static class BattleTexts
{
    public static string NameForStat(CondensedStatType stat) => Enum.IsDefined(stat) ? LanguageManager.Get($"sb{stat}") : "UNKNOWN";

    /// <summary>A status in a word, as cards have room for it. Of several, the first.</summary>
    public static string ShortNameFor(UnitStatus statuses) => LanguageManager.Get($"StatusShort{UnitStatusUtil.FirstOf(statuses)}");

    /// <summary>What an action does, in so few words that a card has room for them.</summary>
    public static string ShortFor(UnitAction action, int abilityAmount) => action.ability is { Invalid: false, type: not AbilityType.Boost and var type }
        ? LanguageManager.Get($"AbilityShort{type}", abilityAmount) : LanguageManager.Get("ActionDesc", NameForStat(action.bonusType), action.bonusAmount + abilityAmount);

    /// <summary>What an action has just done beyond its bonus: the status that the ship has now, and the ability if it took effect.</summary>
    public static string OutcomeOf(ActionState action, ShipBattleUnit unit)
    {
        var status = action.Status != UnitStatus.Boarding || unit.HasStatus(UnitStatus.Boarding) ? action.Status : UnitStatus.BoardingBlocked;
        // Nobody aboard can make more of it.
        var isInVain = status == UnitStatus.BoardingBlocked && action.Action.ability?.type == AbilityType.BoostBoarding;
        string[] parts = [status == UnitStatus.None ? "" : NameForStatus(status), action.AbilityActive && !isInVain ? ShortFor(action.Action, action.AbilityAmount) : ""];
        return string.Join(" · ", parts.Where(part => part.Length > 0));
    }

    public static string NameForStatus(UnitStatus status) => LanguageManager.Get($"ShipStatus{status}");

    /// <summary>A phase of a charge may have another amount than the ability itself.</summary>
    public static string GetAbilityText(UnitAction action, int amount) => action.ability?.type switch
    {
        AbilityType.Boost => LanguageManager.Get("AbilityBoost", NameForStat(action.bonusType), amount + action.bonusAmount),
        AbilityType.RepairShield => LanguageManager.Get("AbilityRepairShields", amount),
        { } type and < AbilityType.MAX => LanguageManager.Get($"Ability{type}", amount),
        _ => "Unhandled Bonus Error!",
    };

    public static string BuildDescription(this UnitAction action)
    {
        var text = LanguageManager.Get("ActionDesc", NameForStat(action.bonusType), action.bonusAmount);
        if (action.status is not (UnitStatus.None or UnitStatus.JustHitEnemy) && Enum.IsDefined(action.status))
            text += LanguageManager.Get($"ActionDesc{action.status}");
        return action.penalty is { } penalty ? $"{text}\n<color=#D04444FF>- {PenaltyDescription(penalty)}</color>" : text;
    }

    public static string PenaltyDescription(Penalty penalty) =>
        penalty.Invalid ? "UNKNOWN PENALTY" : LanguageManager.Get($"Penalty{penalty.type}", penalty.amount);

    /// <summary>What a phase of the charge changes. Phases count from 1.</summary>
    public static string GetStringActionChargePhases(this UnitAction action, ChargePhase phase, int number)
    {
        var text = "";
        if (phase.chargeTime != 0) text += $"{LanguageManager.Get("PvpPreviewAfter")} {Seconds($"{action.chargePhases.Take(number).Sum(p => p.chargeTime)}")}";
        if (phase.bonusAmount.HasValue) text += $"{Signed(phase.bonusAmount.GetOr(0) - action.bonusAmount)} {NameForStat(action.bonusType)}";
        if (phase.abilityAmount.HasValue) text += ", " + GetAbilityText(action, phase.abilityAmount.GetOr(0));
        if (phase.cooldown.HasValue) text += $"{Seconds(Signed(phase.cooldown.GetOr(0) - action.cooldown))} {LanguageManager.Get("PvpPreviewCooldown")}";
        if (phase.duration.HasValue) text += $"{Seconds(Signed(phase.duration.GetOr(0) - action.duration))} {LanguageManager.Get("PvpPreviewDuration")}";
        if (phase.penaltyAmount.HasValue && action.penalty is { } penalty) text += $"{Signed(penalty.amount - phase.penaltyAmount.GetOr(0))} {LanguageManager.Get($"sb{penalty.type}")}";
        return text;
    }

    private static string Seconds(string number) => LanguageManager.Get("BattleSeconds", number);

    private static string Signed(float difference) => $", {(difference > 0 ? "+" : "")}{difference.ToString(Text.Language)}";
}
