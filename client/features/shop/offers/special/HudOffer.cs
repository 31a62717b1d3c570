using Core.Platform.SDK;
using Core.Platform.SDK.Payments;
using Core.Service;
using PlatformService = Core.Platform.SDK.PlatformService;

namespace Game.Offers.Hud;

/// <summary>A row of the home screen with what is offered now: its picture, its name and how long it is to be had. Several come one after the other.</summary>
public abstract class HudOffer : Component, IHomePart
{
    private const int _displayDuration = 5;
    private const double _fadeDuration = 0.2;

    private WebSprite _image = null!;
    /// <summary>Nobody sees it. It keeps the next picture loaded, whose place would otherwise be empty for a moment.</summary>
    private WebSprite _nextImage = null!;
    private Text _name = null!;
    private Text value = null!;
    private CanvasGroup _canvasGroup = null!;
    private PlayerListingView? _shown;
    private int _seconds;

    public ISignal?[] Changes => [Stores?.StoreUpdated, Seconds.Passed];

    protected static StoreService? Stores => ServiceManager.ResolveIfExists<StoreService>();

    protected abstract PlayerStoreView? Store { get; }

    public bool Show()
    {
        // What can't be had now waits with the peddler, and so does everything for those who still learn the game.
        if (!Account.Instance.npe_complete || Store?.listings.FindAll(listing => listing.active) is not { Count: > 0 } offers) return false;
        var index = Math.Max(0, offers.FindIndex(listing => listing.symbol == _shown?.symbol));
        var next = offers[(index + 1) % offers.Count];
        _nextImage.ImageRef = PictureOf(next);
        if (_shown is not null && ++_seconds > _displayDuration && offers.Count > 1) FadeTo(next);
        else ShowOffer(offers[index]);
        return true;
    }

    private static ImageRef? PictureOf(PlayerListingView listing) => listing.DefaultImage(0)?.ToImageRef();

    private void FadeTo(PlayerListingView next)
    {
        _seconds = 0;
        _canvasGroup.TweenAlpha(0, _fadeDuration).OnComplete(() =>
        {
            ShowOffer(next);
            _canvasGroup.TweenAlpha(1, _fadeDuration);
        });
    }

    private void ShowOffer(PlayerListingView listing)
    {
        _shown = listing;
        _image.ImageRef = PictureOf(listing);
        _name.Value = listing.offer.titles.TextFromListingArray(0) ?? "";
        value.Value = Timestamp.FromDateTime(listing.endTime) is { IsIncomplete: true } end ? end.FormatSecondsFromNow() : "";
    }

    private void Open()
    {
        if (Stores is { } stores && Store is { } store && store.listings.Find(listing => listing.symbol == _shown?.symbol) is { } listing)
            stores.OpenSpecialOfferPanel(store, listing);
    }
}

/// <summary>What is offered to everybody.</summary>
[HomePart(HomeArea.Rows, 50)]
public sealed class HudSpecialOffer : HudOffer
{
    private PlatformSubscription<PlayerStoreView>? _subscription;
    private PlayerStoreView? _other;

    protected override PlayerStoreView? Store => _subscription is null ? Stores?.SpecialOffers : _other;

    /// <summary>For the developer console: shows another store, until the home screen is made anew.</summary>
    public void OverrideStoreSubscription(string store)
    {
        _subscription?.Unsubscribe();
        _other = null;
        _subscription = ServiceManager.Resolve<PlatformService>().Commerce.Subscribe(store, view => _other = view);
    }

    protected override void OnDestroyed() => _subscription?.Unsubscribe();
}

/// <summary>What is offered to this captain alone.</summary>
[HomePart(HomeArea.Rows, 51)]
public sealed class HudAdaptiveOffer : HudOffer
{
    protected override PlayerStoreView? Store => Stores?.AdaptiveOffer;
}
