/*
 * Keeps one view of the player's money and items and brings it up to date from each reply.
 * OnRefresh first merges the reply into that view and then notifies, so subscribers see the merged
 * state. They are handed the service's own view, not a copy, and a later merge changes it under
 * them. The other classes give the shapes of the reply and of the view, in which lists have become
 * dictionaries by id.
 */
namespace Core.Platform.SDK.Inventory;

/// <summary>The money and the items that the platform keeps for the player. Each currency and each kind of item is a scope.</summary>
public sealed class InventoryService(PlatformService platform, IPlatformRequester requester) : PlatformSubscribable<InventoryResponse, InventoryView>(platform, requester, "inventory")
{
    private readonly InventoryView view = new();

    protected override void OnRefresh(InventoryResponse reply)
    {
        MergeView(reply);
        // ToList copies the keys first, so a subscriber that sets off another merge doesn't break
        // this loop.
        foreach (var scope in view.currencies.Keys.Concat(view.items.Keys).ToList()) Notify(scope, view);
        Notify("", view);
    }

    /// <summary>Money that isn't named stays as it was; items that aren't named are gone.</summary>
    private void MergeView(InventoryResponse reply)
    {
        foreach (var currency in reply.currencies) view.currencies[currency.id] = currency.amount;
        view.items.Clear();
        foreach (var group in reply.items)
        {
            // Groups with the same id share a list: two groups "a" with 1 and 2 items give one
            // list of 3.
            if (!view.items.TryGetValue(group.id, out var items)) view.items[group.id] = items = [];
            foreach (var item in group.items)
            {
                var found = new ItemView { id = item.id };
                foreach (var property in item.properties) found.properties[property.name] = property.value;
                items.Add(found);
            }
        }
    }
}

public sealed class InventoryView
{
    public Dictionary<string, long> currencies = [];
    public Dictionary<string, List<ItemView>> items = [];
}

public sealed class ItemView
{
    public string id = "";
    public Dictionary<string, string> properties = [];
}

public sealed class InventoryResponse
{
    public List<Currency> currencies = [];
    public List<ItemGroup> items = [];
}

public sealed class Currency
{
    public string id = "";
    public long amount;
}

public sealed class ItemGroup
{
    public string id = "";
    public List<Item> items = [];
}

public sealed class Item
{
    public string id = "";
    public List<ItemProperty> properties = [];
}
