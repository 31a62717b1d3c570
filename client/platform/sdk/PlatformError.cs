namespace Core.Platform.SDK;

/// <summary>What the platform answers when it refuses.</summary>
public sealed class PlatformError
{
    public long status;
    public string? service = "";
    public string? error = "";
    public string? message = "";
}
