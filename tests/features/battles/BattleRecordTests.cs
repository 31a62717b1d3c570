/*
 * Checks the records that a battle is read from and the tables that convert their numbers. Raw
 * values become levels and levels become raw values through condensedToRaw, and a rating becomes a
 * critical chance through critChanceCurve. The remaining tests read short JSON objects and check
 * what is filled in, kept or dropped when a field is absent, explicitly zero or unknown.
 */
using Game;
using ShipBattle;

namespace Tests.Features.Battles;

/// <summary>What a battle is made of, and how its numbers turn into each other.</summary>
public class BattleRecordTests : GameTest
{
    /// <summary>
    /// In condensedToRaw the index is the level and the entry is the raw value at which it begins.
    /// critChanceCurve is a flat list of pairs, rating then chance: 100 gives 50, 1100 gives 1050
    /// and 2100 gives 9000.
    /// </summary>
    private static readonly BattleConfig _config = new() { condensedToRaw = [0, 100, 200, 400], critChanceCurve = [100, 50, 1100, 1050, 2100, 9000] };

    [Theory]
    [InlineData(-5, 0)]
    [InlineData(99, 0)]
    [InlineData(100, 1)]
    [InlineData(399, 2)]
    [InlineData(90000, 3)]
    public void ARawValueIsOnTheLevelThatItHasReached(int raw, int level)
    {
        Assert.Equal(level, _config.RawToCondensed(raw));
        // CondensedWithBonus takes no config, so the same table has to be put into the shared one
        // first.
        ConfigFromServer.Instance.ship.condensedToRaw = [0, 100, 200, 400];
        // The bonus is added to the level, not to the raw value, and may lead past the table:
        // 90000 is level 3, and 5 with the bonus.
        Assert.Equal(level + 2, new OpponentInfo { attack = raw }.CondensedWithBonus(CondensedStatType.Attack, 2));
        Assert.Equal(level + 2, new ShipInfo { evasion = raw }.CondensedWithBonus(CondensedStatType.Evasion, 2));
    }

    [Fact]
    public void ABonusBeyondTheTableCountsAsItsLastLevel()
    {
        // Levels have a floor but no ceiling: 3 + 5 stays 8, while 1 - 4 becomes 0. Only the
        // conversion to raw is limited, so level 8 yields the last entry, 400, and an empty table
        // yields 0.
        var boosted = new CondensedStats { attack = 3, evasion = 1 }.WithBonus(CondensedStatType.Attack, 5);
        boosted.AddPenalty(CondensedStatType.Evasion, 4);
        Assert.Equal((8, 0), (boosted.attack, boosted.evasion));
        Assert.Equal((400, 0, 0), (boosted.ToRaw(_config).attack, boosted.ToRaw(_config).evasion, boosted.ToRaw(new()).attack));
    }

    /// <summary>
    /// Between two points the chance runs in a straight line and is rounded down: 1101 gives 1050 +
    /// 7950 / 1000 = 1057.95, hence 1057. Below the first point and above the last, the end value
    /// holds.
    /// </summary>
    [Theory]
    [InlineData(0, 50)]
    [InlineData(100, 50)]
    [InlineData(350, 300)]
    [InlineData(1100, 1050)]
    [InlineData(1101, 1057)]
    [InlineData(2100, 9000)]
    [InlineData(99999, 9000)]
    public void TheChanceOfALuckyShotFollowsTheCurve(int rating, int chance)
    {
        Assert.Equal(chance, _config.ComputeCritChance(rating));
        // Without a curve the chance is 0 at each of these ratings.
        Assert.Equal(0, new BattleConfig().ComputeCritChance(rating));
    }

