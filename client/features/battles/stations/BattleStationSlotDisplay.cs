using ShipBattle;

namespace BattleStations;

/// <summary>A battle station: the skill that it wants, who serves there, and what the ship gains by it.</summary>
public sealed class BattleStationSlotDisplay : Component
{
    public Button button = null!;

    private readonly ShipBattleActionDisplay actionDisplay = null!;
    private readonly SceneObject actionGroup = null!;
    private readonly SceneObject skillGroup = null!;
    private readonly List<SkillDisplay> skillDisplay = null!;
    private readonly SceneObject? lockGroup;
    private readonly SceneObject? bonusEffects;
    private readonly Text? crewName;
    private readonly Text? effectTxt;
    private readonly ActionStatusMarks? statusMarks;
    private readonly Box? frame;
    private readonly Box? tinted;
    private readonly SceneObject? skillMark;
    private readonly SceneObject? chosenMark;
    private readonly CanvasGroup? flash;
    private readonly bool _locked;
    private Skill _skill;

    public UnitAction? Action => actionDisplay.Action;

    /// <summary>That of the stat which the action raises; of the skill while nobody serves there.</summary>
    public Color Color => Action is null ? SkillSpriteSet.FindSkillColor(_skill) : actionDisplay.Color;

    public void Set(UnitAction? action, IStatBase? ship, bool showBonusEffects)
    {
        var isNew = action is not null && action != Action;
        actionDisplay.Set(action, showCombinedStat: ship is not null, ship);
        bonusEffects?.SetActive(showBonusEffects);
        crewName?.Value = action is null ? "" : Character.Get.FindCrew(action.crewId)?.shortName ?? action.name;
        this.Follow(ShowEffect);
        UpdateVisibility();
        if (!isNew || flash is null) return;
        flash.Alpha = 0.7f;
        flash.TweenAlpha(0, 0.3);
    }

    private void ShowEffect() => effectTxt?.Value = Action is { } action ? BattleTexts.ShortFor(action, action.ability?.amount ?? 0) : "";

    /// <summary>Shows which status the action brings or needs, and whether somebody brings that.</summary>
    /// <param name="brought">All that others bring.</param>
    public void ShowStatuses(UnitStatus brought) => statusMarks?.Set(Action, UnitStatusUtil.Covers(brought, Action?.ability?.condition ?? UnitStatus.None));

    public void SetSlot(Slot station)
    {
        _skill = station.skill;
        foreach (var display in skillDisplay) display.Set(station.skill);
        UpdateVisibility();
    }

    public void UpdateVisibility()
    {
        actionGroup.SetActive(Action is not null);
        lockGroup?.SetActive(Action is null && _locked);
        skillGroup.SetActive(Action is null && !_locked);
        skillMark?.SetActive(Action is not null);
        var edge = Action is null ? Theme.Color("edge-muted") : Color;
        if (frame is not null) (frame.EdgeColor, frame.EdgeTo) = (edge, edge.WithAlpha(0.35f));
        if (tinted is not null) (tinted.Color, tinted.To) = (Color.WithAlpha(0.24f), Color.WithAlpha(0.1f));
    }

    /// <summary>Marks the station, and explains above a place what is done there.</summary>
    public void ShowInfo(Action? onEngage, RectTransform place)
    {
        actionDisplay.ShowInfo(onEngage, _skill, place);
        SetSelection(true);
    }

    public void HideInfo() => actionDisplay.HideInfo();

    public void SetSelection(bool isSelected)
    {
        actionDisplay.SetSelection(isSelected);
        chosenMark?.SetActive(isSelected);
    }
}
