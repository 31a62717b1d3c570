/*
 * Runs the full-screen view of one voyage from entry to exit. Open stores the voyage before the
 * panel opens, because OnEnter reads it there and otherwise takes the active common one. OnEnter
 * turns away when there is nothing to show; else it fills the screen, subscribes to new lines and
 * loads the story. OnFrame then advances the times and ShowTimes writes them out. OnExit undoes
 * this and sets _voyage to null, by which requests that are still waiting notice that the panel
 * has moved on.
 */
using Game;
using Kelm.Scripts.UI.Panels;
using ServerState.Voyage;
using Voyages;

/// <summary>
/// A voyage that is under way: its story, line by line, the antimatter that is left, and who is aboard. What has happened before stands
/// there at once; what is new is played.
/// </summary>
public sealed partial class VoyageDetailsPanel : UIPanel, IVoyageEventPanel
{
    private readonly Text headerTitle = null!;
    private readonly Text shipNameText = null!;
    private readonly Text voyageDurationText = null!;
    private readonly ProgressBar dilemmaSlider = null!;
    private readonly Button switchButton = null!;
    private readonly CanvasGroup logGrp = null!;
    private readonly VoyageCrewList statusGrp = null!;

    private readonly View3D shipView = null!;

    private Voyage? _voyage;
    /// <summary>
    /// Runs once, at the next entry that gets as far as showing the voyage. NoAction stands in when
    /// nothing is due, so the call needs no null check.
    /// </summary>
    private Action _onReturnFromDilemma = NoAction;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public static void Open(Voyage? voyage) => UIMgr.Instance.EnsurePanel<VoyageDetailsPanel>(panel =>
    {
        panel._voyage = voyage;
        panel.Open();
    });

    public override async void OpenSample() => Open(await SampleVoyage.SailingAsync());

    public bool IsRelatedToEventInstanceId(int eventInstanceId) => _voyage?.IsOfEvent(eventInstanceId) == true;

    /// <summary>For a decision that is left for later: the log would ask again at once, so the way back leads past it.</summary>
    public static void PassBy(Voyage? voyage)
    {
        if (voyage?.WaitsForDecision == true && UIMgr.Instance.FindPanel<VoyageDetailsPanel>() is { } log) UIMgr.Instance.Forget(log);
    }

    /// <summary>Does something when the player comes back from a decision.</summary>
    public void DoOnReturn(Action action) => _onReturnFromDilemma = action;

