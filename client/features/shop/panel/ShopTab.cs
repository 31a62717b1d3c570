namespace Game.Shop;

/// <summary>The tab of a store. The chosen one is higher, and shows a picture.</summary>
public sealed class ShopTab : Component
{
    private Toggle _toggle = null!;
    private Text _title = null!;
    private WebSprite _image = null!;
    private NotificationIcon _notificationBadge = null!;

    public Toggle Toggle => _toggle;
    public ShopConfig.Store? Store { get; private set; }

    /// <summary>Where the player was when the tab was left.</summary>
    public float ScrollPosition { get; set; }

    /// <summary>Null for a tab that isn't needed.</summary>
    public void Set(ShopConfig.Store? store)
    {
        Store = store;
        Object.SetActive(store is not null);
        _title.Value = store?.TabTitle ?? "";
        _image.ImageRef = store?.TabImage;
    }

    public void SetCount(int count) => _notificationBadge.SetCount(count);
}
