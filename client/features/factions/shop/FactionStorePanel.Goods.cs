/*
 * Shows a shop's goods and the offer to exchange them for others. RefreshResponse receives the
 * price and the end time from the store layout, and from then on UpdateRefresh runs with the
 * passing seconds and asks for new goods when the time is over. ShowGoods runs when the layout has
 * its content: it paints the tiles, picks a main one and slides them in if the goods differ from
 * the last ones. HideRefresh ends the countdown before another faction is shown or the panel is
 * left.
 */
using CorvaneEngine;

/// <remarks>The shelves, and when there are other goods on them.</remarks>
public sealed partial class FactionStorePanel
{
    private const double TileTime = 0.25, TileDelay = 0.04;
    private const float TileWay = 60;

    /// <summary>
    /// The symbols of the goods last shown, in shelf order. OnExit empties it, so the goods slide
    /// in again at the next visit.
    /// </summary>
    private string _goods = "";

    private readonly SceneObject refreshGroup = null!;
    private readonly SceneObject refreshTimer = null!;
    private readonly Text refreshTimerTxt = null!;
    private readonly BuyButton refreshButton = null!;
    private Cost _cost = new();
    private Timestamp _duration;
    /// <summary>
    /// Whether new goods were already asked for when the time ran out. Only an end time still
    /// ahead, or HideRefresh, clears it.
    /// </summary>
    private bool _hasRefreshed;

    private void RefreshResponse(CurrencyAmount cost, Timestamp end)
    {
        (_cost, _duration) = (cost.ToGameCost(), end);
        refreshGroup.SetActive(true);
        refreshTimer.SetActive(end.IsDefined);
        if (_cost.amount < 1) refreshButton.SetKey("FactionShopRefreshFree", null);
        else
        {
            refreshButton.SetManual(LanguageManager.Get("FactionShopRefresh"), FormatUtil.FormatAmount(_cost.amount), _cost.CurrencyIconRef);
            refreshButton.Key = "FactionShopRefresh";
        }
        refreshButton.SetMain(false, Dark(0.62f), Dark(0.45f));
        // A server whose time is always over would be asked without end.
        if (end.IsIncomplete) _hasRefreshed = false;
        Follow(UpdateRefresh, Seconds.Passed);

        Color Dark(float share) => Color.Lerp(FactionColors.Of(_faction?.icon), Color.Black, share);
    }

    private void UpdateRefresh()
    {
        // A shop without an end time has no countdown and never asks by itself.
        if (!_duration.IsDefined) return;
        refreshTimerTxt.Value = _duration.FormatSecondsFromNow();
        if (_duration.IsIncomplete || _hasRefreshed) return;
        // Set before the request, so that the next second does not send another while the answer
        // is still out.
        _hasRefreshed = true;
        storeLayout.RefreshFactionLayout(layoutName);
    }

    private void HideRefresh()
    {
        (_duration, _hasRefreshed) = (default, false);
        refreshGroup.SetActive(false);
    }

    private void ConfirmRefresh()
    {
        // Goods that cost nothing, or whose time is over, are exchanged without a question.
        if (_cost.amount < 1 || _duration.IsComplete) RefreshGoods();
        else
        {
            // The popup keeps the end time it was opened with, even if _duration changes
            // meanwhile. Once that time is over, the question about the price goes away.
            var end = _duration;
            PurchasePopupPanel.Build().Cost(_cost).TitleKey("PurchaseConfirm").TMessage("faction_store_refresh_ask").While(() => !end.IsComplete).OnCompletion(RefreshGoods).Show();
        }
    }

    private void RefreshGoods()
    {
        // The answer may come after the panel was left, when layoutName is already empty.
        if (isEntered) storeLayout.RefreshFactionLayout(layoutName);
    }

    private void ShowGoods()
    {
        if (storeLayout.Tiles.Count == 0) ShowNothing("FactionShopEmpty");
        else nothingTxt.Object.SetActive(false);
        var (main, color) = (FindMain(), FactionColors.Of(_faction?.icon));
        foreach (var tile in storeLayout.Tiles) tile.Paint(color, tile == main);
        // After a purchase they only stand there as before.
        var goods = string.Join(' ', storeLayout.Tiles.Select(static tile => tile.Grid?.primary_content?.symbol));
        // Order counts too: "a b" followed by "b a" slides in again, while the same row leaves the
        // tiles where they are.
        if (goods != _goods)
        {
            // In a narrow window, what the player has come for may stand beyond the end of the shelf.
            if (main is not null && IsSought(main)) storeLayout.ScrollRect.HorizontalPosition = storeLayout.ScrollRect.HorizontalPositionOf(main.Rect);
            PutOut();
        }
        _goods = goods;
    }

    /// <summary>One thing after the other lands on its shelf.</summary>
    private void PutOut()
    {
        foreach (var (number, tile) in storeLayout.Tiles.Index())
        {
            // The resting place is read before the tile is moved aside, since it is where the
            // slide must end.
            var (group, place) = (tile.Object.GetOrAdd<CanvasGroup>(), tile.Rect.AnchoredPosition.X);
            group.Alpha = 0;
            tile.Rect.AnchoredPosition = tile.Rect.AnchoredPosition with { X = place - TileWay };
            // Tile 0 starts at once; tile 5 waits 5 * 0.04 = 0.2 seconds and has landed after
            // 0.45.
            group.TweenAlpha(1, TileTime).Delay(number * TileDelay);
            tile.Rect.TweenAnchoredX(place, TileTime).Delay(number * TileDelay).Ease(Ease.OutCubic);
        }
    }

    /// <summary>What the player has come for, or what has been put aside for him, or else the largest thing that the crew could use.</summary>
    private StoreContentPrefab? FindMain()
    {
        var forSale = storeLayout.Tiles.Where(static tile => tile.IsForSale).ToList();
        return forSale.Find(IsSought)
            ?? forSale.Find(static tile => StoreContentPrefab.HasCouponEntitlement(tile.Grid?.primary_content?.symbol))
            ?? forSale.Where(static tile => tile.IsUseful).MaxBy(static tile => tile.Rect.Size.X * tile.Rect.Size.Y);
    }

    private bool IsSought(StoreContentPrefab tile) => _sought is not null && tile.Grid?.primary_content?.Reward?.symbol == _sought;

    private void ShowNothing(string key)
    {
        nothingTxt.SetTextLocalized(key);
        // The text appears only over empty shelves. If a later request fails while goods are still
        // shown, they stay and the text remains hidden.
        nothingTxt.Object.SetActive(storeLayout.Tiles.Count == 0);
    }
}
