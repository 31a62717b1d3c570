/*
 * Shows the player's ship beside the next opponent and starts or abandons the run from there.
 * OpenPanel lets only a run that can still be played through and sets Event, from which OnEnter
 * fills both displays, the traits and the duel view. StartBattle hands the request to the launch
 * object made in OnCreated, which gets ShowLaunch and PutBack for the animation and callbacks for
 * success and refusal. OnExit stops what still moves and clears Event, so work that outlives the
 * screen must hold the event itself.
 */
using BattleStations;
using ShipBattle;

/// <summary>Before each battle of a skirmish: the ship as the last one has left her, and the next opponent.</summary>
public sealed class SkirmishBattleStartPanel : SkirmishPanel
{
    /// <summary>
    /// The statistics are gone 0.4 before the ships have finished closing in.
    /// </summary>
    private const double FadeTime = 1, LaunchTime = 1.4;

    private readonly CanvasGroup statsGroup = null!;
    private readonly CanvasGroup enemyGroup = null!;
    private readonly Text titleTxt = null!;
    private readonly SkirmishShipDisplay playerDisplay = null!;
    private readonly SkirmishShipDisplay opponentDisplay = null!;
    private readonly StrengthBars strengthBars = null!;
    private readonly DuelView duelView = null!;
    private readonly StationLines stationLines = null!;
    private readonly BattleCount battleCount = null!;
    private readonly SceneObject traitGroup = null!;
    private readonly Text _trait1 = null!;
    private readonly Text _trait2 = null!;
    private readonly SceneObject redAlert = null!;
    private readonly SceneObject loadingBar = null!;

    private BattleLaunch _launch = null!;
    private Tween? _arrival;

    public Sound? redAlertSound { get; set; }

    /// <summary>Shows the next battle, unless there is no run that it could belong to.</summary>
    public static void OpenPanel(GameEvent? gameEvent)
    {
        if (HasPhaseChanged(gameEvent)) GameEvent.ShowPhaseComplete(gameEvent);
        else
            UIMgr.Instance.EnsurePanel<SkirmishBattleStartPanel>(panel =>
            {
                panel.Event = gameEvent;
                panel.Open();
            });
    }

    /// <summary>
    /// True for a null event, a closed phase, progress that is still available, or a difficulty
    /// without a ship. Once it has returned false, Event can be used as not null.
    /// </summary>
    public static bool HasPhaseChanged(GameEvent? gameEvent) => SkirmishBattleStationsDisplay.HasPhaseChanged(gameEvent);

    public override void OpenSample() => OpenPanel(Character.Get.Events.Find(static e => e.IsSkirmishPhase));

    /// <summary>The picker closes first, and then the screen.</summary>
    public override void OnEscapePressed()
    {
        if (playerDisplay.BattleStations!.IsChoosing) playerDisplay.BattleStations.OnCloseClick();
        else base.OnEscapePressed();
    }

    public void ResignSkirmish() => ConfirmationPopupPanel.Build().TTitle("AbandonSkirmishTitle").TMessage("ResignSkirmish")
        .CancelText(LanguageManager.Get("Cancel")).ConfirmText(LanguageManager.Get("AbandonSkirmishTitle")).Warn().OnConfirm(Resign).Show();

    public void StartBattleIfSlotsFull()
    {
        if (HasFullBattleStations()) StartBattle();
        else BattleStationsDisplay.ConfirmEmptyStation(StartBattle);
    }

    public void StartBattle()
    {
        // The phase can end while the screen is open, so it is checked again before the request is
        // built.
        if (HasPhaseChanged(Event))
        {
            ForceClose();
            return;
        }
        // Kept in a local because OnExit sets Event to null, while the callbacks below may run
        // later.
        var running = Event!;
        _launch.Begin(ShipBattleMessages.StartForEvent(running.instance_id, running.opened_phase, playerDisplay.BattleStations!.Roster!.IdStringFromRoster()), redAlertSound,
            (running.symbol ?? "", playerDisplay.Ship!.symbol, opponentDisplay.Ship?.symbol ?? ""),
            battle => ShipBattlePanel.Open(battle, new SkirmishQuestContext(running)), reply => running.ShowRefusal(reply, Close));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _launch = new(this, ShowLaunch, PutBack, loadingBar);
        // The picker takes the place of what is told of the enemy.
        playerDisplay.BattleStations!.ChoosingChanged.Add(isChoosing =>
        {
            enemyGroup.SetUsable(!isChoosing);
            enemyGroup.TweenAlpha(isChoosing ? 0 : 1, 0.2);
        });
    }

