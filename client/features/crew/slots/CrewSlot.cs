using Core.Extensions;

/// <summary>
/// A place for one crew member, on a shuttle or another mission. It says which skills it wants, opens the picker when it is pressed,
/// and can be emptied again.
/// </summary>
public partial class CrewSlot : Component
{
    /// <summary>What keeps the slot from being used, or from being enough.</summary>
    public SlotNotice? notice;

    private readonly CrewCard crewCard = null!;
    private readonly CanvasGroup crewCardGroup = null!;
    private readonly CanvasGroup addCrewGroup = null!;
    private readonly CanvasGroup unequipGroup = null!;
    private Button? btn;
    private Image? skill1;
    private Image? skill2;
    private Text? skillOperation;

    public delegate void CrewHandler(Crew? crew);

    public CrewHandler? OnCrewChanged { get; set; }

    public Signal OnSelectPanelOpened { get; } = new();
    public Signal OnSelectPanelClosed { get; } = new();

    public SelectCrewPanel? selectCrewPanel { get; set; }

    /// <summary>Whether the player can fill and empty the slot.</summary>
    public bool clickEnabled { get; set; } = true;

    public Crew? crew => crewCard.crew;

    /// <summary>The face of whoever is in the slot.</summary>
    public WebSprite? Portrait => crewCard.Portrait;

    /// <summary>Empties the slot and shows what it wants: one of two groups of skills, or all skills of a single one.</summary>
    public void Set(IReadOnlyList<IReadOnlyList<string>> skills)
    {
        if (skills is [[var either, ..], [var or, ..]]) ShowSkills(either, "OR", or);
        else if (skills is [[var first, ..] all]) ShowSkills(first, "And", all.ElementAtOrDefault(1));
        SetCrew(null);
    }

    /// <summary>Puts somebody into the slot, or nobody, and closes the picker.</summary>
    public virtual void SetCrew(Crew? chosen)
    {
        if (crew is { ActiveStatus: CrewActiveStatus.PendingOnShuttle } before) before.activeLocation.status = CrewActiveStatus.Idle;
        crewCardGroup.Alpha = chosen is null ? 0 : 1;
        addCrewGroup.Alpha = chosen is null ? 1 : 0;
        crewCard.crew = chosen;
        unequipGroup.SetVisible(chosen is not null && clickEnabled);
        OnCrewChanged?.Invoke(chosen);
        selectCrewPanel?.Entered = false;
    }

    /// <summary>How the picker is opened. Slots with conditions add them.</summary>
    public virtual SelectCrewPanel.Builder SelectCrewBuilder() => selectCrewPanel!.Build()
        .CurrentCrew(crew).OnSelected(SetCrew).ShowActiveStatus(true).ShowCloseButton().UsePinMode().OnClose(OnClosed);

    public void OnSlotClick()
    {
        SelectCrewBuilder().Show();
        OnSelectPanelOpened.Raise();
    }

    public void OnUnequipClick() => SetCrew(null);

    public void OnClosed() => OnSelectPanelClosed.Raise();

    protected override void OnCreated() => btn?.Interactable = clickEnabled;

    private void ShowSkills(string first, string operation, string? second)
    {
        ShowSkill(skill1, first);
        ShowSkill(skill2, second);
        skillOperation?.Object.SetActive(second is not null);
        skillOperation?.SetTextLocalized(operation);
    }

    private static void ShowSkill(Image? icon, string? skill)
    {
        icon?.Object.SetActive(skill is not null);
        if (icon is null || skill is null) return;
        (icon.Sprite, icon.Color) = (SkillSpriteSet.FindSkillIcon(skill), SkillSpriteSet.FindSkillColor(skill.ToSkill()));
    }
}
