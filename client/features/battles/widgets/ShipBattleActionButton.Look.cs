/*
 * Draws the state of the action and moves the button. ShowLook sets what follows from the mode,
 * and ShowReadyBonus works out ReadyBonus; both end in ShowFrame, which lets a ready bonus outrank
 * the mode. These methods need an action, so they may run only between Set and Clear. AnimateStats
 * starts a flight and owes its caller a callback, and EndFlight settles both before another
 * flight, on clearing and on disabling.
 */
using ShipBattle;

/// <remarks>Colours and motion.</remarks>
public sealed partial class ShipBattleActionButton
{
    private const double PunchTime = 0.2;
    private const float MainSize = 1.12f;

    private static readonly Color _spent = Color.Parse("#22334C");
    private static readonly Color _greyIcon = Color.Parse("#808080");

    private readonly Box frameImg = null!;
    private readonly WebSprite actionImg = null!;
    private readonly WebSprite crewImg = null!;
    private readonly BattleStat? stat;
    private readonly BattleStat? floatyStat;
    private readonly CanvasGroup? floatyCanvas;
    private readonly Text? cooldownText;
    private readonly Box? foot;
    /// <summary>The dark clock of a cooldown.</summary>
    private readonly Box overlayImg = null!;
    /// <summary>The light over an active one.</summary>
    private readonly Box overlayImgColor = null!;
    private readonly SceneObject? callout;
    private readonly SceneObject? body;
    private readonly Particles? readyParticle;
    private readonly Particles? activeParticle;
    private Sequence? _flight;
    /// <summary>
    /// The callback still owed to the caller of AnimateStats, and null once it has been called.
    /// </summary>
    private Action? _landed;

    /// <summary>Makes the button larger than the others, as the best choice at the moment.</summary>
    public bool IsMain
    {
        get;
        set
        {
            // Without this check, assigning the same value again would restart the tween.
            if (field == value) return;
            field = value;
            callout?.SetActive(value);
            body?.Transform.TweenScale(value ? MainSize : 1, PunchTime).Ease(Ease.OutSine);
        }
    }

    /// <summary>The player has started the action: its bonus flies to the stat that it raises.</summary>
    /// <param name="target">Where it lands, in the world.</param>
    /// <param name="onComplete">Called once, also when the button is cleared meanwhile.</param>
    public void AnimateStats(Vector3 target, Action onComplete)
    {
        // Settles the flight before, whose callback would otherwise be overwritten below and never
        // called.
        EndFlight();
        foreach (var image in chargeImg) image.Amount = 0;
        Punch(0.8f, PunchTime);
        // With nothing that could fly, the callback comes at once, so the caller doesn't wait for
        // a landing that never happens.
        if (floatyStat is null || floatyCanvas is null || _action is null)
        {
            onComplete();
            return;
        }
        floatyStat.Set(_action.BonusType, _action.BonusAmount, showCombined: true, _unit);
        floatyStat.Colors = (StatColor, Color.White);
        _landed = onComplete;
        // The stat fades in from 0.25 to 0.45 seconds, flies until 0.95, where Land calls back,
        // and fades out until 1.05. Only then, unseen, does it return to its starting place for
        // the next flight.
        _flight = new Sequence()
            .Insert(0.25, floatyCanvas.TweenAlpha(1, 0.2).Ease(Ease.OutSine))
            .Insert(0.45, floatyStat.Transform.TweenPosition(target, 0.5).Ease(Ease.OutSine).OnComplete(Land))
            .Insert(0.95, floatyCanvas.TweenAlpha(0, 0.1).Ease(Ease.InSine))
            .OnComplete(() => floatyStat.Rect.AnchoredPosition = Vector2.Zero);
    }

    /// <summary>The enemy has started the action.</summary>
    public void AnimateEnemyAction() => Punch(0.8f, 0.8, vibrations: 0, elasticity: 0);

    /// <summary>
    /// Empties the field before the call. That keeps the callback to one call, though both the
    /// tween and EndFlight come here, and even if the callback itself starts or ends a flight.
    /// </summary>
    private void Land()
    {
        var landed = _landed;
        _landed = null;
        landed?.Invoke();
    }

    /// <summary>Whoever waits for the bonus has it at once.</summary>
    private void EndFlight()
    {
        // Completed and not killed, so that the floating stat ends up back at its starting place.
        // Land then calls back if that has not happened yet.
        _flight?.Complete();
        _flight = null;
        Land();
    }

    private void Punch(float strength, double seconds, int vibrations = 10, float elasticity = 1)
    {
        // Brings a running punch to its end first, so that the new one starts from the resting
        // scale and not from the middle of a swing.
        Tweens.Complete(Transform);
        Transform.PunchScale(Vector3.One * strength, seconds, vibrations, elasticity).Ease(Ease.OutSine);
    }

