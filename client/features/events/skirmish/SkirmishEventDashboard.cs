/*
 * Lets the player look through the difficulties, pick a ship and pay to enter a skirmish.
 * SetDifficulty redraws what depends on the difficulty and ends in ShowShip, which sets the tile,
 * the road and the start button and then calls ShowHint. The choice stays in this panel until
 * payment is complete; only then does OpenBattleStations send it to the server and move on to the
 * battle screen. Choosing a ship leaves for another panel and comes back through OpenPanel with
 * the same difficulty.
 */
using Game.ShipCollection;
using VirtualList;
using static GameEvent.SkirmishEventContent;

/// <summary>Where a skirmish begins: the captain looks at those who bar the way, chooses a ship, and pays with intel.</summary>
public sealed class SkirmishEventDashboard : SkirmishPanel
{
    private readonly TollRoadView road = null!;
    private readonly Text titleTxt = null!;
    private readonly VirtualGridList opponents = null!;
    private readonly SkirmishSelectionShip shipTile = null!;
    private readonly Button shipSelectBtn = null!;
    private readonly BuyButton startBtn = null!;
    private readonly Text hintTxt = null!;
    private readonly Text difficultyTxt = null!;
    private readonly WebSprite difficultyIcon = null!;
    private readonly Text lockTxt = null!;
    private readonly List<Button> selectors = null!;

    private string _selectedDifficulty = DifficultyNormal;
    /// <summary>
    /// Null means that nothing has been drawn since the panel was entered, and an empty string that
    /// no ship was drawn.
    /// </summary>
    private string? _shownShip;

    /// <param name="difficulty">The one to begin with; otherwise that of the last run.</param>
    public static void OpenPanel(GameEvent gameEvent, string? difficulty = null)
    {
        if (!gameEvent.IsPhaseOpen) GameEvent.ShowPhaseComplete(gameEvent);
        else
            UIMgr.Instance.EnsurePanel<SkirmishEventDashboard>(panel =>
            {
                panel.Event = gameEvent;
                // Set before Open, because OnEnter draws from it.
                panel._selectedDifficulty = difficulty ?? gameEvent.SkirmishContent?.currentDifficulty ?? DifficultyNormal;
                panel.Open();
            });
    }

    public static string LabelOf(string difficulty) => difficulty switch
    {
        DifficultyElite => "SkirmishElite",
        DifficultyEpic => "SkirmishEpic",
        _ => "SkirmishNormal",
    };

    public override void OpenSample() => OpenPanel(Character.Get.Events.Find(static e => e.IsSkirmishPhase)!);

    public void DifficultyLeft() => StepDifficulty(-1);

    public void DifficultyRight() => StepDifficulty(1);

    protected override void OnEnter()
    {
        base.OnEnter();
        _shownShip = null;
        titleTxt.Value = Event?.name ?? "";
        foreach (var selector in selectors) selector.Interactable = Skirmish is not null;
        shipSelectBtn.Interactable = Skirmish is not null;
        SetDifficulty(Skirmish is null ? DifficultyNormal : _selectedDifficulty);
        // The hint can hold a countdown for intel, so it is renewed as the seconds pass.
        Follow(ShowHint, Seconds.Passed);
        TutorialStateMachineManager.Instance.FireEvent("enter_skirmish_dashboard");
    }

    protected override void OnExit() => opponents.RemoveSource();

    /// <summary>
    /// The opponents and the rarity range are left alone; they change only through SetDifficulty.
    /// </summary>
    protected override void Refresh() => ShowShip();

    /// <summary>
    /// An unknown difficulty has index -1, which Math.Max turns into 0, the normal one. From elite,
    /// at index 1, the step starts at 1, and AdjacentMastery decides where it lands.
    /// </summary>
    private void StepDifficulty(int way) =>
        SetDifficulty(Difficulties[MasteryUtils.AdjacentMastery(Math.Max(0, Array.IndexOf(Difficulties, _selectedDifficulty)), way)]);

