using Game.FleetBossBattles.UI.Announcements;

namespace Game.FleetBossBattles.UI;

/// <remarks>From the press on the main button to the attack: a ship, access, and the way there.</remarks>
public sealed partial class FleetBossBattlesBossInfoPanel
{
    /// <summary>Attacks a boss that is being fought, or starts the battle against one that sleeps.</summary>
    public static void PerformAction(FleetBossBattle battle)
    {
        switch (battle.State)
        {
            case FleetBossBattleState.InProgress when SuitableShipSelected(battle):
                ShowAnnouncementAndAttack(battle);
                break;
            case FleetBossBattleState.InProgress:
                ShipSetupTracker.TrySelectSuitableShip(battle, () => ShowAnnouncementAndAttack(battle));
                break;
            case FleetBossBattleState.ReadyToStart when BattleStartRestrictedByRank():
                ConfirmationPopupPanel.Build().TTitle("FleetBossBattleStartRestrictedByRankTitle").TMessage("FleetBossBattleStartRestrictedByRankMessage")
                    .ConfirmText(LanguageManager.Get("Okay")).UseBigConfirm(true).Show();
                break;
            case FleetBossBattleState.ReadyToStart:
                // The server takes what opens it when it starts.
                GainAccess(battle, () => StartBattle(battle).Forget());
                break;
        }
    }

    public static async Task StartBattle(FleetBossBattle battle)
    {
        var reply = await FleetBossBattlesMessages.Start(battle.DescriptionId).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) FleetBossBattlesAnnouncementPanel.ShowBattleStart(battle.GroupSymbol!, battle.Symbol!);
    }

    /// <summary>Leads to the ship that attacks, which has to fly to the boss first.</summary>
    public static void Attack(FleetBossBattle battle)
    {
        var status = battle.Status.Id;
        FleetBossBattlesAnnouncementPanel.RegisterAttack(battle);
        if (string.IsNullOrEmpty(battle.PlaceSymbol) || Character.Get.location.place == battle.PlaceSymbol)
        {
            FleetBossBattleAttackPanel.OpenFor(status);
            return;
        }
        // What lies over space would hide the flight.
        UIMgr.Instance.CloseAll();
        HUD.SetActionPendingTravel(() => FleetBossBattleAttackPanel.OpenFor(status));
        HUD.SetOut(battle.PlaceSymbol);
        NotificationPopupPanel.ShowToast(LanguageManager.Get("FleetBossBattlesFlight", Character.Get.navMap?.FindPlace(battle.PlaceSymbol)?.displayName));
    }

    /// <summary>Whether only the fleet's leader and officers may start battles, and the player is none of them.</summary>
    public static bool BattleStartRestrictedByRank() =>
        FleetBossBattlesRoot.Get().Env is { BattleStartRestrictedByRank: true } && Account.Instance.fleetInfo is { IsLeader: false, IsOfficer: false };

    /// <summary>Whether the player has chosen a ship for battles of this difficulty, and still has it.</summary>
    public static bool SuitableShipSelected(FleetBossBattle battle) => battle.Difficulty?.Setup is { } setup && Character.Get.FindShip(setup.shipId) is not null;

    private static void ShowAnnouncementAndAttack(FleetBossBattle battle) => GainAccess(battle, async () =>
    {
        if (battle.NeedsAccess && ErrorPanel.TryHandleError(await FleetBossBattlesMessages.UnlockAttackBattle(battle.Status.Id).SendAsync(lockUI: true))) return;
        FleetBossBattlesAnnouncementPanel.ShowFirstAttack(battle, () => Attack(battle));
    });

    /// <summary>Goes on when the player may fight, or agrees to use what opens the battle. Without it he can buy one.</summary>
    private static void GainAccess(FleetBossBattle battle, Action goOn)
    {
        if (!battle.NeedsAccess) goOn();
        else if (UnlockItems.Find(battle.UnlockItemSymbol) is { } item)
            ConfirmationPopupPanel.Build().TTitle("UnlockingBossTitle").TMessage("UnlockingBossByUnlockItem", item.name)
                .CancelText(LanguageManager.Get("Cancel")).ConfirmText(LanguageManager.Get("UnlockingBossConfirm")).OnConfirm(goOn).Show();
        else OfferAccess(battle, goOn);
    }

    /// <summary>Shows what is for sale, as the words only speak of "these".</summary>
    private static async void OfferAccess(FleetBossBattle battle, Action goOn)
    {
        var symbol = battle.UnlockItemSymbol!;
        var ask = PurchasePopupPanel.Build().TitleKey("UnlockingBossTitle").TMessage("BuyUnlockingBossByGlimmerite").Cost(battle.UnlockItemCost).OnCompletion(() => BuyAccess(symbol, goOn));
        (await UnlockItems.FindIconAsync(symbol) is { } picture ? ask.SetUnlockBossItem(picture) : ask).Show();
    }

    private static async void BuyAccess(string symbol, Action goOn)
    {
        // Each request keeps everything locked until its own answer.
        if (!ErrorPanel.TryHandleError(await FleetBossBattlesMessages.PurchaseAccessToBattle(symbol).SendAsync(lockUI: true))) goOn();
    }
}
