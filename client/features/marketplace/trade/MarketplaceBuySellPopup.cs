using Game.Archetype;
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>
/// A deal between two captains: what one promises on the left, what one gets on the right. It becomes an order, or is made at once with
/// whoever has named the best price. Other screens open it, too.
/// </summary>
public sealed partial class MarketplaceBuySellPopup : UIPanel
{
    private const double ShakeTime = 0.25;
    private const float ShakeWidth = 8;

    private Text _headerTxt = null!;
    private Text _descTxt = null!;
    private MarketplaceGood good = null!;
    private MarketplaceShare give = null!;
    private MarketplaceShare get = null!;
    private SceneObject shares = null!;
    private SceneObject seal = null!;
    private Button _okayBtn = null!;
    private Button _viewOrderBtn = null!;

    private IZarodInventoryArchetype _item = null!;
    private int _lowestSellOrderPrice;
    private int _highestBuyOrderPrice;
    private Action<OrderType>? _viewOrderAction;
    private Action? _refreshPanelAction;
    private PopupState _state;
    private Action _okay = () => { };
    private int _visits;

    /// <summary>What it asks or tells. It opens with an order or a quick deal; the others follow.</summary>
    public enum PopupState
    {
        SellOrder = 0,
        SellOrderAllISMReceived = 1,
        SellOrderISMPartiallyReceived = 2,
        SellOrderPlaced = 3,
        QuickSell = 4,
        QuickSellCompleted = 5,
        BuyOrder = 6,
        BuyOrderAllItemsReceived = 7,
        BuyOrderItemsPartiallyReceived = 8,
        BuyOrderPlaced = 9,
        QuickBuy = 10,
        QuickBuyCompleted = 11,
    }

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    private bool IsBuying => _state >= PopupState.BuyOrder;

    public static async Task<MarketplaceBuySellPopup> OpenAndGetPanel()
    {
        var popup = await UIMgr.Instance.EnsurePanelAsync<MarketplaceBuySellPopup>();
        popup.Open();
        return popup;
    }

    /// <inheritdoc cref="Reformat"/>
    public static async Task OpenWith(PopupState state, IZarodInventoryArchetype item, Action? refreshPanelAction, int lowestSellOrderPrice = 0, int highestBuyOrderPrice = 0, Action<OrderType>? viewOrder = null, int nonOptimalPrice = 0, int quantity = 1) =>
        (await OpenAndGetPanel()).Reformat(state, item, refreshPanelAction, lowestSellOrderPrice, highestBuyOrderPrice, viewOrder, nonOptimalPrice, quantity);

    public override void OpenSample() => OpenSampleAsync().Forget();

    /// <param name="state">An order or a quick deal.</param>
    /// <param name="item">What is traded.</param>
    /// <param name="refreshPanelAction">What is to be done when something has changed hands.</param>
    /// <param name="lowestSellOrderPrice">The least that somebody takes; 0 when the caller doesn't know.</param>
    /// <param name="highestBuyOrderPrice">The most that somebody pays; 0 when the caller doesn't know.</param>
    /// <param name="viewOrder">Leads to the captain's own orders.</param>
    /// <param name="nonOptimalPrice">A price that the player has picked, or 0.</param>
    /// <param name="quantity">How many an order begins with.</param>
    public void Reformat(PopupState state, IZarodInventoryArchetype item, Action? refreshPanelAction, int lowestSellOrderPrice, int highestBuyOrderPrice, Action<OrderType>? viewOrder, int nonOptimalPrice, int quantity)
    {
        _visits++;
        (_state, _item, _refreshPanelAction, _viewOrderAction) = (state, item, refreshPanelAction, viewOrder);
        (_lowestSellOrderPrice, _highestBuyOrderPrice) = (lowestSellOrderPrice, highestBuyOrderPrice);
        good.Show(item);
        if (state is PopupState.BuyOrder or PopupState.SellOrder) ShowForm(nonOptimalPrice, quantity).Forget();
        else ShowOffer().Forget();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _countField.OnChanged.Add(ShowTotal);
        _priceField.OnChanged.Add(ShowTotal);
    }

    protected override void OnExit() => (_visits, _refreshPanelAction, _viewOrderAction) = (_visits + 1, null, null);

    private static async Task OpenSampleAsync()
    {
        await ArchetypeCache.Get.WaitForCompleteAsync();
        var item = ZarodRoot.Get().Items.Select(held => held.Archetype).Concat(ArchetypeCache.Get.AllArchetypes).OfType<KeystoneArchetype>().First();
        await OpenWith(PopupState.BuyOrder, item, refreshPanelAction: null);
    }

    /// <summary>The price that counts for a quick deal, or is proposed for an order. Null when the player has turned to something else meanwhile.</summary>
    private async Task<int?> FindPrice()
    {
        var known = IsBuying ? _lowestSellOrderPrice : _highestBuyOrderPrice;
        if (known != 0) return known;
        var (visit, isBuying) = (_visits, IsBuying);
        var reply = await MarketplaceMessages.AggregateForArchetype().Param("archetype", _item.Symbol()).SendAsync(lockUI: true);
        if (visit != _visits) return null;
        if (ErrorPanel.TryHandleError(reply)) return 0;
        var market = reply.ConvertTo<MarketplaceMessages.AggregateForArchetypeEphemeralResponse>(MarketplaceMessages.Root).Aggregation;
        return isBuying ? market.SellCount == 0 ? 0 : market.Low : market.BuyCount == 0 ? 0 : market.High;
    }

    /// <summary>Lays the card out: whatever isn't named is gone.</summary>
    private void Show(string header, string description, string button, Action okay, bool hasForm = false, bool hasShares = true, string? view = null)
    {
        (_headerTxt.Value, _descTxt.Value) = (LanguageManager.Get(header), description);
        _okay = okay;
        (_okayBtn.Key, _okayBtn.Interactable) = (button, true);
        formGrp.SetActive(hasForm);
        shares.SetActive(hasShares);
        _viewOrderBtn.Object.SetActive(view is not null && _viewOrderAction is not null);
        if (view is not null) _viewOrderBtn.Key = view;
        Novelty.Begin(Object);
    }

    private void Press() => _okay();

    private void ViewOrder()
    {
        var (view, type) = (_viewOrderAction, IsBuying ? OrderType.Buy : OrderType.Sell);
        Close();
        view?.Invoke(type);
    }

    /// <summary>The hands meet.</summary>
    private void Shake()
    {
        UISoundMgr.PlayClip(Sounds.Find("market_deal"));
        seal.Transform.PunchScale(new(0.15f, 0.15f, 0), ShakeTime, vibrations: 1);
        give.Transform.PunchPosition(new(ShakeWidth, 0, 0), ShakeTime, vibrations: 1);
        get.Transform.PunchPosition(new(-ShakeWidth, 0, 0), ShakeTime, vibrations: 1);
    }
}