    private void SetDifficulty(string difficulty)
    {
        _selectedDifficulty = difficulty;
        difficultyTxt.Key = LabelOf(difficulty);
        difficultyIcon.ImageRef = MasteryUtils.ToIconRef(Math.Max(0, Array.IndexOf(Difficulties, difficulty)));
        if (Skirmish?.lockouts.GetValueOrDefault(difficulty) is { } range) lockTxt.SetTextLocalized("skirmishEventDifficultyDesc", FormatUtil.Range(range.min, range.max));
        else lockTxt.Value = "";
        var battles = Skirmish?.BattlesOf(difficulty) ?? [];
        opponents.SetSource(new SimpleSource<GameEvent.SkirmishBattle, SkirmishOpponentTimelineItem>(battles));
        // A battle without an opponent still gives an empty string, so that the places on the road
        // match those in the list.
        road.ShowOpponents([.. battles.Select(battle => battle.Opponent?.model ?? "")]);
        ShowShip();
    }

    private void ShowShip()
    {
        var config = Skirmish?.configs.GetValueOrDefault(_selectedDifficulty);
        // An id of 0 means that no ship is chosen, whatever currentShip holds.
        var ship = config is { current_ship_id: not 0 } ? config.currentShip : null;
        shipTile.SetShip(ship, config?.hullBonus ?? 0);
        // The road is told only of a change. The first call after entering passes because of the
        // null, a refresh with the same model is skipped, and a ship that is gone passes null on.
        if (_shownShip is null || _shownShip != (ship?.model ?? "")) road.ShowShip(ship?.model);
        _shownShip = ship?.model ?? "";
        shipSelectBtn.Key = ship is null ? "SkirmishChooseShip" : "SkirmishOtherShip";
        shipSelectBtn.SetMain(ship is null);
        startBtn.SetManual(LanguageManager.Get("SkirmishStart"), FormatUtil.FormatAmount(Skirmish?.startCost ?? 0), new Cost(0, Currency.Intel).CurrencyIconRef);
        // This depends on the ship alone, not on the intel. It must be set before ShowHint, which
        // reads it.
        startBtn.Interactable = ship is not null;
        ShowHint();
    }

    /// <summary>Why the button is grey, or when there will be enough intel.</summary>
    private void ShowHint()
    {
        // A missing ship is told first; the timer for intel appears only when a ship is there but
        // the cost can't be paid.
        var lacks = !Account.Instance.CanPay(Currency.Intel, Skirmish?.startCost ?? 0);
        hintTxt.Value = !startBtn.Interactable ? LanguageManager.Get("SkirmishNoShip") : lacks ? Account.Instance.GetIntel?.BuildTimerText() ?? "" : "";
    }

    private void OpenShipSelect()
    {
        if (Skirmish is not { } content) return;
        // Copied so that the callback returns to the difficulty for which the ship was chosen,
        // even if the field has changed by then.
        var difficulty = _selectedDifficulty;
        ShipDetailsPanel.OpenWith(() =>
        {
            // The event is fetched anew, so that the panel opens with its present state, or closes
            // if the phase is over.
            Event = Event?.GetRefreshedSelf();
            if (IsInItsPhase) OpenPanel(Event!, difficulty);
            else ForceClose();
        }, skirmishContext: new(content, difficulty));
    }

    /// <summary>
    /// Payment comes first, and the difficulty is sent only on its completion. An event that no
    /// longer runs ends the phase instead.
    /// </summary>
    private void LockDifficulty()
    {
        if (Event is { IsRunning: true })
            PurchasePopupPanel.Build().Cost(new(Skirmish?.startCost ?? 0, Currency.Intel)).OnCompletion(OpenBattleStations).Show();
        else EndPhase();
    }

    private async void OpenBattleStations()
    {
        var running = Event!;
        var reply = await EventMessages.SkirmishDifficulty(running.instance_id, running.opened_phase, _selectedDifficulty).SendAsync(lockUI: true);
        if (reply.IsError)
        {
            running.ShowRefusal(reply, Close);
            return;
        }
        // There is nothing more to prepare.
        UIMgr.Instance.Forget(this);
        SkirmishBattleStartPanel.OpenPanel(running);
    }

    private void ShowRewards()
    {
        if (Event is { } shown) EventRewardsPopup.Open(shown);
    }

    private void EndPhase()
    {
        // Read before Close, so that the message doesn't depend on what closing does to Event.
        var over = Event;
        Close();
        GameEvent.ShowPhaseComplete(over);
    }
}
