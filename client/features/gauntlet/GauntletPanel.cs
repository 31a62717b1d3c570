/*
 * Shows the gauntlet screen according to the state of Own. OnEnter begins with an empty face and
 * asks for the status; ShowStatusAsync waits for it and for the crew, then hands over to
 * ProcessStatus, which picks a Face, fills it and chooses the music. ShowFace switches the parts
 * of the screen on and off. UpdateRefreshTimer follows the passing seconds and leads back to
 * ProcessStatus when the state has changed or a time is over.
 */
using Kelm.Scripts.UI.Panels;

/// <summary>
/// The back room of the gauntlet: where one chooses five of the crew, waits, looks at the ranking between two contests, and opens boxes at
/// the end. What is seen follows from the state of the gauntlet.
/// </summary>
public sealed partial class GauntletPanel : UIPanel, ISnapshotable
{
    private readonly SceneObject corner = null!;
    private readonly SceneObject slate = null!;
    private readonly SceneObject board = null!;
    private readonly SceneObject shutter = null!;
    private readonly SceneObject dimmed = null!;
    private readonly SceneObject waitingState = null!;
    private readonly SceneObject refusedState = null!;
    private readonly GauntletInfoState infoStateSubPanel = null!;
    private readonly GauntletRewardDisplay rewardDisplay = null!;
    private readonly SceneObject timeLeftObj = null!;
    private readonly Text timeNameTxt = null!;
    private readonly Text timeLeftTxt = null!;
    private readonly Text titleTxt = null!;
    private readonly Text startsTxt = null!;
    private readonly List<WebSprite> waitingCrew = [];
    private readonly Button btnInfo = null!;
    private readonly Button btnSelectCrew = null!;

    /// <summary>
    /// Raised by every status request and by leaving the screen. A request that finds another
    /// number after its waits is out of date and draws nothing.
    /// </summary>
    private int _visit;
    /// <summary>
    /// The state that ProcessStatus drew last. UpdateRefreshTimer compares it with the gauntlet's
    /// own to notice a change.
    /// </summary>
    private GauntletState _state;
    /// <summary>
    /// Keeps the tutorial event to once per entry, however often the panel is reset.
    /// </summary>
    private bool _isExplained;

    /// <summary>The parts of the screen, of which one is seen at a time.</summary>
    private enum Face { None, Refused, Info, Select, Joined, Waiting, Landing, Reward }

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private Face Seen { get; set; }

    private static Gauntlet? Own => Character.Get.ActiveGauntlet;

    /// <summary>Asks how things stand, and shows it.</summary>
    public void ResetPanel() => ShowStatusAsync().Forget();

    protected override void OnEnter()
    {
        base.OnEnter();
        // Nothing is shown until the status is known. UpdateRefreshTimer also does nothing on this
        // face, so no old state is drawn meanwhile.
        ShowFace(Face.None);
        Follow(UpdateRefreshTimer, Seconds.Passed);
        _isExplained = false;
        ResetPanel();
    }

    protected override void OnExit()
    {
        _visit++;
        GauntletMusic.Stop(this);
        selectCrewPanel.Entered = false;
        selectCrewPanel.Cleanup(retainPool: true);
        base.OnExit();
    }

    private async Task ShowStatusAsync()
    {
        var visit = ++_visit;
        var isKnown = await Gauntlet.UpdateAsync(lockUI: true);
        await GauntletMessages.PrepareCrewAsync();
        // Stands after both waits, since the screen can be left or reset during either of them.
        if (visit != _visit || !isEntered) return;
        // A failed update is refused even if an older gauntlet is still at hand, so nothing
        // outdated is shown.
        if (isKnown && Own is not null) ProcessStatus();
        else ShowFace(Face.Refused);
        // While it is closed there is nothing to show anybody.
        if (_isExplained || Own is null or { state: GauntletState.UNAVAILABLE }) return;
        _isExplained = true;
        TutorialStateMachineManager.Instance.FireEvent("enter_gauntlet");
    }

    private void ProcessStatus()
    {
        // Noted before drawing, so that the next tick does not take this state for a new one.
        _state = Own!.state;
        switch (_state)
        {
            case GauntletState.NONE:
                // The slate is wiped on each pass through NONE. Names that should survive have to
                // come back through the snapshot at the end.
                ResetSelectedCrew();
                ShowInfoState();
                GauntletMusic.Play("back_room", this);
                break;
            case GauntletState.UNSTARTED:
                ShowFace(Face.Waiting);
                waitingCrew.FillFixedComponents(Own.contestData?.selectedCrew ?? [], static (face, member) => face.ImageRef = member.GetCachedArchetype()?.Portrait);
                break;
            case GauntletState.STARTED:
                ShowFace(Face.Landing);
                ShowLanding();
                GauntletMusic.Play("back_room", this);
                break;
            case GauntletState.ENDED or GauntletState.ENDED_WITH_REWARDS:
                ShowFace(Face.Reward);
                // Both ended states share this face. The last argument is true only if rewards are
                // waiting, and only then does the winners' music play.
                rewardDisplay.ReadyForClaim(this, Own.rank, Own.score, Own.state == GauntletState.ENDED_WITH_REWARDS);
                if (Own.state == GauntletState.ENDED_WITH_REWARDS) GauntletMusic.Play("winners", this);
                break;
            case GauntletState.UNAVAILABLE:
                ShowInfoState();
                break;
            default:
                Log.Error($"unhandled gauntlet state :{Own.state}");
                ShowInfoState();
                break;
        }
        UpdateRefreshTimer();
        // Must follow the switch: loaded earlier, a restored slate would be wiped by
        // ResetSelectedCrew and covered by the info face.
        UIMgr.Instance.TryLoadPanelSnapshot(this);
    }

