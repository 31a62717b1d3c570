using ShipBattle;

namespace BattleStations;

/// <summary>Whom the game proposes for a battle station, and by what it tells after a defeat whether there was a better crew.</summary>
public static class StationOrder
{
    /// <summary>What raises a value by so little does nearly nothing.</summary>
    private const int Little = 2;

    /// <summary>What somebody is worth at a station.</summary>
    /// <param name="beside">What the ship itself and the crew at its other stations do.</param>
    /// <param name="answer">The status that helps against the opponent: see <see cref="OpponentTactics.AnswerTo"/>.</param>
    public static StationWorth WorthOf(Crew crew, Skill skill, IReadOnlyCollection<UnitAction> beside, UnitStatus answer) =>
        WorthOf(crew.ShipAction ?? new(), crew.GetSkillValue(skill, includeTiredModifier: true), beside, answer);

    /// <inheritdoc cref="WorthOf(Crew, Skill, IReadOnlyCollection{UnitAction}, UnitStatus)"/>
    public static StationWorth WorthOf(UnitAction action, float knowledge, IReadOnlyCollection<UnitAction> beside, UnitStatus answer)
    {
        // Bonuses to the same stat don't add up. Accuracy helps least, as if one more raised it already.
        var rivals = beside.Count(other => other.bonusType == action.bonusType) + (action.bonusType == CondensedStatType.Accuracy ? 1 : 0);
        var brought = beside.Aggregate(UnitStatus.None, (all, other) => all | other.status);
        var doesMore = action.ability is { } ability ? UnitStatusUtil.Covers(brought, ability.condition) : action.status != UnitStatus.None;
        // Nobody fires from under a cloak.
        var counts = doesMore && action.bonusAmount > Little && (action.status & UnitStatus.Cloak) == 0;
        // Equipment counts only where its wearer knows the work, and one answer is enough.
        return new((knowledge > 0, (action.status & answer & ~brought) != 0, -rivals), (counts, -(int)action.bonusType, action.bonusAmount, knowledge));
    }
}

/// <summary>The greater comes first; the first value that differs decides.</summary>
/// <param name="Kind">Whether they know the work and have an answer to the opponent, and how few of the others raise the same.</param>
/// <param name="Degree">How well they do it.</param>
public readonly record struct StationWorth((bool, bool, int) Kind, (bool, int, int, float) Degree) : IComparable<StationWorth>
{
    public int CompareTo(StationWorth other) => Kind.CompareTo(other.Kind) is not 0 and var order ? order : Degree.CompareTo(other.Degree);
}