    public override Action Resumer()
    {
        // Both are read now and not in the returned action, because OnExit clears _voyage and the
        // crew list.
        var (voyage, showsCrew) = (_voyage, statusGrp.Object.IsActive);
        return () =>
        {
            // The voyage is looked up anew, since it may have ended in the meantime. If it is gone
            // or completed, the way leads back instead.
            if (VoyageService.Instance.FindVoyageById(voyage?.id ?? 0) is { state: not Voyage.State.completed } known)
            {
                Open(known);
                ShowCrew(showsCrew);
            }
            else UIMgr.Instance.GoBack();
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _commands = new(this);
        sky.Front = shipView;
        // Handlers are added on creation; in OnEnter each visit would add them once more, and one
        // press would buy several times.
        buyButton.OnClick.Add(Buy);
        boostControl.selectItemPanel = itemPicker;
        boostControl.OnItemSelected.Add(UseBoost);
    }

    protected override void OnEnter()
    {
        _voyage ??= VoyageService.Instance.FindActiveCommon();
        if (_voyage is not { } voyage)
        {
            UIMgr.Instance.ReturnToHUD();
            return;
        }
        // These checks stand before the queue, the subscription and the log, so turning away here
        // leaves nothing running.
        if (!GameEventService.ValidateVoyageOrTerminate(voyage)) return;
        if (voyage.state == Voyage.State.completed)
        {
            VoyageSummaryPanel.Open(voyage);
            return;
        }
        var ship = Character.Get.FindShip(voyage.shipId);
        headerTitle.SetTextLocalized(voyage.IsVoyageEvent() ? "VoyageEventTitle" : "VoyageTitle", voyage.name);
        shipNameText.SetPlain(string.IsNullOrEmpty(voyage.shipName) ? ship?.name : voyage.shipName);
        sky.Show(ship);
        skills.SetVoyageInfo(voyage);
        newestLine.Object.SetActive(false);
        ShowLogGrp();
        hazardPassedGrp.Alpha = 0;
        ShowFigures(null, null);
        _commands.Start();
        SetupUIForState();
        Follow(ShowTimes, Seconds.Passed);
        // Has to be matched by the removal in OnExit, or a later visit would handle each reply
        // more than once.
        VoyageService.Instance.NarrativeEvent += OnNarrativeEvent;
        GetNarrativeLog().Forget();
        var goOn = _onReturnFromDilemma;
        // Reset before the call, so that an action which itself calls DoOnReturn registers for the
        // next return and isn't overwritten.
        _onReturnFromDilemma = NoAction;
        goOn();
        if (voyage.state == Voyage.State.started && !IsAtDecision) TutorialStateMachineManager.Instance.FireEvent("enter_voyage_details");
    }

    protected override void OnExit()
    {
        VoyageService.Instance.NarrativeEvent -= OnNarrativeEvent;
        VoyageService.Instance.StopLog();
        _commands.Stop();
        _commands.Clear();
        StopRoutines();
        logVirtualList.RemoveSource();
        statusGrp.Clear();
        boostControl.Clear();
        _voyage = null;
    }

    protected override void OnFrame()
    {
        if (_voyage is not { } voyage) return;
        // Falls in every state and may go below zero, which CountDown takes as over. The time
        // since the last decision, by contrast, grows only while the voyage is started and doesn't
        // wait for one.
        timeLeft -= Clock.Delta;
        if (voyage.state != Voyage.State.started || IsAtDecision) return;
        voyage.secondsSinceLastDilemma += Clock.Delta;
    }

    private static void NoAction() { }

    private void ShowTimes()
    {
        if (_voyage is not { } voyage) return;
        voyageDurationText.Value = Timestamp.FormatSecondsFromNow((int)voyage.duration);
        recalTimerTxt.Value = Timestamp.FormatSecondsFromNow((int)Math.Max(0, voyage.recallTimeLeft));
        // With 1800 of 7200 seconds gone the slider stands at a quarter. The lower bound of 1
        // keeps an interval of zero from dividing by zero.
        dilemmaSlider.Value = voyage.secondsSinceLastDilemma / Math.Max(1, voyage.secondsBetweenDilemmas);
        // They have just come home.
        if (voyage.state == Voyage.State.recalled && voyage.recallTimeLeft <= 0 && recallingGrp.IsActive) SetupUIForState();
    }

    private void ShowLogGrp() => ShowCrew(false);

    private void SwitchView() => ShowCrew(!statusGrp.Object.IsActive);

    private void ShowCrew(bool isShown)
    {
        // Showing the crew needs a voyage, hiding it doesn't. The rows are built at the first
        // showing and kept until OnExit clears them, so switching back and forth costs little.
        if (isShown) statusGrp.Show(_voyage!);
        statusGrp.Object.SetActive(isShown);
        logGrp.SetVisible(!isShown);
        switchButton.SetTextLocalized(isShown ? "VoyageLog" : "Crew");
    }

    private void OnInfoButtonClicked()
    {
        if (_voyage is not { } voyage) return;
        // For an event's voyage the rules open only if its event can still be found; otherwise the
        // press does nothing.
        if (!voyage.IsVoyageEvent()) VoyageInfoPanel.Open(null);
        else if (GameEventService.FindGameEventByVoyage(voyage) is { } running) EventRulesPopup.Open(running);
    }

    /// <summary>Who leaves the story for the first time is told that it goes on.</summary>
    private async void OnClose()
    {
        // The question is due only while FirstLeave is false and the voyage is started; in other
        // cases, also without a voyage, the panel closes at once.
        if (_voyage is not { FirstLeave: false, state: Voyage.State.started } voyage)
        {
            Return();
            return;
        }
        if (!await ConfirmationPopupPanel.Build().TTitle("VoyageConfirmationHeader").TMessage("VoyageConfirmationText").TDeed("Leave").ShowAsync()) return;
        Return();
        // Uses the local voyage, as Return may already have led to OnExit and cleared the field.
        // The reply isn't waited for.
        VoyageMessages.UpdateFirstLeave(voyage.id).Send();
        TutorialStateMachineManager.Instance.FireEvent("leave_voyage_details");
    }
}
