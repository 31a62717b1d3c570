/*
 * Shows a running event on a main page, with ranking and rewards as pages that take its place.
 * Open sets the event and enters the panel; OnEnter goes to the main page and has ShowEvent follow
 * the captain's events. ShowEvent renews the event and hands it to the header, the threshold
 * progress and the modules, and closes the panel once there is no current phase. The progress
 * reports back through its signal, which updates the continue button. The page title is shared
 * with the other half of the class and tells which page is open. OnExit cleans up the parts and
 * empties the event.
 */
using Kelm.Scripts.UI.Panels;

/// <summary>
/// An event from within: what all captains have reached, how far the next reward is, and the way on to what is to be done. Ranking and
/// rewards are pages over the same picture.
/// </summary>
public sealed partial class EventsPanel : UIPanel, IVoyageEventPanel
{
    private readonly EventsPanelHeader header = null!;
    private readonly WebSprite splashImage = null!;
    private readonly CanvasGroup mainEventScreen = null!;
    private readonly Button continueEventBtn = null!;
    private readonly EventThresholdRewardsProgress thresholdProgress = null!;
    private readonly EventLeaderboardPage leaderboardPage = null!;
    private readonly EventRewardsPage rewardsPage = null!;
    private readonly List<EventModule> modules = [];

    private GameEvent? _event;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>Shows an event that runs. One that is over is settled.</summary>
    public static void Open(GameEvent shown)
    {
        if (shown.HasEnded) EventResolutionPanel.Open(shown, null);
        else UIMgr.Instance.EnsurePanel<EventsPanel>(panel =>
        {
            panel._event = shown;
            // An entered panel is not entered a second time by opening it, so OnEnter is called
            // directly to show the event just set.
            if (panel.isEntered) panel.OnEnter();
            else panel.Open();
        });
    }

    public override void OpenSample() => Open(Character.Get.Events.Find(static e => e is { IsRunning: true, IsShuttlePhase: true })!);

    public override Action Resumer()
    {
        // Read while the panel is still up: OnExit closes both pages and empties the event, so the
        // returned action could not find this out later.
        var (shown, isRanking, isRewards) = (_event, leaderboardPage.Object.ActiveSelf, rewardsPage.Object.ActiveSelf);
        return () =>
        {
            GameEvent.OnEventsChanged(ref shown);
            if (shown is null) UIMgr.Instance.GoBack();
            else Open(shown);
            // Open starts on the main page, so the page that was open is put back afterwards. If
            // the event has ended, Open leads to EventResolutionPanel instead, and isEntered keeps
            // a page from being opened on a panel that is not up.
            if (isRanking && isEntered) OpenRankingPage();
            if (isRewards && isEntered) OpenRewardsPage();
        };
    }

    /// <summary>
    /// With no event the left side is null, which equals no id, so the answer is false.
    /// </summary>
    public bool IsRelatedToEventInstanceId(int eventInstanceId) => _event?.instance_id == eventInstanceId;

    protected override void OnCreated()
    {
        base.OnCreated();
        header.Closed.Add(Return);
        header.WentBack.Add(OpenMainEventsPageAndRefresh);
        thresholdProgress.OnChanged.Add(UpdateContinueButton);
    }

    protected override void OnEnter()
    {
        OpenMainEventsPage();
        Follow(ShowEvent, Character.Get.EventsChanged);
        // Only the leader of a squadron sends this, and nothing waits for it, so the screen is not
        // held up.
        if (Account.Instance.IsSquadLeader && _event is { } shown) EventMessages.RefreshVictoryPoints(shown.instance_id).Send();
        TutorialStateMachineManager.Instance.FireEvent("enter_event");
    }

    protected override void OnExit()
    {
        thresholdProgress.Set(null, null);
        foreach (var module in modules) module.Cleanup();
        leaderboardPage.Cleanup();
        rewardsPage.Cleanup();
        header.Cleanup();
        _event = null;
    }

    private void ShowEvent()
    {
        GameEvent.OnEventsChanged(ref _event);
        // Between phases, or when the event is gone, there is nothing to show here, and the panel
        // closes itself.
        if (_event is not { CurrentPhase: { } phase } shown)
        {
            Return();
            return;
        }
        header.Set(shown);
        // Setting the header brings the event's title, which is wrong while ranking or rewards are
        // open.
        if (!IsOnMainPage) header.OverrideTitle(_pageTitle);
        splashImage.ImageRef = phase.splash_image;
        // Set ahead of UpdateContinueButton, which asks the progress whether rewards wait to be
        // claimed.
        thresholdProgress.Set(this, shown);
        foreach (var module in modules) module.SetUp(shown);
        UpdateContinueButton();
    }

    /// <summary>The one thing to do, unless a reward waits.</summary>
    private void UpdateContinueButton()
    {
        if (_event is not { } shown) return;
        continueEventBtn.SetMain(!thresholdProgress.HasRewardsToClaim);
        continueEventBtn.Interactable = shown is { IsCalculatingCurrentPhase: false, content: not null };
        // Calculating comes before all else. After that, points or content under way make it
        // "EventPlayOn": 10 points do, while 0 points with content not under way give "EventPlay".
        continueEventBtn.Label!.Key = shown.IsCalculatingCurrentPhase ? "EventCalculatingTimerText" : shown is { victory_points: > 0 } or { content.IsUnderWay: true } ? "EventPlayOn" : "EventPlay";
    }

    /// <summary>Leads to what the event's present phase is about. A story comes first.</summary>
    private void OnContinueEvent()
    {
        if (_event is not { CurrentPhase: not null } shown) return;
        TutorialStateMachineManager.Instance.FireEvent("event_joined");
        // True for no quest, for a quest of another kind and for a story already completed; the
        // content then opens at once. Only a narrative quest not yet completed goes on below as
        // the story.
        if (shown.quest is not Quest.NarrativeQuest { status: not Quest.Status.Completed } story)
        {
            shown.OpenContentUI();
            return;
        }
        Close();
        // The content is handed over as what follows the story, so it must not be opened here as
        // well.
        MissionResponsePanel.ShowNarrative(story, shown.OpenContentUI);
    }
}
