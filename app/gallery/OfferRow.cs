/*
 * Fills one line of a virtual list from an offer. Set keeps the offer and overwrites each
 * displayed part, and Choose later hands the kept offer to the GalleryMarket found among the
 * parents, so Set has to come first.
 */
using Engine;
using VirtualList;

namespace App;

/// <summary>One line of the market. It is used for another offer whenever the list is scrolled.</summary>
public sealed class OfferRow : Component, IViewFor<Offer>
{
    private readonly Image icon = null!;
    private readonly Box frame = null!;
    private readonly Text item = null!;
    private readonly Text seller = null!;
    private readonly Text amount = null!;
    private readonly Text price = null!;
    private readonly SceneObject chosen = null!;

    private Offer? _offer;

    private GalleryMarket? Market => Object.GetInParents<GalleryMarket>();

    void IViewFor<Offer>.Set(Offer offer)
    {
        _offer = offer;
        icon.Sprite = Pictures.Of("items/" + offer.Item.Symbol);
        frame.EdgeColor = Theme.Color($"rarity-{offer.Item.Rarity}");
        (item.Value, seller.Value) = (offer.Item.Name, $"{offer.Seller.Name}, {offer.Place}");
        (amount.Value, price.Value) = ($"× {offer.Amount}", FormatUtil.FormatAmount(offer.Price));
        // Set on each call, because a reused row may still carry the mark of its last offer.
        // Without a market the comparison is false and the mark goes off.
        chosen.SetActive(Market?.Chosen == offer);
    }

    private void Choose() => Market?.Choose(_offer!);
}
