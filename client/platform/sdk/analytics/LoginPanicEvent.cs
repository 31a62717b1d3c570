namespace Core.Platform.SDK.Analytics;

/// <summary>Reports that the start of the game failed.</summary>
public sealed class LoginPanicEvent : CoreEvent
{
    /// <param name="retry">Whether the start is tried again.</param>
    public LoginPanicEvent(string step, string error, bool retry)
        : base("loading", "login_panic", new Dictionary<string, object?> { ["step"] = step, ["error"] = error, ["retry"] = retry }) =>
        Log.Error($"LOGIN PANIC ({(retry ? "retry" : "terminal")}): {step} {error}");
}
