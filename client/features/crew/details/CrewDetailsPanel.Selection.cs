/*
 * Shows whoever the picker reports and turns the buttons beside them into actions. Select stores
 * the choice and has ShowCrew follow that crew member's changes and the item counts; ShowCrew then
 * refreshes each group of controls from the crew member's current state. The suggested next step
 * is worked out apart from the rest, since its text may have to wait for item data. It is kept in
 * _nextStep, which the button's handler reads when pressed.
 */
using Game;
using Game.CrewQuarters;

/// <remarks>Whoever is chosen, and what can be done for them.</remarks>
public sealed partial class CrewDetailsPanel
{
    private const float RoomForSidePanel = 112;
    private const float DimmedAlpha = 0.3f;

    private WebSprite immortalImg = null!;
    private SceneObject nameplate = null!;
    private SceneObject statusGroup = null!;
    private CanvasGroup normalGroup = null!;
    private Toggle favoriteToggle = null!;
    private Box statusDot = null!;
    private Text statusTxt = null!;
    private Text traitsTxt = null!;
    private SceneObject capAchieverGroup = null!;
    private Text capAchieverTxt = null!;
    private SceneObject overflowGroup = null!;
    private Text overflowText = null!;
    private Text overflowHint = null!;
    private Text overflowTimer = null!;
    private Button trainBtn = null!;
    private Text trainTxt = null!;
    private Button fuseBtn = null!;
    private Text fuseTxt = null!;
    private Button rankUpBtn = null!;
    private Text rankUpTitle = null!;
    private Text rankUpTxt = null!;
    private Button nextStepBtn = null!;
    private Text nothingToDoTxt = null!;
    private Button dismissBtn = null!;
    private CanvasGroup dismissGroup = null!;

    /// <summary>
    /// The step last worked out. TakeNextStep acts on it, and ShowNextStep compares against it
    /// after waiting to see whether a later call has replaced it.
    /// </summary>
    private NextStep _nextStep;

    private void Select(Crew? crew)
    {
        // The same crew member needs no new subscriptions, but their standing may have changed,
        // for instance from aboard to dismissed.
        if (crew == _selectedCrew)
        {
            ShowBuyBack();
            return;
        }
        // Set before ShowCrew is made to follow anything, since ShowCrew takes the crew member
        // from this field and not from an argument.
        _selectedCrew = crew;
        // 0 stands for nobody. ShowPicker looks this id up when the screen is entered again
        // without a given crew member.
        _lastSelectedCrewId = crew?.id ?? 0;
        // The card is switched on first, after nobody was shown.
        Follow(ShowCrew, crew?.Changed, Character.Get.ItemCountChanged);
        card.crew = crew;
        ShowBuyBack();
    }

    private void ShowCrew()
    {
        new[] { card.Object, nameplate }.SetActive(_selectedCrew is not null);
        // The continuum's room takes the place of this group, as in ShowFitting; without the
        // second condition, a change of items would bring the group back over it.
        normalGroup.Object.SetActive(_selectedCrew is not null && !equipmentPanels.IsContinuumOpen);
        // With nobody selected the old texts stay as they are, hidden with the groups above.
        if (_selectedCrew is not { } crew) return;
        immortalImg.ImageRef = crew.IsImmortal ? CrewCardXL.GetPostImmortalBg(crew) : null;
        favoriteToggle.Object.SetActive(!crew.inBuyBackState);
        // Set quietly, because this shows the state and is no choice of the player's.
        favoriteToggle.SetQuietly(crew.isFavorite);
        traitsTxt.Value = crew.LocalizedTraitsArray();
        capAchieverGroup.SetActive(crew.cap_achiever is not null);
        capAchieverTxt.Value = crew.cap_achiever?.ToLocalizedString() ?? "";
        if (crew.IsVoyageExclusive(out var antimatter)) card.AntimatterDisplay.Show(antimatter);
        else card.AntimatterDisplay.Hide();
        ShowDuty(crew);
        ShowTraining(crew);
        ShowFusion(crew);
        ShowRankUp(crew);
        ShowNextStep(crew).Forget();
        ShowDismissal(crew);
        crewPicker.ActivateImmortalBg();
    }

    private void ShowDuty(Crew crew)
    {
        statusGroup.SetActive(crew.Available);
        // The order decides when several apply: someone on a voyage who also has a battle station
        // is shown as on a voyage. The third case catches every other active status that is not
        // idle.
        var (key, color) = crew switch
        {
            { ActiveStatus: CrewActiveStatus.OnVoyage or CrewActiveStatus.PendingOnVoyage } => ("CrewCardStatusVoyage", "warning"),
            { ActiveStatus: CrewActiveStatus.OnShuttle or CrewActiveStatus.PendingOnShuttle } => ("CrewCardStatusShuttle", "warning"),
            { ActiveStatus: not CrewActiveStatus.Idle } => ("CrewOnMission", "warning"),
            { PassiveStatus: not CrewPassiveStatus.Idle } => ("CrewCardStatusBattleStation", "warning"),
            _ => ("CrewFree", "good"),
        };
        statusTxt.Key = key;
        statusDot.Color = Theme.Color(color);
    }

    private void ShowTraining(Crew crew)
    {
        // Adds up quantities and not stacks: stacks of 5 and 3 give 8.
        var trainers = Character.Get.items.Where(item => item.Type == ItemType.CrewExperienceTraining).Sum(item => item.Quantity);
        trainBtn.Interactable = !crew.XpSaturated;
        // Null when fully trained: the line is grey then, just as it is with no trainers.
        Tell(trainTxt, crew.XpSaturated ? null : trainers > 0, crew.XpSaturated ? "CrewFullyTrained" : "CrewTrainers", trainers);
    }

