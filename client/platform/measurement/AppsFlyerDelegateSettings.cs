using System.Text.Json;

namespace Kelm.Scripts.IAP;

/// <summary>Which missions count for outside services that measure where players come from.</summary>
public sealed class AppsFlyerDelegateSettings(string[]? missionsToTrack)
{
    public const string BundleName = "appsflyerdelegatesettings";

    private readonly HashSet<string> _missionsHashSet = [.. missionsToTrack ?? []];

    /// <summary>Null until they have been loaded.</summary>
    public static AppsFlyerDelegateSettings? DefaultSettings { get; set; }

    public string[] missionsToTrack { get; } = missionsToTrack ?? [];

    public static async Task LoadDefaultSettings()
    {
        var json = await AssetBundleManager.LoadAssetAsync<string>(BundleName, BundleName);
        DefaultSettings = json is null ? null : JsonSerializer.Deserialize<AppsFlyerDelegateSettings>(json, JsonSerializerOptions.Web);
    }

    /// <summary>Takes the mission's symbol.</summary>
    public static bool ShouldTrackMission(string missionId) => DefaultSettings?._missionsHashSet.Contains(missionId) == true;
}
