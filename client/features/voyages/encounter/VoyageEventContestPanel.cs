/*
 * Runs the encounter of an event's voyage from entry to exit. OnEnter checks the voyage, sets up
 * the bridge and loads the crew; LoadAsync then restores a snapshot, plays the alert or goes
 * straight to ShowMainWindow. From there the circle is: choose somebody, EngageContest, the rolls,
 * OnReturnFromRolls, the win or loss screen, and ShowMainWindow again, until no contest is open or
 * the encounter has failed. The windows hold a reference to this panel and call back into it.
 * SetVoyage must come before Open.
 */
using System.Collections;
using Game;
using Kelm.Scripts.UI.Panels;
using ServerState.Voyage;
using Utility.Cheats;
using Voyages;

/// <summary>
/// Somebody bars the way of an event's voyage: a bridge with a gate for each contest. The captain sends one of the crew into each, the server
/// rolls, and the rolls are played here.
/// </summary>
public sealed partial class VoyageEventContestPanel : UIPanel, ISnapshotable, IVoyageEventPanel
{
    private const double AlertTime = 2;

    private readonly EncounterBridge bridge = null!;
    private readonly EncounterBackgroundController frame = null!;
    private readonly CanvasGroup content = null!;
    private readonly EncounterContestantDisplay playerDisplay = null!;
    private readonly EncounterContestantDisplay opponentDisplay = null!;
    private readonly EncounterMainWindow mainWindow = null!;
    private readonly EncounterRollsWindow rollsWindow = null!;
    private readonly EncounterWinContestScreen winScreen = null!;
    private readonly EncounterLossContestScreen lossScreen = null!;
    private readonly SceneObject alertSplash = null!;
    private readonly AlertAnimation alertAnimation = null!;

    /// <summary>
    /// Null outside a visit. Methods that wait for the server keep a copy and compare it afterwards
    /// to notice that the panel was left.
    /// </summary>
    private Voyage? _voyage;
    /// <summary>
    /// What a victory was worth before the current contest. The win screen counts up from it, and
    /// the loss screen offers to save it.
    /// </summary>
    private float _multiplierBefore;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    public Voyage Voyage => _voyage!;
    /// <summary>
    /// Throws without a voyage, and is null if that has no encounter, so OnEnter asks HasEncounter
    /// before anything reads it.
    /// </summary>
    public Encounter Encounter => _voyage!.encounter!;
    public EncounterContestData? CurrentContest { get; private set; }
    /// <summary>
    /// Is 0 both for the first contest and when none is open; CurrentContest tells the two apart.
    /// </summary>
    public int CurrentContestIndex { get; private set; }
    public List<EncounterCrewInfo> CrewsInfo { get; private set; } = [];

    public EncounterContestantDisplay Player => playerDisplay;
    public EncounterContestantDisplay Opponent => opponentDisplay;

    private bool HasEncounter => _voyage is { encounter: not null };

    public void SetVoyage(Voyage voyage) => _voyage = voyage;

    public static void Open(Voyage voyage) => UIMgr.Instance.EnsurePanel<VoyageEventContestPanel>(panel =>
    {
        panel.SetVoyage(voyage);
        panel.Open();
    });

    /// <summary>Has somebody bar the way of a voyage, which takes the rights of the sample captain.</summary>
    public override async void OpenSample()
    {
        if (await EncounterCheats.BringAboutAsync("the_narrow_bridge") is { } voyage) Open(voyage);
    }

    public bool IsRelatedToEventInstanceId(int eventInstanceId) => _voyage?.IsOfEvent(eventInstanceId) == true;

    /// <summary>The boosts close first, then whoever was chosen goes back into the row.</summary>
    public override void OnEscapePressed()
    {
        if (mainWindow.Object.IsActive && mainWindow.TryStepBack()) return;
        base.OnEscapePressed();
    }