    private void ShowFusion(Crew crew)
    {
        // The number of partners picks the text, while IsCrewFusable decides its colour: two
        // partners that cannot be used now still read as two, but in grey. Without partners, the
        // citations are named if they are a way, and otherwise the reason why nothing can be done.
        var partners = crew.FindCrewToFuse(includeCrossFuse: true).Count;
        var isPossible = NextStep.CanFuse(crew);
        // Whoever has too few citations sees there how many it takes, and where they are given.
        var takesCitations = crew.rarity < crew.maxRarity && crew.HasFuseItems;
        fuseBtn.Interactable = isPossible || takesCitations;
        var isFree = FusionPanel.IsCrewFusable(crew);
        if (partners > 0) Tell(fuseTxt, isFree, "CrewTwins", partners);
        else if (isPossible || takesCitations) Tell(fuseTxt, isPossible && isFree, "CrewFuseWithItems");
        else Tell(fuseTxt, false, crew.rarity < crew.maxRarity ? "CrewNoTwin" : "FuseButton_MaxRarity");
    }

    private void ShowRankUp(Crew crew)
    {
        rankUpBtn.Interactable = !crew.AtMaxEquipmentRank;
        // Names the rank to be reached: at rank 4 it shows 5, and at the highest rank it shows
        // that rank itself.
        rankUpTitle.SetTextLocalized("CrewRank", crew.AtMaxEquipmentRank ? crew.equipmentRank : crew.equipmentRank + 1);
        // An empty slot holds 0 in equipment, so four slots with one empty read as 3 of 4, and the
        // line turns green once all are full.
        if (crew.AtMaxEquipmentRank) Tell(rankUpTxt, false, "CrewHighestRank");
        else Tell(rankUpTxt, crew.AreEquipmentSlotsFull, "CrewWorn", crew.equipment.Count(item => item != 0), crew.equipment.Length);
    }

    /// <summary>The second line of a button: green when something can be done, grey when it says why not.</summary>
    private static void Tell(Text line, bool? isPossible, string key, params object?[] values)
    {
        line.SetTextLocalized(key, values);
        line.Color = Theme.Color(isPossible == true ? "good" : "muted");
    }

    /// <summary>
    /// What needs no item is set at once; the item's name and the cost follow after waiting.
    /// Callers don't wait for it, so several runs can overlap.
    /// </summary>
    private async Task ShowNextStep(Crew crew)
    {
        var step = _nextStep = NextStep.For(crew);
        // To put on what lies ready costs nothing, so a guide's instruction may do it.
        nextStepBtn.Spends = step.What != NextStep.Kind.Equip;
        // While a slot is open, its own button is the next step.
        nextStepBtn.Object.SetActive(step.What != NextStep.Kind.None && !equipmentPanels.IsOpen);
        nothingToDoTxt.Object.SetActive(step.What == NextStep.Kind.None && crew.Available);
        nothingToDoTxt.Key = crew.IsSpare ? "NextStepSpare" : "NextStepNone";
        // Only these two have a second line: a fixed hint for a rank-up, the cost for building.
        nextStepBtn.Detail!.Object.SetActive(step.What is NextStep.Kind.RankUp or NextStep.Kind.Build);
        if (step.What == NextStep.Kind.None) return;
        // These three name an item in their text, which has to be fetched first; the others are
        // finished here.
        if (step.What is not (NextStep.Kind.Equip or NextStep.Kind.Build or NextStep.Kind.Find))
        {
            nextStepBtn.Key = $"NextStep{step.What}";
            nextStepBtn.Detail!.Key = "NextStepRankUpHint";
            return;
        }
        var item = await FetchItem(crew, step.Slot);
        var cost = step.What == NextStep.Kind.Build ? await CraftingPanel.CostWithParts(item?.id ?? 0) : null;
        // Both fetches may take a while. If the panel is gone, somebody else is selected or a
        // newer step was worked out, the result is dropped, so that it can't overwrite the newer
        // text.
        if (IsDestroyed || crew != _selectedCrew || step != _nextStep) return;
        nextStepBtn.SetTextLocalized($"NextStep{step.What}", item?.name);
        if (cost is not null) nextStepBtn.Detail!.SetTextLocalized("NextStepBuildHint", cost.amount, cost.CurrencyLocalizedName);
    }

    private void TakeNextStep()
    {
        if (_selectedCrew is not { } crew) return;
        // Acts on the step that was last shown and doesn't work it out anew. None matches no case,
        // so nothing happens.
        switch (_nextStep.What)
        {
            case NextStep.Kind.Equip: EquipItemPanel.Equip(crew, _nextStep.Slot, crew.equipmentSlots![_nextStep.Slot].archetypeId).Forget(); break;
            case NextStep.Kind.Build: BuildAndEquip(crew, _nextStep.Slot).Forget(); break;
            case NextStep.Kind.Gear or NextStep.Kind.Find: OpenSlot(_nextStep.Slot); break;
            case NextStep.Kind.RankUp: RankUp(); break;
            case NextStep.Kind.Fuse: OnFuseClick(); break;
            case NextStep.Kind.Train: OnTrainClick(); break;
        }
    }

    /// <summary>
    /// Those in overflow or dismissed are not Available, so their slots don't open.
    /// </summary>
    private void OpenSlot(int slot)
    {
        if (_selectedCrew is { Available: true } crew) equipmentPanels.OnEquipmentSlotClick(crew, slot);
    }

    private void ShowTimeLeft() => overflowTimer.Value = _selectedCrew is { Available: false } crew ? crew.expiration.FormatSecondsFromNow() : "";
}
