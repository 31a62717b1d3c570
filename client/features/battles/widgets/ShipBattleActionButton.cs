/*
 * Binds a button to one action of one ship. Signals report changes of status, base stats and
 * charge phase, while OnFrame polls the mode, the interruption and the time that remains. Set
 * starts with Clear, subscribes and draws everything once; Clear removes the same handlers and
 * lets go of the action. The fields that begin with _last hold what was drawn last, so that
 * unchanged state costs little. _action and _unit are set and cleared together, and the drawing
 * methods rely on both.
 */
using ShipBattle;

/// <summary>An action in a running battle: whether it is ready, how long it lasts or rests, and what the ship would gain.</summary>
public sealed partial class ShipBattleActionButton : Component
{
    // Less of a cooldown than this has not begun to be seen.
    private const float FullClock = 0.999f;

    private readonly Button button = null!;
    private readonly LongPressEventTrigger trigger = null!;
    private readonly SceneObject? limitGrp;
    private readonly List<Box> limitObj = [];
    private readonly SceneObject? chargeCanvas;
    private readonly Text? chargeTxt;
    /// <summary>A mark for each phase of the charge, and in it a part that fills up.</summary>
    private readonly List<SceneObject> chargeObj = [];
    private readonly List<Box> chargeImg = [];
    private readonly ActionStatusMarks? statusMarks;
    private readonly Text? effectTxt;
    private readonly SceneObject? penaltyGrp;
    private readonly Text? penaltyTxt;
    private readonly WebSprite? penaltyImg;
    /// <summary>Where there is little room, only the sign of what the action does.</summary>
    private readonly SceneObject? signObj;
    private readonly WebSprite? signImg;
    private readonly ActionPreview _preview = new();

    private ActionState? _action;
    private ShipBattleUnit? _unit;
    /// <summary>
    /// Null after Clear, which equals no real state, so the first frame after Set always goes
    /// through ChangeMode.
    /// </summary>
    private (ActionMode Mode, bool IsInterrupted)? _last;
    /// <summary>
    /// With -1 as the start, a countdown that begins at 0 is written too.
    /// </summary>
    private int _lastTimeRemaining = -1;
    private bool _lastAbilityWillFire;

    public UnitAction? Action => _action?.Action;

    /// <summary>Raised by a short press, also while the action is not ready.</summary>
    public Signal Pressed => trigger.onShortPress;

    /// <summary>The level that the ship would have, if the action is ready and its ability would take effect now; otherwise 0.</summary>
    public int ReadyBonus { get; private set; }

    private Color StatColor => _action!.BonusType.ToStatColor();

    public void Set(ActionState? action, ShipBattleUnit? unit)
    {
        // Comes before the check for null, so that Set without an action leaves an empty button,
        // and before the new fields, so that the handlers leave the old ship and action.
        Clear();
        if (action is null || unit is null) return;
        (_action, _unit) = (action, unit);
        // Must precede ShowLook and ShowBonus, which lead to code that reads it.
        _lastAbilityWillFire = action.AbilityWillFire(unit);
        unit.StatusChanged.Add(StatusChanged);
        unit.BaseStatsChanged.Add(ShowBonus);
        action.ChargePhaseChanged.Add(PhaseChanged);
        crewImg.Object.SetActive(action.Action.isCrew);
        actionImg.Object.SetActive(!action.Action.isCrew);
        (action.Action.isCrew ? crewImg : actionImg).ImageRef = action.Action.icon;
        // Marks are shown for the uses left at this moment. Later uses only recolour them: set
        // with three and used once, the button keeps three marks, the last in the spent colour.
        for (var i = 0; i < limitObj.Count; i++) limitObj[i].Object.SetActive(i < action.UsesRemaining);
        var sign = ShipBattleAbilityItem.SignOf(action.Action);
        signObj?.SetActive(sign is not null);
        signImg?.ImageRef = sign;
        ShowLook(action.Mode);
        ShowBonus();
        ShowUses();
        ShowPhases();
    }

    public void Clear()
    {
        // A waiting caller gets its callback while the action is still in place.
        EndFlight();
        _preview.Hide();
        // The handlers have to go before the fields are emptied, since these are the only way back
        // to the signals.
        _unit?.StatusChanged.Remove(StatusChanged);
        _unit?.BaseStatsChanged.Remove(ShowBonus);
        _action?.ChargePhaseChanged.Remove(PhaseChanged);
        foreach (var pip in limitObj) pip.Object.SetActive(false);
        (_action, _unit, _last, _lastTimeRemaining, _lastAbilityWillFire) = (null, null, null, -1, false);
        ReadyBonus = 0;
    }

    public void ShowInfo()
    {
        if (_action is not null) _preview.Show(_action.Action, Rect, StatColor, isInBattle: true);
    }

    public void HideInfo() => _preview.Hide();

