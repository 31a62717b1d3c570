public sealed partial class PurchasePopupPanel
{
    /// <summary>Describes one purchase. Methods whose name begins with T take the key of a text.</summary>
    public sealed class Builder
    {
        // They are asked again when the language changes.
        internal Func<string> MessageText { get; private set; } = () => "";
        internal Func<string> LimitText { get; private set; } = () => "";
        internal Func<string> TitleText { get; private set; } = () => LanguageManager.Get("PurchaseConfirm");
        internal Func<string> ButtonCaption { get; private set; } = () => LanguageManager.Get("Okay");
        internal Func<string> GoodsText { get; private set; } = () => "";
        internal Cost? Price { get; private set; }
        internal bool ShowsCostOnButton { get; private set; }
        internal Currency ExchangeCurrency { get; private set; } = Currency.Invalid;
        internal bool HasHitVipLimit { get; private set; }
        internal bool HidesTimer { get; private set; }
        internal ImageRef? UnlockedImage { get; private set; }
        internal Action Completed { get; private set; } = () => Log.Error("OnCompletion not set!");

        /// <summary>Whether there is still something to pay for.</summary>
        internal Func<bool> IsNeeded { get; private set; } = () => true;

        /// <summary>What a timer would tell of: the currency that is wanted.</summary>
        internal Currency TimerCurrency => ExchangeCurrency != Currency.Invalid ? ExchangeCurrency : Price?.currency ?? Currency.Invalid;

        public Builder Cost(Cost? cost, bool showCostOnButton = false) => With(() => (Price, ShowsCostOnButton) = (cost, showCostOnButton));

        /// <summary>Runs when the spending may go ahead: the caller sends what spends it.</summary>
        public Builder OnCompletion(Action action) => With(() => Completed = action);

        /// <summary>For what time brings by itself: when this is no longer so, nothing is bought, and the question goes.</summary>
        public Builder While(Func<bool> isNeeded) => With(() => IsNeeded = isNeeded);

        /// <summary>With a message the player is always asked.</summary>
        public Builder Message(string text) => With(() => MessageText = () => text);

        /// <inheritdoc cref="Message"/>
        public Builder TMessage(string key, params object?[] arguments) => With(() => MessageText = () => LanguageManager.Get(key, arguments));

        /// <summary>What is bought. Asks nothing by itself, but stands in the question wherever so much goes at once that there is one.</summary>
        /// <param name="end">Until when it is good.</param>
        public Builder Goods(string? name, Timestamp end = default) => With(() => GoodsText = () => end.IsIncomplete ? $"{name}\n{LanguageManager.Get("PurchaseGoodFor", end.FormatSecondsFromNow())}" : name ?? "");

        public Builder TitleKey(string key) => With(() => TitleText = () => LanguageManager.Get(key));

        /// <summary>A line below the message, such as what remains of something.</summary>
        public Builder LimitMessage(string text) => With(() => LimitText = () => text);

        public Builder ButtonLabel(string text) => With(() => ButtonCaption = () => text);

        /// <summary>Shows what the purchase unlocks.</summary>
        public Builder SetUnlockBossItem(ImageRef image) => With(() => UnlockedImage = image);

        /// <summary>Offers one exchange into a currency, in place of a purchase.</summary>
        public Builder Exchange(Currency currency) => With(() => ExchangeCurrency = currency);

        /// <summary>Only tells that the VIP level allows no more.</summary>
        public Builder VipLimitHit() => With(() => HasHitVipLimit = true);

        /// <summary>Doesn't tell when more of the currency comes back.</summary>
        public Builder DisableQuellonTimerText() => With(() => HidesTimer = true);

        /// <summary>Null when there was nothing to ask: the purchase has gone ahead, or nobody needs it any more.</summary>
        public IPanelFuture? Show()
        {
            if (!IsNeeded()) return null;
            var isPurchase = ExchangeCurrency == Currency.Invalid && !HasHitVipLimit;
            if (!isPurchase || Price is not null && (!Account.Instance.CanPay(Price) || MessageText().Length > 0 || IsMuch(Price)))
                return UIMgr.Instance.EnsurePanel<PurchasePopupPanel>(OpenPanel);
            Completed();
            return null;
        }

        public void OpenPanel(PurchasePopupPanel panel) => panel.Ask(this);

        private Builder With(Action change)
        {
            change();
            return this;
        }
    }
}
