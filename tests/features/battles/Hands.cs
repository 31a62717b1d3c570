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
    /// <summary>Knows what the cards say, and uses what is of use at once.</summary>
    Prompt,
    /// <summary>Watches the opponent's cards as well, and keeps things for the right moment.</summary>
    Patient,
}

/// <summary>Fights whole battles in a moment.</summary>
public static class Hands
{
    private const float Step = 1 / 15f, Reaction = 0.3f, Distraction = 7;
    private const float Soon = 12, VerySoon = 2.5f;

    public static BattleSimulation Fight(Battle battle, Hand hand, int seed)
    {
        (battle.player!.seed, battle.enemy!.seed) = (seed * 7919 + 1, seed * 104729 + 3);
        var chance = new Random(seed);
        var fight = new BattleSimulation(battle, new Random(seed), BattleSide.Unseen, BattleSide.Unseen) { IsAutomatic = hand == Hand.Auto };
        for (var wait = 0f; fight.IsOngoing; wait -= Step)
        {
            fight.Update(Step);
            if (wait > 0 || hand is Hand.None or Hand.Auto) continue;
            wait = hand is Hand.Prompt or Hand.Patient ? Reaction : Distraction * (0.5f + chance.NextSingle());
            var lit = fight.Player.actions.Where(action => action.Ready).ToList();
            if (lit.Count == 0) continue;
            if (hand == Hand.Careless) fight.TryStartAction(lit[chance.Next(lit.Count)].Index);
            else if (lit.Where(action => IsTheMoment(action, fight.Player, fight.Enemy, hand == Hand.Patient)).OrderBy(Order).FirstOrDefault() is { } chosen) fight.TryStartAction(chosen.Index);
        }
        return fight;
    }

    // What brings a status comes first, so that the others can make use of it.
    private static int Order(ActionState action) => action.Status != UnitStatus.None ? 0 : 1;

    private static bool IsTheMoment(ActionState action, ShipBattleUnit own, ShipBattleUnit enemy, bool isPatient)
    {
        if (action.Mode == ActionMode.Charging && isPatient) return false;
        if (own.HasStatus(UnitStatus.Cloak) && action.Ability?.condition != UnitStatus.Cloak) return false;
        if (action.Ability is { } ability && !IsUseful(action, ability, own, enemy)) return false;
        if (action.BonusType == CondensedStatType.Evasion)
        {
            // Better to be hard to hit while the opponent hits hardest.
            var attacks = enemy.actions.Where(theirs => theirs.BonusType == CondensedStatType.Attack).ToList();
            if (isPatient && attacks.Count > 0 && own.Hull > own.MaxHull / 5 && !attacks.Exists(theirs => theirs.Active && theirs.TimeRemaining > VerySoon) && attacks.Exists(theirs => theirs.TimeUntilReady() < Soon)) return false;
        }
        else if (own.EnemyIsCloaked || enemy.actions.Exists(theirs => theirs.Status == UnitStatus.Cloak && theirs.TimeUntilReady() < VerySoon))
        {
            // Nobody hits what isn't there.
            if (action.Status != UnitStatus.CloakImpaler && !own.HasStatus(UnitStatus.CloakImpaler)) return false;
        }
        return action.AbilityWillFire(own) && action.Ability!.type is not (AbilityType.AddToCritRate or AbilityType.AddToCritBonus)
            || !own.HasActiveAction(action.BonusType) || IsWanted(action.Status, own) && !own.HasStatus(action.Status);
    }

    /// <summary>Whether a status is worth more than what the action raises besides.</summary>
    private static bool IsWanted(UnitStatus status, ShipBattleUnit own) =>
        status is not (UnitStatus.None or UnitStatus.Position) || own.actions.Exists(other => other.Ability is { } ability && status != UnitStatus.None && ability.condition == status && other.TimeUntilReady() < 2);

    private static bool IsUseful(ActionState action, Ability ability, ShipBattleUnit own, ShipBattleUnit enemy)
    {
        if (!own.HasStatus(ability.condition)) return own.TimeUntilStatus(ability.condition) > action.RoundTripTime();
        return ability.type switch
        {
            AbilityType.ForceCooldown => enemy.actions.Exists(theirs => theirs.Mode is ActionMode.CoolingDown && theirs.TimeRemaining < 1 || theirs.Ready),
            AbilityType.RepairShield => !own.ShieldsSuppressed && ability.IsUsefulYet(own, action.AbilityAmount),
            _ => ability.IsUsefulYet(own, action.AbilityAmount),
        };
    }
}
