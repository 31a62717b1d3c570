/*
 * Fills the purchase popup when paying straight away isn't possible: too small a balance, a direct
 * exchange, or a reached limit. ShowPurchase and Pay in the main part of the class lead here, and
 * the branches end in Say or Tell, which set the message, the buttons and the pending confirm
 * action. Confirming may put a further question into the same open popup, so the text, price and
 * action of one question replace those of the one before.
 */
using Game.Activities;
using Game.Extensions;
using Game.Shop;

/// <remarks>What the player is told who has too little: what an exchange would give, or where there is more.</remarks>
public sealed partial class PurchasePopupPanel
{
    /// <summary>
    /// Takes the purchase's own price, or the source of an exchange that the player can't pay for
    /// either; DisplayExchange calls back here for that.
    /// </summary>
    private void HandleInsufficientFunds(Cost cost)
    {
        var canExchange = Account.Instance.CanExchange(cost, out var prediction);
        // Tested before canExchange, so a reached limit is told whether or not the exchange would
        // be possible.
        if (prediction.OverLimit)
        {
            ShowExchangeLimitMessage(prediction);
            return;
        }
        titleTxt.Value = LanguageManager.Get("InsufficientCurrencyTitle", cost.CurrencyLocalizedShortName);
        // With a price of 500 and a balance of 320, the message speaks of 180.
        var lacking = cost.amount - Account.Instance.GetCurrency(cost.currency);
        var message = LanguageManager.Get("InsufficientCurrencyMessage", lacking, cost.currency.ToLocalizedName(lacking));
        // The purchase's text is put in front only when its own price is what can't be paid. For
        // the source of an exchange it would name the wrong cost.
        if (cost == _purchase.Price && Asked is { Length: > 0 } asked) message = $"{WithPrice(asked, cost)} {message}";
        if (canExchange) DisplayExchange(prediction, message, () => ExchangeWhatIsLacking(prediction).Forget());
        else TellWhereToGetIt(message, cost.currency);
    }

    private void HandleDirectExchange(Currency currency, string message)
    {
        // Asks about a single unit, since a direct exchange has no price to cover.
        if (!Account.Instance.ExchangeRate(currency, 1, out var prediction))
        {
            titleTxt.Value = currency.ToLocalizedName();
            TellWhereToGetIt(LanguageManager.Get("NoCurrencyExchange", currency.ToLocalizedName()), currency);
        }
        else if (prediction.ShouldDisallowSaleOverCap) ShowAboveCapMessage(currency);
        else if (prediction.OverLimit) ShowExchangeLimitMessage(prediction);
        else DisplayExchange(prediction, message, () => CloseAnd(() => prediction.ExecuteExchangeAsync().Forget()));
    }

    private void DisplayExchange(CurrencyExchange.Prediction prediction, string message, Action exchange)
    {
        var (source, target) = (prediction.source!, prediction.target!);
        // Say clears the content and writes the purchase's own limit text, so the target's icon
        // and the exchange count below must be set after it. The balance is checked on the press,
        // not when the offer is shown.
        Say($"{message}\n\n{LanguageManager.Get("CurrencyExchangePrompt")}".Trim(), LanguageManager.Get("purchPopupforTxt"), source, () =>
        {
            if (Account.Instance.CanPay(source)) GlimmeritePurchasePopupCheck(source, exchange);
            else HandleInsufficientFunds(source);
        });
        ShowContent(target.CurrencyIconRef, "x" + FormatUtil.FormatAmount(target.amount));
        ShowIfAny(exchangeLimitTxt, prediction.HasLimit ? LanguageManager.Get("CurrencyExchangesToday", prediction.exchangesToday, prediction.exchangeLimit) : "");
    }

    private void GlimmeritePurchasePopupCheck(Cost cost, Action action)
    {
        // A large cost takes two presses: the first swaps in this question, and the second runs
        // the action.
        if (!ShowPurchaseConfirmationPopup(cost))
        {
            action();
            return;
        }
        titleTxt.Value = LanguageManager.Get("PurchaseConfirm");
        Say(LanguageManager.Get("AreYouSure"), "", cost, action);
    }

    /// <summary>The purchase itself waits for the player's next attempt. After a failure the offer still stands.</summary>
    private async Task ExchangeWhatIsLacking(CurrencyExchange.Prediction prediction)
    {
        // Remembered because the popup may be asked about another purchase during the await.
        // Closing then would take away a question that the player hasn't answered.
        var purchase = _purchase;
        var (hasExchanged, _) = await prediction.ExecuteExchangeAsync();
        if (hasExchanged && purchase == _purchase) Close();
    }

    private void ShowAboveCapMessage(Currency currency)
    {
        titleTxt.Value = LanguageManager.Get("PurchasePopupAboveCapTitle");
        Tell(LanguageManager.Get("PurchasePopupAboveCapMessage", currency.ToLocalizedShortName()));
    }

    private void ShowExchangeLimitMessage(CurrencyExchange.Prediction prediction)
    {
        var target = prediction.target!;
        ShowVipLimitMessage(LanguageManager.Get("CurrencyExchangeAtLimitTitle", target.CurrencyLocalizedShortName),
            LanguageManager.Get("CurrencyExchangeAtLimitMessage", target.CurrencyLocalizedName, prediction.exchangeLimit));
    }

    private void ShowVipLimitMessage(string title, string message)
    {
        titleTxt.Value = title;
        // Trim drops the leading blank lines when the message is empty, as it can be for a
        // purchase without text.
        Say($"{message}\n\n{LanguageManager.Get("VipLimitPrompt")}".Trim(), LanguageManager.Get("GoToVip"), null, () => CloseAnd(UIMgr.Instance.Visit<VipPanel>));
    }

    private void TellWhereToGetIt(string message, Currency currency)
    {
        switch (currency)
        {
            case Currency.Honor: Lead("HonorAcquisition", "CryostasisVaultGoToCrew", UIMgr.Instance.Visit<CrewDetailsPanel>); break;
            // Must stand before the unguarded case for the same currency. With a first level of
            // 10, a character of level 9 is told to wait, and one of level 10 is led to the
            // missions.
            case Currency.PremiumEarnable when DailyActivity.FirstLevel > Character.Get.level: Tell($"{message}\n\n{LanguageManager.Get("MeritsSoon", DailyActivity.FirstLevel)}"); break;
            case Currency.PremiumEarnable: Lead("MeritAcquisition", "GoToDailyMissions", ActivitiesPanel.VisitToday); break;
            case Currency.PremiumPurchasable: Lead("GlimmeriteThere", "GlimmeriteGoThere", GoToCurrencyStore); break;
            default: Tell(message); break;
        }

        void Lead(string whereKey, string captionKey, Action go) =>
            Say($"{message}\n\n{LanguageManager.Get(whereKey)}", LanguageManager.Get(captionKey), null, () => CloseAnd(go));
    }

    private static void GoToCurrencyStore() => ShopPanel.OpenAsync(store: ShopPanel.CurrencyStore).Forget();
}
