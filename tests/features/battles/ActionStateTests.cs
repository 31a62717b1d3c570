/*
 * Steps single ship actions through cooling down, charging, being ready, active and used up, and
 * checks the texts that describe them. Time moves only when a test calls Pass, which advances the
 * clock shared by the actions and the ship and then ticks the action. State builds an action from
 * a fragment of JSON, so each test names only the fields it needs.
 */
using System.Text;
using ShipBattle;
using ShipBattle.Behaviors.Extensions;
using ShipBattle.Log;

namespace Tests.Features.Battles;

/// <summary>When an action of a ship can be used, and what it is worth then.</summary>
public class ActionStateTests : GameTest
{
    /// <summary>
    /// The second phase has its own duration and cooldown, which replace the 5 and 20 of the action
    /// when it is the one used.
    /// </summary>
    private const string Charged = "'cooldown': 20, 'duration': 5, 'charge_phases': [{'charge_time': 3}, {'charge_time': 5, 'duration': 8, 'cooldown': 12}]";

    private readonly BattleClock _clock = new();
    private readonly ShipBattleUnit _ship;

    public ActionStateTests() =>
        _ship = new(new(), new(SampleBattle.Config, _clock, new Random(1)), new BattleLog(_clock).MakeLogger(ActorType.Player), true, null, null);

    /// <summary>
    /// The tripled braces put literal braces around the fragment, which makes it a JSON object.
    /// </summary>
    private ActionState State(string action) => new(Read<UnitAction>($"{{{action}}}"), 0, _clock, new BattleLog(_clock).MakeLogger(ActorType.Player));

    /// <summary>
    /// The mode is checked after a tick, so Pass(0, action) lets an action change its mode without
    /// any time going by.
    /// </summary>
    private void Pass(float seconds, ActionState action)
    {
        _clock.Advance(seconds);
        action.Tick();
    }

    [Fact]
    public void AnActionChargesPhaseByPhaseAndRestsByTheOneUsed()
    {
        var action = State(Charged);
        Assert.Equal((ActionMode.CoolingDown, 0f), (action.Mode, action.PercentTimeRemaining));
        Pass(0, action);
        // Ready is already true in phase 0, while the first 3 seconds of charging still lie ahead.
        Assert.Equal((ActionMode.Charging, 0, 3f, true), (action.Mode, action.ChargePhase, action.TimeRemaining, action.Ready));
        Pass(3, action);
        Pass(5, action);
        Assert.Equal((ActionMode.Ready, 2), (action.Mode, action.ChargePhase));
        action.StartActive(_ship);
        Assert.Equal((ActionMode.Active, 8f, 28f), (action.Mode, action.TimeRemaining, action.TimeUntilReady()));
        // Forcing a cooldown on an active action does not interrupt it, and the rest that follows
        // is still 12 seconds, not 15.
        action.ForceCooldown(3);
        Assert.Equal(ActionMode.Active, action.Mode);
        Pass(8, action);
        Assert.Equal((ActionMode.CoolingDown, 12f, 0), (action.Mode, action.TimeRemaining, action.ChargePhase));
    }

    [Fact]
    public void AnActionWithALimitIsUsedUp()
    {
        var action = State("'limit': 1, 'duration': 5");
        Pass(0, action);
        action.StartActive(_ship);
        Pass(5, action);
        // However long one waits, an action with no uses left does not come back, and its waiting
        // time is float.MaxValue.
        Pass(500, action);
        Assert.Equal((ActionMode.UsedUp, 0, float.MaxValue), (action.Mode, action.UsesRemaining, action.TimeUntilReady()));
    }

    [Fact]
    public void ACooldownCanBeForcedAndSpedUpWithinItsBounds()
    {
        var action = State("'initial_cooldown': 20, 'cooldown': 18");
        Pass(4, action);
        action.ForceCooldown(10);
        // After 4 of the initial 20 seconds 16 remain; 10 more would make 26, but the result stops
        // at the full cooldown of 18.
        Assert.Equal(18f, action.TimeRemaining);
        action.AdjustCooldown(6);
        // The share is taken of the cooldown of 18, not of the initial 20.
        Assert.Equal((12f, 12 / 18f), (action.TimeRemaining, action.PercentTimeRemaining));
        // More than the 12 seconds left, so the action is ready at the next tick.
        action.AdjustCooldown(60);
        Pass(0, action);
        Assert.Equal(ActionMode.Ready, action.Mode);
    }

    /// <summary>
    /// Each pair of rows sits on either side of a limit: with an amount of 50 the ship must lack
    /// 300 of its 1000 hull, with 10 only 100.
    /// </summary>
    [Theory]
    [InlineData(50, 700, true)]
    [InlineData(50, 701, false)]
    [InlineData(10, 900, true)]
    [InlineData(10, 901, false)]
    public void ARepairWaitsUntilItIsWorthIt(int amount, long hull, bool useful)
    {
        var ship = new ShipBattleUnit(new() { maxHull = 1000, hull = hull }, new(SampleBattle.Config, _clock, new Random(1)), new BattleLog(_clock).MakeLogger(ActorType.Player), true, null, null);
        Assert.Equal(useful, new Ability { type = AbilityType.RepairHull }.IsUsefulYet(ship, amount));
    }

    [Fact]
    public void AnActionIsDescribedWithWhatItsPhasesChange()
    {
        LoadContent();
        var action = Read<UnitAction>("{'bonus_type': 'Attack', 'bonus_amount': 3, 'cooldown': 10, 'charge_phases': [{'charge_time': 3}, {'charge_time': 4, 'bonus_amount': 2, 'cooldown': 12.5}, {'duration': 0}]}");
        Assert.Equal("Attack +3", action.BuildDescription());
        // Phases count from 1. The time adds up the charging so far, 3 + 4 = 7, while the other
        // numbers are differences from the action: 2 - 3 = -1 and 12.5 - 10 = +2.5.
        Assert.Equal("After 7s, -1 Attack, +2.5s cooldown", action.GetStringActionChargePhases(action.GetPhase(2), 2));
        // A duration of 0 is named because the phase sets it; without a charge time there is no
        // "After".
        Assert.Equal(", 0s duration", action.GetStringActionChargePhases(action.GetPhase(3), 3));
        Assert.Equal("UNKNOWN PENALTY", BattleTexts.PenaltyDescription(new() { type = PenaltyType.MAX }));
        action.penalty = new() { type = PenaltyType.Evasion, amount = 2 };
        Assert.EndsWith("\n<color=#D04444FF>- 2 Evasion</color>", action.BuildDescription());
        action.penalty = new() { type = PenaltyType.ShieldRegen, amount = 2 };
        // The penalty grows from 2 to 5, which is shown as a loss of 3.
        Assert.Equal(", -3 Shield regeneration", action.GetStringActionChargePhases(Read<ChargePhase>("{'penalty_amount': 5}"), 1));
    }
}
