/*
 * Decides what a tile's buttons say and what a press on them starts. ShowButtons puts the primary
 * content in slot 0 and the secondary in slot 1; SetUp picks the state of each, and Register makes
 * it known to tutorials. A press then leads to GiftDirectItem for granted goods or to AskToBuy for
 * a price.
 */
using CorvaneEngine;

public sealed partial class StoreContentPrefab
{
    /// <summary>A way to buy what a tile shows: a price, or why there is none.</summary>
    public sealed class StoreButton : Component
    {
        /// <summary>
        /// Shares of black mixed into the accent: a channel of 1.0 becomes 0.38 with Dark and 0.55
        /// with Lit.
        /// </summary>
        private const float Dark = 0.62f, Lit = 0.45f;

        internal readonly BuyButton buyBtn = null!;
        private readonly NotificationIcon? notificationIcon;

        /// <summary>Shows a price.</summary>
        public void Sell(string caption, Cost cost)
        {
            buyBtn.SetManual(caption, FormatUtil.FormatAmount(cost.amount), cost.CurrencyIconRef);
            buyBtn.Interactable = true;
        }

        /// <summary>Shows that it costs nothing, and how often.</summary>
        public void Give(int count = 0)
        {
            buyBtn.SetKey("store_free_button", null);
            buyBtn.Interactable = true;
            // SetCouponBuyButton passes the coupon's amount, so a cost of 3 sets 3; a granted gift
            // passes nothing and sets 0.
            notificationIcon?.SetCount(count);
        }

        /// <summary>Says why nothing can be bought.</summary>
        public void Rest(string key)
        {
            buyBtn.SetKey(key, null);
            buyBtn.Interactable = false;
            notificationIcon?.SetCount(0);
        }

        internal void Paint(Color accent, bool isMain) => buyBtn.SetMain(isMain, Color.Lerp(accent, Color.Black, Dark), Color.Lerp(accent, Color.Black, Lit));
    }

    /// <summary>Whether the player has been given what the symbol names, and only has to take it.</summary>
    public static bool HasCouponEntitlement(string? symbol) => symbol is not null && Account.Instance.entitlements?.HasGranted(Gift, symbol) == true;

    /// <summary>The look of a button behind which a coupon pays.</summary>
    public static void SetCouponBuyButton(StoreButton button, CurrencyAmount cost) => button.Give(cost.amount);

    private void ShowButtons(StoreLayoutGrid grid, StoreLayoutGridContent content)
    {
        // Without a click action the content is locked before SetUp reads it, so the button rests
        // with a reason. An action other than a purchase leaves the buttons untouched.
        if (grid.primary_click_action is null) content.locked = true;
        else if (grid.primary_click_action.action != PurchaseAction) return;
        SetUp(0, content);
        if (grid.primary_click_action is null) return;
        Register(0, content);
        // This must come before SetUp, which may hide the second button again when its offer has
        // no cost.
        storeButtons.ElementAtOrDefault(1)?.Object.SetActive(grid.secondary_content is not null);
        if (grid.secondary_content is { } second)
        {
            SetUp(1, second);
            Register(1, second);
        }
        mainBtn?.Interactable = false;
    }

    private void Register(int slot, StoreLayoutGridContent content)
    {
        // A slot without a button keeps a null id, which OnDestroyed passes over. Slots are 0 or
        // 1, the length of _tutorialId.
        if (storeButtons.ElementAtOrDefault(slot) is not { } button) return;
        // Symbol "pack" on tile 3 gives "store:pack_3"; it is kept so that OnDestroyed can
        // deregister it.
        _tutorialId[slot] = $"store:{content.symbol}_{_index}";
        TutorialManager.instance.RegisterTutorialID(_tutorialId[slot]!, button.buyBtn.Object);
    }

    private void SetUp(int slot, StoreLayoutGridContent content)
    {
        if (storeButtons.ElementAtOrDefault(slot) is not { } button) return;
        vipText?.Object.SetActive(false);
        // Tested before the switch, so locked content gets no click handler, even when it has been
        // granted. The reason replaces the subtitle that ShowTexts has already set.
        if (content.locked)
        {
            button.Rest("store_locked_button");
            ShowSubtitle(content.lock_prereq?.failMessage ?? LanguageManager.Get("StoreDataError"));
            subTitleTxt?.Color = UIConfig.UIColor.HighlightOrange;
            stars?.Object.SetActive(false);
            goods?.Alpha = Faded;
            return;
        }
        // The order matters: a granted offer can be taken even when purchase_avail is 0, because
        // the gift is tested first.
        switch (content)
        {
            case { action_type: "offer" } when HasCouponEntitlement(content.symbol):
                button.Give();
                button.buyBtn.OnClick.Add(() => GiftDirectItem(content).Forget());
                break;
            case { action_type: "offer", offer.purchase_avail: 0 }:
                button.Rest("store_purchased_button");
                goods?.Alpha = Faded;
                break;
            case { action_type: "offer" or "offerV2", offer.cost: { } cost }:
                if (cost.IsCoupon) SetCouponBuyButton(button, cost);
                else button.Sell(content.info ?? "", cost.ToGameCost());
                button.buyBtn.OnClick.Add(() => AskToBuy(content, cost));
                break;
            // A hidden button also stops counting for IsForSale, which asks for an active object.
            case { action_type: "offer" or "offerV2" }:
                Log.Error("SetInGameCurrencyBuyButton: No cost found for offer.");
                button.Object.SetActive(false);
                break;
        }
    }
}
