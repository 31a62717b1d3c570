/*
 * Runs the mission screen of a galaxy event around one GalaxyMainPanelContext, which holds the
 * phase, goal, mission, crew and item and is shared by reference with the setup panel and the
 * snapshot. Open stores the context; OnEnter checks that its phase is still running, sets the
 * event and follows its changes, so that UpdateContent redraws either the faction choice or the
 * missions. Choosing a mission puts it into the context and opens the setup panel in place of the
 * overview. Replies to claims, warps and rerolls are written into the event's content, and
 * UpdateContent then shows it again.
 */
using Kelm.Scripts.UI.Panels;

/// <summary>The errands of an event, above the world where they wait: which there are, who is under way, and how far the great one is.</summary>
public sealed partial class GalaxyMainPanel : EventPhasePanel, ISnapshotable
{
    private readonly SceneObject missionGroup = null!;
    private readonly SceneObject missionParent = null!;
    private readonly SceneObject overview = null!;
    private readonly GalaxyMainMissionItem mainMission = null!;
    private readonly GalaxyMissionSetupPanel missionSetupPanel = null!;
    private readonly Text adviceTxt = null!;
    /// <summary>
    /// Grows to the largest number of missions shown so far. Items beyond the current count are
    /// hidden and used again later.
    /// </summary>
    private readonly List<GalaxyMissionItem> _items = [];

    private GalaxyMainPanelContext _context = new();

    public bool IsMultiFactionPhase => _gameEvent?.CurrentPhaseGoals is { Count: > 1 };

    public int GoalIndex => _context.goalIndex ?? 0;

    private GameEvent.GalaxyEventContent? Content => _gameEvent?.GalaxyContent;

    /// <summary>
    /// Empty while no goal is chosen or when the index lies outside the goals; the placeholder in a
    /// description then simply disappears.
    /// </summary>
    private string CurrentFactionName => _context.goalIndex is { } goal ? _gameEvent?.CurrentPhaseGoals?.ElementAtOrDefault(goal)?.faction?.name ?? "" : "";

    public static void Open(GalaxyMainPanelContext context) => UIMgr.Instance.EnsurePanel<GalaxyMainPanel>(panel =>
    {
        if (context.GameEvent is null) return;
        panel._context = context;
        // An entered panel isn't opened a second time, so OnEnter is run directly to check and
        // draw the new context.
        if (panel.isEntered) panel.OnEnter();
        else panel.Open();
    });

    /// <summary>Has the player choose who runs an errand.</summary>
    public static void OpenMissionSetupPanel(GalaxyMission mission)
    {
        if (UIMgr.Instance.FindPanel<GalaxyMainPanel>() is not { } panel) return;
        // Crew and item belong to one mission: another mission clears them, the same one keeps
        // them, which lets OnEnter bring back an interrupted choice.
        if (panel._context.mission != mission) panel._context.Clear();
        // The mission must be in the context before the setup panel opens, because its entering
        // calls ShowWhatIsOpen, which compares each item with this one to mark it.
        panel._context.mission = mission;
        panel.missionSetupPanel.Open(mission, panel._context);
    }

    /// <summary>An errand was done as soon as it was begun.</summary>
    public static void OnMissionItemWarped(int missionId, NetMsg.Response reply) => UIMgr.Instance.FindPanel<GalaxyMainPanel>()?.OnClaimed(missionId, reply);

    /// <summary>Shows what an errand has brought. The next one is in its place already when the reply has changed the event, too.</summary>
    public void OnClaimed(int missionId, NetMsg.Response reply)
    {
        if (Content is { } content)
        {
            // The next mission is written into the existing object, found by the id of the one
            // that was done. If that id has already left the list, nothing is overwritten.
            if (content.missions.Find(mission => mission.id == missionId) is { } done) reply.DeserializeInto("new_galaxy_mission", done);
            if (content.mainMission is { } main) reply.DeserializeInto("update_main_mission", main);
            if (isEntered) UpdateContent();
        }
        ShowRewards(reply).Forget();
    }

    /// <summary>What an errand is about, with the name of whoever asks for it.</summary>
    public string GetMissionDescriptionProcessedFormatString(GalaxyMission mission) => mission.Description.Replace("%{pool_faction}", CurrentFactionName, StringComparison.Ordinal);

    public override void OpenSample() => Character.Get.Events.Find(static e => e is { IsRunning: true, IsGalaxyPhase: true })!.OpenContentUI();

    public override Action Resumer()
    {
        var context = _context;
        return context.Resume;
    }

    /// <summary>
    /// The snapshot holds the context itself, not a copy, so later changes to it show there too.
    /// </summary>
    public ISnapshot CreateSnapshot() => new GalaxyMainPanelSnapshot(_context);

    public void RestoreSnapshot(ISnapshot snapshot) => _context = ((GalaxyMainPanelSnapshot)snapshot).Context;

    public override void OnEscapePressed()
    {
        if (missionSetupPanel.isEntered) missionSetupPanel.OnEscapePressed();
        else base.OnEscapePressed();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        header.WentBack.Add(GoBack);
        missionSetupPanel.Panel = this;
        missionSetupPanel.OnEntered.Add(ShowWhatIsOpen);
        missionSetupPanel.OnExited.Add(ShowWhatIsOpen);
    }

    protected override void OnEnter()
    {
        // Loading a snapshot can replace _context through RestoreSnapshot, so it has to come
        // before the context is checked and used.
        UIMgr.Instance.TryLoadPanelSnapshot(this);
        if (!_context.ResumeWithoutEntering()) return;
        SetEvent(_context.GameEvent!);
        Follow(UpdateContent, _gameEvent!.OnContentChanged, Character.Get.EventsChanged, Character.Get.StimPackChanged);
        Follow(CheckTime, Seconds.Passed);
        // It may have been exchanged or done meanwhile.
        if (_context.mission is { } sought && Content?.missions.Find(mission => mission.id == sought.id && mission.state == sought.state) is { } mission) OpenMissionSetupPanel(mission);
        else _context.Clear();
    }

