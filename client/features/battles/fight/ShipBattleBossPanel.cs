/*
 * Switches between watching a fleet's battle and fighting in it, within one visit. ShowBattle
 * loads the scene and turns the watching controls on; Join starts a simulation, which OnFrame
 * moves forward; Complete goes back to watching, from where Join can be called again. The scene
 * lasts for the whole visit, while each Join replaces the simulation.
 */
using System.Collections;
using KelmSpace;
using ShipBattle;

/// <summary>
/// A fleet's battle against a boss, which goes on by itself. The player watches until he joins, and again when his ship or the boss
/// has been lost. The server hears nothing of these fights.
/// </summary>
public sealed class ShipBattleBossPanel : FightPanel
{
    private const double FadeTime = 0.25;

    private readonly Text watchTxt = null!;
    private readonly CanvasGroup watchGroup = null!;
    private readonly CanvasGroup playerBattleUI = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;
    public override bool IsOnce => true;

    /// <summary>
    /// A finished fight stays in _fight, so its state is asked as well; a null check alone would
    /// prevent joining a second time.
    /// </summary>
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
        // The values set below have to follow this call, or the reply could overwrite them.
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
        // Does nothing during a fight, or before ShowBattle has stored the scene.
        if (IsJoined || _scene is not { } scene || _battle is not { } battle) return;
        ShowUnits(battle);
        scene.JoinFleet();
        Begin(battle, scene, isEndless: true);
        Turn(watchGroup, false);
        Turn(playerBattleUI, true);
    }

    public void OnCloseClick() => ConfirmationPopupPanel.Build().TTitle("Resign").TMessage("ResignFleetBattle")
        .CancelText(LanguageManager.Get("ShipBattleFightOn")).ConfirmText(LanguageManager.Get("ShipBattleResign")).Warn()
        .While(() => isEntered).OnConfirm(Resign).Show();

    protected override void OnEnter()
    {
        base.OnEnter();
        watchTxt.Value = LanguageManager.Get("FleetBattleWatch", _battle!.opponentName ?? "");
        // Both groups stay hidden while the scene loads, and ShowBattle then turns on the one for
        // watching.
        playerBattleUI.SetVisible(false);
        watchGroup.SetVisible(false);
        ShowBattle(_battle);
    }

    protected override void OnExit()
    {
        base.OnExit();
        UIMgr.Instance.ClosePanel<ActionPreviewPopup>();
    }

    protected override void OnFrame()
    {
        // The fight gets no time while a question is open, so it stands still meanwhile.
        if (isEntered && !UIMgr.Instance.IsAsking) _fight?.Update(Clock.Delta);
    }

    /// <summary>Only the fleet fights.</summary>
    protected override void Complete()
    {
        // Also stops listening for hits, until the next Join has the scene listen again.
        _scene?.WatchFleet();
        StartRoutine(ShowReturn());
        ClearActions();
        Turn(playerBattleUI, false);
        Turn(watchGroup, true);
    }

    private async void ShowBattle(Battle battle)
    {
        // Null means that the player left during loading; ShowAsync has then ended the scene
        // itself.
        if (await BattleScene.ShowAsync(this, battle, () => _battle == battle) is not { } scene) return;
        _scene = scene;
        // Added once for each scene and not in Join, or ShowHit would run several times for a shot
        // after joining again.
        _scene.ShipHit.Add(ShowHit);
        Turn(watchGroup, true);
    }

    /// <summary>The bars are full again when the ships are back.</summary>
    private IEnumerator ShowReturn()
    {
        yield return Wait.Seconds(BattleShotManager.ReturnTime);
        // The player may have joined again during the wait, and the bars then belong to the new
        // fight.
        if (!IsJoined) ShowUnits(_battle!);
    }

    private void ShowHit((bool OnPlayer, WeaponHit Hit) shot)
    {
        // The simulation decides whether the hit counts; a number appears only if it says so.
        if (_fight?.ProcessHit(shot.OnPlayer, shot.Hit) == true) attackTextManager.Show(shot);
    }

    private async void Resign()
    {
        // Read before closing, because OnExit sets _battle to null.
        var type = _battle?.type;
        Close();
        if (type != BattleType.ClientTest) ErrorPanel.TryHandleError(await ShipBattleMessages.Resign().SendAsync(lockUI: false));
    }

    /// <summary>
    /// Use is switched at once while the fade takes its quarter of a second, so a group that is
    /// vanishing no longer reacts.
    /// </summary>
    private static void Turn(CanvasGroup group, bool isOn)
    {
        group.SetUsable(isOn);
        group.TweenAlpha(isOn ? 1 : 0, FadeTime);
    }
}
