using System.Globalization;

namespace Game.Shop;

/// <summary>Leads to the shop's page on the web, where there is one for this build.</summary>
public sealed class WebStoreTab : Component
{
    private WebSprite _image = null!;
    private string? _url;

    /// <summary>The app store that the build is made for, as the server numbers them.</summary>
    private static ShopConfig.WebStorePlatform Platform => Config.HasString("package_identifier") ? Config.GetString("package_identifier") switch
    {
        var package when package.Contains("amazon", StringComparison.Ordinal) => ShopConfig.WebStorePlatform.Amazon,
        var package when package.Contains("samsung", StringComparison.Ordinal) => ShopConfig.WebStorePlatform.Samsung,
        _ => ShopConfig.WebStorePlatform.Google,
    } : ShopConfig.WebStorePlatform.Google;

    /// <summary>An address that isn't one of the web has no tab.</summary>
    public void Set(ShopConfig.WebStoreConfig? webStore)
    {
        _url = webStore is not null && IsPlatformSupported(webStore.EnabledPlatforms) && Machine.IsWebAddress(webStore.Url) ? webStore.Url : null;
        Object.SetActive(_url is not null);
        _image.ImageRef = webStore?.TabImage;
    }

    public static bool IsPlatformSupported(ShopConfig.WebStorePlatform platforms) => platforms.HasFlag(Platform);

    /// <summary>The page asks for the player's number, so that is on the clipboard then.</summary>
    private void OpenWebStore()
    {
        Clipboard.Text = Account.Instance.kelmid.ToString(CultureInfo.InvariantCulture);
        if (Machine.OpenAddress(_url!)) NotificationPopupPanel.Build().Title(LanguageManager.Get("ShopWebNumber")).Show();
    }
}
