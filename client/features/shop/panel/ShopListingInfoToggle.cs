/*
 * Opens and closes a text over the stall. Setup folds it up for a new listing, and hides the
 * toggle when there is neither a description nor drop rates. Show writes the description first,
 * then asks the StoreService for the odds and puts them above it.
 */
using Core.Platform.SDK.Payments;
using Core.Service;
using Game.Offers;

namespace Game.Shop;

/// <summary>Lays over the wares what there is to know: a description, and the chances.</summary>
public sealed class ShopListingInfoToggle : Component
{
    /// <summary>
    /// The place of the text among a listing's descriptions.
    /// </summary>
    private const int Description = 1;

    private Toggle _toggle = null!;
    private SceneObject _content = null!;
    private Text _text = null!;
    private PlayerStoreView? _store;
    private PlayerListingView? _listing;

    public void Setup(PlayerStoreView store, PlayerListingView listing)
    {
        (_store, _listing) = (store, listing);
        _toggle.IsOn = false;
        // Done here as well, so that the text is hidden even if the toggle was off already and
        // reports no change.
        _content.SetActive(false);
        _toggle.Object.SetActive(!string.IsNullOrEmpty(listing.offer.descriptions.TextFromListingArray(Description)) || listing.HasDropRateObtains());
    }

    protected override void OnCreated() => _toggle.OnChanged.Add(isOn => Show(isOn).Forget());

    private void Hide() => _toggle.IsOn = false;

    private async Task Show(bool isOn)
    {
        _content.SetActive(isOn);
        if (!isOn || _listing is not { } listing) return;
        AppsFlyerDelegate.TrackContentView();
        var description = (listing.offer.descriptions.TextFromListingArray(Description) ?? "").WithLegacyNewlinesScrubbed();
        // Written before the odds are asked for, so the player has something to read meanwhile,
        // and keeps it if none come.
        _text.Value = description;
        if (!listing.HasDropRateObtains() || await ServiceManager.Resolve<StoreService>().DropRateInfoAsync(_store!, listing) is not { } odds) return;
        // The stall may have been given another listing during the wait, whose text must not be
        // overwritten. Trim removes the blank lines left by an empty description.
        if (_listing == listing) _text.Value = $"{odds}\n\n{description}".Trim();
    }
}