    private void ShowFace(Face face)
    {
        Seen = face;
        var isSlate = face is Face.Select or Face.Joined;
        // The info face also serves open and running gauntlets, so the shutter comes down only
        // when the state is UNAVAILABLE as well.
        var isClosed = face == Face.Info && Own is { state: GauntletState.UNAVAILABLE };
        corner.SetActive(!isSlate);
        slate.SetActive(isSlate);
        board.SetActive(!isSlate && face != Face.None);
        shutter.SetActive(isClosed);
        dimmed.SetActive(isClosed || face is Face.Waiting or Face.Refused);
        infoStateSubPanel.Object.SetActive(face == Face.Info);
        waitingState.SetActive(face == Face.Waiting);
        landingState.SetActive(face == Face.Landing);
        rewardDisplay.Object.SetActive(face == Face.Reward);
        refusedState.SetActive(face == Face.Refused);
        selectState.SetActive(face == Face.Select);
        joinMomentState.SetActive(face == Face.Joined);
        btnSelectCrew.Object.SetActive(face == Face.Info && Own is { state: GauntletState.NONE });
        btnInfo.Object.SetActive(face is Face.Landing or Face.Waiting);
        titleTxt.Key = "GauntletTitle";
        ShowTime();
        Novelty.Begin(Object);
    }

    private void ShowInfoState()
    {
        // Cleared first, because ShowFace ends in ShowTime, which hides the time left while the
        // picker counts as entered.
        selectCrewPanel.Entered = false;
        ShowFace(Face.Info);
        infoStateSubPanel.Draw();
    }

    /// <summary>What can be won, while the gauntlet runs.</summary>
    private void ShowInfoRules() => ShowInfoState();

    private async void GoBack()
    {
        // Seen is read only after this wait, so the way back follows from the face that is up by
        // then.
        await rewardDisplay.OpenRestAsync();
        // Goes back one step at a time: from the picker to the slate, from the slate to the info,
        // and from there out. In a running or waiting gauntlet the info was opened on top, so it
        // leads back to the face of the state.
        if (Seen == Face.Select && selectCrewPanel.Entered) selectCrewPanel.OnCloseClick();
        else if (Seen == Face.Select) ShowInfoState();
        else if (Seen == Face.Info && Own is { state: GauntletState.STARTED or GauntletState.UNSTARTED }) ProcessStatus();
        else Return();
    }

    /// <summary>Asks anew when a time is over. The server has gone on by then.</summary>
    private void UpdateRefreshTimer()
    {
        if (Seen is Face.None or Face.Refused || Own is not { } gauntlet) return;
        ShowTime();
        // Each state has its own clock. STARTED has two, the end and the next crew refresh, and
        // whichever is over first counts. UNSTARTED waits for secondsToCrewRefresh, and the ended
        // states wait for nothing.
        var isOver = gauntlet.state switch
        {
            GauntletState.STARTED => gauntlet.secondsToEnd.IsComplete || gauntlet.secondsToCrewRefresh.IsComplete,
            GauntletState.UNSTARTED => gauntlet.secondsToCrewRefresh.IsComplete,
            GauntletState.NONE => gauntlet.secondsToJoin.IsComplete,
            GauntletState.UNAVAILABLE => gauntlet.secondsToEnd.IsComplete,
            _ => false,
        };
        // The server may have told by itself that it has gone on.
        if (gauntlet.state != _state) TimerExpiredReturn();
        else if (isOver) gauntlet.timerReset(TimerExpiredReturn, lockUI: false);
    }

    /// <summary>
    /// Called directly when the state has changed, or handed to timerReset as its callback. The
    /// screen may be closed or show another face by then, so everything is checked here again.
    /// </summary>
    private void TimerExpiredReturn()
    {
        // Neither the moment after the entry nor the opening of boxes is cut short.
        if (isEntered && Seen is not (Face.Joined or Face.Reward) && Own is not null) ProcessStatus();
    }

    private void ShowTime()
    {
        // States without an entry, and a screen with no face yet, give a null key, which hides the
        // time below.
        var (key, time) = Seen == Face.None ? default : Own switch
        {
            { state: GauntletState.NONE } gauntlet => ("GauntletLeftToJoin", gauntlet.secondsToJoin),
            { state: GauntletState.STARTED } gauntlet => ("GauntletTimeLeft", gauntlet.secondsToEnd),
            { state: GauntletState.UNAVAILABLE } gauntlet => ("GauntletNextIn", gauntlet.secondsToEnd),
            _ => default((string?, Timestamp)),
        };
        timeLeftObj.SetActive(key is not null && Seen is not (Face.Refused or Face.Joined) && !selectCrewPanel.Entered);
        if (key is not null) (timeNameTxt.Key, timeLeftTxt.Value) = (key, time.FormatSecondsFromNow());
        // UNSTARTED has no entry above, because the waiting face has a text of its own for the
        // countdown to the start.
        if (Seen == Face.Waiting) startsTxt.Value = Own!.secondsToCrewRefresh.FormatSecondsFromNow();
    }
}
