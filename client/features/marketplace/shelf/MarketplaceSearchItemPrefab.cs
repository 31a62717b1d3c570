using Game.Archetype;
using Game.Zarod;

namespace Game.Marketplace;

/// <summary>One thing on the shelf: how many the player has, whether he has marked it, and its price.</summary>
public sealed class MarketplaceSearchItemPrefab : Component
{
    private Toggle _wishlistToggle = null!;
    private Text _itemNameTxt = null!;
    private Text _descTxt = null!;
    private SceneObject coin = null!;
    private SceneObject _quantityOwnedObj = null!;
    private Text _numOwnedTxt = null!;
    private MarketplaceGood good = null!;
    private SceneObject chosen = null!;

    private Action? _action;
    private Action<bool>? _toggleWishlistAction;

    public void Set(IZarodInventoryArchetype item, Action action, (string Text, bool IsPrice) descTxt, long? quantity, bool isWishlisted, Action<bool> toggleWishlistAction, bool isSelectedItem)
    {
        // The star is set before anybody listens, or showing it would ask the server.
        _toggleWishlistAction = null;
        _wishlistToggle.SetQuietly(isWishlisted);
        (_action, _toggleWishlistAction) = (action, toggleWishlistAction);
        good.Show(item);
        _itemNameTxt.Value = ((NamedArchetype)item).ShortName;
        _descTxt.Value = descTxt.Text;
        coin.SetActive(descTxt.IsPrice);
        _quantityOwnedObj.SetActive(quantity is not null);
        _numOwnedTxt.Value = FormatUtil.FormatAmount(quantity ?? 0);
        chosen.SetActive(isSelectedItem);
    }

    private void Press() => _action?.Invoke();

    private void ToggleWish(bool isWishlisted) => _toggleWishlistAction?.Invoke(isWishlisted);
}
