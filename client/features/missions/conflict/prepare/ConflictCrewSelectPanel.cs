/*
 * Sets up the screen on which a team is chosen for a conflict, and clears it again on leaving.
 * Open puts quest, context, level and initial crew into the fields before the panel opens; OnEnter
 * then lets a saved snapshot replace them, fills the slots and draws the board. ShowQuest is the
 * shared redraw, used on entry and after a change of level. A click on a node drives the tooltip
 * and, while the crew picker is open, its skill toggle. Changes in a slot go to ChangeCrew through
 * the callbacks wired in OnCreated.
 */
using Conflict;
using Game.CrewCrafting;
using Kelm.Scripts.UI.Panels;

/// <summary>Before a conflict: who goes, at which level, and what awaits them.</summary>
public sealed partial class ConflictCrewSelectPanel : UIPanelStyle, ISnapshotable
{
    private readonly ChallengeNodeField3d nodeField = null!;
    private readonly ConflictCrewSelectPanelNodeTooltip tooltip = null!;
    private readonly SelectCrewPanel crewPicker = null!;
    private readonly List<ConflictCrewSlot> crewSlots = null!;
    private readonly TopHudBar topHudBar = null!;
    private readonly Text titleTxt = null!;
    private readonly Text cadetInfoTxt = null!;
    private readonly ExpeditionTimer expeditionTimer = null!;

    private ConflictQuest _quest = null!;
    private QuestContext _context = NullQuestContext.Instance;
    /// <summary>
    /// Ids to fill the slots with. Null means the last team, whereas an empty list means an empty
    /// team.
    /// </summary>
    private IReadOnlyList<int>? _initialCrew;
    /// <summary>
    /// Set by RestoreSnapshot and used up by the next OnEnter, which clicks that slot if it exists.
    /// </summary>
    private int? _slotToFill;
    private WidgetColors _levelColors;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public static void Open(ConflictQuest quest, QuestContext context, Quest.MasteryLevel masteryLevel, IReadOnlyList<int>? initialCrew = null) =>
        UIMgr.Instance.EnsurePanel<ConflictCrewSelectPanel>(panel =>
        {
            (panel._quest, panel._context, panel._initialCrew) = (quest, context, initialCrew);
            panel._currentMasteryLevel = masteryLevel < Quest.MasteryLevel.Standard ? Quest.MasteryLevel.Standard : masteryLevel;
            panel.Open();
        });

