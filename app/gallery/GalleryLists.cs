/*
 * Filters and sorts a fixed set of made offers and shows the details of one. Search and Sort both
 * end in Fill, which builds _shown anew from _offers and hands it to the list along with a
 * callback that fills a row. Choose writes the details and keeps the offer in _chosen, which the
 * callback compares with each row's offer to mark it. The choice outlasts a search, even one that
 * hides its row.
 */
using Engine;

namespace App;

/// <summary>A market of 10,000 offers, of which only the rows in view exist.</summary>
public sealed class GalleryLists : GalleryPage
{
    private readonly List list = null!;
    private readonly Text count = null!;
    private readonly Text nothing = null!;
    private readonly DropDown order = null!;
    private readonly Image icon = null!;
    private readonly Box frame = null!;
    private readonly Text item = null!;
    private readonly Text flavor = null!;
    private readonly Image sellerPortrait = null!;
    private readonly Text seller = null!;
    private readonly Text place = null!;
    private readonly Text sellerFlavor = null!;
    private readonly Text price = null!;
    private readonly Text amount = null!;
    private readonly Text stars = null!;
    private readonly Text total = null!;
    private readonly Text rows = null!;
    private readonly Button buy = null!;

    private readonly List<Offer> _offers = Offer.Make(10_000);
    private List<Offer> _shown = [];
    private Offer? _chosen;
    private string _search = "";

    internal void Choose(Offer offer)
    {
        _chosen = offer;
        icon.Sprite = Pictures.Of("items/" + offer.Item.Symbol);
        // The stars take their colour from this edge further down, so it has to be set first.
        frame.EdgeColor = Theme.Color($"rarity-{offer.Item.Rarity}");
        (item.Value, flavor.Value) = (offer.Item.Name, offer.Item.Flavor);
        sellerPortrait.Sprite = Pictures.Of("crew/" + offer.Seller.Symbol);
        (seller.Value, place.Value, sellerFlavor.Value) = (offer.Seller.Name, offer.Place, offer.Seller.Flavor);
        (price.Value, amount.Value, total.Value) = ($"{offer.Price:N0}", $"{offer.Amount}", $"{offer.Price * offer.Amount:N0}");
        (stars.Value, stars.Color) = (new('★', offer.Item.Rarity), frame.EdgeColor);
        (buy.Key, buy.Interactable) = ("Gallery.Buy", true);
        // _chosen has changed by now, so refreshed rows can move the mark from the old offer to
        // the new one.
        list.Refresh();
    }

    protected override void OnCreated()
    {
        // Choosing before Fill means that the details are filled and the mark is known when the
        // first rows are shown.
        Choose(_offers[0]);
        Fill();
    }

    protected override void OnLateFrame()
    {
        // Counts the row objects that exist under the list's content, or 0 while there is no view
        // or content yet.
        var made = list.View?.Content?.Object.Children.Count ?? 0;
        rows.Value = LanguageManager.Get("Gallery.RowsMade", _shown.Count.ToString("N0"), made);
    }

    private void Search(string text)
    {
        _search = text;
        Fill();
    }

    /// <summary>
    /// The argument is not needed, because Fill reads the order from the drop-down itself; that
    /// also keeps the order through a search.
    /// </summary>
    private void Sort(int by) => Fill();

    private void Fill()
    {
        bool Has(string text) => text.Contains(_search, StringComparison.OrdinalIgnoreCase);
        var found = _offers.Where(o => Has(o.Item.Name) || Has(o.Seller.Name) || Has(o.Place));
        // OrderBy is stable, so offers of equal price or name keep the order they were made in.
        // Other values of the drop-down leave that order as it is.
        _shown = order.Value switch
        {
            1 => [.. found.OrderBy(o => o.Price)],
            2 => [.. found.OrderBy(o => o.Item.Name, StringComparer.Ordinal)],
            _ => [.. found],
        };
        // Offer is a record, so == compares contents and not references.
        list.Show(_shown, (row, offer) => row.Get<OfferRow>()!.Show(offer, offer == _chosen));
        list.ScrollTo(0);
        count.Value = _shown.Count.ToString("N0");
        nothing.Object.SetActive(_shown.Count == 0);
    }

    private void ShowFirst() => list.ScrollTo(0);

    private void ShowMiddle() => list.ScrollTo(_shown.Count / 2);

    private void ShowLast() => list.ScrollTo(_shown.Count - 1);

    /// <summary>
    /// Changes only the button and plays a small motion; the offer stays in the list. Choosing an
    /// offer makes the button usable again.
    /// </summary>
    private void Buy()
    {
        (buy.Key, buy.Interactable) = ("Gallery.Bought", false);
        frame.Transform.PunchScale(new(0.12f, 0.12f, 0), 0.4, 4);
    }
}
