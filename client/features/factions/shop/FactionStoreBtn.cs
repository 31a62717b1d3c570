/// <summary>At the home of a faction: the way to its shop, with the face of whoever stands at the counter.</summary>
[HomePart(HomeArea.Place, 40)]
public sealed class FactionStoreBtn : Component, IHomePart
{
    private readonly Button factionShopBtn = null!;
    private readonly WebSprite factionShopIcon = null!;
    private readonly WebSprite factionRepIcon = null!;
    private readonly FeatureUnlockDisplay featureUnlock = null!;

    public ISignal?[] Changes => [Character.Get.LocationChanged, Character.Get.LevelChanged];

    private static FactionShopsPlace Shops => GamePlaces.Get<FactionShopsPlace>();

    /// <summary>
    /// Null unless the faction at this location has a shop and has been discovered. Both the
    /// display and the press rely on this one test.
    /// </summary>
    private static Faction? Here => Character.Get.GetFactionForCurrentLocation() is { shop_layout: not null, discovered: true } faction ? faction : null;

    public bool Show()
    {
        if (Here is not { } faction) return false;
        factionShopIcon.ImageRef = faction.representative_icon;
        factionRepIcon.ImageRef = faction.icon;
        // While the shops are locked, the button names the level they need instead of the shop.
        factionShopBtn.Text = Shops.IsLocked ? LanguageManager.Get("FeatureUnlockLabel", Shops.Level) : LanguageManager.Get("HomeFactionStore");
        return true;
    }

    protected override void OnCreated() => featureUnlock.SetFeatureUnlock(Shops.Feature, OpenFactionShop);

    private static void OpenFactionShop()
    {
        // The faction is looked up again at the press, because the captain may have moved since
        // Show ran. Nothing opens where there is no shop.
        if (Here is { } faction) FactionStorePanel.OpenLayout(faction);
    }
}
