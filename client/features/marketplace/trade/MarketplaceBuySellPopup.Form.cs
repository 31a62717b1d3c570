/*
 * Fills the popup for an order with chosen numbers, or for a quick deal over a single item.
 * ShowForm finds a starting price and sets the fields, whose changes run ShowTotal to redraw both
 * halves and the button. From there the button leads to SendOrder, through AskAgain when buying or
 * when selling below the proposed price. ShowOffer skips the fields and hands its price to
 * SendQuickOrder. Both wait for FindPrice, and stop if the popup has moved on by then.
 */
using Game.Zarod;

namespace Game.Marketplace;

/// <remarks>How many, and at which price.</remarks>
public sealed partial class MarketplaceBuySellPopup
{
    private SceneObject formGrp = null!;
    private Text countLabel = null!;
    private Text _numOwnedTxt = null!;
    private MarketplaceAmountEntryField _countField = null!;
    private MarketplaceAmountEntryField _priceField = null!;
    private Text _actionDescTxt = null!;
    /// <summary>
    /// Set by ShowForm and read by OfferForSale, as the mark below which a sale needs confirming.
    /// </summary>
    private int _proposedPrice;

    /// <param name="picked">The price that the player has picked, or 0.</param>
    /// <param name="count">How many are proposed.</param>
    private async Task ShowForm(int picked, int count)
    {
        // Hidden until the price is known; while the form is inactive, ShowTotal does nothing.
        formGrp.SetActive(false);
        shares.SetActive(false);
        // Null means that another visit has begun or the popup was left, so nothing may be drawn.
        // 0 goes on, and gets the dust value below.
        if ((picked != 0 ? picked : await FindPrice()) is not { } price) return;
        if (IsBuying) Show("MarketplaceCreatingBuyOrder", LanguageManager.Get("MarketplaceCreatingBuyOrderDesc", _item.Phrase(2)), "MarketplaceMakeBuyOrder", AskAgain, hasForm: true);
        else Show("MarketplaceCreatingSellOrder", LanguageManager.Get("MarketplaceCreatingSellOrderDesc", _item.Phrase(2)), "MarketplaceMakeSellOrder", OfferForSale, hasForm: true);
        countLabel.SetTextLocalized(IsBuying ? "MarketplaceItemsToBuyLabel" : "MarketplaceItemsToSellLabel", _item.Kind(2));
        _numOwnedTxt.SetTextLocalized("MarketplaceNumItemsOwned", FormatUtil.FormatAmount(_item.InventoryCount()));

        var proposed = _proposedPrice = price == 0 ? _item.DustValue() : price;
        _actionDescTxt.SetTextLocalized(price == 0 ? "MarketplaceDefaultDustValue"
            : picked != 0 ? "MarketplaceCreatingBuyOrderDefaultPriceSelected"
            : IsBuying ? "MarketplaceCreatingBuyOrderDefaultPriceLowest" : "MarketplaceCreatingSellOrderDefaultPriceHighest", proposed, _item.Kind(1));
        _priceField.Set(proposed, 1, _priceField.GetDefaultUpperLimit());
        var most = _countField.GetDefaultUpperLimit();
        // A seller can't offer more than is owned: with 3 in the inventory the limit is at most 3.
        // A buyer has only the field's own limit.
        _countField.Set(count, 1, IsBuying ? most : (int)Math.Min(most, _item.InventoryCount()));
        ShowTotal();
    }

    /// <summary>The two halves follow the numbers. Whoever can't go on reads why.</summary>
    private void ShowTotal()
    {
        // Once AskAgain has hidden the form, a late field change must not overwrite the confirm
        // button.
        if (!formGrp.ActiveSelf) return;
        var (count, price) = (_countField.Value, _priceField.Value);
        // Widened before multiplying, since 100,000 × 50,000 is 5,000,000,000 and would overflow
        // an int.
        var total = (long)count * price;
        ShowShares(count, total);
        var isTooDear = RefuseWhatIsTooDear(total);
        _okayBtn.Interactable = total > 0 && !isTooDear;
        // The first obstacle that applies names the button, so an unaffordable total comes before
        // an empty field.
        _okayBtn.Key = isTooDear ? "MarketplaceTooDear"
            : count == 0 ? !IsBuying && !_item.IsOwned() ? "MarketplaceNothingToSell" : "MarketplaceNoAmount"
            : price == 0 ? "MarketplaceNoPrice"
            : IsBuying ? "MarketplaceMakeBuyOrder" : "MarketplaceMakeSellOrder";
    }

