/*
 * Keeps a button's text in step with the amount the player has of one currency. A signal of a
 * money change always redraws it, while the passing of a second redraws it only if the amount
 * differs from the one last drawn. That remembered amount also decides whether the icon jumps. A
 * press chooses by currency between a popup and the store.
 */
using Game.Activities;
using Game.Extensions;
using Game.Shop;

/// <summary>How much of a currency the player has, on the button it is on. A press leads to where there is more, or tells of it.</summary>
[Attached]
public sealed class BalanceButton : Component
{
    private const double PunchTime = 0.3;

    /// <summary>
    /// Null until the first drawing, so that the first amount appears without a punch.
    /// </summary>
    private int? _amount;
    private Tween? _punch;

    public Currency currency { get; set; }

    private Button Button => field ??= Get<Button>()!;

    protected override void OnCreated()
    {
        Button.OnClick.Add(Press);
        this.Follow(Show, Account.Instance.OnMoneyChange);
        // Energy, tickets and intel come back by themselves.
        this.Follow(ShowChange, Seconds.Passed);
    }

    private void ShowChange()
    {
        if (_amount != Account.Instance.GetCurrency(currency)) Show();
    }

    private void Show()
    {
        var amount = Account.Instance.GetCurrency(currency);
        // Going from 100 to 90 punches just as 90 to 100 does; 100 again does not.
        if (_amount is { } before && before != amount) Punch();
        _amount = amount;
        Button.Text = FormatUtil.FormatAmount(amount);
    }

    private void Punch()
    {
        if (Button.Icon is not { IsRunning: true } icon) return;
        // Ends a punch still under way, so that the new one does not start from a half-swollen
        // icon.
        _punch?.Complete();
        _punch = icon.Transform.PunchScale(new(0.35f, 0.35f, 0), PunchTime, vibrations: 1).Unscaled();
    }

    private void Press()
    {
        switch (currency)
        {
            case Currency.Honor: OfferHonorStore(); break;
            // Must stay above the plain case: with a first level of 10, level 9 is told to wait
            // and level 10 falls through to the tasks.
            case Currency.PremiumEarnable when DailyActivity.FirstLevel > Character.Get.level: Explain(LanguageManager.Get("MeritsSoon", DailyActivity.FirstLevel)); break;
            case Currency.PremiumEarnable: LeadToTasks(); break;
            case Currency.PremiumPurchasable: GoToStore(ShopPanel.CurrencyStore); break;
            default:
                // Only a currency without a text on how to get it opens the exchange.
                if (currency.ToLocalizedAcquisition() is { } source) Explain(source);
                else PurchasePopupPanel.OpenExchange(currency, "");
                break;
        }
    }

    private static void LeadToTasks() => ConfirmationPopupPanel.Build().TTitle("PremiumEarnable").TMessage("MeritAcquisition")
        .ConfirmText(LanguageManager.Get("GoToDailyMissions")).CancelText(LanguageManager.Get("OK")).OnConfirm(ActivitiesPanel.VisitToday).Show();

    private void OfferHonorStore() => ConfirmationPopupPanel.Build()
        .TTitle("Honor").TMessage("HonorAcquisition").ConfirmText(LanguageManager.Get("ShopToHonour")).CancelText(LanguageManager.Get("OK"))
        .OnConfirm(() => GoToStore(ShopPanel.HonorStore)).Show();

    /// <summary>From there the player comes back to this screen.</summary>
    private void GoToStore(string store) => ShopPanel.OpenAsync(store: store).Forget();

    private void Explain(string source) => ConfirmationPopupPanel.Build()
        .Title(currency.ToLocalizedName()).Message(source).ConfirmText(LanguageManager.Get("OK")).UseBigConfirm(true).Show();
}
