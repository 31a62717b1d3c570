using System.Globalization;

/// <summary>The build that is running, as the resource "REVISION" describes it.</summary>
public static class BuildVersion
{
    private const string sLocalBuildNumber = "1.0.0";

    private static readonly string _text = Resources.Text("REVISION") ?? "";

    public static string Revision { get; } = TryReadValue(_text, "COMMIT_SHA", out var value) ? value : "(Local Build)";
    public static string ClientVersion { get; } = TryReadValue(_text, "CLIENT_VERSION", out var value) ? value : sLocalBuildNumber;
    public static int BuildNumber { get; } =
        TryReadValue(_text, "BUILD_NUMBER", out var value) && int.TryParse(value, CultureInfo.InvariantCulture, out var number) ? number : 1;
    public static string Branch { get; } = TryReadValue(_text, "GIT_BRANCH", out var value) ? value : "-";

    /// <summary>The name under which a store carries the game.</summary>
    public static string BundleIdentifier { get; } = TryReadValue(_text, "BUNDLE_IDENTIFIER", out var value) ? value : "";

    /// <summary>The test server that mirrors the real one; empty in a build that knows none.</summary>
    public static string MirrorServer { get; } = TryReadValue(_text, "MIRROR_SERVER", out var value) ? value : "";

    public static bool isLocalBuild => ClientVersion == sLocalBuildNumber;

    public static bool ClientVersionAtLeast(int majorVersion, int minorVersion, int bugFixVersion) =>
        IsAtLeast(ClientVersion, majorVersion, minorVersion, bugFixVersion);

    internal static bool IsAtLeast(string version, int major, int minor, int bugFix)
    {
        var parts = version.Split('.');
        int Part(int i) => i < parts.Length && int.TryParse(parts[i], CultureInfo.InvariantCulture, out var number) ? number : 0;
        return (Part(0), Part(1), Part(2)).CompareTo((major, minor, bugFix)) >= 0;
    }

    /// <summary>Finds a line such as "KEY: value".</summary>
    internal static bool TryReadValue(string text, string key, out string value)
    {
        value = "";
        var start = text.IndexOf(key + ":", StringComparison.Ordinal);
        if (start < 0) return false;
        value = text[(start + key.Length + 1)..].Split('\n', 2)[0].Trim('\r', ' ');
        return true;
    }
}
