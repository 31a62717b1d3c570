/*
 * Draws one item of the shop and carries out its purchase. The panel calls Bind with the item, its
 * index and whether it is the main one; SetState then draws everything, and the seconds signal
 * keeps the unlock time current. When that time comes, the view unlocks the item locally and has
 * the panel update. A purchase checks the balance, asks the player, sends the request, shows the
 * reward and updates the panel.
 */
namespace Game.SeasonalEventShop;

/// <summary>Something on the shelf, with its price in tokens.</summary>
public sealed class SeasonalEventShopItemView : Component
{
    private const int LongestName = 38;

    private static readonly Color _gold = Color.Parse("#E0A83C"), _darkGold = Color.Parse("#8A5A14"), _plum = Color.Parse("#4A2E4C"), _quiet = Color.Parse("#5C4560");

    private readonly Box frame = null!;
    private readonly Text nameText = null!;
    private readonly Text availabilityText = null!;
    private readonly Text priceText = null!;
    private readonly Text availableInText = null!;
    private readonly Text amountText = null!;
    private readonly Button buyButton = null!;
    private readonly SceneObject lockIcon = null!;
    private readonly SceneObject currencyIcon = null!;
    private readonly SceneObject rays = null!;
    private readonly WebSprite rewardImage = null!;
    private readonly RarityDisplay rarityDisplay = null!;

    private SeasonalEventShopPanel Panel { get; set; } = null!;
    private SeasonalEventShopItem Item { get; set; } = null!;
    private int _indexInList;
    private bool _isMain;
    /// <summary>
    /// Set while a purchase request is under way, so that another press on this view in the
    /// meantime does nothing.
    /// </summary>
    private bool _isBuying;

    public void Bind(SeasonalEventShopPanel panel, SeasonalEventShopItem item, int index, bool isMain)
    {
        (Panel, Item, _indexInList, _isMain) = (panel, item, index, isMain);
        SetState();
        this.Follow(UpdateAvailableTimer, Seconds.Passed);
    }

    private void SetState()
    {
        var (state, reward) = (Item.State, Item.Reward);
        // A name of 38 characters stays whole; one of 39 is cut to 38 and gets three dots.
        nameText.SetPlain(Item.Name.Length > LongestName ? Item.Name[..LongestName] + "..." : Item.Name);
        availabilityText.Value = Item.Limit >= 1 ? $"{Item.Purchased}/{Item.Limit}" : "";
        (rewardImage.ImageRef, rewardImage.Color) = (reward.portrait ?? reward.icon, state == ShopItemState.SoldOutItem || Item.IsLocked ? new(0.5f, 0.5f, 0.5f, 0.45f) : Color.White);
        amountText.Value = reward.quantity > 1 ? $"×{FormatUtil.FormatAmount(reward.quantity)}" : "";
        rarityDisplay.Object.SetActive(reward.quantity <= 1 && reward.rarity > 0);
        if (reward.rarity > 0) rarityDisplay.SetRarity(reward.rarity, reward.rarity);

        var isSold = state == ShopItemState.SoldOutItem;
        lockIcon.SetActive(Item.IsLocked);
        currencyIcon.SetActive(!isSold);
        rays.SetActive(state == ShopItemState.AvailableLegendary);
        (frame.EdgeColor, frame.Glow) = state switch
        {
            ShopItemState.AvailableLegendary => (_gold, 26),
            ShopItemState.LockedLegendary => (_darkGold, 0),
            _ => (_quiet, 0),
        };
        if (isSold) priceText.SetTextLocalized("SoldOutText");
        else priceText.Value = FormatUtil.FormatAmount(Item.Price);
        buyButton.SetMain(_isMain);
        if (!_isMain) buyButton.Colors = buyButton.Colors with { Normal = Item.IsSpecial ? _darkGold : _plum };
        buyButton.Interactable = !isSold && !Item.IsLocked;
        // A price above the balance is marked only on an item that could otherwise be bought and
        // is not the main one. The button stays usable in that case, so that BuyItem can tell the
        // player what is missing.
        buyButton.TextColor = _isMain ? Theme.Color("on-main") : !isSold && !Item.IsLocked && Item.Price > SeasonalEventShopRoot.Get.ConquestTokensBalance ? Theme.Color("bad") : Theme.Color("text");
        UpdateAvailableTimer();
    }

    private void UpdateAvailableTimer()
    {
        availableInText.Object.SetActive(Item.IsLocked);
        if (!Item.IsLocked) return;
        availableInText.Value = $"{LanguageManager.Get("AvailableIn")} {Item.AvailableInString}";
        if (Item.AvailableAt > Clock.UtcNow) return;
        // The lock has to go before the panel updates. If that update binds this view again,
        // SetState comes back to this method, and an item still locked would lead into the same
        // call over and over.
        Item.UnlockItem();
        Panel.UpdateCurrentShopState();
    }

    private void Explain()
    {
        if (Item.Reward.type == Reward.Type.crew && Account.Instance.npe_complete) ItemInfoPopup.ShowCrew(Item.Reward.symbol ?? "", enableRoutes: true).Forget();
        else ItemInfoPopup.ShowReward(Item.Reward);
    }

    private async void BuyItem()
    {
        // Copied before the first await, because Bind can give this view another item while the
        // dialog is open or the request runs.
        var (item, panel, index) = (Item, Panel, _indexInList);
        if (_isBuying) return;
        // Nobody should have to agree to what can't be paid for.
        if (SeasonalEventShopRoot.Get.ConquestTokensBalance < item.Price)
        {
            ConfirmationPopupPanel.Build().TTitle("InsufficientCurrencyTitle", LanguageManager.Get("TokenShopTokens")).TMessage("InsufficientTokens")
                .UseBigConfirm(true).ConfirmText(LanguageManager.Get("OK")).Show();
            return;
        }
        if (!await ConfirmationPopupPanel.Build().TTitle("TokenShopBuy").TMessage("SeasonalEventShopBuyItem", item.Price, item.Reward.Count(item.Name)).TDeed("Purchase").ShowAsync()) return;
        _isBuying = true;
        var reply = await SeasonalEventShopMessages.BuyShopItem(item.Symbol, SeasonalEventShopRoot.Get.RunId).SendAsync(lockUI: true);
        // Cleared before the error check, so that a purchase the server refused can be tried
        // again.
        _isBuying = false;
        if (ErrorPanel.TryHandleError(reply)) return;
        UIMgr.Instance.EnsurePanel<SpecialRewardPopup>(popup => popup.ShowSeasonalEventReward(item, displayTime: 1));
        // Set before the update, which centres the list on this index. A panel the player has left
        // by now is not redrawn from here.
        panel.CurrentItemChosenIndex = index;
        if (panel.isEntered) panel.UpdateCurrentShopState();
    }
}
