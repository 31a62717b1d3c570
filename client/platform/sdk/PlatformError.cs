namespace Core.Platform.SDK;

/// <summary>The platform's answer when it refuses a request.</summary>
public sealed class PlatformError
{
    public long status;
    public string? service = "";
    public string? error = "";
    public string? message = "";
}
