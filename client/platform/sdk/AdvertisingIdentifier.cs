namespace Core.Platform.SDK;

public static class AdvertisingIdentifier
{
    /// <summary>The identifier; null on a desktop, which has none.</summary>
    public static Promise<string?> GetIdentifier() => Promise<string?>.Successful(null);
}
