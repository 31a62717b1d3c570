/*
 * Shows how a skirmish battle has ended and carries the player's choice to the server.
 * OpenForSkirmish fills the panel and OnEnter calls ShowSkirmish; ChooseRepair and ChooseLoot then
 * send their requests through Ask. A repair counts the hull up, while loot is gathered in _drawn
 * and shown by ShowDrawn. Both ways end in AllowClosing, which brings up goOnBtn, and until that
 * is active a skirmish ignores the escape key. EndSkirmish clears the state on exit.
 */
using System.Collections;
using static GameEvent.SkirmishEventContent;

/// <remarks>
/// After a battle of a skirmish. A victory that isn't the last leaves a choice: take the loot, or mend the hull. Until it has been made, the
/// screen stays.
/// </remarks>
public sealed partial class EventRewardsPanel
{
    /// <summary>
    /// RepairTime matches MendTime in AftermathView, so that the number and the fires on the ship
    /// change over the same span.
    /// </summary>
    private const double RepairTime = 1.5, CloseDelay = 1;
    private const float WidestBonus = 1100, TileWidth = 160;

    private readonly SceneObject skirmishGroup = null!;
    private readonly AftermathView aftermath = null!;
    private readonly Text battleHeaderTxt = null!;
    private readonly BattleCount battleCount = null!;
    private readonly SceneObject _chooseOptionGroup = null!;
    private readonly SceneObject _repairShipGroup = null!;
    private readonly SceneObject _orText = null!;
    private readonly Button _chooseShipButton = null!;
    private readonly Button _chooseRewardButton = null!;
    private readonly Text currentHullTxt = null!;
    private readonly Text maxHullTxt = null!;
    private readonly ProgressBar hullBar = null!;
    private readonly ProgressBar repairedHullBar = null!;
    private readonly SceneObject bonusGroup = null!;
    private readonly Text bonusHeaderTxt = null!;
    private readonly RewardScrollView bonusRewardList = null!;
    private readonly BuyButton _rerollButton = null!;
    private readonly Text rerollInfoText = null!;
    private readonly Button goOnBtn = null!;

    private bool _isSkirmish;
    /// <summary>
    /// The hull from which Repair counts up. It keeps the old value until the count is over.
    /// </summary>
    private int _currentHull;
    // What has come out of the containers so far; null before the choice.
    private IReadOnlyList<Reward>? _drawn;

    /// <summary>The battle that this is about was won.</summary>
    public bool IsBattleSuccess { get; private set; }

    private GameEvent.SkirmishEventContent? Skirmish => _gameEvent?.SkirmishContent;

    /// <param name="loot">What the battle itself has brought; null when the player comes back to a choice.</param>
    public static void OpenForSkirmish(bool hasWon, IReadOnlyList<Reward>? loot, GameEvent? gameEvent)
    {
        // HasPhaseChanged is also true for a null event, for one without skirmish content, and
        // while the progress is ProgressAvailable or ProgressBattling; the panel isn't opened
        // then.
        if (HasPhaseChanged(gameEvent)) GameEvent.ShowPhaseComplete(gameEvent);
        else
            UIMgr.Instance.EnsurePanel<EventRewardsPanel>(panel =>
            {
                (panel._rewards, panel._gameEvent, panel._isSkirmish, panel.IsBattleSuccess) = (loot ?? [], gameEvent, true, hasWon);
                // HasChoice reads the fields set just above, so it has to come after them. It is
                // asked now and not on closing, when the progress may be another. ProgressSuccess
                // after a victory leads to the next battle, anything else to the start screen.
                panel.OpenBefore(panel.HasChoice ? () => NextSkirmishBattlePanel(gameEvent) : () => OpenStartSkirmishPanel(gameEvent!));
            });
    }

    /// <summary>Whether there is no battle any more that could have brought something.</summary>
    public static bool HasPhaseChanged(GameEvent? gameEvent) =>
        gameEvent is not { HasEnded: false, SkirmishContent.currentProgress: not (ProgressAvailable or ProgressBattling) };

    public static void OpenStartSkirmishPanel(GameEvent gameEvent) => SkirmishEventDashboard.OpenPanel(gameEvent);

    /// <summary>Goes on to whoever bars the way next.</summary>
    public static void NextSkirmishBattlePanel(GameEvent? gameEvent) => SkirmishBattleStartPanel.OpenPanel(gameEvent);

