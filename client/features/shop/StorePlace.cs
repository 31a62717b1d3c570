/*
 * Gives three of the shop's stores a place each: a subclass only passes its store and a text, and
 * the base opens ShopPanel there.
 */
using Game.Shop;

/// <summary>A store of the shop that sells crew members.</summary>
public abstract class StorePlace(string store, string text) : GamePlace(null, "portal")
{
    /// <summary>
    /// The word is the same store that Open passes on, so one argument settles both.
    /// </summary>
    public override (string Word, string Text)? Source => (store, text);

    public override void Open(Action? back) => ShopPanel.OpenAsync(back, store).Forget();
}

public sealed class CrewStorePlace() : StorePlace(ShopPanel.CrewStore, "StoreCrew")
{
    public override IReadOnlyList<string> Messages => ["Storefront"];
}

public sealed class VisitorsStorePlace() : StorePlace(ShopPanel.VisitorsStore, "StoreVisitors");

public sealed class HonorStorePlace() : StorePlace(ShopPanel.HonorStore, "StoreHonor");
