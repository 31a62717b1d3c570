namespace Pley.Connect;

/// <summary>A code to type on the portal's page while it holds.</summary>
public sealed record CodeGenerationSuccess(string RequestId, string UserCode, DateTime ExpiresAt) : CodeGenerationResult
{
    public bool StillValid => ExpiresAt > Clock.UtcNow;
    public TimeSpan TimeRemaining => ExpiresAt - Clock.UtcNow;
}
