namespace Core.Platform.SDK;

public static class AdvertisingIdentifier
{
    /// <summary>Null where there is none, as on a desktop.</summary>
    public static Promise<string?> GetIdentifier() => Promise<string?>.Successful(null);
}