    protected override void OnEnter()
    {
        base.OnEnter();
        if (Event is not { } running || Skirmish is not { } content) return;
        _launch.Reset();
        titleTxt.Value = running.name ?? "";
        playerDisplay.Set(running, isOpponent: false);
        opponentDisplay.Set(running, isOpponent: true);
        // The index counts from 0 and the display from 1: index 0 of 5 battles shows 1/5 with one
        // bar lit.
        battleCount.Show(content.battleIndex + 1, content.BattlesOf(content.currentDifficulty).Count);
        ShowTraits(content.CurrentBattleTraits);
        ShowShips();
        // The lines grow up from the stations, while the ships glide in.
        stationLines.Show(duelView.DeckAbove, playerDisplay.BattleStations!.Slots);
        // The glide starts from 1 and ends at 0; the tween is kept so that OnExit can kill it
        // midway.
        duelView.Distance = 1;
        _arrival = Tween.To(() => duelView.Distance, value => duelView.Distance = value, 0, 0.6).Ease(Ease.OutCubic).For(Object);
        TutorialStateMachineManager.Instance.FireEvent("enter_skirmish_crew_select");
    }

    protected override void OnExit()
    {
        _arrival?.Kill();
        _launch.Stop();
        playerDisplay.CleanUp();
        Event = null;
    }

    /// <summary>
    /// Only the event behind the stations is replaced. The roster is not rebuilt, so the crew on
    /// show stays as it is.
    /// </summary>
    protected override void Refresh() => playerDisplay.BattleStations!.Follow(Event!);

    /// <summary>
    /// With no roster or no ship the comparison with null is false, and the player is asked first.
    /// So it is with 3 crew for 4 stations.
    /// </summary>
    private bool HasFullBattleStations() => playerDisplay.BattleStations!.Roster?.CrewCount >= playerDisplay.Ship?.battleStations.Length;

    private void ShowTraits(string[] traits)
    {
        traitGroup.SetActive(traits.Length > 0);
        // There are two labels, so traits from the third on are not shown. With one trait, the
        // parent of the second label is hidden.
        foreach (var (i, label) in new[] { _trait1, _trait2 }.Index())
        {
            label.Object.Parent!.SetActive(i < traits.Length);
            if (i < traits.Length) label.Value = ConfigFromServer.Instance.NameForTrait(traits[i]);
        }
    }

    private void ShowShips()
    {
        var (own, other) = (playerDisplay.Ship, opponentDisplay.Ship);
        duelView.Show(own?.model, other?.model);
        // The cast comes before the division, which would otherwise drop the fraction: 300 of 1200
        // gives 0.25. A maximum of 0 counts as a whole hull and avoids dividing by zero.
        duelView.Hull = playerDisplay.MaxHull > 0 ? (float)playerDisplay.CurrentHull / playerDisplay.MaxHull : 1;
        // The duel view copes with a missing model, but the comparisons below need both ships.
        if (own is null || other is null) return;
        strengthBars.Show(own, SkirmishShipDisplay.Describe(other), playerDisplay.CurrentHull);
        playerDisplay.Compare(other, other.hull);
        opponentDisplay.Compare(own, playerDisplay.CurrentHull);
    }

    private async void Resign()
    {
        if (HasPhaseChanged(Event))
        {
            Close();
            return;
        }
        // Held across the await, since the screen may close and clear Event before the reply
        // comes.
        var running = Event!;
        var reply = await EventMessages.ResetSkirmishProgression(running.instance_id, running.opened_phase).SendAsync(lockUI: true);
        if (reply.IsError) running.ShowRefusal(reply, Close);
        else SkirmishEventDashboard.OpenPanel(running);
    }

    private Sequence ShowLaunch()
    {
        playerDisplay.BattleStations!.CloseCrewSelect();
        return new Sequence()
            .Append(statsGroup.TweenAlpha(0, FadeTime))
            .Join(Tween.To(() => duelView.Approach, value => duelView.Approach = value, 1, LaunchTime).Ease(Ease.InOutSine))
            .For(Object);
    }

    /// <summary>
    /// Undoes ShowLaunch, which has faded the statistics out and driven Approach to 1.
    /// </summary>
    private void PutBack()
    {
        statsGroup.SetVisible(true);
        duelView.Approach = 0;
        redAlert.SetActive(true);
    }
}