    public override void OnEscapePressed()
    {
        if (!_isSkirmish || goOnBtn.Object.ActiveSelf) base.OnEscapePressed();
    }

    private bool HasChoice => IsBattleSuccess && Skirmish?.currentProgress == ProgressSuccess;

    private void ShowSkirmish()
    {
        if (Skirmish is not { } content) return;
        // The field goes in by ref so that it can be exchanged for a newer event. What runs after
        // a reply therefore reads Skirmish again and not this content.
        Follow(() => GameEvent.OnEventsChanged(ref _gameEvent), Character.Get.EventsChanged);
        var (count, hasChoice) = (content.BattlesOf(content.currentDifficulty).Count, HasChoice);
        battleHeaderTxt.SetTextLocalized(IsBattleSuccess ? "SkirmishBattleWin" : "SkirmishBattleLose");
        battleCount.Show(content.battleIndex, count);
        _currentHull = content.hull;
        // The cast keeps the fraction: 450 of 600 gives 0.75, where whole numbers would give 0.
        // Without a maximum the ship counts as whole.
        var share = content.maxHull > 0 ? (float)content.hull / content.maxHull : 1;
        // After a defeat the hull is passed as 0, whatever the event says. The container is also
        // there when _drawn is set, because ShowDrawn opens it. With battleIndex 2 and five
        // battles the next enemy stands at 0.4.
        aftermath.Show(content.Ship?.model, IsBattleSuccess ? share : 0, hasChoice || _drawn is not null, hasChoice ? (float)content.battleIndex / Math.Max(1, count) : null);

        _chooseOptionGroup.SetActive(hasChoice);
        ShowChoices(true);
        var isDamaged = content.hull < content.maxHull;
        _orText.SetActive(isDamaged);
        _repairShipGroup.SetActive(isDamaged);
        ShowHull(content.hull);
        repairedHullBar.Value = content.maxHull > 0 ? (float)(content.hull + content.expHullRepair) / content.maxHull : 1;
        maxHullTxt.Value = $"/ {FormatUtil.FormatAmount(content.maxHull)}";

        _rerollButton.Object.SetActive(false);
        rerollInfoText.Object.SetActive(false);
        goOnBtn.Object.SetActive(!hasChoice);
        bonusGroup.SetActive(!hasChoice && _rewards.Count > 0);
        bonusHeaderTxt.SetTextLocalized("SkirmishYourEventRwards");
        // Loot from before a detour is put back without a reveal. This has to follow the defaults
        // above, since ShowDrawn turns the bonus group and perhaps the reroll button on again.
        if (_drawn is not null) ShowDrawn();
        else
        {
            if (!hasChoice) ShowBonus(_rewards);
            StartRoutine(RevealLoot(hasChoice));
        }
    }

    /// <summary>
    /// Runs on each exit, after plain rewards too. OpenForSkirmish doesn't touch _drawn, so without
    /// this the next battle would open with the old loot.
    /// </summary>
    private void EndSkirmish()
    {
        bonusRewardList.Reset();
        (_isSkirmish, _drawn) = (false, null);
    }

    /// <summary>Before a choice, what the battle has brought is shown piece by piece; otherwise it lies there already.</summary>
    private IEnumerator RevealLoot(bool hasChoice)
    {
        if (hasChoice)
            foreach (var reward in _rewards) yield return SpecialRewardPopup.Await(popup => popup.ShowReward(reward, displayTime: 2));
        else yield return Reveal(_rewards);
        // Stands after the popups, so that the tutorial hears of the victory only when they are
        // over.
        if (IsBattleSuccess && _rewards.Count > 0) TutorialStateMachineManager.Instance.FireEvent("win_skirmish_battle");
    }

    private void ShowHull(int hull)
    {
        currentHullTxt.Value = FormatUtil.FormatAmount(hull);
        hullBar.Value = Skirmish is { maxHull: > 0 } content ? (float)hull / content.maxHull : 1;
        // A whole ship is green.
        hullBar.Object.SetActive(hullBar.Value < 1);
    }

    private void ShowChoices(bool areShown)
    {
        _chooseShipButton.Object.SetActive(areShown);
        _chooseRewardButton.Object.SetActive(areShown);
        if (!areShown) _orText.SetActive(false);
    }

