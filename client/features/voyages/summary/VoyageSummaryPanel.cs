/*
 * Shows how a finished voyage went and settles it with the server. OnEnter draws what the voyage
 * itself tells and closes the hatch, then starts LoadAsync, which fetches log and summary and
 * opens the hatch with the loot. Finish claims a success or completes a failure; after a success
 * it has the crates unloaded and leads on to the rewards. _voyage is set by Open before the panel
 * is entered and cleared by OnExit, so the async methods keep the voyage in a local.
 */
using Game;
using Kelm.Scripts.UI.Panels;
using ServerState.Voyage;
using VirtualList;
using Voyages;

/// <summary>A voyage is over: the hatch opens, they are back, and what they have found stands on the quay.</summary>
public sealed partial class VoyageSummaryPanel : UIPanel, IVoyageEventPanel
{
    private readonly SceneObject successHeader = null!;
    private readonly SceneObject failureHeader = null!;
    private readonly Text shipNameText = null!;
    private readonly Button primaryBtn = null!;
    private readonly Button secondaryBtn = null!;
    private readonly SceneObject logGrp = null!;
    private readonly VirtualVerticalList virtualList = null!;
    private readonly SceneObject summaryGrp = null!;
    private readonly SceneObject checkRoot = null!;
    private readonly SceneObject checksTitle = null!;
    private readonly SceneObject summaryRoot = null!;

    private Voyage? _voyage;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <summary>
    /// A voyage of an event counts as a success even with no hp left. Without a voyage this is
    /// false, so it must be read before _voyage is cleared.
    /// </summary>
    private bool VoyageSuccessful => _voyage is { } voyage && (voyage.hp > 0 || voyage.IsVoyageEvent());

    public static void Open(Voyage? voyage) => UIMgr.Instance.EnsurePanel<VoyageSummaryPanel>(panel =>
    {
        panel._voyage = voyage;
        panel.Open();
    });

    /// <summary>Calls the ship home and has it arrive, which takes the rights of the sample captain.</summary>
    public override async void OpenSample()
    {
        var voyage = VoyageService.Instance.FindCompletedCommon() ?? await SampleVoyage.UnderWayAsync();
        if (voyage?.state == Voyage.State.started)
        {
            await VoyageMessages.Recall(voyage.id, voyage.logIndex, voyage.hp).SendAsync(lockUI: true);
            // The cast cuts off any fraction, and the 1 makes up for it: 90.7 left gives 91, so
            // the wait is fully covered.
            await VoyageMessages.FastForward(voyage.id, (int)voyage.recallTimeLeft + 1).SendAsync(lockUI: true);
            await VoyageMessages.Complete(voyage.id).SendAsync(lockUI: true);
        }
        Open(voyage);
    }

    public override Action Resumer()
    {
        // Taken now, because OnExit may have set the field to null by the time the action runs.
        var voyage = _voyage;
        return () => Open(voyage);
    }

    public bool IsRelatedToEventInstanceId(int eventInstanceId) => _voyage?.IsOfEvent(eventInstanceId) == true;

    protected override void OnEnter()
    {
        if (_voyage is not { } voyage)
        {
            UIMgr.Instance.ReturnToHUD();
            return;
        }
        if (!GameEventService.ValidateVoyageOrTerminate(voyage)) return;
        successHeader.SetActive(VoyageSuccessful);
        failureHeader.SetActive(!VoyageSuccessful);
        primaryBtn.SetTextLocalized(VoyageSuccessful ? "VoyageUnload" : "VoyageComplete");
        primaryBtn.Interactable = true;
        // A voyage without a name of its own takes the ship's.
        var ship = string.IsNullOrEmpty(voyage.shipName) ? Character.Get.FindShip(voyage.shipId)?.name : voyage.shipName;
        shipNameText.SetPlain($"{ship}, {voyage.name}");
        checkRoot.ClearChildren();
        summaryRoot.ClearChildren();
        // Hidden until ShowNumbers finds checks, so that it doesn't stand alone while loading or
        // after an error.
        checksTitle.SetActive(false);
        ShowSummary();
        StageQuay(voyage);
        LoadAsync(voyage).Forget();
    }

