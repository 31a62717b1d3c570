using Game;
using Game.Archetype;

/// <remarks>Brings crew members back out of storage, from wherever the player sees them.</remarks>
public sealed partial class StasisVaultDetails
{
    /// <summary>Asks the player, and calls back with whoever has come back once that has been celebrated.</summary>
    public static async Task RestoreCrew(IDisplayableCrew crew, Action<Crew> onRestored)
    {
        var reply = await StasisVaultMessages.Info(crew.Symbol).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return;
        if (!HasRoom)
        {
            ConfirmationPopupPanel.Build().TTitle("CryostasisVaultNoRoomCrewTitle").TMessage("CryostasisVaultNoRoomCrew")
                .ConfirmText(LanguageManager.Get("Okay")).UseBigConfirm(true).Show();
            return;
        }
        var info = new ImmortalInfoResponse();
        reply.DeserializeInto(info);
        PurchasePopupPanel.Build().Cost(info.reviveCost, showCostOnButton: true).TitleKey("CryostasisVaultRestoreTitle")
            .TMessage("CryostasisVaultRestoreMessage", crew.Name)
            .LimitMessage(LanguageManager.Get("PremiumPurchseConfirmBalanceReminder", Account.Instance.premiumEarnable))
            .ButtonLabel(LanguageManager.Get("CryostasisVaultRestoreTitle"))
            .OnCompletion(() => Complete(crew.Symbol, onRestored).Forget()).Show();
    }

    /// <summary>Null when the server refuses, which the player has been told then.</summary>
    private static async Task<Crew?> RestoreAsync(string symbol)
    {
        var reply = await StasisVaultMessages.Restore(symbol).SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply)) return null;
        var answer = new ImmortalRestoreResponse();
        reply.DeserializeInto(answer);
        await ArchetypeCache.Get.WaitForCompleteAsync();
        return Character.Get.FindCrew(answer.restored_crew_id);
    }

    private static async Task Complete(string symbol, Action<Crew> onRestored)
    {
        if (await RestoreAsync(symbol) is not { } crew) return;
        await SpecialRewardPopup.RevealAsync(popup => popup.ShowCrew(crew, displayTime: 2));
        onRestored(crew);
    }
}