    protected override void OnCreated()
    {
        trigger.onLongPress.Add(ShowInfo);
        trigger.onReleased.Add(HideInfo);
    }

    /// <summary>
    /// The action and its handlers stay, so the button carries on when it is enabled again.
    /// </summary>
    protected override void OnDisabled()
    {
        EndFlight();
        _preview.Hide();
    }

    protected override void OnFrame()
    {
        if (_action is not { } action) return;
        if ((action.Mode, action.IsInterrupted) != _last) ChangeMode(action);
        switch (action.Mode)
        {
            case ActionMode.Active or ActionMode.AbilityActive:
                // The cast drops the fraction: 4.9 seconds show as 4s, and the last second as 0s.
                ShowCountdown((int)action.TimeRemaining);
                break;
            // Phases beyond the last mark have nothing to fill, and the condition keeps them from
            // indexing past the list. With a quarter of the time remaining, the mark is filled to
            // 0.75.
            case ActionMode.Charging when action.ChargePhase < chargeImg.Count:
                chargeImg[action.ChargePhase].Amount = 1 - action.PercentTimeRemaining;
                break;
            case ActionMode.CoolingDown:
                // A share of 0.9995 is drawn as a full clock, while 0.5 is drawn as it is.
                overlayImg.Amount = action.PercentTimeRemaining is var left and < FullClock ? left : 1;
                break;
        }
    }

    private void ChangeMode(ActionState action)
    {
        var mode = action.Mode;
        _last = (mode, action.IsInterrupted);
        if (mode == ActionMode.Ready) Punch(0.4f, PunchTime);
        ShowLook(mode);
        // ShowLook has drawn the frame with the ReadyBonus of the mode before; this works it out
        // anew and draws the frame again.
        ShowReadyBonus();
        ShowEffect();
        if (mode is ActionMode.Active or ActionMode.AbilityActive) ShowUses();
    }

    private void ShowCountdown(int seconds)
    {
        // Called in every frame, but the text is built only when the whole second changes.
        if (seconds == _lastTimeRemaining) return;
        _lastTimeRemaining = seconds;
        cooldownText?.Value = $"{seconds}s";
    }

    private void StatusChanged()
    {
        // Many status changes don't matter to this action. Past this line the answer has flipped,
        // so negating the field gives the new one.
        if (_action!.AbilityWillFire(_unit!) == _lastAbilityWillFire) return;
        _lastAbilityWillFire = !_lastAbilityWillFire;
        ShowBonus();
    }

    private void PhaseChanged()
    {
        ShowPhases();
        // The expected bonus is asked for again, now that the phase has changed.
        ShowBonus();
    }

    /// <summary>What it does beyond its bonus, what that waits for, and what it costs.</summary>
    private void ShowEffect()
    {
        var action = _action!.Action;
        statusMarks?.Set(action, _lastAbilityWillFire);
        effectTxt?.Value = _action.IsInterrupted ? LanguageManager.Get("ActionInterrupted") : BattleTexts.ShortFor(action, _action.AbilityAmount);
        // Resting and used up actions are held, and so is one whose ability would not take effect.
        // An action without an ability is held only by its mode.
        var isHeld = _action.Mode is ActionMode.CoolingDown or ActionMode.UsedUp || action.ability is not null && !_lastAbilityWillFire;
        effectTxt?.Color = Theme.Color(_action.IsInterrupted ? "warning" : isHeld ? "muted" : "text");
        penaltyGrp?.SetActive(action.penalty is not null);
        if (action.penalty is not { } penalty) return;
        penaltyTxt?.Value = $"-{_action.PenaltyAmount}";
        // The cast needs each penalty type other than ShieldRegen to share its number with the
        // matching CondensedStatType.
        penaltyImg?.ImageRef = penalty.type == PenaltyType.ShieldRegen ? BattleStat.SHIELD_REGEN : BattleStat.ImageRefForType((CondensedStatType)penalty.type);
    }

    private void ShowUses()
    {
        var left = _action!.UsesRemaining;
        // A negative count means no limit and hides the group; 0 keeps it, with its marks all in
        // the spent colour.
        limitGrp?.SetActive(left >= 0);
        for (var i = 0; i < limitObj.Count; i++) limitObj[i].Color = i < left ? StatColor : _spent;
    }

    private void ShowPhases()
    {
        var (phase, count) = (_action!.ChargePhase, _action.ChargePhaseCount);
        chargeCanvas?.SetActive(count > 0);
        chargeTxt?.Value = $"{phase}";
        for (var i = 0; i < chargeObj.Count; i++)
        {
            chargeObj[i].SetActive(i < count);
            // Needs a part in chargeImg for each entry of chargeObj. In phase 1 of 3, the first
            // mark is full and the others are empty, and OnFrame then fills the second.
            chargeImg[i].Amount = i < phase ? 1 : 0;
        }
    }
}
