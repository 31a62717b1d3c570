using System.Collections;
using Core.Coroutines;
using Core.Service;
using Game.Extensions;
using Game.Shop;

namespace Game.Activities;

/// <summary>A monthly card: what it gives today, or what it would give to who has none.</summary>
public class MonthlyCardActivityDisplay : ActivityDisplay
{
    // Until then the server has begun the next day, too.
    private const double RefreshDelay = 2;

    private TimerDisplay _timerDisplay = null!;
    private Routine? _refresh;

    protected override bool IsClaimable => Offer.Right is { IsGranted: true };

    private MonthlyOffer Offer => Activity.MonthlyOffer!;

    protected override void Cleanup()
    {
        base.Cleanup();
        _timerDisplay.Clear();
        _refresh?.Stop();
    }

    protected override void SetupUI()
    {
        base.SetupUI();
        icon.ImageRef = Offer.icon_art;
        _timerDisplay.Clear();
        if (Offer.Right is not { } card)
        {
            description.Key = Offer.purchase_title_str;
            ShowStatus(LanguageManager.Get(Offer.purchase_desc_str));
            return;
        }
        description.SetTextLocalized(Offer.monthly_card_title_with_day, card.GetParam("ecount"));
        ShowStatus("");
        _timerDisplay.Set(card.cwinTimeTillClose, OnClaimWindowComplete, clearOnComplete: true,
            fullString: LanguageManager.Get(card.IsClaimed ? "monthly_card_nextclaim" : "monthly_card_available") + " {0}");
    }

    protected override void SetButtonOrClaim()
    {
        if (IsClaimable) SetClaimable();
        else if (Offer.Right is not null) SetDisabled();
        else SetInProgress();
    }

    protected override void SetRewards()
    {
        base.SetRewards();
        // What nobody has yet has no amount.
        if (Offer.Right is null) ShowReward(reward, null);
    }

    protected override void SetInProgress() => ShowState(canClaim: false, canGo: true);

    protected override void SetProgress() => progressBar.Object.SetActive(false);

    protected override void OnActionClick() => ShopPanel.OpenAsync(store: ShopPanel.CurrencyStore).Forget();

    protected override async void Claim()
    {
        var request = Offer == MonthlyOffer.Quantum ? CommerceMessages.ClaimQuantumMonthlyCardReward() : CommerceMessages.ClaimMonthlyCardReward(Offer.key);
        ErrorPanel.TryHandleError(await request.SendAsync(lockUI: true));
    }

    /// <summary>Whoever has no card yet is led from there to where it is sold.</summary>
    private void Explain()
    {
        var isOwned = Offer.Right is not null;
        ConfirmationPopupPanel.Build().TTitle(Offer.title_str).TMessage(Offer.info_pop_str)
            .ConfirmText(LanguageManager.Get(isOwned ? "OK" : "ActivityToShop")).OnConfirm(isOwned ? null : OnActionClick).UseBigConfirm(true).Show();
    }

    private void OnClaimWindowComplete()
    {
        SetDisabled();
        description.Key = Offer.title_str;
        ShowStatus(LanguageManager.Get(Offer.refresh_str));
        _refresh?.Stop();
        // The list may have put the row away by now.
        _refresh = ServiceManager.Resolve<CoroutineService>().StartRoutine(WaitAndRefreshEntitlements());
    }

    private static IEnumerator WaitAndRefreshEntitlements()
    {
        yield return Wait.RealSeconds(RefreshDelay);
        EntitlementMessages.RefreshEntitlements();
    }
}

/// <summary>The card that brings energy for crew synthesis. Only its explanation leads to the shop.</summary>
public sealed class QuantumMonthlyCardActivityDisplay : MonthlyCardActivityDisplay
{
    private readonly SceneObject learnBtn = null!;
    private readonly SceneObject infoBtn = null!;

    protected override void SetupUI()
    {
        base.SetupUI();
        var isOwned = Activity.MonthlyOffer!.Right is not null;
        learnBtn.SetActive(!isOwned);
        infoBtn.SetActive(isOwned);
    }

    protected override void SetInProgress() => SetDisabled();
}
