/*
 * Shows both sides before an attack and lets the player change the crew. OpenFor stores the battle
 * and a tracker, OnEnter builds the screen from them, and OnExit clears them again. In between,
 * each change of the records runs RefreshStatus, which swaps in the current battle or leaves. The
 * tracker holds unsaved changes, and they are sent only when the player attacks, looks at the
 * chain or goes back.
 */
using BattleStations;
using Game.FleetBossBattles.UI.Widgets;
using ShipBattle;

namespace Game.FleetBossBattles.UI;

/// <summary>The last calm minute before an attack: ship and crew wait in the launch tube, and the boss at its end.</summary>
public sealed partial class FleetBossBattleAttackPanel : UIPanel
{
    private readonly PvpOpponentItem player = null!;
    private readonly PvpOpponentItem boss = null!;
    private readonly BattleStationsDisplayNoSync battleStations = null!;
    private readonly List<TubeSeat> seats = [];
    private readonly LoneShipView shipView = null!;
    private readonly WebSprite bossPicture = null!;
    private readonly CanvasGroup bossGroup = null!;
    private readonly CanvasGroup panels = null!;
    private readonly BuyButton engageButton = null!;
    private readonly DifficultyStars difficultyStars = null!;
    private readonly Text limitationsText = null!;
    private readonly SceneObject limitationsGroup = null!;

    private FleetBossBattle? battle;
    private ShipSetupTracker? shipSetupTracker;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    /// <param name="tracker">The ship and crew that the player has been changing; without one those that are saved.</param>
    public static void OpenFor(int statusId, ShipSetupTracker? tracker = null)
    {
        // Nothing opens for a battle that is no longer active or has no difficulty, so the rest of
        // the panel may rely on both.
        if (FleetBossBattlesRoot.Get().GetActiveBattle(statusId) is not { Difficulty: { } difficulty } battle) return;
        UIMgr.Instance.EnsurePanel<FleetBossBattleAttackPanel>(panel =>
        {
            (panel.battle, panel.shipSetupTracker) = (battle, tracker ?? new(Character.Get, difficulty, statusId));
            // Comes after the fields are set, since OnEnter reads both without a null check.
            panel.Open();
        });
    }

    public override void OpenSample()
    {
        var battle = PanelAction.Sample();
        // Without a saved setup a new tracker would have no ship, so one is chosen and saved
        // first.
        if (battle.Difficulty!.Setup is null) ShipSetupTracker.TrySelectSuitableShip(battle, () => OpenFor(battle.Status.Id));
        else OpenFor(battle.Status.Id);
    }

    public override Action Resumer()
    {
        // The chain may bring others aboard of a ship that is saved.
        var (status, tracker) = (battle!.Status.Id, shipSetupTracker is { SetupChanged: true } changed ? changed : null);
        // Captures locals, because OnExit has cleared the fields by the time this may run. An
        // unchanged tracker is passed as null, and OpenFor then builds a new one from the saved
        // setup.
        return () => OpenFor(status, tracker);
    }

    /// <summary>The picker closes first, and then the screen.</summary>
    public override void OnEscapePressed()
    {
        if (battleStations.IsChoosing) battleStations.OnCloseClick();
        else base.OnEscapePressed();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Made once here, as OnEnter resets it and OnExit stops it on each visit.
        _launch = new(this, ShowLaunch, PutBack, loadingBar);
        battleStations.SetDecorationsStyle(BattleStationsDisplay.DecorationsStyle.FBB | BattleStationsDisplay.DecorationsStyle.Equipped);
        battleStations.onRosterChanged.Add(ShowSeats);
        engageButton.OnClick.Add(Engage);
        // The picker takes the place of what is told of the boss.
        battleStations.ChoosingChanged.Add(isChoosing =>
        {
            bossGroup.SetUsable(!isChoosing);
            bossGroup.TweenAlpha(isChoosing ? 0 : 1, 0.2);
        });
    }

    protected override void OnEnter()
    {
        var (tracker, difficulty) = (shipSetupTracker!, battle!.Difficulty!);
        _launch.Reset();
        shipView.Model = tracker.CurrentShip?.model;
        battleStations.Init(tracker.CurrentShip, tracker.InflatedSetup?.roster ?? new(), crew => difficulty.CanUseCrew(crew), usePinMode: true);
        ShowSeats();
        // The text holds line breaks as a backslash followed by an n, two characters that become
        // one real break here.
        limitationsText.Value = difficulty.Description?.Replace("\\n", "\n", StringComparison.Ordinal) ?? "";
        limitationsGroup.SetActive(limitationsText.Value.Length > 0);
        engageButton.SetKey("shipBattleStartBtn", battle.AttackEnergyCost);
        Follow(RefreshStatus, Records<FleetBossBattlesRoot>.Changed);
        // RefreshStatus calls Return when the battle can't be attacked any more. Then the arrival
        // must not start on a panel that has been left.
        if (!isEntered) return;
        PanelAction.CloseOnFleetExit(this);
        shipView.Arrive();
    }

