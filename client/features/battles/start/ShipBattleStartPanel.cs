/*
 * Runs the screen between choosing a quest's battle and fighting it. OpenForQuest stores the
 * request in fields before the panel opens; OnEnter then reads the player's ship, fills the
 * display and prepares the stations, and OnExit stops what still runs and clears the ship and the
 * quest. Changes of the roster come back through onRosterChanged to UpdateStats, while the
 * picker's coming and going hides or shows the enemy. Whatever has to outlive a visit, such as the
 * callbacks of Resumer and StartBattle, keeps its own copies of quest, context and level.
 */
using BattleStations;
using ShipBattle;

/// <summary>Before a quest's battle: both ships, who serves at the stations, the level and its price.</summary>
public sealed partial class ShipBattleStartPanel : UIPanel
{
    private readonly CanvasGroup statsGroup = null!;
    private readonly CanvasGroup energyGroup = null!;
    private readonly CanvasGroup enemyGroup = null!;
    private readonly Text titleTxt = null!;
    private readonly Text playerName = null!;
    private readonly Text shipName = null!;
    private readonly Text shipLevel = null!;
    private readonly RarityDisplay rarityDisplay = null!;
    private readonly CrewAvatarDisplay? playerAvatar;
    private readonly BattleStat shieldsStat = null!;
    private readonly BattleStat hullStat = null!;
    private readonly BattleStat attackStat = null!;
    private readonly BattleStat accuracyStat = null!;
    private readonly BattleStat evasionStat = null!;
    private readonly List<ShipAbilityCard> shipActions = [];
    private readonly PvpOpponentItem opponentItem = null!;
    private readonly StrengthBars strengthBars = null!;
    private readonly BattleStationsDisplay battleStations = null!;
    private readonly DuelView duelView = null!;
    private readonly StationLines stationLines = null!;

    private Quest.ShipBattleQuest? _quest;
    private QuestContext _context = NullQuestContext.Instance;
    private Quest.MasteryLevel _currentMasteryLevel;
    /// <summary>
    /// Cleared in OnExit, so that one request starts at most one battle by itself.
    /// </summary>
    private bool _autostartQuest;
    private bool _isCrewNew;
    /// <summary>
    /// The player's current ship, read anew in OnEnter and null again after OnExit. Methods that
    /// can run outside a visit check it first.
    /// </summary>
    private Ship? _ship;
    private Tween? _arrival;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <param name="isCrewNew">Whether the player is to choose the whole crew anew.</param>
    public static void OpenForQuest(Quest.ShipBattleQuest quest, QuestContext context, bool autostart, Quest.MasteryLevel mastery, bool isCrewNew = false) =>
        UIMgr.Instance.EnsurePanel<ShipBattleStartPanel>(panel =>
        {
            (panel._quest, panel._context, panel._autostartQuest, panel._isCrewNew) = (quest, context, autostart, isCrewNew);
            // The level serves as an index into the quest's levels, so anything below Standard is
            // raised to it.
            panel._currentMasteryLevel = mastery < Quest.MasteryLevel.Standard ? Quest.MasteryLevel.Standard : mastery;
            panel.Open();
        });

