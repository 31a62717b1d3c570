/*
 * Offers a button for each outcome of a purchase. Show lists the cases and AddCase makes their
 * buttons. Most of them go through Buy, which prepares the popup with a cost and a toast for its
 * completion; the others open an exchange or the VIP limit directly.
 */
using Engine;

namespace App;

/// <summary>Each answer that the player can get to wanting to spend something.</summary>
internal sealed class PurchasePopupSample : Sample
{
    /// <summary>
    /// Set in Show before the first AddCase, which puts its buttons into it.
    /// </summary>
    private SceneObject _cases = null!;

    protected override void Show()
    {
        _cases = Add<Grid>("SampleCases").Object;
        Classes.Clear();
        Classes.Add(nameof(PurchasePopupPanel));
        AddCase("Gallery.BuyAtOnce", () => Buy(50, Currency.PremiumEarnable).Show());
        AddCase("Gallery.BuyWithMessage", () => Buy(50, Currency.PremiumEarnable).TMessage("SpeedupNow").Show());
        AddCase("Gallery.BuyMuch", () => Buy(12_000, Currency.Honor).Show());
        // Owned runs at the press, not when the button is made, so the cost is two tickets too
        // many even after earlier purchases: with 3 in hand it is 5.
        AddCase("Gallery.BuyWithExchange", () => Buy(Owned(Currency.CadetTickets) + 2, Currency.CadetTickets).Show());
        AddCase("Gallery.BuyBeyondLimit", () => Buy(Owned(Currency.PvpTickets) + 1, Currency.PvpTickets).Show());
        // Leaves the captain 500 short, however much he holds.
        AddCase("Gallery.BuyWithoutHonor", () => Buy(Owned(Currency.Honor) + 500, Currency.Honor).Show());
        AddCase("Gallery.BuyWithoutMerits", () => Buy(Owned(Currency.PremiumEarnable) + 500, Currency.PremiumEarnable).Show());
        AddCase("Gallery.BuyEnergy", () => PurchasePopupPanel.OpenExchange(Currency.Energy, ""));
        AddCase("Gallery.BuyFullEnergy", () => BuyWhenFull().Forget());
        AddCase("Gallery.BuyAtVipLimit", () => PurchasePopupPanel.Build().VipLimitHit().Show());
    }

    private static int Owned(Currency currency) => Account.Instance.GetCurrency(currency);

    /// <summary>
    /// Returns the builder before Show is called, so that a case can still add to it, as the one
    /// with a message does.
    /// </summary>
    private static PurchasePopupPanel.Builder Buy(int amount, Currency currency) => PurchasePopupPanel.Build()
        .Cost(new(amount, currency))
        .OnCompletion(() => NotificationPopupPanel.ShowToast(LanguageManager.Get("Gallery.Bought")));

    /// <summary>The captain buys what is missing until no more fits in.</summary>
    private static async Task BuyWhenFull()
    {
        // Each round carries out one exchange, and the check of the cap is made anew before the
        // next. The loop ends at the cap or when there is no offer; a failed exchange leaves the
        // method without opening the popup.
        while (Account.Instance.CurrencyIsBelowCap(Currency.Energy) && Account.Instance.ExchangeRate(Currency.Energy, 1, out var offer))
            if ((await offer.ExecuteExchangeAsync()).Failed) return;
        PurchasePopupPanel.OpenExchange(Currency.Energy, "");
    }

    /// <summary>
    /// The button shows the text of key and runs open at each press.
    /// </summary>
    private void AddCase(string key, Action open)
    {
        var button = Templates.Create<Button>("SampleCase", _cases);
        button.Key = key;
        button.OnClick.Add(open);
    }
}
