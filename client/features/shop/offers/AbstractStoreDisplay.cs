using Core.Platform.SDK.Payments;

namespace Game.Offers;

/// <summary>Moves on to the next listing of a store, or back with -1.</summary>
public delegate void VisitNeighbor(int direction);

/// <summary>Shows a whole store, one listing at a time.</summary>
public abstract class AbstractStoreDisplay : Component
{
    public abstract void Set(PlayerStoreView store, PurchaseListingDelegate onPurchase, int listingIndex);
}

/// <summary>A listing from which the player goes on to its neighbours.</summary>
public interface IListingWithNavigation
{
    void SetStoreNavigation(int index, VisitNeighbor navigator);
}
