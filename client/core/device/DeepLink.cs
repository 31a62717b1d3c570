namespace Core.OS;

/// <summary>The link that the program was started with, and its parameters.</summary>
public static class DeepLink
{
    private static bool _hasFetchedUrl;
    private static string? _initialUrl;
    private static string? _dynamicUrl;

    /// <summary>A parameter of the link at the start, as it stands there.</summary>
    public static string GetParameter(string name, string defaultValue = "")
    {
        EnsureInitialUrl();
        return ExtractParameterFromUrl(_initialUrl, name, defaultValue);
    }

    /// <summary>A parameter of the latest link.</summary>
    public static string GetDynamicParameter(string name, string defaultValue = "")
    {
        EnsureInitialUrl();
        return ExtractParameterFromUrl(_dynamicUrl, name, defaultValue);
    }

    /// <summary>Looks for a new link, when the program comes back to the front.</summary>
    public static void RefreshUrl()
    {
        EnsureInitialUrl();
        _dynamicUrl = Machine.LaunchLink;
    }

    internal static void Reset() => _hasFetchedUrl = false;

    private static void EnsureInitialUrl()
    {
        if (_hasFetchedUrl) return;
        _initialUrl = _dynamicUrl = Machine.LaunchLink;
        _hasFetchedUrl = true;
    }

    private static string ExtractParameterFromUrl(string? url, string name, string defaultValue)
    {
        if (url?.Split('?') is not [_, var query]) return defaultValue;
        foreach (var parameter in query.Split('&'))
            if (parameter.Split('=') is [var key, var value, ..] && key.Equals(name, StringComparison.OrdinalIgnoreCase)) return value;
        return defaultValue;
    }
}