    protected override void OnExit()
    {
        _launch.Stop();
        battleStations.Cleanup();
        (battle, shipSetupTracker) = (null, null);
    }

    private void ShowShip(FleetBossBattle running)
    {
        // The figures shown include what the chain adds. Without a chain the ship's own are used,
        // and without a ship all of them are zero.
        var ship = shipSetupTracker!.CurrentShip is { } own ? running.Combo?.Strengthen(own) ?? own : null;
        player.SetQuest(new()
        {
            name = Character.Get.display_name, icon = Character.Get.crewAvatar?.icon, shipName = ship?.name, shipIcon = ship?.icon, rarity = ship?.rarity ?? 0,
            shields = ship?.shields ?? 0, hull = ship?.hull ?? 0, accuracy = ship?.accuracy ?? 0, attack = ship?.attack ?? 0, evasion = ship?.evasion ?? 0,
        });
        // The stations get the same strengthened ship as the figures above, or null when there is
        // none.
        battleStations.Strengthen(ship);
        player.OverrideInfoButtonAction(() =>
        {
            if (ship is not null) ItemInfoPopup.ShowShip(ship);
        });
    }

    /// <summary>Both sides as they are now. When its battle has ended, all battles are shown.</summary>
    private void RefreshStatus()
    {
        // Nothing interrupts a start.
        if (battle is null || IsLaunching) return;
        // Looked up anew by status id, since the stored battle may be out of date. One that is
        // still active but can't be attacked also ends the visit.
        if (FleetBossBattlesRoot.Get().GetActiveBattle(battle.Status.Id) is not { CanAttack: true } running)
        {
            Return();
            return;
        }
        // Engage and ViewCombo work with this field, so they act on the latest state too.
        battle = running;
        ShowShip(running);
        var (group, ship) = (FleetBossBattlesRoot.Get().GetGroup(running.GroupSymbol), running.BossShipInfo);
        // The hull is what the battle's status has left, whereas the other values come from the
        // boss's ship and fall back to zero without one.
        boss.SetQuest(new()
        {
            shipName = group?.Name, shipIcon = ship?.icon, shields = ship?.shields ?? 0, hull = running.Status.Hp, accuracy = ship?.accuracy ?? 0, attack = ship?.attack ?? 0,
            evasion = ship?.evasion ?? 0, actions = [.. ship?.actions ?? []],
        });
        bossPicture.ImageRef = group?.BackgroundImage;
        difficultyStars.Display(running.Difficulty);
    }

    /// <summary>
    /// Runs on entering and after each change of the roster. One crew member is enough to light the
    /// button; Engage asks about the stations still empty.
    /// </summary>
    private void ShowSeats()
    {
        var (ship, roster) = (shipSetupTracker?.CurrentShip, shipSetupTracker?.InflatedSetup?.roster);
        // With three stations, seats 0 to 2 count as present and later ones don't. Without a ship
        // the comparison with null is false for every seat.
        for (var i = 0; i < seats.Count; i++) seats[i].Show(i < ship?.battleStations.Length, roster?.GetCrew(i));
        // Nobody sets out alone.
        engageButton.SetMain(shipSetupTracker is { HasEmptyBattleStations: false }, Theme.Color("quiet"), Theme.Color("lit"));
    }

    private void ChangeShip()
    {
        // The collection returns through the tracker's OnReturn, which opens this panel with the
        // same tracker, so the choice isn't lost.
        shipSetupTracker!.SelectShip();
    }

    private void ViewCombo()
    {
        if (battle is not { } shown || shipSetupTracker is not { } tracker) return;
        // Read before saving, because a successful save makes SetupChanged false.
        var hasChanged = tracker.SetupChanged;
        tracker.SaveSetupAndThen(() => FleetBossBattlesComboChainPanel.OpenAsync(shown, typeof(FleetBossBattleAttackPanel), clearSave: hasChanged).Forget());
    }

    private void BackToBossInfo()
    {
        // Leaves only once the setup is saved or needs no saving. If the server refuses it, the
        // player stays here with the changes.
        shipSetupTracker!.SaveSetupAndThen(Return);
    }

    private void ShowInfo() => SimpleInfoPopupPanel.OpenFor(LanguageManager.Get("FleetBossBattlesAttackPanelInfoTitle"), LanguageManager.Get("FleetBossBattlesAttackPanelInfoText"));
}