    [Fact]
    public void AShipIsWholeUnlessTheServerSaysOtherwise()
    {
        // Neither shields nor hull is given, so both take their maximum. The hull exceeds the
        // range of an int, and a status may come as a name or as a number.
        var ship = Read<UnitSpec>("{'max_shields': 10, 'max_hull': 5000000000, 'stats': {'attack': 7, 'attacks_per_second': 1.5}, 'bonuses': {'attack': 3}, 'permanent_statuses': ['Cloak', 64]}");
        Assert.Equal((10, 5_000_000_000), (ship.shields, ship.hull));
        Assert.Equal((10, 4, 1.5f), ((ship.stats + ship.bonuses).attack, (ship.stats - ship.bonuses).attack, (ship.stats + ship.bonuses).attacksPerSecond));
        Assert.Equal([UnitStatus.Cloak, UnitStatus.JustHitEnemy], ship.permanentStatuses);
        // A 0 that is given counts as a value: shields stay at 0 and are not raised to the
        // maximum.
        Assert.Equal((0, 20), (Read<UnitSpec>("{'max_shields': 10, 'shields': 0, 'max_hull': 30, 'hull': 20}").shields, Read<UnitSpec>("{'max_hull': 30, 'hull': 20}").hull));
    }

    [Fact]
    public void OnlyAnAttackOnABossIsABossBattle()
    {
        var battle = Read<Battle>("{'type': 'AttackOnFleetBoss', 'mastery_level': 'Epic'}");
        Assert.Equal((true, Quest.MasteryLevel.Epic), (battle.bossBattle, battle.masteryLevel));
        // Merging a new type into an existing battle must also clear the flag that the old type
        // had set.
        JsonSerializable.Deserialize(battle, new Dictionary<string, object?> { ["type"] = "Pvp" }, ListMode.kMerge);
        Assert.False(battle.bossBattle);
    }

    /// <summary>
    /// Unknown names and numbers are dropped without failing the whole action. MAX is a member of
    /// the enum but does not count as a penalty, and in the last two rows an unknown condition
    /// takes its entire ability with it.
    /// </summary>
    [Theory]
    [InlineData("'status': 'Cloak', 'ability': {'type': 'ReflectDamage', 'condition': 'Position'}, 'penalty': {'type': 'ShieldRegen'}", UnitStatus.Cloak, true, true)]
    [InlineData("'status': 130, 'ability': {'type': 13}, 'penalty': {'type': 'MAX'}", UnitStatus.None, false, false)]
    [InlineData("'ability': {'type': 'Teleport'}, 'penalty': {'type': 'Hiccups'}", UnitStatus.None, false, false)]
    [InlineData("'ability': {'type': 1, 'condition': 128}", UnitStatus.None, false, false)]
    [InlineData("'ability': {'type': 1, 'condition': 'Asleep'}", UnitStatus.None, false, false)]
    public void AnActionDoesWithoutWhatThisClientDoesNotKnow(string fields, UnitStatus status, bool hasAbility, bool hasPenalty)
    {
        var action = Read<UnitAction>($"{{{fields}}}");
        Assert.Equal((status, hasAbility, hasPenalty), (action.status, action.ability is not null, action.penalty is not null));
    }

    [Fact]
    public void APhaseChangesOnlyWhatItNames()
    {
        // Goes through Copy, so the phases must survive copying too.
        var action = Read<UnitAction>("{'charge_phases': [{'charge_time': 4}, {'charge_time': 6, 'cooldown': 2.5, 'bonus_amount': 0}]}").Copy();
        Assert.Equal((2, 0), (action.PhaseCount, new UnitAction().PhaseCount));
        var (first, second) = (action.GetPhase(1), action.GetPhase(2));
        // GetPhase(0) stands for the uncharged action and sets nothing. GetOr returns its argument
        // only where the phase is silent, so the 9s mark fields that were not named.
        Assert.Equal((9f, 9, false), (first.cooldown.GetOr(9), first.bonusAmount.GetOr(9), action.GetPhase(0).duration.HasValue));
        // The bonus of 0 is named and therefore wins over the fallback.
        Assert.Equal((2.5f, 0, 9), (second.cooldown.GetOr(9), second.bonusAmount.GetOr(9), second.penaltyAmount.GetOr(9)));
    }

    [Fact]
    public void HiddenTraitsCountOnlyWhenAskedFor()
    {
        var ship = new ShipInfo { traits = ["scout"], traits_hidden = ["borrowed"] };
        // Hidden traits are included unless the second argument is false, and upper and lower case
        // are distinguished.
        Assert.Equal((true, false, true, false), (ship.HasTrait("scout", false), ship.HasTrait("borrowed", false), ship.HasTrait("borrowed"), ship.HasTrait("Scout", true)));
        Assert.False(ship.HasTrait(""));
    }
}
