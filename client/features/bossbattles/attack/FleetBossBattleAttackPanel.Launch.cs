/*
 * Takes the attack panel from the button to the fight. Engage checks energy and crew, StartAttack
 * blocks the screen and has the tracker save the setup, and SendStart then hands the start message
 * to the BattleLaunch. That object also holds ShowLaunch and PutBack, given to it in OnCreated.
 * The blocker doubles as the flag for a running launch, which RefreshStatus heeds.
 */
using BattleStations;
using ShipBattle;

namespace Game.FleetBossBattles.UI;

/// <remarks>From the press on the main button to the battle, or back when the server refuses.</remarks>
public sealed partial class FleetBossBattleAttackPanel
{
    private const double FadeTime = 0.25, ThrustTime = 0.4, LeaveTime = 0.6, ReturnTime = 0.5;
    private const int BattleIsOver = 410;

    private readonly SceneObject uiBlocker = null!;
    private readonly SceneObject loadingBar = null!;
    private BattleLaunch _launch = null!;

    public Sound? launchSound { get; set; }

    private bool IsLaunching => uiBlocker.ActiveSelf;

    /// <summary>Looks for energy first, and then for a crew.</summary>
    private void Engage()
    {
        // With energy enough, the crew decides: on a ship with three stations, three crew start at
        // once, none brings an error, and one or two bring a question first.
        // HasEmptyBattleStations means that nobody at all is aboard.
        if (battle is not { CanAttack: true } attacked || shipSetupTracker is not { } tracker) return;
        if (!Account.Instance.CanPay(attacked.AttackEnergyCost)) PurchasePopupPanel.OpenExchange(Currency.FleetBossBattlesEnergy, "");
        else if (tracker.HasFullBattleStations) StartAttack();
        else if (tracker.HasEmptyBattleStations) ErrorPanel.DoStandardError(LanguageManager.Get("FleetBossBattlesEmptyCrewSlotsErrorTitle"), LanguageManager.Get("FleetBossBattlesEmptyCrewSlotsErrorDescription"));
        else BattleStationsDisplay.ConfirmEmptyStation(StartAttack);
    }

    private void StartAttack()
    {
        if (battle is not { } attacked || shipSetupTracker is not { } tracker) return;
        // Raised before the save, so that a record change during the wait can't make RefreshStatus
        // leave the panel.
        uiBlocker.SetActive(true);
        battleStations.CloseCrewSelect();
        tracker.SaveSetupAndThen(() => SendStart(attacked), failed: _launch.Reset);
    }

    /// <summary>
    /// The battle comes as an argument because OnExit clears the field, while these callbacks may
    /// run later.
    /// </summary>
    private void SendStart(FleetBossBattle attacked) => _launch.Begin(ShipBattleMessages.StartForFleetBossBattle(attacked.Status.Id), launchSound, told: null, fight =>
    {
        AppsFlyerDelegate.FleetBossAttacked();
        ShipBattlePanel.Open(fight, new Context(attacked));
    }, reply =>
    {
        // A battle that is over can't be tried again, so this reply leads away from the panel;
        // others show an error and leave the player here.
        if (reply.StatusCode == BattleIsOver) Return();
        else ErrorPanel.DoStandardErrorUnlockUI(reply);
    });

    /// <summary>The panels fade, the engines go white, and the ship shoots to the exit.</summary>
    private Sequence ShowLaunch() => new Sequence().For(Object)
        .Append(panels.TweenAlpha(0, FadeTime))
        .Append(Tween.To(() => shipView.Thrust, value => shipView.Thrust = value, 1, ThrustTime))
        .Append(Tween.To(() => shipView.Way, value => shipView.Way = value, 1, LeaveTime).Ease(Ease.InCubic));

    /// <summary>
    /// Undoes what StartAttack and ShowLaunch did. The ship glides back from wherever it had got
    /// to, while the engines drop at once.
    /// </summary>
    private void PutBack()
    {
        uiBlocker.SetActive(false);
        panels.SetVisible(true);
        Tween.To(() => shipView.Way, value => shipView.Way = value, 0, ReturnTime).Ease(Ease.OutCubic).For(Object);
        shipView.Thrust = 0;
    }
}
