using Game.Extensions;

/// <remarks>What the buttons say, and which of them can be used.</remarks>
public sealed partial class WarpButtons
{
    private void Refresh()
    {
        if (_quest is not { } quest) return;
        _warpMultiFactor = MultiFactor(Account.Instance.GetCurrency(Currency.Energy), Mastery?.EnergyCostWithDiscount ?? 0);
        var isMastered = quest.AllowWarp && Mastery is { progress.NormPercentComplete: >= 1 };
        // What the player's VIP level doesn't hold, or not yet, would only be in the way.
        var isOffered = quest.AllowWarp && _state != TimelineQuestItem.QuestState.locked;
        var (mayOnce, mayMulti) = (isOffered && Account.Instance.VIPUnlocked(OnceRight), isOffered && Account.Instance.VIPUnlocked(MultiRight) && !IsCadet);
        warpBtn.Object.SetActive(mayOnce);
        // With energy for a single time it would be the same button twice.
        warpMultiBtn.Object.SetActive(mayMulti && (_warpMultiFactor > 1 || !mayOnce));
        (warpBtn.Interactable, warpMultiBtn.Interactable) = (isMastered, isMastered);
        warpUnlockTxt?.Object.SetActive(mayOnce && !isMastered);

        Label(warpBtn, LanguageManager.Get("WarpX", 1), 1, isMastered);
        Label(warpMultiBtn, LanguageManager.Get("WarpMaxX", _warpMultiFactor), _warpMultiFactor, isMastered);
        warpVideoBtn.Object.SetActive(_allowWatchVideo && isMastered);
        warpVideoBtn.SetManual(LanguageManager.Get("WarpX", 1), LanguageManager.Get("WarpWatchVideo"), new("video_icon", Atlas));
    }

    private void Label(BuyButton button, string title, int factor, bool isMastered)
    {
        var (cost, normal) = (CostOf(factor), factor * (Mastery?.energy_cost ?? 0));
        var icon = new ImageRef(IsCadet ? "cadet_icon" : "energy_icon", Atlas);
        if (IsCadet) button.SetManual(title, cost.amount, icon, Currency.CadetTickets.ToLocalizedShortName(cost.amount));
        else if (isMastered && Character.Get.stimpack is { IsActive: true } && normal != cost.amount)
            button.SetAnimated(title, FormatUtil.FormatAmount(normal), FormatUtil.FormatAmount(cost.amount), icon);
        else button.SetManual(title, FormatUtil.FormatAmount(cost.amount), icon);
    }
}