    protected override void OnExit()
    {
        // Only Entered is switched off here. Leave would also clear the mission, crew and item,
        // which a return to this panel needs.
        missionSetupPanel.Entered = false;
        base.OnExit();
    }

    protected override void ChooseFaction(GameEvent.PhaseGoal goal)
    {
        _context.goalIndex = _gameEvent!.CurrentPhaseGoals!.IndexOf(goal);
        UpdateContent();
    }

    private static async Task ShowRewards(NetMsg.Response reply)
    {
        foreach (var reward in Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards?.loot ?? [])
            await SpecialRewardPopup.RevealAsync(popup => popup.ShowReward(reward, displayTime: 1));
    }

    private void CheckTime() => EndsWith(_context.phaseIndex);

    private void UpdateContent()
    {
        if (_context.GameEvent is not { } shown) return;
        if (shown != _gameEvent) SetEvent(shown);
        if (EndsWith(_context.phaseIndex) || Content is not { } content) return;
        // With two goals and no index yet the factions are offered; with two goals and index 1 the
        // missions appear. With one goal or none the index becomes 0 and the missions appear at
        // once. SetEvent has to run earlier, since IsMultiFactionPhase reads _gameEvent.
        var isChoosing = IsMultiFactionPhase && _context.goalIndex is null;
        if (!IsMultiFactionPhase) _context.goalIndex = 0;
        ShowFactions(isChoosing);
        missionGroup.SetActive(!isChoosing);
        if (isChoosing) header.HideRefreshButton();
        else DisplayMissions(content);
        ShowWhatIsOpen();
        UpdateProgress();
    }

    private void DisplayMissions(GameEvent.GalaxyEventContent content)
    {
        header.ShowRefreshButton(OnRerollClicked);
        mainMission.Set(content);
        content.SortMissions();
        // The first match wins: one completed mission is enough for the advice to finish it, even
        // if all the others are away. TrueForAll also holds for an empty list.
        adviceTxt.Key = content.missions.Exists(static mission => mission.Completed) ? "GalaxyFinishErrands"
            : content.missions.TrueForAll(static mission => mission.State == GalaxyMission.GalaxyMissionState.started) ? "GalaxyAllAway" : "GalaxyChooseErrand";
        while (_items.Count < content.missions.Count)
        {
            var item = Templates.Create<GalaxyMissionItem>("SpecialistErrand", missionParent);
            // Subscribed once, when the item is created, so that setting it again for another
            // mission doesn't add a second redraw.
            item.MissionItemUpdated.Add(UpdateContent);
            _items.Add(item);
        }
        for (var i = 0; i < _items.Count; i++)
        {
            _items[i].Object.SetActive(i < content.missions.Count);
            if (i < content.missions.Count) _items[i].Set(this, content.missions[i], GoalIndex, isFirst: i == 0);
        }
    }

    private void ShowWhatIsOpen()
    {
        overview.SetActive(!missionSetupPanel.isEntered);
        header.ToggleBackButton(missionSetupPanel.isEntered || IsMultiFactionPhase && _context.goalIndex is not null);
        foreach (var item in _items) item.IsChosen = missionSetupPanel.isEntered && item.Mission == _context.mission;
    }

    /// <summary>One step: to the errands, and from there to the choice between factions.</summary>
    private void GoBack()
    {
        // The setup panel takes the step itself: an open picker closes first, and the setup panel
        // only with the next press.
        if (missionSetupPanel.isEntered)
        {
            missionSetupPanel.OnEscapePressed();
            return;
        }
        _context.goalIndex = null;
        UpdateContent();
    }

    private void OnRerollClicked()
    {
        if (Content?.missions.TrueForAll(static mission => mission.State == GalaxyMission.GalaxyMissionState.started) == true)
        {
            ConfirmationPopupPanel.Tell("GalaxyEventRefresh", "GalaxyAllUnderWay");
            return;
        }
        var cost = Content?.rerollCost;
        // No cost, or an amount below 1, makes the exchange free, so a plain confirmation is
        // enough. Otherwise the price is shown, with a different question if the player can't pay
        // it.
        if (cost is null or { amount: < 1 }) ConfirmationPopupPanel.Build().TTitle("GalaxyEventRefresh").TMessage("GalaxyEvent_Refresh_Confirm_Specialist").TDeed("Exchange").OnConfirm(Reroll).Show();
        else
        {
            var question = Account.Instance.CanPay(cost) ? "GalaxyEvent_Refresh_GlimmeriteConfirm_Specialist" : "GalaxyRerollMissionsPurchasePopup";
            PurchasePopupPanel.Build().Cost(cost).DisableQuellonTimerText().TMessage(question).OnCompletion(Reroll).Show();
        }
    }

    private async void Reroll()
    {
        if (Content is not { } content) return;
        // Whoever was sought for one of them needn't be any more.
        missionSetupPanel.Leave();
        var reply = await GalaxyMessages.RerollMissions(_context.eventInstanceId).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        // The content was taken before the wait, so the new list reaches it even if the panel has
        // been left meanwhile. Only the redraw depends on the panel being entered.
        content.missions = ServerData.SerializableList<GalaxyMission>.Deserialize(reply, "galaxy_missions").list;
        if (isEntered) UpdateContent();
    }

    private sealed record GalaxyMainPanelSnapshot(GalaxyMainPanelContext Context) : ISnapshot;
}
