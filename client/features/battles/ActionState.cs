using ShipBattle.Log;

namespace ShipBattle;

public enum ActionMode
{
    Ready,
    Charging,
    Active,
    /// <summary>Active, and the ability took effect with it.</summary>
    AbilityActive,
    CoolingDown,
    UsedUp,
}

/// <summary>Where an action stands in a battle: it cools down, charges, is ready, and is active for a while.</summary>
public sealed partial class ActionState
{
    private readonly BattleClock _clock;
    private readonly Logger _log;
    private float _stateStart;
    private float _stateEnd;
    private float _originalTime;
    private bool _shouldLogEnd;
    private int _activationCount;

    public ActionState(UnitAction action, int index, BattleClock clock, Logger log)
    {
        (Action, Index, _clock, _log) = (action, index, clock, log);
        StartInitialCooldown();
    }

    public UnitAction Action { get; }
    /// <summary>The action's place in the list of its ship.</summary>
    public int Index { get; }
    public ActionMode Mode { get; private set; }
    /// <summary>The phase that the charge has reached; 0 for none.</summary>
    public int ChargePhase { get; private set; }
    public Signal ChargePhaseChanged { get; } = new();
    /// <summary>It rests since the enemy has interrupted the crew.</summary>
    public bool IsInterrupted { get; private set; }

    public float TimeRemaining => Math.Max(0, _stateEnd - _clock.CurrentTime);
    public float PercentTimeRemaining => _originalTime > 0 ? TimeRemaining / _originalTime : 0;
    public float TimeInMode => _clock.CurrentTime - _stateStart;

    public bool Active => Mode is ActionMode.Active or ActionMode.AbilityActive;
    public bool AbilityActive => Mode == ActionMode.AbilityActive;
    /// <summary>An action that charges can be used at the phase it has reached.</summary>
    public bool Ready => Mode is ActionMode.Ready or ActionMode.Charging;
    public bool InIndefiniteLengthMode => Mode is ActionMode.Ready or ActionMode.UsedUp;
    public bool CanForceCooldown => Mode is ActionMode.Ready or ActionMode.Charging or ActionMode.CoolingDown;
    public bool CanBeSpedUp => Mode is ActionMode.CoolingDown or ActionMode.Charging;
    public bool AtUseLimit => Action.HasLimit && _activationCount >= Action.limit;
    /// <summary>-1 without a limit.</summary>
    public int UsesRemaining => Action.HasLimit ? Action.limit - _activationCount : -1;

    /// <summary>Goes on when the time of the mode is up, and tells whether it did.</summary>
    public bool Tick()
    {
        if (InIndefiniteLengthMode || TimeRemaining > 0) return false;
        if (Active) EndActive();
        else if (Mode == ActionMode.Charging) CompleteCharge();
        else StartReady();
        return true;
    }

    public void StartActive(ShipBattleUnit unit)
    {
        if (!Ready) throw new ArgumentException("cannot become active if not ready");
        _activationCount++;
        StartMode(AbilityWillFire(unit) ? ActionMode.AbilityActive : ActionMode.Active, Duration);
    }

    /// <summary>Blocks the action for some seconds; 0 for its own cooldown, which is also the longest.</summary>
    public void ForceCooldown(float seconds)
    {
        if (!CanForceCooldown) return;
        var length = (seconds == 0 ? Cooldown : seconds) + (Mode == ActionMode.CoolingDown ? TimeRemaining : 0);
        StartMode(ActionMode.CoolingDown, Math.Min(length, Cooldown));
        IsInterrupted = true;
        SetPhase(0);
    }

    public void AdjustCooldown(int seconds)
    {
        if (!CanBeSpedUp) return;
        _stateStart -= seconds;
        _stateEnd -= seconds;
    }

    /// <summary>0 when it can be used now.</summary>
    public float TimeUntilReady() => Mode switch
    {
        ActionMode.Ready or ActionMode.Charging => 0,
        ActionMode.Active or ActionMode.AbilityActive => TimeRemaining + Action.cooldown,
        ActionMode.CoolingDown => TimeRemaining,
        _ => float.MaxValue,
    };

    public void LogStart() => _log.LogActionStart(Index, ChargePhase);

    public void TryLogEnd()
    {
        if (_shouldLogEnd) _log.LogActionEnd(Index);
        _shouldLogEnd = false;
    }

    private void StartInitialCooldown() => StartMode(ActionMode.CoolingDown, Action.initialCooldown);

    private void EndActive()
    {
        _shouldLogEnd = true;
        // The phase that was used decides how long the action rests.
        if (AtUseLimit) StartMode(ActionMode.UsedUp, 0);
        else StartMode(ActionMode.CoolingDown, Cooldown);
        SetPhase(0);
    }

    private void StartReady()
    {
        if (ChargePhase < ChargePhaseCount) StartMode(ActionMode.Charging, Action.GetPhase(ChargePhase + 1).chargeTime);
        else StartMode(ActionMode.Ready, 0);
    }

    private void CompleteCharge()
    {
        SetPhase(ChargePhase + 1);
        StartReady();
    }

    private void StartMode(ActionMode mode, float length)
    {
        Mode = mode;
        IsInterrupted = false;
        _stateStart = _clock.CurrentTime;
        _stateEnd = _stateStart + length;
        _originalTime = length;
    }

    private void SetPhase(int phase)
    {
        if (ChargePhase == phase) return;
        ChargePhase = phase;
        ChargePhaseChanged.Raise();
    }
}