    private void ShowShares(int count, long coins)
    {
        if (IsBuying)
        {
            give.ShowCoins("MarketplaceYouPromise", coins, "MarketplaceISMDebitHoldDesc");
            get.ShowItems("MarketplaceYouGet", _item, count, _item.Opening());
        }
        else
        {
            give.ShowItems("MarketplaceYouPromise", _item, count);
            get.ShowCoins("MarketplaceYouGet", coins, "MarketplaceWhenAllSold");
        }
    }

    /// <summary>
    /// Call it after the halves are shown, because they write the same note that the refusal
    /// replaces. A total equal to the balance passes: with 500, 500 is fine and 501 is refused.
    /// Selling is never refused.
    /// </summary>
    private bool RefuseWhatIsTooDear(long total)
    {
        var isTooDear = IsBuying && total > MarketplaceWords.Balance;
        give.Refuse(isTooDear, LanguageManager.Get("MarketplaceBuyOrderInsufficientISM", MarketplaceWords.Balance));
        return isTooDear;
    }

    /// <summary>The two halves say all there is to it. Only who asks for less than could be had may have mistyped.</summary>
    private void OfferForSale()
    {
        // With 120 proposed, 119 asks again while 120 is sent directly.
        if (_priceField.Value < _proposedPrice) AskAgain();
        else SendOrder(_countField.Value, _priceField.Value).Forget();
    }

    /// <summary>The fields make way for one sentence with all numbers in it.</summary>
    private void AskAgain()
    {
        // Copied here so that the order sent on confirming has the very numbers that the sentence
        // states.
        var (count, price) = (_countField.Value, _priceField.Value);
        var (header, text) = IsBuying ? ("MarketplaceBuyOrderConfirmHeader", "MarketplaceBuyOrderConfirmDesc") : ("MarketplaceSellOrderConfirmHeader", "MarketplaceSellOrderConfirmDesc");
        Show(header, LanguageManager.Get(text, FormatUtil.FormatAmount(count), _item.Phrase(count), price, (long)count * price), "Confirm", () => SendOrder(count, price).Forget());
    }

    /// <summary>One at once, to whoever pays or takes the best price.</summary>
    private async Task ShowOffer()
    {
        formGrp.SetActive(false);
        shares.SetActive(false);
        if (await FindPrice() is not { } price) return;
        // Here 0 means that there is no offer to take, or that the request failed.
        if (price == 0)
        {
            ShowUnavailable();
            return;
        }
        var (header, text) = IsBuying ? ("ConfirmPurchaseHeader", "MarketplaceQuickBuyDesc") : ("MarketplaceQuickSell", "MarketplaceQuickSellDesc");
        Show(header, LanguageManager.Get(text, _item.Name(), price), IsBuying ? "MarketplaceQuickBuy" : "MarketplaceQuickSell", () => SendQuickOrder(price).Forget());
        if (IsBuying)
        {
            give.ShowCoins("MarketplaceYouGive", price, "MarketplaceForOne");
            get.ShowItems("MarketplaceYouGet", _item, 1, _item.Opening());
        }
        else
        {
            give.ShowItems("MarketplaceYouGive", _item, 1);
            get.ShowCoins("MarketplaceYouGet", price, "MarketplaceForOne");
        }
        // Has to follow Show, which enables the button, and ShowCoins, which rewrites the note.
        if (!RefuseWhatIsTooDear(price)) return;
        (_okayBtn.Key, _okayBtn.Interactable) = ("MarketplaceTooDear", false);
    }

    private void ShowUnavailable()
    {
        if (IsBuying) Show("MarketplaceListingUnavailableHeader", LanguageManager.Get("MarketplaceListingUnavailableDesc"), "Okay", Close, hasShares: false);
        else Show("MarketplaceOrderUnavailableHeader", LanguageManager.Get("MarketplaceOrderUnavailableDesc"), "Okay", Close, hasShares: false);
    }
}
