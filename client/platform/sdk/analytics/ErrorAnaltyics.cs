using Core.Platform.SDK;
using Core.Platform.SDK.Analytics;
using Core.Service;

/// <summary>Reports logged errors to the backend platform, for players whom the server asks it of. Repetitions count once.</summary>
public static class ErrorAnaltyics
{
    private const int LOGGED_ERRORS_BUFFER_SIZE = 16;

    private static readonly List<string> _errorsLogged = [];
    private static bool _enabled;

    public static void SetEnabled(bool enabled)
    {
        if (enabled == _enabled) return;
        _enabled = enabled;
        if (enabled) Log.Written += Watch;
        else Log.Written -= Watch;
    }

    public static void HandleLog(string message, string stackTrace, LogLevel logType)
    {
        if (logType < LogLevel.Error || _errorsLogged.Contains(message)) return;
        _errorsLogged.Add(message);
        if (_errorsLogged.Count > LOGGED_ERRORS_BUFFER_SIZE) _errorsLogged.RemoveAt(0);
        ServiceManager.ResolveIfExists<PlatformService>()?.Analytics.TrackEvent(new CoreEvent("log_error", "uncaught_error", new Dictionary<string, object?>
        {
            ["message"] = message,
            ["stack"] = stackTrace,
            ["platform"] = Machine.Platform,
        }), sendImmediately: true);
    }

    /// <summary>Whether errors may be reported the server says for each player.</summary>
    [ForgetsPlayer]
    internal static void Reset()
    {
        SetEnabled(false);
        _errorsLogged.Clear();
    }

    // Any thread may log.
    private static void Watch(LogEntry entry) => Loop.Post(() => HandleLog(entry.Message, entry.Exception?.StackTrace ?? "", entry.Level));
}
