using CorvaneEngine;
using ShipBattle;

/// <summary>A battle between two ships, as it is fought: the player chooses the moments, or lets the crew choose them.</summary>
public sealed partial class ShipBattlePanel : FightPanel
{
    private static readonly BattleContext _nowhere = new QuestBattleContext(NullQuestContext.Instance);

    private readonly CrewAvatarDisplay enemyAvatar = null!;
    private readonly CanvasGroup fightGroup = null!;
    private readonly Button closeBtn = null!;

    private BattleContext _context = _nowhere;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;
    public override bool IsOnce => true;

    protected override string QuitMessageKey => IsOngoing() ? _context.ResignMessage : base.QuitMessageKey;

    protected override bool IsWayOut => IsOngoing() || base.IsWayOut;

    /// <param name="context">What began the battle; null for one of the developers.</param>
    public static void Open(Battle battle, BattleContext? context = null) =>
        UIMgr.Instance.EnsurePanel<ShipBattlePanel>(panel =>
        {
            (panel._battle, panel._context) = (battle, context ?? _nowhere);
            panel.Open();
        });

    /// <summary>Loads a battle while the screen before it shows how it begins. False when that screen has gone meanwhile, as when the player is signed out.</summary>
    /// <param name="isLaunching">Whether there is still something to see there.</param>
    public static async Task<bool> PrepareAsync(UIPanel before, Battle battle, Func<bool> isLaunching)
    {
        await BattleScene.LoadAsync(before, battle);
        battle.preloaded = true;
        await UIMgr.Instance.EnsurePanelAsync<ShipBattlePanel>();
        while (isLaunching() && before.Entered) await Loop.NextFrame();
        if (before.Entered) return true;
        new BattleScene().End(battle);
        return false;
    }

    /// <summary>The battle that the screen shows; null when there is none.</summary>
    public static Battle? ActiveBattle() => UIMgr.Instance.FindPanel<ShipBattlePanel>()?._battle;

    /// <summary>A battle for the developers, of which the server hears nothing.</summary>
    public override void OpenSample() => Open(Battle.MakeTest());

    public bool IsOngoing() => _fight is { IsOngoing: true };

    public bool IsActionReady(int index) => isEntered && _fight?.Player.actions.ElementAtOrDefault(index) is { Ready: true };

    protected override void OnEnter()
    {
        base.OnEnter();
        enemyAvatar.SetFromPvpBattle(_battle!);
        ResetScreen();
        ShowBattle(_battle!);
    }

    protected override void OnExit()
    {
        base.OnExit();
        ResetScreen();
        enemyAvatar.Reset();
        (_context, _pendingPost) = (_nowhere, null);
    }

    /// <summary>Only space is seen: no bars, and time runs as usual.</summary>
    private void ResetScreen()
    {
        fightGroup.SetVisible(false);
        playerCrewActor.ResetCrewAction();
        opponentActor.ResetCrewAction();
        shieldsDownOverlay.Alpha = 0;
        skipBtn.Object.SetActive(false);
        ResetControls();
    }

    private async void ShowBattle(Battle battle)
    {
        if (await BattleScene.ShowAsync(this, battle, () => _battle == battle) is not { } scene) return;
        _scene = scene;
        skipBtn.Object.SetActive(PlayerEnvironment.Get().EligibleForShipBattleAssist);
        _scene.ShipHit.Add(ShowHit);
        _scene.IntroEnded.Add(StartFight);
        _scene.Begin();
    }
}
