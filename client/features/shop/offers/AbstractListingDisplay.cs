using Core.Platform.SDK.Payments;

namespace Game.Offers;

/// <summary>Buys a listing for the screen that shows it.</summary>
public delegate void PurchaseListingDelegate(PlayerStoreView store, PlayerListingView listing);

/// <summary>What shows one listing of a store. It is used again for others.</summary>
public abstract class AbstractListingDisplay : Component
{
    private readonly List<string> _tutorialIds = [];

    public PurchaseListingDelegate? OnPurchase { get; private set; }
    public PlayerListingView? Listing { get; private set; }
    public PlayerStoreView? Store { get; private set; }

    public bool IsBound => Listing is not null && Store is not null;

    public void Set(PlayerStoreView store, PlayerListingView listing, PurchaseListingDelegate? onPurchase = null)
    {
        ForgetTutorialIds();
        (Store, Listing, OnPurchase) = (store, listing, onPurchase);
        Setup(store, listing);
    }

    public void Purchase()
    {
        if (Listing is not null) Purchase(Listing);
    }

    public virtual void Purchase(PlayerListingView listing)
    {
        if (Store is not null) OnPurchase?.Invoke(Store, listing);
    }

    /// <summary>Lets tutorials point at the listing's button.</summary>
    /// <param name="index">When the listing is shown in the place of another.</param>
    protected void RegisterTutorialId(PlayerListingView listing, SceneObject target, int? index = null)
    {
        var id = $"store:{listing.symbol}_{index ?? Store!.listings.IndexOf(listing)}";
        _tutorialIds.Add(id);
        TutorialManager.instance.RegisterTutorialID(id, target);
    }

    protected abstract void Setup(PlayerStoreView store, PlayerListingView listing);

    protected override void OnDisabled()
    {
        ForgetTutorialIds();
        (Store, Listing) = (null, null);
        base.OnDisabled();
    }

    private void ForgetTutorialIds()
    {
        if (TutorialManager.exists)
            foreach (var id in _tutorialIds) TutorialManager.instance.DeregisterTutorialID(id);
        _tutorialIds.Clear();
    }
}
