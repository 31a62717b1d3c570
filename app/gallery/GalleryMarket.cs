/*
 * Repeats the sample captain's items to 10,000 tiles, then filters and sorts them. Entering signs
 * in first, and Fill then builds _goods, makes this panel the grid's source and chooses the first
 * tile. The grid asks back through IListSource for the count and for the content of a tile, so
 * _goods has to be complete before the source is set. Buying goes through a confirmation and then
 * changes only the button and the picture.
 */
using Engine;
using VirtualList;

namespace App;

/// <summary>
/// A market of 10,000 tiles, of which only those in view exist. Its goods are what the sample captain has, again and again. It
/// covers the screen, and buying asks first.
/// </summary>
public sealed class GalleryMarket : UIPanel, IListSource
{
    private const int Size = 10_000;

    private readonly VirtualGridList list = null!;
    private readonly Text count = null!;
    private readonly Text nothing = null!;
    private readonly DropDown order = null!;
    private readonly ItemDisplay picture = null!;
    private readonly Text item = null!;
    private readonly Text rarity = null!;
    private readonly Text flavor = null!;
    private readonly Text tiles = null!;
    private readonly Button buy = null!;

    private List<Item> _goods = [];
    private string _search = "";
    /// <summary>
    /// A position in _goods and not an item, since the same item stands at many positions and only
    /// one tile is to be marked.
    /// </summary>
    private int _chosen;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    int IListSource.Count => _goods.Count;

    /// <summary>
    /// The click handler holds the index, which is right only for the current _goods. Fill
    /// therefore sets the source again whenever it replaces the list.
    /// </summary>
    void IListSource.SetItem(SceneObject view, int index)
    {
        var tile = view.Get<ItemDisplay>()!;
        tile.Set(_goods[index], onClick: () => Choose(index));
        tile.TriggerSelect(index == _chosen);
    }

    protected override void OnEnter() => Begin().Forget();

    protected override void OnLateFrame() => tiles.Value = LanguageManager.Get("Gallery.TilesMade", _goods.Count, list.EndIndex - list.StartIndex);

    private async Task Begin()
    {
        await SampleCaptain.SignIn();
        // The panel may have been left while the sign-in ran, and then nothing is filled.
        if (isEntered) Fill();
    }

    private void Search(string text)
    {
        _search = text;
        Fill();
    }

    private void Sort() => Fill();

    private void Fill()
    {
        var owned = Character.Get.items;
        // The remainder starts the items over: with 30 owned, tile 30 shows item 0 again and tile
        // 31 item 1. The captain has to own at least one item, as a remainder by zero throws.
        var goods = Enumerable.Range(0, Size).Select(i => owned[i % owned.Count]).Where(good => good.name.Contains(_search, StringComparison.OrdinalIgnoreCase));
        _goods = order.Value switch
        {
            1 => [.. goods.OrderByDescending(good => good.rarity)],
            2 => [.. goods.OrderBy(good => good.name, StringComparer.Ordinal)],
            _ => [.. goods],
        };
        list.SetSourceAndCenterOn(this, 0);
        count.Value = FormatUtil.FormatAmount(_goods.Count);
        nothing.Object.SetActive(_goods.Count == 0);
        // An old index could lie beyond a shorter list, so the choice goes back to the first. If
        // nothing was found, the details of the last choice stay.
        if (_goods.Count > 0) Choose(0);
    }

    private void Choose(int index)
    {
        _chosen = index;
        var good = _goods[index];
        picture.Set(good);
        (item.Value, flavor.Value, rarity.Value) = (good.name, good.flavor, ItemInfoPopup.GetRarityText(good.rarity, good.Type));
        (buy.Key, buy.Interactable) = ("Gallery.Buy", true);
        // Has the grid set its tiles again, so that SetItem can move the mark to the new _chosen.
        list.Invalidate();
    }

    private void ShowFirst() => list.CenterOn(0);

    private void ShowMiddle() => list.CenterOn(_goods.Count / 2);

    private void ShowLast() => list.CenterOn(_goods.Count - 1);

    private void AskToBuy() => ConfirmationPopupPanel.Build()
        .TTitle("Gallery.BuyTitle", item.Value)
        .TMessage("Gallery.BuyText")
        .ConfirmText(LanguageManager.Get("Gallery.Buy"))
        .OnConfirm(Buy)
        .Show();

    private void Buy()
    {
        (buy.Key, buy.Interactable) = ("Gallery.Bought", false);
        picture.Transform.PunchScale(new(0.12f, 0.12f, 0), 0.4, 4);
    }
}
