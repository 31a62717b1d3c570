/// <summary>Copies the log into a file of the developer's choice, behind what it already holds.</summary>
public sealed class VxlSteamLogHandler : Component
{
    /// <summary>The preference that holds the path of the file.</summary>
    public const string logPathKey = "log_file_path";

    private TextWriter? _writer;

    protected override void OnStarted()
    {
        if (Preferences.GetText(logPathKey) is not { Length: > 0 } path) return;
        // Any thread may log.
        _writer = TextWriter.Synchronized(new StreamWriter(path, append: true) { AutoFlush = true });
        _writer.Write("\n\n=============== VXL Steam Log Started ================\n\n");
        Object.SurvivesLoads = true;
        Log.Written += HandleLog;
    }

    protected override void OnDestroyed()
    {
        Log.Written -= HandleLog;
        _writer?.Dispose();
    }

    private void HandleLog(LogEntry entry) =>
        _writer!.Write($"\n {Clock.ToLocal(Clock.UtcNow):yyyy-MM-dd HH:mm:ss} {entry.Level} \n {entry.Message}\n {entry.Exception?.StackTrace}");
}