    public override async void OpenSample()
    {
        var missions = Character.Get.accepted_missions.FindAll(mission => mission.type == MissionType.Standard);
        // Whoever has been everywhere goes once more.
        var quest = missions.Find(mission => mission.current_quest is ConflictQuest { challenges.Count: > 1 })?.current_quest?.id
            ?? missions.SelectMany(mission => mission.quests ?? []).First(quest => quest.questType == Quest.QuestType.ConflictQuest).id;
        var reply = await MissionMessages.ConflictInfo(quest, false, Quest.MasteryLevel.Standard).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) Open(ConflictQuest.From(reply), NullQuestContext.Instance, Quest.MasteryLevel.Standard);
    }

    public override Action Resumer()
    {
        // Copied now, because OnExit empties the slots; the returned action reads nothing from the
        // panel.
        var (quest, context, level, team) = (_quest, _context, _currentMasteryLevel, selectedCrew.OfType<Crew>().Select(crew => crew.id).ToList());
        return () => Open(quest, context, level, team);
    }

    public void OnCloseClick()
    {
        var context = _context;
        CloseForGood();
        context.OnCancel();
    }

    /// <summary>The picker closes first, and then the screen.</summary>
    public override void OnEscapePressed()
    {
        if (crewPicker.Entered) crewPicker.OnCloseClick();
        else base.OnEscapePressed();
    }

    protected override PanelStyle CheckStyleContext() => _quest is { IsContinuum: true } ? PanelStyle.Continuum : PanelStyle.Standart;

    public override void UpdatePanelStyle()
    {
        base.UpdatePanelStyle();
        var edge = Theme.Color(Style == PanelStyle.Continuum ? "continuum" : "edge");
        tooltip.Get<Box>()!.EdgeColor = levelBox.EdgeColor = edge;
        foreach (var button in levelButtons)
        {
            // The plain colours go back first, since the panel is reused and a button may still
            // wear the continuum look from an earlier visit.
            button.Colors = _levelColors;
            if (Style == PanelStyle.Continuum) button.SetContinuumButtonStyle();
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _levelColors = levelButtons[0].Colors;
        nodeField.OnNodeClicked.Add(ClickNode);
        expeditionTimer.onClose = OnCloseClick;
        for (var i = 0; i < crewSlots.Count; i++)
        {
            // The loop variable is shared by the lambdas, so without this copy each callback would
            // pass crewSlots.Count: 3 with three slots, an index past the last.
            var index = i;
            (crewSlots[i].selectCrewPanel, crewSlots[i].Team) = (crewPicker, crewSlots);
            crewSlots[i].OnCrewChanged = crew => ChangeCrew(index, crew);
        }
    }

    protected override void OnEnter()
    {
        // Has to come first: RestoreSnapshot may replace quest, context, level and crew, which the
        // steps below read.
        UIMgr.Instance.TryLoadPanelSnapshot(this);
        UpdatePanelStyle();
        // The pictures of helpful traits are there before somebody is chosen who has them.
        if (_quest.traits_used is { Count: > 0 }) CrewCraftingMessages.EnsureResources().Forget();
        // There may be something new to reset since the last time.
        _canResetRewards = _quest.FindMission() is { type: MissionType.Continuum, HasResettabledReward: true };
        topHudBar.balances = (_quest.cadetChallenge ? Balances.CadetTickets : Balances.Energy) | (_canResetRewards ? Balances.Prisms : Balances.None);
        topHudBar.UpdateVisibility();
        titleTxt.Value = _quest.name ?? "";
        cadetInfoTxt.Object.SetActive(_quest.cadetChallenge);
        cadetInfoTxt.Value = _quest.cadet_crew_select_info ?? "";
        InitSelectedCrew(_initialCrew ?? LastTeam);
        nodeField.SetupBackground(_quest, _quest.IsContinuum);
        expeditionTimer.Set(_quest.FindMission());
        ShowQuest();
        // Back from somebody's details, the player goes on choosing.
        if (_slotToFill is { } next && next < crewSlots.Count) crewSlots[next].OnSlotClick();
        _slotToFill = null;
    }

    protected override void OnExit()
    {
        _initialCrew = null;
        expeditionTimer.Cleanup();
        // Emptying the slots could otherwise redraw the whole screen once per slot, just as it is
        // being left.
        _updatesOnCrewChange = false;
        foreach (var slot in crewSlots) slot.SetCrew(null);
        _updatesOnCrewChange = true;
        crewPicker.Cleanup(retainPool: true);
        Character.Get.ClearAllTiredCrew();
    }

    /// <summary>Shows the quest, which is another one at each level.</summary>
    private void ShowQuest()
    {
        // The order counts. The tooltip needs the new quest before its default view, and that view
        // drops a challenge of the replaced quest, so that UpdateCrew's refresh finds none to
        // show. The nodes must be there before UpdateDifficulty and UpdateCrew go through them.
        tooltip.quest = _quest;
        foreach (var slot in crewSlots) slot.Level = _currentMasteryLevel;
        tooltip.SetDefaultView();
        nodeField.ShowChallenges(_quest, selectedCrew, crewSelect: true);
        UpdateDifficulty();
        UpdateCrew();
    }

    private void ClickNode(ChallengeNode3d node)
    {
        // Read before SelectNode or UnselectAllNodes can change it; a second click on the same
        // node goes back to the whole conflict.
        var isChosen = !node.isSelected;
        if (isChosen)
        {
            nodeField.SelectNode(node);
            tooltip.Set(node.challenge, _currentMasteryLevel, selectedCrew);
        }
        else
        {
            nodeField.UnselectAllNodes();
            tooltip.SetDefaultView();
        }
        if (crewPicker.Entered) crewPicker.SetToggle(isChosen ? node.challenge.skill : Skill.none);
    }
}
