using System.Collections;
using Core.Extensions;

/// <summary>
/// An episode: its quests in their order, and in a dispute the factions between which the captain decides at the end. It shows a running
/// dispute, one that is over, or an episode of the main story.
/// </summary>
public sealed partial class DisputePanel : UIPanelStyle
{
    private const double ScrollDelay = 0.5;
    private const float BesideFigure = 96;

    private static readonly Color _evening = Color.Parse("#E89A4A");

    private readonly Text titleTxt = null!;
    private readonly TimelineDisplay tl = null!;
    private readonly SceneObject cadetHeader = null!;
    private readonly SceneObject storyRoot = null!;
    private readonly SceneObject emptyGroup = null!;
    private readonly SceneObject completionGroup = null!;
    private readonly WebSprite completionImage = null!;
    private readonly Text completionTxt = null!;
    private readonly Box completionFrame = null!;
    private readonly TopHudBar topHudBar = null!;
    private readonly ExpeditionTimer expeditionTimer = null!;
    private readonly Button cancelAttemptBtn = null!;
    private readonly Button playBtn = null!;

    private Dispute? _dispute;
    private Dispute.History? _history;
    private Mission? _mainStoryMission;
    private Quest.MasteryLevel? _masteryLevel;
    private int _focusQuestId;
    private bool _hasBegun;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <param name="focusQuestId">The quest that the player comes for; 0 for the present one.</param>
    /// <param name="forceMasteryLevel">The level that he comes for; null for the one at which he was here last.</param>
    public static IPanelFuture Open(Dispute dispute, int focusQuestId = 0, Quest.MasteryLevel? forceMasteryLevel = null) =>
        Open(panel => panel._dispute = dispute, focusQuestId, forceMasteryLevel);

    /// <inheritdoc cref="Open(Dispute, int, Quest.MasteryLevel)"/>
    public static IPanelFuture Open(Dispute.History history, int focusQuestId = 0, Quest.MasteryLevel? forceMasteryLevel = null) =>
        Open(panel => panel._history = history, focusQuestId, forceMasteryLevel);

    /// <inheritdoc cref="Open(Dispute, int, Quest.MasteryLevel)"/>
    public static IPanelFuture Open(Mission mainStoryMission, int focusQuestId = 0, Quest.MasteryLevel? forceMasteryLevel = null) =>
        Open(panel => panel._mainStoryMission = mainStoryMission, focusQuestId, forceMasteryLevel);

    public override void OpenSample()
    {
        _dispute = Character.Get.GetKnownDisputes().FirstOrDefault();
        if (_dispute is null) _mainStoryMission = Character.Get.accepted_missions.Find(static mission => mission.main_story);
        Open();
    }

