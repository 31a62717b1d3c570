/*
 * Lets the player pick a crew member and an item for one mission, and then start it or finish it
 * at once for a price. The choice lives in the shared GalaxyMainPanelContext: the slots write to
 * it through ChangeCrew and ChangeItem, and ShowWhoGoes derives traits, chance, prices and time
 * from it. Open must supply mission and context before the panel is entered. Setting Entered to
 * false keeps the choice for a later return, while Leave also forgets it.
 */
using Core.Extensions;
using Game;

/// <summary>Whom to send on an errand: the chance of a bonus and the time it takes follow from who is asked.</summary>
public sealed class GalaxyMissionSetupPanel : UIReactionRoot
{
    private readonly Text missionTitleText = null!;
    private readonly Text descriptionText = null!;
    private readonly Text victoryPointsText = null!;
    private readonly WebSprite missionIcon = null!;
    private readonly WebSprite mainMissionIcon = null!;
    private readonly Text bonusText = null!;
    private readonly List<Image> requiredSkills = [];
    private readonly Text requirementText = null!;
    private readonly Text bonusTraitText = null!;
    private readonly Text crewNameText = null!;
    private readonly Text chanceText = null!;
    private readonly ChanceGauge chanceGauge = null!;
    private readonly SceneObject timeGroup = null!;
    private readonly Text timeToCompleteText = null!;
    private readonly SceneObject selectCrewHint = null!;
    private readonly BuyButton startButton = null!;
    private readonly BuyButton warpButton = null!;
    private readonly GalaxyCrewSlot crewSlot = null!;
    private readonly ItemSlotControl itemSlot = null!;
    private readonly SelectCrewPanel crewPicker = null!;
    private readonly SelectItemPanel itemPicker = null!;

    private GalaxyMission _mission = null!;
    private GalaxyMainPanelContext _context = null!;

    public Color bonusTraitColor { get; set; } = Color.White;

    /// <summary>The screen that it is a part of.</summary>
    public GalaxyMainPanel Panel { get; set; } = null!;

    /// <summary>
    /// Built at first use, because chanceText has not been filled in yet when the object is
    /// constructed.
    /// </summary>
    private RunningPercent Chance => field ??= new(chanceText);

    public void Open(GalaxyMission mission, GalaxyMainPanelContext context)
    {
        // OnExit records which pickers were open, so the flags are reset after closing; otherwise
        // OnEnter would reopen a picker for the new mission. If the panel was closed, the flags
        // stay and bring the picker back.
        if (isEntered)
        {
            // The pickers that were open were for another errand.
            Entered = false;
            (context.itemPanelOpened, context.crewSelectPanelOpened) = (false, false);
        }
        (_mission, _context) = (mission, context);
        crewSlot.Set(mission);
        // OnEnter reads _mission and _context at once, so both are assigned before this.
        Entered = true;
    }

    /// <summary>Closes it, and forgets who was chosen.</summary>
    public void Leave()
    {
        if (!isEntered) return;
        // Closing comes first because OnExit writes the picker flags into the context. Cleared in
        // the other order, they could be left set.
        Entered = false;
        _context.Clear();
    }

    public void OnEscapePressed()
    {
        if (crewPicker.isEntered) crewPicker.OnCloseClick();
        else if (itemPicker.isEntered) itemPicker.OnCloseClick();
        else Leave();
    }

