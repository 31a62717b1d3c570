using Core.Platform.SDK.Payments;
using Core.Service;

namespace Game.Offers;

/// <summary>The peddler: three things hang in his coat, and of one of them he tells more. With others he turns his coat round.</summary>
public sealed class SpecialOfferStoreDisplay : AbstractStoreDisplay
{
    private const string Usual = "SpecialOffer";
    private const double OpenTime = 0.3;

    // Where so many things hang: at the left, on the tray, at the right.
    private static readonly int[][] _places = [[], [2], [0, 2], [0, 1, 2]];

    private readonly Dictionary<string, AbstractListingDisplay> _prefabCache = [];
    private readonly List<OfferWare> wares = [];
    private SceneObject _emptyDisplay = null!;
    private SceneObject peddler = null!;
    private SceneObject tray = null!;
    private SceneObject _root = null!;
    private TagString tagString = null!;
    private PlayerStoreView? _store;
    private PurchaseListingDelegate? _onPurchase;
    private AbstractListingDisplay? _currentDisplay;
    private int _currentIndex;

    public override void Set(PlayerStoreView store, PurchaseListingDelegate onPurchase, int listingIndex)
    {
        (_store, _onPurchase, _currentIndex) = (store, onPurchase, listingIndex);
        _emptyDisplay.SetActive(store.listings.Count == 0);
        peddler.SetActive(store.listings.Count > 0);
        if (store.listings.Count > 0) DisplayOffer(0);
    }

    /// <summary>Where what is shown stands in a newer view of the store.</summary>
    public int IndexIn(PlayerStoreView store) => Math.Max(0, store.listings.FindIndex(listing => listing.symbol == _currentDisplay?.Listing?.symbol));

    /// <summary>He opens his coat, and everything in it swings.</summary>
    public void Greet()
    {
        Tweens.Complete(peddler.Transform);
        peddler.Transform.LocalScale = new(0.94f, 1, 1);
        peddler.Transform.TweenScale(1, OpenTime).Ease(Ease.OutBack);
        foreach (var ware in wares) ware.Swing();
    }

    private void DisplayOffer(int step)
    {
        if (_store is not { } store) return;
        var count = store.listings.Count;
        _currentIndex += step;
        if (_currentIndex >= count) _currentIndex = 0;
        else if (_currentIndex < 0) _currentIndex = count - 1;
        var listing = store.listings[_currentIndex];
        var display = FindDisplay(listing);
        if (display != _currentDisplay) _currentDisplay?.Object.SetActive(false);
        _currentDisplay = display;
        display.Object.SetActive(true);
        display.Set(store, listing, _onPurchase);
        (display as IListingWithNavigation)?.SetStoreNavigation(_currentIndex, DisplayOffer);
        ShowCoat(store);
        if (step != 0) Entrance.Play(display.Object);
    }

    /// <summary>One display for each template, which is used again.</summary>
    private AbstractListingDisplay FindDisplay(PlayerListingView listing)
    {
        var template = listing.RenderComponent() is { } wanted && Templates.Exists(wanted) ? wanted : Usual;
        if (!_prefabCache.TryGetValue(template, out var display)) _prefabCache[template] = display = Templates.Create(template, _root).Get<AbstractListingDisplay>()!;
        return display;
    }

    private void ShowCoat(PlayerStoreView store)
    {
        var first = _currentIndex / wares.Count * wares.Count;
        var shown = store.listings.Skip(first).Take(wares.Count).ToList();
        tray.SetActive(shown.Count == wares.Count);
        foreach (var ware in wares) ware.Object.SetActive(false);
        foreach (var (index, listing) in shown.Index())
        {
            var ware = wares[_places[shown.Count][index]];
            ware.Object.SetActive(true);
            var isChosen = first + index == _currentIndex;
            ware.Set(listing, isChosen, () => DisplayOffer(first + index - _currentIndex));
            if (isChosen) tagString.From = ware.Hook;
        }
        // What doesn't hang there yet is a press away: the peddler need not come again for it.
        foreach (var listing in store.listings) ServiceManager.ResolveIfExists<StoreService>()?.RecordOfferSeen(listing);
    }
}
