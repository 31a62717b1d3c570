using System.Text.Json.Serialization;

namespace Core.Platform.SDK.Payments;

/// <summary>What a store offers this player now.</summary>
public sealed class PlayerStoreView : IPlayerStoreView
{
    public string symbol = "";
    public string title = "";
    public List<PlayerListingView> listings = [];
    public long secondsRemain;
    /// <summary>The seconds until something changes; 0 when nobody knows of a change.</summary>
    public long nextDeltaSeconds;
    /// <summary>When the offers change as a whole.</summary>
    [JsonIgnore] public DateTime refreshTime;

    [JsonIgnore] public string Symbol => symbol;
    [JsonIgnore] public bool RefreshAfterPurchase => true;

    /// <summary>Completes what the platform has sent.</summary>
    public void Init()
    {
        if (secondsRemain != 0) refreshTime = Clock.UtcNow.AddSeconds(secondsRemain);
        if (listings.RemoveAll(listing => listing is not { offer.price: not null }) is > 0 and var broken)
            Log.Warning($"{broken} listings of {symbol} offer nothing, or have no price");
        PlayerListingView? before = null;
        foreach (var listing in listings)
        {
            listing.Init();
            if (before is not null && listing.ClientData.GetValueOrDefault("content_type") == "secondary") before.SecondaryListing = listing;
            before = listing;
        }
    }
}