    private async void ChooseRepair()
    {
        if (await Ask(EventMessages.SkirmishHullRepair) is null) return;
        ShowChoices(false);
        // The repaired hull is read from the event, not from the reply, while _currentHull still
        // holds the old one.
        var repaired = Skirmish!.hull;
        aftermath.Mend((float)repaired / Skirmish.maxHull);
        StartRoutine(Repair(repaired));
    }

    private async void ChooseLoot()
    {
        if (await Ask(EventMessages.SkirmishClaimLoot) is not { } reply) return;
        ShowChoices(false);
        _repairShipGroup.SetActive(false);
        ShowLoot(reply);
    }

    /// <summary>
    /// The request goes out only on completion of the purchase, and what it brings is added to the
    /// loot already drawn.
    /// </summary>
    private void Reroll() => PurchasePopupPanel.Build().Cost(new(Skirmish?.rerollCost ?? 0, Currency.PremiumPurchasable)).OnCompletion(async () =>
    {
        if (await Ask(EventMessages.SkirmishRerollLoot) is { } reply) ShowLoot(reply);
    }).Show();

    /// <summary>Sends what the player has decided. Null when the phase is over or the server refuses; the screen goes then.</summary>
    private async Task<NetMsg.Response?> Ask(Func<int, int, NetMsg.Builder> request)
    {
        if (HasPhaseChanged(_gameEvent) || _gameEvent is not { IsRunning: true } running)
        {
            // OnExit sets _gameEvent to null, so the event is kept before Close for
            // ShowPhaseComplete.
            var over = _gameEvent;
            Close();
            GameEvent.ShowPhaseComplete(over);
            return null;
        }
        var reply = await request(running.instance_id, running.opened_phase).SendAsync(lockUI: true);
        if (!reply.IsError) return reply;
        ErrorPanel.DoStandardErrorUnlockUI(reply, Close);
        return null;
    }

    /// <summary>
    /// Three entries make the list 480 wide; seven would need 1120 and are held at 1100.
    /// </summary>
    private void ShowBonus(IReadOnlyList<Reward> loot)
    {
        // Few rewards stand in the middle.
        bonusRewardList.Object.GetOrAdd<LayoutElement>().Width = Math.Min(WidestBonus, Reward.FlattenAndSort(loot, out _).Length * TileWidth);
        bonusRewardList.Set(loot, doAni: true, preview: false);
    }

    /// <summary>
    /// A reply without loot still turns _drawn from null into an empty list, which marks the choice
    /// as made.
    /// </summary>
    private void ShowLoot(NetMsg.Response reply)
    {
        // What was taken before stays the captain's.
        _drawn = [.. _drawn ?? [], .. Ephemeral.DeserializeResponse<Rewards.EphemeralResponse>(reply).rewards?.loot ?? []];
        ShowDrawn();
        StartRoutine(AllowClosing());
    }

    private void ShowDrawn()
    {
        aftermath.OpenCrate();
        bonusGroup.SetActive(true);
        bonusHeaderTxt.SetTextLocalized("SkirmishYourLoot");
        ShowBonus(_drawn!);
        // Asked anew after each draw, so the button goes when no reroll is left.
        var canReroll = Skirmish is { rerollsAvailable: > 0 };
        _rerollButton.Object.SetActive(canReroll);
        if (canReroll) _rerollButton.SetKey("skirmishEventRerollButton", new(Skirmish!.rerollCost, Currency.PremiumPurchasable));
        rerollInfoText.Value = Skirmish?.rerollInfo ?? "";
        rerollInfoText.Object.SetActive(canReroll && rerollInfoText.Value.Length > 0);
    }

    private IEnumerator Repair(int repaired)
    {
        var (from, start) = (_currentHull, Clock.Time);
        while (Clock.Time - start < RepairTime)
        {
            // From 400 to 1000, half the time shows 700.
            ShowHull(from + (int)((repaired - from) * (Clock.Time - start) / RepairTime));
            yield return null;
        }
        // The last step of the loop can fall short of the goal, so the exact hull is set here.
        _currentHull = repaired;
        ShowHull(repaired);
        currentHullTxt.Transform.PunchScale(new(0.15f, 0.15f, 0), 0.5, 1);
        yield return AllowClosing();
    }

    /// <summary>
    /// Once the button is active, OnEscapePressed lets the player out as well.
    /// </summary>
    private IEnumerator AllowClosing()
    {
        yield return Wait.Seconds(CloseDelay);
        goOnBtn.Object.SetActive(true);
    }
}