    protected override void OnExit()
    {
        virtualList.RemoveSource();
        ClearQuay();
        _voyage = null;
    }

    /// <summary>The hatch opens when both answers are there, whatever they are.</summary>
    private async Task LoadAsync(Voyage voyage)
    {
        List<NarrativeEvent>? log;
        NetMsg.Response reply;
        using (UIMgr.Instance.MakeLockScope(this, true))
        {
            // Started but not awaited yet, so that the log and the summary load at the same time.
            var story = VoyageService.GetNarrativeCompleted(voyage);
            reply = await VoyageMessages.Summary(voyage.id).SendAsync(lockUI: false);
            log = await story;
        }
        // The panel may have been left or given another voyage meanwhile, and these answers must
        // not fill that one's page.
        if (_voyage != voyage) return;
        if (log is not null) virtualList.SetSourceAndCenterOn(new SimpleSource<NarrativeEvent, VoyageItem>(log), log.Count - 1);
        var summary = reply.IsError ? null : Ephemeral.DeserializeResponse<VoyageSummary>("voyage_summary", reply);
        if (summary is not null) ShowNumbers(summary, voyage);
        OpenHatch(VoyageSuccessful ? summary?.rewards.loot ?? [] : []);
    }

    private void ShowNumbers(VoyageSummary summary, Voyage voyage)
    {
        // Whoever looks again reads the same.
        var chance = new Random(voyage.id);
        checksTitle.SetActive(summary.skill_checks.Count > 0);
        foreach (var (name, checks) in summary.skill_checks)
            Templates.Create<VoyageSummaryItem>("VoyageCheck", checkRoot).SetSkillCheck(name.ToSkill(), checks.count, checks.passed);

        var left = VoyageService.Instance.VoyageSummaryFlavor?.Summaries.ToList() ?? [];
        // Each entry is drawn at most once, from a copy of the list: with a FlavorAmount of 4 and
        // 3 entries the loop runs 3 times. Next leaves out its upper bound, so a Min of 2 and a
        // Max of 5 give 2 to 4.
        for (var i = Math.Min(VoyageService.Instance.VoyageSummaryFlavor?.FlavorAmount ?? 0, left.Count); i > 0; i--)
        {
            var drawn = left[chance.Next(left.Count)];
            left.Remove(drawn);
            Templates.Create<VoyageSummaryItem>("VoyageNumber", summaryRoot).Set(drawn.Name, drawn.Max > drawn.Min ? chance.Next(drawn.Min, drawn.Max) : drawn.Min);
        }
    }

    private void SwitchPage()
    {
        if (logGrp.IsActive) ShowSummary();
        else ShowLog();
    }

    private void ShowLog() => ShowPage(isLog: true);

    private void ShowSummary() => ShowPage(isLog: false);

    private void ShowPage(bool isLog)
    {
        logGrp.SetActive(isLog);
        summaryGrp.SetActive(!isLog);
        // The button names the page it leads to, not the one shown.
        secondaryBtn.SetTextLocalized(isLog ? "VoyageSummary" : "VoyageReadLog");
    }

    private async void Finish()
    {
        if (_voyage is not { } voyage) return;
        // Kept for the whole method, because VoyageSuccessful turns false once OnExit has cleared
        // the voyage.
        var isSuccess = VoyageSuccessful;
        var reply = await (isSuccess ? VoyageMessages.Claim(voyage.id) : VoyageMessages.CompleteAsFailed(voyage.id)).SendAsync(lockUI: true);
        // Who is refused can try again.
        if (ErrorPanel.TryHandleError(reply)) return;
        primaryBtn.Interactable = false;
        VoyageService.Instance.InvalidateVoyage(voyage);
        if (isSuccess)
        {
            // Awaited before closing, because OnExit clears the quay and the crates with it.
            await Unload();
            if (!voyage.IsVoyageEvent()) await VoyageService.ChooseRewardsAsync();
        }
        CloseForGood();
        if (isSuccess) RewardsPanel.ShowLevelUpOrNext(null, GoOn);
        else UIMgr.Instance.GoBack();

        static void GoOn()
        {
            UIMgr.Instance.GoBack();
            Account.Instance.TryShowRatingPopup();
        }
    }
}
