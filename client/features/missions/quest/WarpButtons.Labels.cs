/*
 * Brings the repeat buttons in line with the quest, its mastery level, the player's energy and the
 * VIP rights. Refresh first works out how many repeats the energy allows, then decides which
 * buttons are visible and usable, and last writes their texts. Label does the latter for one
 * button and picks between tickets, a plain energy price and a discounted one.
 */
using Game.Extensions;

/// <remarks>What the buttons say, and which of them can be used.</remarks>
public sealed partial class WarpButtons
{
    /// <summary>
    /// Does nothing until a quest is set. The factor is stored first, because the visibility and
    /// the label of the multi button both read it.
    /// </summary>
    private void Refresh()
    {
        if (_quest is not { } quest) return;
        _warpMultiFactor = MultiFactor(Account.Instance.GetCurrency(Currency.Energy), Mastery?.EnergyCostWithDiscount ?? 0);
        // Needs full progress, where 1 means 100 percent; a missing mastery level or missing
        // progress counts as not mastered.
        var isMastered = quest.AllowWarp && Mastery is { progress.NormPercentComplete: >= 1 };
        // What can't be repeated yet would only be in the way.
        var isOffered = quest.AllowWarp && _state != TimelineQuestItem.QuestState.locked;
        // The rights are asked for separately: a player without the multi right still sees that
        // button, disabled, with the VIP level it requires.
        var (mayOnce, hasMulti) = (isOffered && Account.Instance.VIPUnlocked(OnceRight), Account.Instance.VIPUnlocked(MultiRight));
        warpBtn.Object.SetActive(mayOnce);
        // With energy for a single time it would be the same button twice.
        warpMultiBtn.Object.SetActive(isOffered && !IsCadet && (!hasMulti || _warpMultiFactor > 1 || !mayOnce));
        (warpBtn.Interactable, warpMultiBtn.Interactable) = (isMastered, isMastered && hasMulti);
        // Explains why the single button is disabled, so it appears only along with it.
        warpUnlockTxt?.Object.SetActive(mayOnce && !isMastered);

        Label(warpBtn, LanguageManager.Get("WarpX", 1), 1, isMastered);
        if (hasMulti) Label(warpMultiBtn, LanguageManager.Get("WarpMaxX", _warpMultiFactor), _warpMultiFactor, isMastered);
        else warpMultiBtn.SetManual(LanguageManager.Get("WarpMaxX", MaxFactor), LanguageManager.Get("VipRequiresX", ConfigFromServer.Instance.vip.LevelForUnlock(MultiRight)), null);
        warpVideoBtn.Object.SetActive(_allowWatchVideo && isMastered);
        warpVideoBtn.SetManual(LanguageManager.Get("WarpX", 1), LanguageManager.Get("WarpWatchVideo"), new("video_icon", Atlas));
    }

    /// <summary>
    /// Expects _warpMultiFactor and the quest to be up to date, so call it from Refresh.
    /// </summary>
    private void Label(BuyButton button, string title, int factor, bool isMastered)
    {
        // The normal price is the undiscounted one for all repeats: 3 times at 10 energy is 30. If
        // CostOf gives 24 and a stimpack is active, a mastered quest's button shows both 30 and
        // 24.
        var (cost, normal) = (CostOf(factor), factor * (Mastery?.energy_cost ?? 0));
        var icon = new ImageRef(IsCadet ? "cadet_icon" : "energy_icon", Atlas);
        // Cadet quests are paid in tickets, so this comes before the stimpack case, which compares
        // energy prices.
        if (IsCadet) button.SetManual(title, cost.amount, icon, Currency.CadetTickets.ToLocalizedShortName(cost.amount));
        else if (isMastered && Character.Get.stimpack is { IsActive: true } && normal != cost.amount)
            button.SetAnimated(title, FormatUtil.FormatAmount(normal), FormatUtil.FormatAmount(cost.amount), icon);
        else button.SetManual(title, FormatUtil.FormatAmount(cost.amount), icon);
    }
}
