/*
 * Handles what the player presses in a room. Choosing and donating are passed on to the panels.
 * Starting, recommending and speeding up ask the server first, and an error that ErrorPanel
 * handles ends the method before any effect is shown. No method here writes to the room's record.
 */
using Assets.Kelm.Scripts.UI.Messages;

/// <remarks>What the player does in a room.</remarks>
public sealed partial class StarbaseRoom
{
    private bool IsReclamator => Character.Get.Starbase?.reclamatorRooms.Contains(Data!.symbol!) == true;

    private Cost SpeedUpCost => new(Character.Get.Starbase!.accelerationCost, Currency.PremiumPurchasable);

    private void Choose() => Panel.Choose(Data!);

    private void Donate() => StarbaseDonationPanel.Show(this, Panel);

    private async void StartUpgrade()
    {
        // Ordinary members get past this only in a room listed in reclamatorRooms.
        if (!Own.IsFleetLeaderOrOfficer && !IsReclamator) return;
        if (ErrorPanel.TryHandleError(await StarbaseMessages.StartUpgrade(Data!.roomTypeId).SendAsync(lockUI: true))) return;
        sparks.Play();
        if (IsReclamator) ConfirmationPopupPanel.Tell("ReclamatorBuiltTitle", "ReclamatorBuilt");
    }

    private async void Recommend()
    {
        // The wish is the opposite of the present mark, fixed before the wait so that request and
        // message agree: a recommended room sends 0.
        var (room, isWanted) = (Data!, !Data!.RecommendedAndDonatable);
        if (ErrorPanel.TryHandleError(await StarbaseMessages.SetRecommended(isWanted ? 1 : 0, room.id).SendAsync(lockUI: true))) return;
        NotificationPopupPanel.Build().Title(LanguageManager.Get(isWanted ? "StarbaseNowRecommended" : "StarbaseNoLongerRecommended", room.name))
            .Icon(new() { file = isWanted ? "recommended_full" : "recommended_empty", spriteAtlasInfo = "atlas_qvm_icons_info" }).Show();
    }

    private void AskToSpeedUp()
    {
        var room = Data!;
        PurchasePopupPanel.Build().TitleKey("PurchaseConfirm").TMessage("ReadyToSpeed").Cost(SpeedUpCost).While(() => room.upgradeFinishTime.IsIncomplete).OnCompletion(SpeedUp).Show();
    }

    private async void SpeedUp()
    {
        var room = Data!;
        // The row may show another room by the time the reply comes; then the effect is left out.
        if (ErrorPanel.TryHandleError(await StarbaseMessages.PurchaseSpeedUp(room.id, room.name ?? "").SendAsync(lockUI: true)) || Data != room) return;
        ShowSpeedUp();
    }

    private void ShowSpeedUp()
    {
        CountDown();
        countdownTxt.Rect.PunchScale(new(0.4f, 0.4f, 0), 0.3);
        sparks.Play();
    }
}
