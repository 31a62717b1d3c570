using Game.ShipCollection;
using Pvp;

namespace Game.FleetBossBattles.UI;

/// <summary>The ship and crew for attacks of one difficulty, while the player changes them. They are sent when he goes on.</summary>
public sealed class ShipSetupTracker
{
    private readonly Character character;
    private readonly Difficulty difficulty;
    private readonly int fbbStatusId;
    private InflatedShipSetup? lastSavedSetup;

    public ShipSetupTracker(Character character, Difficulty difficulty, int statusId)
    {
        (this.character, this.difficulty, fbbStatusId) = (character, difficulty, statusId);
        if (difficulty.Setup is { } setup) SelectShip(setup.shipId);
        lastSavedSetup = InflatedSetup?.Clone();
    }

    public Ship? CurrentShip { get; private set; }
    public InflatedShipSetup? InflatedSetup { get; private set; }

    public bool HasFullBattleStations => InflatedSetup is { } setup && setup.roster.CrewCount >= CurrentShip?.battleStations.Length;
    public bool HasEmptyBattleStations => InflatedSetup is not { roster.HasCrew: true };
    public bool SetupChanged => InflatedSetup?.EquivalentTo(lastSavedSetup) == false;

    /// <summary>Gives a difficulty its first ship: the best that is allowed there.</summary>
    public static async void TrySelectSuitableShip(FleetBossBattle battle, Action success)
    {
        if (battle.Difficulty is not { } difficulty) return;
        if (Character.Get.FindStrongestShip(difficulty.CanUseShip) is not { } ship) ShowNoSuitableShipWarning(battle);
        else if (!ErrorPanel.TryHandleError(await FleetBossBattlesMessages.SetupShip(difficulty.Id, new() { ship = ship }).SendAsync(lockUI: true))) success();
    }

    /// <summary>Tells which ships are allowed, and offers to look for one.</summary>
    public static void ShowNoSuitableShipWarning(FleetBossBattle battle)
    {
        var (difficulty, symbol) = (battle.Difficulty!, battle.Symbol!);
        var ask = ConfirmationPopupPanel.Build().TTitle("FleetBossBattlesAttackNoSuitableShipWarningTitle");
        (difficulty.MinShipRarity == difficulty.MaxShipRarity
                ? ask.TMessage("FleetBossBattlesAttackNoSuitableShipWarningExplanationSingular", difficulty.MinShipRarity)
                : ask.TMessage("FleetBossBattlesAttackNoSuitableShipWarningExplanation", difficulty.MinShipRarity, difficulty.MaxShipRarity))
            .CancelText(LanguageManager.Get("Cancel")).ConfirmText(LanguageManager.Get("FleetBossBattlesAttackNoSuitableShipWarningTransition"))
            .OnConfirm(() => ShipDetailsPanel.OpenWith(() => FleetBossBattlesBossInfoPanel.OpenFor(symbol), bossContext: new(difficulty, null))).Show();
    }

    /// <summary>False when the captain doesn't have the ship. Another one than the saved one begins without a crew.</summary>
    public bool SelectShip(int shipId)
    {
        if (character.FindShip(shipId) is not { } ship) return false;
        CurrentShip = ship;
        InflatedSetup = difficulty.Setup is { } saved && saved.shipId == shipId ? saved.Inflate(character) : new() { ship = ship };
        return true;
    }

    /// <summary>Lets the player choose one in the collection, and comes back from there.</summary>
    public void SelectShip() => ShipDetailsPanel.OpenWith(OnReturn, bossContext: new(difficulty, this));

    public void NewSetup(InflatedShipSetup setup) => InflatedSetup = setup;

    /// <summary>Goes on when the server knows the ship and crew.</summary>
    /// <param name="failed">Runs when it refuses them, which the player has been told then.</param>
    public async void SaveSetupAndThen(Action action, Action? failed = null)
    {
        if (SetupChanged && InflatedSetup is { } setup)
        {
            if (ErrorPanel.TryHandleError(await FleetBossBattlesMessages.SetupShip(difficulty.Id, setup).SendAsync(lockUI: true)))
            {
                failed?.Invoke();
                return;
            }
            lastSavedSetup = setup.Clone();
        }
        action();
    }

    private void OnReturn()
    {
        if (FleetBossBattlesRoot.Get().GetActiveBattle(fbbStatusId) is not null) FleetBossBattleAttackPanel.OpenFor(fbbStatusId, this);
        else UIMgr.Instance.GotoPanel<FleetBossBattlesPanel>();
    }
}
