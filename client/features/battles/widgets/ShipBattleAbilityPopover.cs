using ShipBattle;

/// <summary>Announces for a moment what a ship has just begun to do.</summary>
public sealed class ShipBattleAbilityPopover : Component
{
    private const float LineHeight = 30;

    private readonly CanvasGroup popoverGroup = null!;
    private readonly ShipBattleActionDisplay popoverAction = null!;
    private readonly Text textSmall = null!;
    private readonly Text textLarge = null!;
    private readonly Text? outcomeTxt;
    private readonly Box background = null!;
    private Sequence? _sequence;
    private float _height;

    public Color attackColor { get; set; } = Color.White;
    public Color evasionColor { get; set; } = Color.White;
    public Color accuracyColor { get; set; } = Color.White;

    /// <summary>The seconds in which it comes, and goes.</summary>
    public float aniTime { get; set; } = 0.33f;

    /// <summary>The seconds for which it stays.</summary>
    public float displayTime { get; set; } = 2;

    /// <summary>Whether somebody speaks in its last line. Where that tells what came of the action, there is one more.</summary>
    public bool HasSpeech { set => Rect.Height = _height + (value && outcomeTxt?.Value.Length > 0 ? LineHeight : 0); }

    /// <summary>Also tells what came of the action.</summary>
    public void Show(ActionState action, ShipBattleUnit unit)
    {
        Show(action.Action);
        outcomeTxt?.Value = BattleTexts.OutcomeOf(action, unit);
    }

    /// <param name="action">Without one, it says again what it said last.</param>
    public void Show(UnitAction? action)
    {
        if (action is not null) Fill(action);
        Stop();
        Transform.PunchScale(new(1.005f, 1.005f, 1), aniTime, vibrations: 1, elasticity: 0);
        _sequence = new Sequence().Append(popoverGroup.TweenAlpha(1, aniTime).Ease(Ease.InCubic)).AppendInterval(displayTime)
            .Append(popoverGroup.TweenAlpha(0, aniTime).Ease(Ease.InCubic)).OnComplete(() => popoverGroup.SetVisible(false));
    }

    /// <summary>Takes it away at once.</summary>
    public void Hide()
    {
        Stop();
        popoverGroup.SetVisible(false);
    }

    protected override void OnCreated()
    {
        _height = Rect.Height;
        popoverGroup.SetVisible(false);
    }

    protected override void OnDisabled() => Hide();

    private void Fill(UnitAction action)
    {
        popoverAction.Set(action, showCombinedStat: false, null);
        textSmall.Value = action.name;
        outcomeTxt?.Value = "";
        if (!Enum.IsDefined(action.bonusType)) return;
        textLarge.SetTextLocalized("sbStatUp", new TextKey($"sb{action.bonusType}"));
        var color = action.bonusType switch
        {
            CondensedStatType.Attack => attackColor,
            CondensedStatType.Evasion => evasionColor,
            _ => accuracyColor,
        };
        (background.Color, background.To, background.BarColor) = (color, color.WithAlpha(0), action.bonusType.ToStatColor());
    }

    private void Stop()
    {
        _sequence?.Kill();
        _sequence = null;
        Tweens.Complete(Transform);
    }
}
