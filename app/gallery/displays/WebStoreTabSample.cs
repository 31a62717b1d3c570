/*
 * Shows the web store's tab with an address from the configuration, a picture, and Google as the
 * enabled platform.
 */
using Game.Shop;

namespace App;

internal sealed class WebStoreTabSample : Sample
{
    protected override void Show() => Add<WebStoreTab>("WebStoreTab").Set(new()
    {
        Url = Config.GetString("help_center_url"),
        EnabledPlatforms = ShopConfig.WebStorePlatform.Google,
        TabImage = new("items/glow_crystal_3"),
    });
}
