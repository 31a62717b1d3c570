/*
 * Feeds a season's tiers to a virtual list and passes changes on to their views. The season's
 * OnChanged and the account's entitlement signal both lead to OnUpdate, to which a
 * SeasonTierDisplay subscribes when SetItem binds it. The owner must call Dispose to drop both
 * subscriptions; after that Count is 0 and SetItem does nothing.
 */
using VirtualList;

namespace Game.Activities;

/// <summary>The tiers of a season. They look again whenever the season or what the player owns of it changes.</summary>
public sealed class TierListSource : IListSource, IDisposable
{
    private readonly SeasonProgressDisplay _progressDisplay;
    private Season.Season? _season;

    public TierListSource(Season.Season season, SeasonProgressDisplay progressDisplay)
    {
        (_season, _progressDisplay) = (season, progressDisplay);
        season.OnChanged.Add(OnUpdate.Raise);
        Account.Instance.entitlements.OnEntitlementsUpdated.Add(OnEntitlementsUpdated);
        // Fills both entitlement flags at once; the subscription alone would leave them false
        // until the entitlements next change.
        OnEntitlementsUpdated();
    }

    public Signal OnUpdate { get; } = new();
    public bool HasPremiumEntitlement { get; private set; }
    public bool HasSupremiumEntitlement { get; private set; }

    public int Count => _season?.tiers?.Length ?? 0;

    public void SetItem(SceneObject view, int index)
    {
        if (_season is not null) view.Get<SeasonTierDisplay>()!.Set(this, _season, _progressDisplay, index);
    }

    public void Dispose()
    {
        _season?.OnChanged.Remove(OnUpdate.Raise);
        Account.Instance.entitlements.OnEntitlementsUpdated.Remove(OnEntitlementsUpdated);
        _season = null;
    }

    private void OnEntitlementsUpdated()
    {
        (HasPremiumEntitlement, HasSupremiumEntitlement) = (_season!.HasPremiumEntitlement, _season.HasSupremiumEntitlement);
        OnUpdate.Raise();
    }
}
