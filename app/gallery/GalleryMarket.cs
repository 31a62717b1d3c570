using Engine;
using VirtualList;

namespace App;

/// <summary>A market of 10,000 offers, of which only the rows in view exist. It covers the screen, and buying asks first.</summary>
public sealed class GalleryMarket : UIPanel
{
    private readonly VirtualVerticalList list = null!;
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
    private string _search = "";

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    internal Offer? Chosen { get; private set; }

    internal void Choose(Offer offer)
    {
        Chosen = offer;
        icon.Sprite = Pictures.Of("items/" + offer.Item.Symbol);
        frame.EdgeColor = Theme.Color($"rarity-{offer.Item.Rarity}");
        (item.Value, flavor.Value) = (offer.Item.Name, offer.Item.Flavor);
        sellerPortrait.Sprite = Pictures.Of("crew/" + offer.Seller.Symbol);
        (seller.Value, place.Value, sellerFlavor.Value) = (offer.Seller.Name, offer.Place, offer.Seller.Flavor);
        (price.Value, amount.Value, total.Value) = (FormatUtil.FormatAmount(offer.Price), $"{offer.Amount}", FormatUtil.FormatAmount(offer.Price * offer.Amount));
        (stars.Value, stars.Color) = (new('★', offer.Item.Rarity), frame.EdgeColor);
        (buy.Key, buy.Interactable) = ("Gallery.Buy", true);
        list.Invalidate();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Choose(_offers[0]);
        Fill();
    }

    protected override void OnLateFrame()
    {
        rows.Value = LanguageManager.Get("Gallery.RowsMade", _shown.Count, list.EndIndex - list.StartIndex);
    }

    private void Search(string text)
    {
        _search = text;
        Fill();
    }

    private void Sort(int by) => Fill();

    private void Fill()
    {
        bool Has(string text) => text.Contains(_search, StringComparison.OrdinalIgnoreCase);
        var found = _offers.Where(o => Has(o.Item.Name) || Has(o.Seller.Name) || Has(o.Place));
        _shown = order.Value switch
        {
            1 => [.. found.OrderBy(o => o.Price)],
            2 => [.. found.OrderBy(o => o.Item.Name, StringComparer.Ordinal)],
            _ => [.. found],
        };
        list.SetSourceAndCenterOn(new SimpleSource<Offer, OfferRow>(_shown), 0);
        count.Value = FormatUtil.FormatAmount(_shown.Count);
        nothing.Object.SetActive(_shown.Count == 0);
    }

    private void ShowFirst() => list.CenterOn(0);

    private void ShowMiddle() => list.CenterOn(_shown.Count / 2);

    private void ShowLast() => list.CenterOn(_shown.Count - 1);

    private void AskToBuy()
    {
        if (Chosen is { } offer)
            ConfirmationPopupPanel.Build()
                .TTitle("Gallery.BuyTitle", offer.Item.Name)
                .TMessage("Gallery.BuyText", offer.Seller.Name, offer.Amount, total.Value)
                .ConfirmText(LanguageManager.Get("Gallery.Buy"))
                .OnConfirm(Buy)
                .Show();
    }

    private void Buy()
    {
        (buy.Key, buy.Interactable) = ("Gallery.Bought", false);
        frame.Transform.PunchScale(new(0.12f, 0.12f, 0), 0.4, 4);
    }
}
