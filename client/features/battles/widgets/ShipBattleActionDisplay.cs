using ShipBattle;

/// <summary>A battle action outside the running battle: who or what does it, and what it adds to the ship.</summary>
public sealed class ShipBattleActionDisplay : Component
{
    public Button? button;

    private readonly Box? frameImg;
    private readonly Box? statImg;
    private readonly BattleStat? stat;
    private readonly WebSprite? actionImg;
    private readonly WebSprite? crewImg;
    private readonly SkillDisplay? skillDisplayActive;
    /// <summary>The sign of what the action does.</summary>
    private readonly SceneObject? signObj;
    private readonly WebSprite? signImg;
    private readonly CanvasGroup? outlineGroup;
    private readonly SceneObject? emptyGroup;
    private readonly SceneObject? selectedGroup;
    private readonly SceneObject? actionGroup;
    private readonly SceneObject? skillGroup;
    private readonly ActionPreview _preview = new();
    private (Color Frame, Color Badge)? _initialColors;
    private Tween? _selectionPunch;

    public UnitAction? Action { get; private set; }

    /// <summary>The colour of the stat that the action raises.</summary>
    public Color Color => Action is null ? InitialColors.Badge : Action.bonusType.ToStatColor();

    /// <summary>Those that the template has, for when there is no action.</summary>
    private (Color Frame, Color Badge) InitialColors => _initialColors ??= (frameImg?.EdgeColor ?? default, statImg?.Color ?? Theme.Color("muted"));

    /// <param name="action">Without one, the display is empty.</param>
    /// <param name="showCombinedStat">Whether to show the level that the ship would have; otherwise the bonus alone.</param>
    /// <param name="statBase">The ship.</param>
    public void Set(UnitAction? action, bool showCombinedStat, IStatBase? statBase)
    {
        stat?.Object.SetActive(action is not null);
        actionImg?.Object.SetActive(action is { isCrew: false });
        crewImg?.Object.SetActive(action is { isCrew: true });
        if (action is null)
        {
            actionImg?.ImageRef = null;
            crewImg?.ImageRef = null;
            SetEmpty();
            return;
        }
        Action = action;
        (action.isCrew ? crewImg : actionImg)?.ImageRef = action.icon;
        var sign = ShipBattleAbilityItem.SignOf(action);
        signObj?.SetActive(sign is not null);
        signImg?.ImageRef = sign;
        stat?.Set(action.bonusType, action.bonusAmount, showCombinedStat, statBase);
        stat?.Colors = (Color, Color.White);
        _ = InitialColors;
        Tint(Color, Color);
        ShowGroups();
    }

    public void SetEmpty()
    {
        Action = null;
        Tint(InitialColors.Frame, InitialColors.Badge);
        ShowGroups();
    }

    /// <summary>Shows which skill a place asks for.</summary>
    public void SetSkill(Skill skill)
    {
        skillDisplayActive?.Object.SetActive(skill != Skill.none);
        if (skill != Skill.none) skillDisplayActive?.Set(skill);
    }

    public void SetSelection(bool isSelected) => selectedGroup?.SetActive(isSelected);

    /// <summary>Marks the moment in which the action has been chosen.</summary>
    public void TriggerSelect()
    {
        if (outlineGroup is not null)
        {
            Tweens.Kill(outlineGroup);
            Tweens.Kill(outlineGroup.Transform);
            outlineGroup.SetVisible(true);
            outlineGroup.Transform.LocalScale = Vector3.One;
            outlineGroup.Transform.TweenScale(1.75f, 1);
            outlineGroup.TweenAlpha(0, 0.8).Delay(0.2).OnComplete(() => outlineGroup.SetVisible(false));
        }
        _selectionPunch?.Complete();
        Transform.LocalScale = Vector3.One;
        _selectionPunch = Transform.PunchScale(new(0.15f, 0.15f, 0), 0.33);
    }

    /// <summary>Has a long press explain the action for as long as it is held.</summary>
    public void RegisterPopupOnLongPress()
    {
        if (Get<LongPressEventTrigger>() is not { } trigger) return;
        trigger.onLongPress.Clear();
        trigger.onReleased.Clear();
        trigger.onLongPress.Add(ShowInfo);
        trigger.onReleased.Add(HideInfo);
    }

    public void ShowInfo() => ShowInfo(null, Skill.none);

    /// <param name="onEngage">What a button in the explanation does; without it there is none.</param>
    /// <param name="skill">The skill that the action's place asks for.</param>
    /// <param name="place">What the explanation lies above; without it the action itself.</param>
    public void ShowInfo(Action? onEngage, Skill skill, RectTransform? place = null)
    {
        if (Action is not null) _preview.Show(Action, place ?? Rect, Color, onEngage, skill);
    }

    public void HideInfo() => _preview.Hide();

    /// <summary>Explains the action in a place of the screen.</summary>
    public void DisplayInfo(BattleActionInfo info, Skill skill)
    {
        if (Action is null) info.Clear();
        else info.Set(Action, Color, skill);
    }

    protected override void OnDisabled() => _preview.Hide();

    private void Tint(Color frame, Color badge)
    {
        frameImg?.EdgeColor = frame;
        statImg?.Color = badge;
    }

    private void ShowGroups()
    {
        emptyGroup?.SetActive(Action is null);
        actionGroup?.SetActive(Action is not null);
        skillGroup?.SetActive(Action is null);
    }
}
