/// <remarks>What the buttons say, and which of them can be used.</remarks>
public sealed partial class WarpButtons
{
    private void Refresh()
    {
        if (_quest is not { } quest) return;
        foreach (var button in (ReadOnlySpan<BuyButton>)[warpBtn, warpMultiBtn]) button.Object.SetActive(!quest.IsContinuum);
        _warpMultiFactor = MultiFactor(Account.Instance.GetCurrency(Currency.Energy), Mastery?.EnergyCostWithDiscount ?? 0);

        var isMastered = quest.AllowWarp && Mastery is { progress.NormPercentComplete: >= 1 };
        var (mayOnce, mayMulti) = (Account.Instance.VIPUnlocked(OnceRight), Account.Instance.VIPUnlocked(MultiRight) && !IsCadet);
        warpUnlockTxt?.Object.SetActive(quest.AllowWarp && !isMastered);
        warpUnlockTxt?.Key = _state == TimelineQuestItem.QuestState.locked ? "QuestLockedMission" : "UnlockWarp";
        warpInfo?.SetActive(quest.AllowWarp && !mayOnce);
        (warpBtn.Interactable, warpMultiBtn.Interactable) = (mayOnce && isMastered, mayMulti && isMastered);

        Label(warpBtn, LanguageManager.Get("WarpX", 1), 1, mayOnce, OnceRight, isMastered);
        Label(warpMultiBtn, LanguageManager.Get("WarpMaxX", _warpMultiFactor), _warpMultiFactor, mayMulti, MultiRight, isMastered);
        warpVideoBtn.Object.SetActive(_allowWatchVideo && isMastered);
        warpVideoBtn.SetManual(LanguageManager.Get("WarpX", 1), LanguageManager.Get("WarpWatchVideo"), new("video_icon", Atlas));
    }

    private void Label(BuyButton button, string title, int factor, bool isAllowed, string right, bool isMastered)
    {
        var (cost, normal) = (CostOf(factor), factor * (Mastery?.energy_cost ?? 0));
        var icon = new ImageRef(IsCadet ? "cadet_icon" : "energy_icon", Atlas);
        if (!_quest!.AllowWarp) button.SetManual(title, "", null);
        else if (!isAllowed) button.SetManual(title, IsCadet && right == MultiRight ? "" : LanguageManager.Get("VipRequiresX", ConfigFromServer.Instance.vip.LevelForUnlock(right)), icon);
        else if (IsCadet) button.SetManual(title, cost.amount, icon, LanguageManager.Get("CadetTicketsShort"));
        else if (isMastered && Character.Get.stimpack is { IsActive: true } && normal != cost.amount)
            button.SetAnimated(title, FormatUtil.FormatAmount(normal), FormatUtil.FormatAmount(cost.amount), icon);
        else button.SetManual(title, FormatUtil.FormatAmount(cost.amount), icon);
    }
}
