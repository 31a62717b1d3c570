using ShipBattle;
using ShipBattle.Behaviors.Extensions;

namespace Tests.Features.Battles;

/// <summary>Ways in which a player commands a ship. Each looks at nothing that isn't on the screen.</summary>
public enum Hand
{
    /// <summary>Lets the battle run.</summary>
    None,
    /// <summary>Now and then presses any card that is lit.</summary>
    Careless,
    Auto,
    /// <summary>Knows what the cards say, and has found out what helps against this opponent.</summary>
    Best,
}

/// <summary>What a good player may do or not, whatever helps.</summary>
[Flags]
public enum Plan
{
    None = 0,
    /// <summary>Is hard to hit while the opponent hits hardest.</summary>
    Shelter = 1,
    /// <summary>Waits until an action is charged.</summary>
    Charge = 2,
    /// <summary>Uses at once what makes each other stronger.</summary>
    Gather = 4,
    /// <summary>Doesn't wait for an action to end before the next of its kind.</summary>
    Hurry = 8,
    All = 15,
    /// <summary>Leaves it to Auto, since nothing else has gone better.</summary>
    Auto = 16,
}

/// <summary>Fights whole battles in a moment.</summary>
public static class Hands
{
    private const float Step = 1 / 15f, Reaction = 0.3f, Distraction = 21;
    private const float Soon = 12, VerySoon = 2.5f;
    private const int Rehearsals = 40, FirstRehearsal = 5000;

    [ThreadStatic]
    private static BattleSimulation? _last;

    public static BattleSimulation Fight(Battle battle, Hand hand, int seed, Plan plan = Plan.None)
    {
        (battle.player!.seed, battle.enemy!.seed) = (seed * 7919 + 1, seed * 104729 + 3);
        var chance = new Random(seed);
        var fight = new BattleSimulation(battle, new Random(seed), BattleSide.Unseen, BattleSide.Unseen, _last) { IsAutomatic = hand == Hand.Auto || hand == Hand.Best && plan == Plan.Auto };
        _last = fight;
        for (var wait = 0f; fight.IsOngoing; wait -= Step)
        {
            fight.Update(Step);
            if (wait > 0 || fight.IsAutomatic || hand == Hand.None) continue;
            // The more cards there are, the sooner one of them catches the eye.
            wait = hand == Hand.Best ? Reaction : Distraction / fight.Player.actions.Count * (0.5f + chance.NextSingle());
            var lit = fight.Player.actions.Where(action => action.Ready).ToList();
            if (lit.Count == 0) continue;
            if (hand == Hand.Careless) fight.TryStartAction(lit[chance.Next(lit.Count)].Index);
            else if (lit.Where(action => IsTheMoment(action, fight.Player, fight.Enemy, plan)).OrderBy(Order).FirstOrDefault() is { } chosen) fight.TryStartAction(chosen.Index);
        }
        return fight;
    }

    /// <summary>What helps most against this opponent, as somebody finds out who has met him often.</summary>
    public static Plan FindPlan(Battle battle) => Enumerable.Range(0, (int)Plan.Auto + 1).Select(plan => (Plan)plan).MaxBy(plan =>
        Enumerable.Range(FirstRehearsal, Rehearsals).Select(seed => Fight(battle, Hand.Best, seed, plan)).Sum(fight => (fight.State == BattleState.PlayerWon ? 1 : 0) + Lead(fight)));

    /// <summary>How much more is left of the player's ship than of the other, from -1 to 1.</summary>
    public static double Lead(BattleSimulation fight) => (double)fight.Player.Hull / fight.Player.MaxHull - (double)fight.Enemy.Hull / fight.Enemy.MaxHull;

    // What brings a status comes first, so that the others can make use of it; what strikes at once comes last.
    private static int Order(ActionState action) => action.Status != UnitStatus.None ? 0 : action.HasAbilityType(AbilityType.DirectAttack) ? 2 : 1;

    private static bool IsTheMoment(ActionState action, ShipBattleUnit own, ShipBattleUnit enemy, Plan plan)
    {
        // Whoever is about to be interrupted doesn't keep anything.
        var isInterrupted = enemy.actions.Exists(theirs => theirs.HasAbilityType(AbilityType.ForceCooldown) && theirs.TimeUntilReady() < VerySoon);
        if (action.Mode == ActionMode.Charging && plan.HasFlag(Plan.Charge) && !isInterrupted) return false;
        if (own.HasStatus(UnitStatus.Cloak) && action.Ability?.condition != UnitStatus.Cloak) return false;
        if (action.Ability is { } ability && !IsUseful(action, ability, own, enemy)) return false;
        if (action.BonusType == CondensedStatType.Evasion)
        {
            var attacks = enemy.actions.Where(theirs => theirs.BonusType == CondensedStatType.Attack).ToList();
            if (plan.HasFlag(Plan.Shelter) && !isInterrupted && attacks.Count > 0 && own.Hull > own.MaxHull / 5
                && !attacks.Exists(theirs => theirs.Active && theirs.TimeRemaining > VerySoon) && attacks.Exists(theirs => theirs.TimeUntilReady() < Soon)) return false;
        }
        else
        {
            // Nobody hits what isn't there.
            var isHidden = own.EnemyIsCloaked || enemy.actions.Exists(theirs => theirs.Status == UnitStatus.Cloak && theirs.TimeUntilReady() < VerySoon);
            if (isHidden && action.Status != UnitStatus.CloakImpaler && !own.HasStatus(UnitStatus.CloakImpaler)) return false;
            if (plan.HasFlag(Plan.Gather) && !isInterrupted && Multiplies(action) && !own.HasActiveAction(CondensedStatType.Attack)
                && own.actions.Exists(other => other != action && other.BonusType == CondensedStatType.Attack && !Multiplies(other) && other.TimeUntilReady() < Soon)) return false;
        }
        return plan.HasFlag(Plan.Hurry) && action.AbilityWillFire(own) || action.AbilityWillFire(own) && Multiplies(action)
            || !own.HasActiveAction(action.BonusType) || IsWanted(action.Status, own) && !own.HasStatus(action.Status);
    }

    /// <summary>Whether it does the more, the harder the ship hits.</summary>
    private static bool Multiplies(ActionState action) =>
        action.Ability?.type is AbilityType.AddToCritRate or AbilityType.AddToCritBonus or AbilityType.AddToAttackSpeedPercent or AbilityType.DirectAttack;

    /// <summary>Whether a status is worth more than what the action raises besides.</summary>
    private static bool IsWanted(UnitStatus status, ShipBattleUnit own) =>
        status is not (UnitStatus.None or UnitStatus.Position) || own.actions.Exists(other => other.Ability is { } ability && status != UnitStatus.None && ability.condition == status && other.TimeUntilReady() < 2);

    private static bool IsUseful(ActionState action, Ability ability, ShipBattleUnit own, ShipBattleUnit enemy)
    {
        if (!own.HasStatus(ability.condition)) return ability.condition != UnitStatus.JustHitEnemy && own.TimeUntilStatus(ability.condition) > action.RoundTripTime();
        return ability.type switch
        {
            AbilityType.ForceCooldown => enemy.actions.Exists(theirs => theirs.Mode is ActionMode.CoolingDown && theirs.TimeRemaining < 1 || theirs.Ready),
            AbilityType.RepairShield => !own.ShieldsSuppressed && ability.IsUsefulYet(own, action.AbilityAmount),
            _ => ability.IsUsefulYet(own, action.AbilityAmount),
        };
    }
}