    public override async void OpenSample()
    {
        // Needs an accepted mission with a ship battle, since First throws when it finds none.
        var quest = Character.Get.accepted_missions.SelectMany(mission => mission.quests ?? []).First(quest => quest.questType == Quest.QuestType.ShipBattleQuest);
        var reply = await ShipBattleMessages.ReplayDescription(quest.id).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) OpenForQuest(Quest.From<Quest.ShipBattleQuest>(reply), NullQuestContext.Instance, autostart: false, Quest.MasteryLevel.Standard);
    }

    public override Action Resumer()
    {
        if (_quest is not { } quest) return base.Resumer();
        // Copied now because OnExit clears _quest before the returned action runs. That action
        // never autostarts, so coming back only shows the screen.
        var (context, level) = (_context, _currentMasteryLevel);
        return () => OpenForQuest(quest, context, autostart: false, level);
    }

    public void OnClose()
    {
        // Taken before closing, so that the cancel reaches the context of this visit whatever
        // closing does to the field.
        var context = _context;
        CloseForGood();
        context.OnCancel();
    }

    /// <summary>The picker closes first, and then the screen.</summary>
    public override void OnEscapePressed()
    {
        if (battleStations.IsChoosing) battleStations.OnCloseClick();
        else base.OnEscapePressed();
    }

    public void ShowPlayerInfo()
    {
        if (_ship is not null) ItemInfoPopup.ShowShip(_ship);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Made once for the panel; each visit resets it in OnEnter and stops it in OnExit.
        _launch = new(this, ShowLaunch, PutBack, loadingBar);
        battleStations.onRosterChanged.Add(UpdateStats);
        // The stations get the list itself, not a copy, so they see the cards that OnEnter puts
        // into it later.
        battleStations.ShipCards = shipActions;
        // The picker takes the place of what is told of the enemy.
        battleStations.ChoosingChanged.Add(isChoosing =>
        {
            enemyGroup.SetUsable(!isChoosing);
            enemyGroup.TweenAlpha(isChoosing ? 0 : 1, 0.2);
        });
    }

    protected override void OnEnter()
    {
        var captain = Character.Get;
        // Comes before the cards, the comparison and the stats, which all read _ship.
        _ship = captain.CurrentShip;
        _launch.Reset();
        playerAvatar?.CrewAvatar = captain.crewAvatar;
        playerName.SetPlain(captain.display_name ?? "");
        shipName.Value = _ship?.name ?? "";
        // Levels are stored from zero: a ship with level 0 is shown as level 1, and so is a
        // missing ship.
        shipLevel.SetTextLocalized("ShipLevel", (_ship?.level ?? 0) + 1);
        rarityDisplay.SetRarity(_ship?.rarity ?? 0, _ship?.rarity ?? 0);
        titleTxt.Value = _quest?.name ?? "";
        // The cards need their actions before Init, which marks the statuses on them.
        shipActions.FillFixedComponents<ShipAbilityCard, UnitAction>(_ship?.actions, (card, action) => card.Set(action, _ship!));
        // No step up or down, only a refresh for the level that OpenForQuest has set.
        OnDifficultyChange(0);
        // The collection knows the enemy's ship, too, and may still be on its way.
        Follow(ShowShips, ShipSchematicManager.instance.BuildableShipsChanged);
        UpdateStats();
        if (_quest is not null && _autostartQuest) StartBattle();
        battleStations.Init(usePinMode: true);
        // Holds until Cleanup in OnExit, so the next visit proposes in the usual way unless it
        // asks for this again.
        if (_isCrewNew) battleStations.ChooseAnew();
        ShowArrival();
    }

    protected override void OnExit()
    {
        StopRoutines();
        _arrival?.Kill();
        _launch.Stop();
        battleStations.Cleanup();
        (_ship, _quest, _autostartQuest) = (null, null, false);
    }

    /// <summary>The ships glide in, and the lines grow up from the stations.</summary>
    private void ShowArrival()
    {
        duelView.Distance = 1;
        // A tween left from an earlier arrival would go on setting the same Distance.
        _arrival?.Kill();
        _arrival = Tween.To(() => duelView.Distance, value => duelView.Distance = value, 0, 0.6).Ease(Ease.OutCubic).For(Object);
        stationLines.Show(duelView.DeckAbove, battleStations.Slots);
    }

    private void UpdateStats()
    {
        // The roster can still change when no ship is set, and then there is nothing to show.
        if (_ship is null) return;
        shieldsStat.Set(BattleStat.StatType.Shields, _ship);
        hullStat.Set(BattleStat.StatType.Hull, _ship);
        attackStat.Set(BattleStat.StatType.Attack, _ship);
        accuracyStat.Set(BattleStat.StatType.Accuracy, _ship);
        evasionStat.Set(BattleStat.StatType.Evasion, _ship);
    }
}
