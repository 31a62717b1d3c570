using System.Text.Json;

/// <summary>The longest shape of panels that set none themselves.</summary>
public sealed record UIAspectLimiterSettings(int AspectMin, int AspectMax)
{
    private const string BundleName = "defaultaspectlimitersettings";

    /// <summary>Null until the settings have been loaded.</summary>
    public static UIAspectLimiterSettings? DefaultSettings { get; private set; }

    public static async Task LoadDefaultSettings()
    {
        if (await AssetBundleManager.LoadAssetAsync<string>(BundleName, BundleName) is { } json)
            DefaultSettings = JsonSerializer.Deserialize<UIAspectLimiterSettings>(json, JsonSerializerOptions.Web);
    }

    internal static void Reset() => DefaultSettings = null;
}
