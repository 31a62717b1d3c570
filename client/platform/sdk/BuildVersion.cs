using System.Globalization;

namespace Core.Build;

/// <summary>The build as the backend platform's client names it. The game's own screens and requests use the other <see cref="global::BuildVersion"/>.</summary>
public static class BuildVersion
{
    private const int LocalBuildNumber = 1;
    private const string LocalVersion = "0.0.0";

    private static readonly string _text = Resources.Text("REVISION") ?? "";

    public static string Revision { get; } = Read(_text, "P4_REVISION:") ?? "(Local Build)";
    public static string ClientVersion { get; } = Read(_text, "CLIENT_VERSION:") ?? LocalVersion;
    public static int BuildNumber { get; } = int.TryParse(Read(_text, "BUILD_NUMBER:"), CultureInfo.InvariantCulture, out var number) ? number : LocalBuildNumber;
    public static string BuildNumberString => BuildNumber.ToString(CultureInfo.InvariantCulture);
    public static string BundleIdentifier { get; } = Read(_text, "BUNDLE_IDENTIFIER:") ?? "";
    public static bool isLocalBuild => ClientVersion == LocalVersion;

    /// <summary>The word after a key; null without the key.</summary>
    internal static string? Read(string text, string key)
    {
        var start = text.IndexOf(key, StringComparison.Ordinal);
        return start < 0 ? null : text[(start + key.Length)..].TrimStart(' ').Split('\r', '\n', ' ')[0];
    }
}
