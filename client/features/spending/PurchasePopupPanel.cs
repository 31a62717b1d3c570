using Game.Extensions;

/// <summary>
/// Stands between the player and every spending of the game's currencies. It asks only where there is something to say, and where
/// the player has too little it offers an exchange or tells where there is more. Callers describe the purchase with <see cref="Build"/>.
/// </summary>
public sealed partial class PurchasePopupPanel : UIPanel
{
    private const double NearlyAll = 0.8;

    // So much is nothing to ask about, however little there is.
    private const int TriflesADay = 4;

    private Text titleTxt = null!;
    private Text messageTxt = null!;
    private SceneObject contentGroup = null!;
    private WebSprite targetImage = null!;
    private Text countTxt = null!;
    private Text exchangeLimitTxt = null!;
    private Text timerTxt = null!;
    private Button cancelBtn = null!;
    private BuyButton confirmBtn = null!;
    private Builder _purchase = new();
    private Action? _onConfirm;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.PopupInner;

    public override bool IsQuestion => true;

    /// <summary>What the purchase is about.</summary>
    private string Asked => _purchase.MessageText() is { Length: > 0 } text ? text : _purchase.GoodsText();

    public static Builder Build() => new();

    public static void OpenExchange(Currency currency, string extraMessage) => Build().Exchange(currency).Message(extraMessage).Show();

    /// <summary>Whether so much goes at once that the player is asked again.</summary>
    public static bool ShowPurchaseConfirmationPopup(Cost cost) => cost.QualifiesForPremiumPurchaseConfirm();

    /// <summary>Whether nobody should spend this by mistake: more than a day brings in, nearly all that a captain has who earns less, or what stands in for real money.</summary>
    public static bool IsMuch(Cost cost) => ShowPurchaseConfirmationPopup(cost)
        || CurrencyInfo.Of(cost.currency) is { } info && cost.amount > Math.Clamp((int)(NearlyAll * info.BalanceOf(Account.Instance)), info.ADay / TriflesADay, info.ADay);

    public override void OpenSample() => Build().Exchange(Currency.Energy).OpenPanel(this);

    protected override void OnEnter()
    {
        Follow(ShowPurchase);
        Follow(UpdateTimerText, Seconds.Passed);
    }

    protected override void OnFrame()
    {
        if (isEntered && !_purchase.IsNeeded()) Close();
    }

    private static string WithPrice(string message, Cost cost) =>
        LanguageManager.Get("PremiumPurchaseConfirm", message, $"{FormatUtil.FormatAmount(cost.amount)} {cost.currency.ToLocalizedName(cost.amount)}").Trim();

    private void Ask(Builder purchase)
    {
        _purchase = purchase;
        if (!isEntered) Open();
        else
        {
            ShowPurchase();
            UpdateTimerText();
        }
    }

    private void ShowPurchase()
    {
        var message = Asked;
        titleTxt.Value = _purchase.TitleText();
        if (_purchase.HasHitVipLimit) ShowVipLimitMessage(LanguageManager.Get("VipLimitTitle"), message);
        else if (_purchase.ExchangeCurrency != Currency.Invalid) HandleDirectExchange(_purchase.ExchangeCurrency, message);
        // Nobody should have to agree to what can't be paid for.
        else if (!Account.Instance.CanPay(_purchase.Price)) HandleInsufficientFunds(_purchase.Price!);
        else if (message.Length == 0 && _purchase.Price!.currency == Currency.PremiumPurchasable) HandleGlimmeriteConfirmation(_purchase.Price);
        else HandleConfirmation(_purchase.Price!, message);
    }

    private void HandleConfirmation(Cost cost, string message) => AskToPay(WithPrice(message, cost));

    private void HandleGlimmeriteConfirmation(Cost cost) => AskToPay(LanguageManager.Get("PremiumPurchaseGlimmeriteConfirm", cost.amount));

    private void AskToPay(string message)
    {
        Say(message, _purchase.ButtonCaption(), _purchase.ShowsCostOnButton ? _purchase.Price : null, Pay);
        ShowContent(_purchase.UnlockedImage, "");
    }

    private void Pay()
    {
        // The balance may have changed since the question was asked.
        if (Account.Instance.CanPay(_purchase.Price)) CloseAnd(_purchase.Completed);
        else HandleInsufficientFunds(_purchase.Price!);
    }

    /// <summary>Closing comes first: the action may ask for the next purchase, and a second press must find nothing to do.</summary>
    private void CloseAnd(Action action)
    {
        _onConfirm = null;
        Close();
        action();
    }

    /// <summary>Something that there is nothing to do about.</summary>
    private void Tell(string message)
    {
        Say(message, LanguageManager.Get("Okay"), null, Close);
        cancelBtn.Object.SetActive(false);
    }

    private void Say(string message, string caption, Cost? price, Action onConfirm)
    {
        messageTxt.Value = message;
        ShowIfAny(exchangeLimitTxt, _purchase.LimitText());
        cancelBtn.Object.SetActive(true);
        confirmBtn.Set(caption, price);
        _onConfirm = onConfirm;
        ShowContent(null, "");
    }

    private void ShowContent(ImageRef? image, string count)
    {
        contentGroup.SetActive(image is not null);
        targetImage.ImageRef = image;
        ShowIfAny(countTxt, count);
    }

    private void UpdateTimerText() => ShowIfAny(timerTxt, _purchase.HidesTimer ? null : Account.Instance.CurrencyTimerText(_purchase.TimerCurrency));

    private void OnConfirmClick() => _onConfirm?.Invoke();

    private void OnCancelClick() => Close();

    private static void ShowIfAny(Text text, string? value)
    {
        text.Object.SetActive(!string.IsNullOrEmpty(value));
        text.Value = value ?? "";
    }
}