    /// <summary>Names the traits that help. Those that somebody has stand out.</summary>
    internal static string DescribeTraits(IEnumerable<string> traits, Crew? crew, Color highlight)
    {
        return $"{LanguageManager.Get("GalaxyEvent_BonusTraitColon")} {string.Join(", ", traits.Select(Name))}";

        string Name(string trait)
        {
            var name = ConfigFromServer.Instance.NameForTrait(trait);
            // Hidden traits count as well. Without a crew member no name is highlighted.
            return crew?.HasTrait(trait, includeHidden: true) == true ? $"<{highlight}>{name}</color>" : name;
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        (crewSlot.selectCrewPanel, itemSlot.selectItemPanel, itemSlot.skillBoostsOnly) = (crewPicker, itemPicker, true);
        // This handler and the next keep at most one picker open: opening either closes the other.
        crewSlot.OnSelectPanelOpened.Add(() => itemPicker.Entered = false);
        itemSlot.OnSelectPanelOpened.Add(() => crewPicker.Entered = false);
        itemSlot.OnItemChanged.Add(ChangeItem);
        // Without a crew member there is nothing to compare, so any item counts as helpful.
        // Otherwise it must raise the speed: from 3 to 4 helps, from 3 to 3 doesn't.
        itemSlot.Helps = item => _context.crew is not { } crew || _mission.CalculateProgressSpeedForCrew(crew, item) > _mission.CalculateProgressSpeedForCrew(crew, null);
        crewPicker.OnEntered.Add(UpdateButtons);
        crewPicker.OnExited.Add(UpdateButtons);
        startButton.OnClick.Add(OnStartClicked);
        warpButton.OnClick.Add(OnWarpClicked);
    }

    protected override void OnEnter()
    {
        missionTitleText.Value = _mission.Title;
        descriptionText.Value = Panel.GetMissionDescriptionProcessedFormatString(_mission);
        missionIcon.ImageRef = _mission.MissionIconAddress;
        victoryPointsText.Value = FormatUtil.FormatAmount(_mission.VictoryPointsReward);
        mainMissionIcon.ImageRef = _mission.GameEvent?.GalaxyContent?.mainMission?.MissionIconAddress;
        bonusText.Value = _mission.GameEvent?.bonus_text ?? "";
        ShowRequirements();

        // The handler is taken off while the stored crew member is put back. ChangeCrew would
        // otherwise treat this as a new choice, check the item against it and animate the chance.
        crewSlot.OnCrewChanged = null;
        crewSlot.SetCrew(_context.crew);
        crewSlot.OnCrewChanged = ChangeCrew;
        itemSlot.SetSelectedItem(_context.item);
        if (_context.itemPanelOpened) itemSlot.OnClicked();
        if (_context.crewSelectPanelOpened) crewSlot.OnSlotClick();
        ShowWhoGoes(isAnimated: false);
        Follow(UpdateButtons, Character.Get.StimPackChanged);
    }

    protected override void OnExit()
    {
        crewSlot.OnCrewChanged = null;
        (_context.itemPanelOpened, _context.crewSelectPanelOpened) = (itemPicker.isEntered, crewPicker.isEntered);
        // The pickers are closed only after their state has gone into the context, or both flags
        // would be false and neither would reopen.
        itemPicker.Entered = crewPicker.Entered = false;
        crewPicker.Cleanup(retainPool: true);
        UIMgr.Instance.ClosePanel<GalaxyCrewRevivalPanel>();
        crewSlot.HideBonus();
        Chance.Stop();
    }

    private void ShowRequirements()
    {
        var skills = _mission.RequiredSkills ?? [];
        // The number of icons is fixed: those without a skill are hidden, and skills beyond the
        // last icon are not drawn.
        for (var i = 0; i < requiredSkills.Count; i++)
        {
            requiredSkills[i].Object.SetActive(i < skills.Count);
            if (i < skills.Count) (requiredSkills[i].Sprite, requiredSkills[i].Color) = (SkillSpriteSet.FindSkillIcon(skills[i]), SkillSpriteSet.FindSkillColor(skills[i].ToSkill()));
        }
        requirementText.Object.SetActive(skills.Count > 1);
        // The word stands between several skills: a threshold of 2 means that both are needed, any
        // other value that one or the other will do.
        requirementText.SetTextLocalized(_mission.MinRequirementsThreshold == 2 ? "And" : "OR");
    }

    private void ChangeCrew(Crew? crew)
    {
        _context.crew = crew;
        // The new crew member must be in the context already, because the Helps test of the slot
        // compares speeds for whoever is stored there.
        itemSlot.DropUseless();
        ShowWhoGoes(isAnimated: true);
    }

    private void ChangeItem(Item? item)
    {
        _context.item = item;
        ShowWhoGoes(isAnimated: true);
    }

    private void ShowWhoGoes(bool isAnimated)
    {
        ShowTraits();
        ShowChance(isAnimated);
        UpdateButtons();
        ShowTime();
    }

    private void ShowTraits()
    {
        var traits = _mission.BonusTraits ?? [];
        bonusTraitText.Object.SetActive(traits.Count > 0);
        bonusTraitText.Value = DescribeTraits(traits, _context.crew, bonusTraitColor);
    }

    private void ShowChance(bool isAnimated)
    {
        var chance = _mission.GameEvent?.GalaxyContent?.CalculateBonusChanceForCrew(_context.crew) ?? 0;
        // The gauge takes fractions and the text takes percent: a chance of 35 goes to the gauge
        // as 0.35.
        chanceGauge.Show(chance / 100f, chance / 100f, isAnimated);
        Chance.Show(chance, isAnimated);
    }

    private void UpdateButtons()
    {
        // The picker signals are subscribed once in OnCreated and can arrive while this panel is
        // closed.
        if (!isEntered) return;
        var (crew, isChoosing) = (_context.crew, crewPicker.isEntered);
        crewNameText.Value = crew?.name ?? "";
        selectCrewHint.SetActive(crew is null && !isChoosing);
        startButton.Object.SetActive(crew is not null);
        warpButton.Object.SetActive(crew is not null);
        // Both buttons are hidden by now, and the warp price can't be worked out without a crew
        // member.
        if (crew is null) return;
        ShowPrice(startButton, "GalaxySetupStartButtonText", new(_mission.StartMissionCost, Currency.Energy));
        ShowPrice(warpButton, "GalaxySetupWarpButtonText", _mission.CalculateWarpCostForCrew(crew, _context.item));
        startButton.Interactable = warpButton.Interactable = !isChoosing;
    }

    private static void ShowPrice(BuyButton button, string key, Cost cost) => button.SetManual(LanguageManager.Get(key), FormatUtil.FormatAmount(cost.amount), cost.CurrencyIconRef);

    private void ShowTime()
    {
        timeGroup.SetActive(_context.crew is not null);
        if (_context.crew is not { } crew || _mission.GameEvent?.GalaxyContent is not { } content) return;
        var (speed, plain) = (_mission.CalculateProgressSpeedForCrew(crew, _context.item), _mission.CalculateProgressSpeedForCrew(crew, null));
        // Full steps plus one more, times the length of a step: 100 progress at speed 25 with 60
        // seconds a step gives (4 + 1) * 60 = 300 seconds. The check for 0 avoids a division by
        // zero.
        var seconds = ((speed == 0 ? 0 : content.completionProgress / speed) + 1) * _mission.ProgressInterval;
        timeToCompleteText.Value = TimeSpan.FromSeconds(seconds).ToClock();
        // The highlight means that the chosen item makes this crew member faster than going
        // without one.
        timeToCompleteText.Color = plain < speed ? Color.Parse("#ECA50B") : Color.White;
    }

    private void ChooseCrew() => crewSlot.OnSlotClick();

    private async void OnStartClicked()
    {
        // Taken before the wait, so that the steps after the reply use the mission that was sent,
        // whatever the panel shows by then.
        var (mission, crew, item) = (_mission, _context.crew!, _context.item);
        if (!CanPay(mission.StartMissionCost)) return;
        var reply = await GalaxyMessages.StartMission(mission.id, crew.id, item?.ArchetypeId).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        mission.ScheduleCompletionNotification();
        Leave();
    }

    private async void OnWarpClicked()
    {
        var (mission, crew, item) = (_mission, _context.crew!, _context.item);
        if (!CanPay(mission.CalculateWarpCostForCrew(crew, item).amount)) return;
        // A warped mission is completed by this one request, so the goal goes along here, as it
        // otherwise does with a claim.
        var reply = await GalaxyMessages.WarpMission(mission.id, crew.id, _context.goalIndex ?? 0, item?.ArchetypeId).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        // Closes the setup and clears the choice first, so that the panel redraws its list, with
        // the next mission in it, while the overview is visible again.
        Leave();
        GalaxyMainPanel.OnMissionItemWarped(mission.id, reply);
    }

    /// <summary>Too little energy can be exchanged for.</summary>
    private bool CanPay(int energy)
    {
        // The item picker closes whether or not the player can pay. After false the caller stops,
        // and the button has to be pressed again once energy has been exchanged.
        itemPicker.Entered = false;
        if (Account.Instance.CanPay(Currency.Energy, energy)) return true;
        PurchasePopupPanel.OpenExchange(Currency.Energy, "");
        return false;
    }
}
