using System.Globalization;

/// <summary>Lets those who test the store see it as it will be at another time.</summary>
public static class BuilderExtensions
{
    /// <summary>As the server reads it; null for now.</summary>
    public static string? PlatformTimeOverride { get; private set; }

    public static void SetPlatformTimeOverride(DateTime? moment) =>
        PlatformTimeOverride = moment?.ToString("yyyy-MM-ddTHH:mm:ssZ", CultureInfo.InvariantCulture);

    public static NetMsg.Builder AddPlatformTimeOverride(this NetMsg.Builder builder) =>
        PlatformTimeOverride is null ? builder : builder.Param("time", PlatformTimeOverride);
}