    public void ScrollToQuest(int questId) => tl.ScrollToQuest(questId);

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (slot, item) in resolutionItems.Index()) item.OnClick.Add(() => Resolve(slot));
        tl.Changed.Add(Offer);
        expeditionTimer.onClose = CloseWithPopups;
    }

    /// <summary>The button that players look for leads to what comes next, too.</summary>
    private void Offer()
    {
        GetStyleComponent<DisputePanelStoryQuestStyles>("story")?.Offer(tl.Open);
        playBtn.Object.SetActive(_dispute is not null && tl.Next is not null && !continueBtn.Object.ActiveSelf);
    }

    private void PlayNext() => tl.Next?.Press();

    protected override void OnEnter()
    {
        Signal[] changes = [.. new[] { _dispute?.Changed, _history?.Changed, _mainStoryMission?.Changed }.OfType<Signal>()];
        Follow(Refresh, changes);
        StartRoutine(ScrollToFocus());
    }

    protected override void OnExit()
    {
        StopRoutines();
        (_dispute, _history, _mainStoryMission) = (null, null, null);
        (_masteryLevel, _hasBegun) = (null, false);
        tl.Clear();
        expeditionTimer.Cleanup();
        hall.Show(Color.Black);
    }

    protected override PanelStyle CheckStyleContext() => _mainStoryMission is { IsContinuum: true } ? PanelStyle.Continuum : PanelStyle.Standart;

    private static IPanelFuture Open(Action<DisputePanel> setSource, int focusQuestId, Quest.MasteryLevel? mastery) => UIMgr.Instance.EnsurePanel<DisputePanel>(panel =>
    {
        // It may still show another episode.
        if (panel.isEntered) panel.Close();
        setSource(panel);
        (panel._focusQuestId, panel._masteryLevel) = (focusQuestId, mastery);
        panel.Open();
    });

    private IEnumerator ScrollToFocus()
    {
        yield return Wait.Seconds(ScrollDelay);
        tl.ScrollToQuest(_focusQuestId);
    }

    private void Refresh()
    {
        tl.Clear();
        tl.Object.SetActive(false);
        emptyGroup.SetActive(false);
        UpdatePanelStyle();
        cadetHeader.SetActive(_mainStoryMission is { IsCadetChallenge: true });
        storyRoot.SetActive(false);
        completionGroup.SetActive(false);
        continueBtn.Object.SetActive(false);
        playBtn.Object.SetActive(false);
        cancelAttemptBtn.Object.SetActive(false);
        topHudBar.Object.SetActive(true);
        // Nothing of another episode is seen while the missions are on their way.
        factionRoot.Object.SetActive(false);
        titleTxt.Value = _dispute?.name ?? _history?.name ?? _mainStoryMission?.episode_title ?? "";
        ShowMissions();
        if (!tl.Object.ActiveSelf) StartRoutine(OfferAgain());
    }

    /// <summary>The server may refuse, and the hall would stay empty.</summary>
    private IEnumerator OfferAgain()
    {
        yield return Wait.Seconds(ScrollDelay);
        while (UIMgr.Instance.IsAnyUILocked) yield return null;
        emptyGroup.SetActive(!tl.Object.ActiveSelf);
    }

    private async void ShowMissions()
    {
        if (_dispute is { } dispute)
        {
            var (first, resolution) = await dispute.FetchMissionsAsync(lockUI: true);
            if (IsShown(dispute)) ShowDispute(dispute, first, resolution);
        }
        else if (_history is { } history)
        {
            var missions = await Character.Get.missionFetcher.FetchAsync(history.mission_ids ?? [], lockUI: true);
            if (IsShown(history)) ShowHistory(history, missions);
        }
        else if (_mainStoryMission is { } mission)
        {
            var whole = await Character.Get.missionFetcher.FetchAsync(mission.id, lockUI: true);
            if (IsShown(mission)) ShowStory(whole ?? mission);
        }
    }

    /// <summary>An answer may come when the player has gone on to something else.</summary>
    private bool IsShown(object source) => isEntered && (source == _dispute || source == _history || source == _mainStoryMission);

    private void ShowHistory(Dispute.History history, Mission?[] missions)
    {
        var winner = Character.Get.FindFactionById(history.faction_id);
        hall.ShowWinner(new(winner?.representative_full_body, FactionColors.Of(winner?.icon)), isOnRight: false);
        ShowVictory(winner);
        ShowTimeline(missions.ElementAtOrDefault(0), missions.ElementAtOrDefault(1), winner);
    }

    private void ShowStory(Mission mission)
    {
        // Of a mission that was known only in part, the name has just come.
        titleTxt.Value = mission.episode_title ?? "";
        storyRoot.SetActive(true);
        hall.Show(mission.IsContinuum ? UIConfig.UIColor.HighlightPurple : _evening);
        GetStyleComponent<DisputePanelStoryQuestStyles>("story")?.Set(mission.description, mission.episode_portrait?.Figure);
        ShowTimeline(mission, null);
        expeditionTimer.Set(mission);
        // The time is what counts there, and takes the place of the balances.
        cancelAttemptBtn.Object.SetActive(expeditionTimer.Object.ActiveSelf);
        topHudBar.Object.SetActive(!mission.IsExpedition);
    }

    /// <param name="isOnRight">Where whoever speaks for the winner stands.</param>
    private void ShowVictory(Faction? winner, bool isOnRight = false)
    {
        completionGroup.SetActive(winner is not null);
        if (winner is null) return;
        completionGroup.Rect.AnchoredPosition = completionGroup.Rect.AnchoredPosition with { X = isOnRight ? -BesideFigure : BesideFigure };
        completionImage.ImageRef = winner.icon;
        completionTxt.SetTextLocalized("DisputeFactionVictory", winner.name);
        completionFrame.EdgeColor = FactionColors.Of(winner.icon);
    }

    private void ShowTimeline(Mission? mission, Mission? more, Faction? winner = null)
    {
        var isFirst = !_hasBegun;
        _hasBegun = true;
        tl.Object.SetActive(true);
        // Whoever has been here goes on at the same level. Otherwise it is the first one that lacks stars.
        var level = _masteryLevel ?? mission?.LastLevel ?? (mission is null ? Quest.MasteryLevel.Standard : NextGoal.FindLevelWithStars(mission));
        _masteryLevel = null;
        tl.Set(new(_dispute, mission, more, mission is { IsExpedition: true } ? mission.FindEventContentStrict<GameEvent.ExpeditionContent>() : null, level, winner));
        if (isFirst) tl.LightUp();
    }
}