    private void ShowLook(ActionMode mode)
    {
        var isActive = mode is ActionMode.Active or ActionMode.AbilityActive;
        var isGrey = mode is ActionMode.CoolingDown or ActionMode.UsedUp;
        crewImg.Color = actionImg.Color = isGrey ? _greyIcon : Color.White;
        // An action can be used while it is still charging, not only when it is ready.
        button.Interactable = mode is ActionMode.Ready or ActionMode.Charging;
        overlayImg.Object.SetActive(mode == ActionMode.CoolingDown);
        overlayImgColor.Object.SetActive(isActive);
        (overlayImgColor.Color, overlayImgColor.To) = (StatColor.WithAlpha(0), StatColor.WithAlpha(0.36f));
        foreach (var image in chargeImg) image.Color = StatColor;
        // The stat gives way to the countdown while the action is active.
        stat?.Object.SetActive(!isActive);
        cooldownText?.Object.SetActive(isActive);
        if (isActive) activeParticle?.Play();
        else activeParticle?.Stop();
        ShowFrame();
    }

    /// <summary>The level that the ship would have with this action now.</summary>
    private void ShowBonus()
    {
        ShowReadyBonus();
        ShowEffect();
        if (stat is null) return;
        // Relies on _lastAbilityWillFire being current, so Set and StatusChanged update that field
        // before they come here.
        stat.Set(_action!.BonusType, _action.ExpectedBonus(_lastAbilityWillFire), showCombined: true, _unit);
        Tweens.Complete(stat.Transform);
        stat.Transform.PunchScale(Vector3.One * 0.4f, PunchTime).Ease(Ease.OutSine);
    }

    /// <summary>
    /// Reads the condition of the ability once _lastAbilityWillFire is true, so that flag must
    /// imply that the action has an ability.
    /// </summary>
    private void ShowReadyBonus()
    {
        // An ability that needs no status is no news.
        var isReady = _action!.Ready && _lastAbilityWillFire && _action.Ability!.condition != UnitStatus.None;
        // At least 1 when ready, because ShowFrame takes a ReadyBonus above 0 to mean ready: a
        // computed level of 0 becomes 1 and still turns the frame amber.
        ReadyBonus = isReady ? Math.Max(1, _unit!.CondensedWithBonus(_action.BonusType, _action.ExpectedBonus(useAbility: true))) : 0;
        // Acts only on a change, as this method also runs when the particles are already in the
        // right state.
        if (readyParticle is not null && readyParticle.IsPlaying != isReady)
        {
            if (isReady) readyParticle.Play();
            else readyParticle.Stop();
        }
        ShowFrame();
    }

    /// <summary>Amber where the bonus is ready, the colour of the stat where the action can be used, and grey where it can't.</summary>
    private void ShowFrame()
    {
        var mode = _action!.Mode;
        var isGrey = mode is ActionMode.CoolingDown or ActionMode.UsedUp;
        var isActive = mode is ActionMode.Active or ActionMode.AbilityActive;
        var (amber, well) = (Theme.Color("main"), Theme.Color("well"));
        if (ReadyBonus > 0) (frameImg.EdgeColor, frameImg.EdgeTo, frameImg.Glow, frameImg.GlowColor) = (Theme.Color("pressed"), amber, 34, amber.WithAlpha(0.5f));
        else
        {
            var edge = isGrey ? Theme.Color("edge-muted") : StatColor;
            (frameImg.EdgeColor, frameImg.EdgeTo, frameImg.Glow, frameImg.GlowColor) = (edge, edge.WithAlpha(0.55f), isActive ? 22 : 0, StatColor.WithAlpha(0.22f));
        }
        if (foot is not null)
        {
            (foot.Color, foot.To) = ReadyBonus > 0 ? (amber, amber) : isActive ? (Color.Lerp(well, StatColor, 0.42f), Color.Lerp(well, StatColor, 0.28f)) : (well, well);
            foot.Shine = ReadyBonus > 0 ? 1 : 0;
        }
        penaltyTxt?.Color = Theme.Color(ReadyBonus > 0 ? "on-main" : "bad");
        penaltyImg?.Color = ReadyBonus > 0 ? Theme.Color("on-main") : Color.White;
        // The same order as for the frame: a ready bonus first, then grey, then the colour of the
        // stat.
        stat?.Colors = ReadyBonus > 0 ? (Theme.Color("on-main"), Theme.Color("on-main")) : isGrey ? (Color.Parse("#7D8DA3"), _greyIcon) : (StatColor, Color.White);
    }
}