    /// <summary>The chance of a critical: more for each trait that somebody shares with the encounter.</summary>
    public int CalculateCritForCrew(EncounterCrewInfo info, Item? boost)
    {
        // Each trait counts once, hidden ones included: if the encounter lists one trait twice and
        // the member has it, that is one match. Somebody who can't be found has none.
        var matched = Character.Get.FindCrew(info.crew_id) is { } crew ? Encounter.traits.Distinct().Count(trait => crew.HasTrait(trait, includeHidden: true)) : 0;
        // The table's keys are the counts written as text. If it gives 15 for "1" and the boost
        // adds 10, the result is 25. A missing description or key ends in 0, without the boost.
        if (VoyageService.Instance.GetVoyageDescription(Voyage.symbol ?? "")?.critCalcTable.TryGetValue($"{matched}", out var chance) != true)
        {
            Log.Error("Unexpected number of matched traits, this should never happen");
            return 0;
        }
        return chance + (boost?.CritBonus ?? 0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        mainWindow.Panel = rollsWindow.Panel = winScreen.Panel = lossScreen.Panel = this;
        playerDisplay.OnPressed.Add(ExplainPlayer);
    }

    protected override void OnEnter()
    {
        alertSplash.SetActive(false);
        // Stays hidden until the crew has arrived and a window has been prepared.
        content.SetVisible(false);
        if (!HasEncounter)
        {
            UIMgr.Instance.ReturnToHUD();
            return;
        }
        if (!GameEventService.ValidateVoyageOrTerminate(_voyage)) return;
        // Comes first, since the bridge needs the index that it sets.
        FindContest();
        bridge.Show(Encounter.contests.Count, CurrentContestIndex);
        mainWindow.SetupMap();
        frame.Set(Voyage);
        frame.ShowMultiplier(Encounter.encounterVPMultiplier);
        LoadAsync(Voyage).Forget();
    }

    protected override void OnExit()
    {
        StopRoutines();
        // A stopped PlayAlert doesn't reach its own cleanup, so it is done here as well.
        alertAnimation.AnimCleanup();
        rollsWindow.Stop();
        ScreenMusic.Stop(this);
        mainWindow.OnExit();
        playerDisplay.Clear();
        opponentDisplay.Clear();
        frame.Clear();
        (_voyage, CurrentContest, CrewsInfo) = (null, null, []);
    }

    private async Task LoadAsync(Voyage voyage)
    {
        NetMsg.Response reply;
        // The scope locks the panel itself while waiting, hence no second lock by the request; it
        // ends with the reply.
        using (UIMgr.Instance.MakeLockScope(this, true)) reply = await VoyageMessages.EncounterCrewInfo(voyage.id).SendAsync(lockUI: false);
        if (_voyage != voyage) return;
        CrewsInfo = reply.IsError ? [] : Ephemeral.DeserializeResponse<EncounterCrewsInfo>(reply).crewsInfo;
        // An error and an empty crew are treated alike, since nobody could be sent into a contest.
        if (CrewsInfo.Count == 0)
        {
            UIMgr.Instance.ReturnToHUD();
            ErrorPanel.DoStandardError(LanguageManager.Get("EncounterFailedToRetrieveCrewInformation"), LanguageManager.Get("EncounterFailedToRetrieveCrewInformationDetailed"));
            return;
        }
        // A restored view takes precedence over the alert, which is for those who arrive at the
        // first gate. Further along the main window appears without it.
        if (UIMgr.Instance.TryLoadPanelSnapshot(this)) content.SetVisible(true);
        else if (CurrentContestIndex == 0) StartRoutine(PlayAlert());
        else
        {
            ShowMainWindow();
            Appear();
        }
    }

    private IEnumerator PlayAlert()
    {
        alertSplash.SetActive(true);
        alertAnimation.AnimSetup();
        alertAnimation.AnimateScanlines();
        UISoundMgr.PlayClip(Sounds.Get("red_alert"));
        yield return Wait.Seconds(AlertTime);
        alertSplash.SetActive(false);
        alertAnimation.AnimCleanup();
        // Fills the window before Appear fades the content in, so the player doesn't see it empty.
        ShowMainWindow();
        bridge.ComeNearer();
        Appear();
    }

    private void Appear() => content.DOVisible(true, 0.25);

    /// <summary>Prepares the next contest; without one the voyage goes on.</summary>
    public void ShowMainWindow()
    {
        // Kept because FindContest overwrites the index. After a defeat that leaves the same
        // contest open it doesn't change, and the bridge stays where it is.
        var before = CurrentContestIndex;
        ResetWindows();
        FindContest();
        // FindContest must have run by now. A failed encounter ends here even if contests are
        // still unresolved.
        if (CurrentContest is null || Encounter.state == Encounter.State.failed)
        {
            ReturnToDetailsPanel();
            return;
        }
        if (CurrentContestIndex != before) bridge.WalkTo(CurrentContestIndex);
        // Recorded before the contest, so that OnReturnFromRolls can compare it with the value
        // after it.
        _multiplierBefore = Encounter.encounterVPMultiplier;
        frame.ShowMultiplier(Encounter.encounterVPMultiplier);
        mainWindow.Show();
        Novelty.Begin(Object);
    }

    public void ReturnToDetailsPanel() => VoyageDetailsPanel.Open(_voyage);

    /// <summary>The rolls have been seen.</summary>
    public void OnReturnFromRolls(bool hasWon)
    {
        frame.ResetColors();
        frame.ShowTopHUDBar();
        // The first number is what the next victory is worth now, the second what it was worth
        // before this contest.
        if (hasWon) winScreen.Show(Encounter.encounterVPMultiplier, _multiplierBefore);
        else lossScreen.Show(mainWindow.SelectedCrew!, Encounter.revive_cost, _multiplierBefore, Encounter.contest_antimatter_penalty);
        Novelty.Begin(Object);
    }

    public void PlayMusic() => ScreenMusic.Play("music_encounter", "narrow_bridge", this);

    /// <summary>
    /// Puts every window back to its hidden or initial state, so that ShowMainWindow and
    /// RestoreSnapshot can start from any of them.
    /// </summary>
    private void ResetWindows()
    {
        frame.ResetColors();
        frame.ShowTopHUDBar();
        mainWindow.ResetView();
        rollsWindow.ResetView();
        winScreen.ResetView();
        lossScreen.ResetView();
    }

    private void FindContest()
    {
        // Contests are fought in the order of the list. With the first two of three resolved this
        // gives 2; with all resolved it gives -1, which leaves CurrentContest null and is then
        // raised to 0 so that the index stays usable for the bridge.
        CurrentContestIndex = Encounter.contests.FindIndex(static contest => contest.state == EncounterContestData.State.unresolved);
        CurrentContest = CurrentContestIndex < 0 ? null : Encounter.contests[CurrentContestIndex];
        CurrentContestIndex = Math.Max(0, CurrentContestIndex);
    }

    private void ExplainPlayer()
    {
        // Does nothing while nobody is chosen.
        if (mainWindow.SelectedCrew?.archetype_symbol is { Length: > 0 } symbol) ItemInfoPopup.ShowCrew(symbol, enableRoutes: true).Forget();
    }

    private void ShowRules()
    {
        if (GameEventService.FindGameEventByVoyage(_voyage) is { } running) EventRulesPopup.Open(running);
    }

    private void Leave()
    {
        VoyageDetailsPanel.PassBy(_voyage);
        Return();
    }
}
