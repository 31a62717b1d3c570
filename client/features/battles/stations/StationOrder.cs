using ShipBattle;

namespace BattleStations;

/// <summary>
/// Whom the game proposes for a battle station, and by what it tells after a defeat whether there was a better crew. All numbers are
/// measured: of very many, these chose the crews that won most battles on Epic, for captains with very different people aboard. What is
/// missing in a table has made no difference. Whoever changes abilities or opponents should measure again.
/// </summary>
public static class StationOrder
{
    /// <summary>The worth of one point of attack, where one of evasion is worth 1, and one of accuracy nothing.</summary>
    private const float Attack = 1.5f;

    /// <summary>What is left of a bonus, or of an ability, with each other one of its kind aboard. They don't add up.</summary>
    private const float BesideAnother = 0.6f;

    // With a usual amount.
    private static readonly Dictionary<AbilityType, (float Worth, float Amount)> _abilities = new()
    {
        [AbilityType.Boost] = (3, 4),
        [AbilityType.DirectAttack] = (3, 160),
        [AbilityType.RepairHull] = (1.9f, 9),
        [AbilityType.RepairShield] = (2.5f, 9),
        [AbilityType.AddToShieldRegen] = (2.5f, 1200),
        [AbilityType.AddToAttackSpeedPercent] = (4.5f, 45),
        [AbilityType.BoostBoarding] = (3.1f, 15),
        [AbilityType.Overcharge] = (3.1f, 3),
        [AbilityType.ReduceDamage] = (2.2f, 30),
        [AbilityType.ReflectDamage] = (0.6f, 20),
    };

    // Beside what they make possible for others.
    private static readonly Dictionary<UnitStatus, float> _statuses = new() { [UnitStatus.Position] = -0.8f, [UnitStatus.Cloak] = 0.5f, [UnitStatus.Boarding] = -1.5f, [UnitStatus.CloakImpaler] = 1 };

    /// <summary>What somebody is worth at a station.</summary>
    /// <param name="beside">What the ship itself and the crew at its other stations do.</param>
    public static StationWorth WorthOf(Crew crew, Skill skill, IReadOnlyCollection<UnitAction> beside) =>
        WorthOf(crew.ShipAction ?? new(), crew.GetSkillValue(skill, includeTiredModifier: true), beside);

    /// <inheritdoc cref="WorthOf(Crew, Skill, IReadOnlyCollection{UnitAction})"/>
    public static StationWorth WorthOf(UnitAction action, float knowledge, IReadOnlyCollection<UnitAction> beside)
    {
        var point = action.bonusType switch { CondensedStatType.Attack => Attack, CondensedStatType.Evasion => 1, _ => 0 };
        var help = point * action.bonusAmount * Left(other => other.bonusType == action.bonusType) + _statuses.GetValueOrDefault(action.status);
        // Nobody profits from what waits for a status that nobody brings.
        if (action.ability is { } ability && UnitStatusUtil.Covers(UnitStatusUtil.BroughtBy(beside), ability.condition) && _abilities.TryGetValue(ability.type, out var known))
            help += known.Worth * ability.amount / known.Amount * Left(other => other.ability?.type == ability.type);
        return new(knowledge > 0, help, knowledge);

        float Left(Func<UnitAction, bool> isAlike) => MathF.Pow(BesideAnother, beside.Count(isAlike));
    }
}
