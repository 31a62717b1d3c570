using System.Collections;
using KelmSpace;
using ShipBattle;

/// <summary>
/// A fleet's battle against a boss, which goes on by itself. The player watches until he joins, and again when his ship or the boss
/// has been lost. The server hears nothing of these fights.
/// </summary>
public sealed class ShipBattleBossPanel : UIPanel
{
    private const double FadeTime = 0.25;

    private readonly Text watchTxt = null!;
    private readonly CanvasGroup watchGroup = null!;
    private readonly CanvasGroup playerBattleUI = null!;
    private readonly CrewAvatarDisplay playerAvatar = null!;
    private readonly NewShipBattleUnitDisplay playerDisplay = null!;
    private readonly NewShipBattleUnitDisplay enemyDisplay = null!;
    private readonly List<ShipBattleActionButton> actionButtons = [];
    private readonly List<ShipBattleActionButton> enemyActions = [];
    private readonly ShipBattleAbilityPopover playerAbilityConfirm = null!;
    private readonly ShipBattleAbilityPopover opponentAbilityConfirm = null!;
    private readonly ShipBattleAttackTextManager attackTextManager = null!;

    private Battle? _battle;
    private BattleScene? _scene;
    private BattleSimulation? _fight;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;
    public override bool IsOnce => true;

    private bool IsJoined => _fight is { IsOngoing: true };

    public static void Open(Battle battle) => UIMgr.Instance.EnsurePanel<ShipBattleBossPanel>(panel =>
    {
        panel._battle = battle;
        panel.Open();
    });

    /// <summary>A battle for the developers, of which the server hears nothing.</summary>
    public override async void OpenSample()
    {
        var reply = await ShipBattleMessages.Create().SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        var battle = new Battle();
        reply.DeserializeInto("ship_battle", battle);
        (battle.type, battle.fleetBattle, battle.enemy!.model) = (BattleType.ClientTest, true, "model_flagship");
        battle.enemy.hull = battle.enemy.maxHull = battle.enemy.shields = battle.enemy.maxShields = 999_000;
        battle.backgroundBattles =
        [
            new() { ship0 = "model_cruiser", ship1 = "model_scout" }, new() { ship0 = "model_stormbird", ship1 = "model_courier" },
            new() { ship0 = "model_privateer", ship1 = "model_explorer" },
        ];
        Open(battle);
    }

    /// <summary>Begins a fight of one's own, each time with a ship that is whole.</summary>
    public void Join()
    {
        if (IsJoined || _scene is not { } scene || _battle is not { } battle) return;
        ShowUnits(battle);
        scene.JoinFleet();
        _fight = new(battle, Random.Shared, new(scene.PlayerShip, playerDisplay), new(scene.EnemyShip, enemyDisplay)) { IsEndless = true };
        _fight.PlayerActs.Add(action => playerDisplay.FreezeStat(action.BonusType));
        _fight.PlayerActed.Add(ShowPlayerAction);
        _fight.EnemyActed.Add(ShowEnemyAction);
        _fight.Completed.Add(Watch);
        scene.Follow(_fight);
        ShipBattlePanel.Bind(actionButtons, _fight.Player);
        ShipBattlePanel.Bind(enemyActions, _fight.Enemy);
        attackTextManager.PlaceOf = player => _scene?.PlaceOf(player);
        attackTextManager.SetupDamageText(attackTextManager.Object);
        Turn(watchGroup, false);
        Turn(playerBattleUI, true);
    }

    public void OnActionClick(int index) => _fight?.TryStartAction(index);

    public void OnCloseClick() => ConfirmationPopupPanel.Build().TTitle("Resign").TMessage("ResignFleetBattle")
        .CancelText(LanguageManager.Get("ShipBattleFightOn")).ConfirmText(LanguageManager.Get("ShipBattleResign")).Warn()
        .While(() => isEntered).OnConfirm(Resign).Show();

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (index, button) in actionButtons.Index()) button.Pressed.Add(() => OnActionClick(index));
    }

    protected override void OnEnter()
    {
        var (battle, captain) = (_battle!, Character.Get);
        if (!UISoundMgr.IsMusicPlaying()) BattleMusic.Play(() => _battle == battle);
        playerAvatar.CrewAvatar = captain.crewAvatar;
        playerDisplay.SetName(captain.display_name);
        enemyDisplay.SetName(battle.opponentName);
        watchTxt.Value = LanguageManager.Get("FleetBattleWatch", battle.opponentName ?? "");
        ShowUnits(battle);
        ClearActions();
        playerBattleUI.SetVisible(false);
        watchGroup.SetVisible(false);
        ShowBattle(battle);
    }

    protected override void OnExit()
    {
        StopRoutines();
        UISoundMgr.StopMusic(fade: true);
        _scene?.End(_battle!);
        UIMgr.Instance.ClosePanel<ActionPreviewPopup>();
        attackTextManager.RemoveDamageText();
        playerAvatar.Reset();
        playerDisplay.Clear();
        enemyDisplay.Clear();
        ClearActions();
        (_scene, _fight, _battle) = (null, null, null);
    }

    protected override void OnFrame()
    {
        if (isEntered && !UIMgr.Instance.IsAsking) _fight?.Update(Clock.Delta);
    }

    private async void ShowBattle(Battle battle)
    {
        if (await BattleScene.ShowAsync(this, battle, () => _battle == battle) is not { } scene) return;
        _scene = scene;
        _scene.ShipHit.Add(ShowHit);
        Turn(watchGroup, true);
    }

    /// <summary>Only the fleet fights.</summary>
    private void Watch()
    {
        _scene?.WatchFleet();
        StartRoutine(ShowReturn());
        ClearActions();
        Turn(playerBattleUI, false);
        Turn(watchGroup, true);
    }

    /// <summary>The bars are full again when the ships are back.</summary>
    private IEnumerator ShowReturn()
    {
        yield return Wait.Seconds(BattleShotManager.ReturnTime);
        if (!IsJoined) ShowUnits(_battle!);
    }

    private void ShowUnits(Battle battle)
    {
        playerDisplay.Set(battle.player!, battle.config!);
        enemyDisplay.Set(battle.enemy!, battle.config!);
    }

    private void ClearActions()
    {
        foreach (var button in actionButtons.Concat(enemyActions))
        {
            button.Clear();
            button.Object.SetActive(false);
        }
        playerAbilityConfirm.Hide();
        opponentAbilityConfirm.Hide();
    }

    private void ShowPlayerAction(ActionState action)
    {
        ShipBattlePanel.SendBonus(action, actionButtons, playerDisplay);
        if (action.Action.isCrew) Character.Get.FindCrew(action.Action.crewId)?.PlayVOClip("action");
        playerAbilityConfirm.Show(action, _fight!.Player);
    }

    private void ShowEnemyAction(ActionState action)
    {
        enemyActions.ElementAtOrDefault(action.Index)?.AnimateEnemyAction();
        opponentAbilityConfirm.Show(action, _fight!.Enemy);
    }

    private void ShowHit((bool OnPlayer, WeaponHit Hit) shot)
    {
        if (_fight?.ProcessHit(shot.OnPlayer, shot.Hit) == true) attackTextManager.Show(shot);
    }

    private async void Resign()
    {
        var type = _battle?.type;
        Close();
        if (type != BattleType.ClientTest) ErrorPanel.TryHandleError(await ShipBattleMessages.Resign().SendAsync(lockUI: false));
    }

    private static void Turn(CanvasGroup group, bool isOn)
    {
        group.SetUsable(isOn);
        group.TweenAlpha(isOn ? 1 : 0, FadeTime);
    }
}
