using System.Collections.Concurrent;

namespace Engine;

public enum LogLevel { Info, Warning, Error, Exception }

public readonly record struct LogEntry(LogLevel Level, string Message, Exception? Exception);

/// <summary>The one log. It goes to the console and to whoever listens.</summary>
public static class Log
{
    private static readonly ConcurrentDictionary<string, bool> _said = new();

    public static event Action<LogEntry>? Written;

    public static void Info(string message) => Write(new(LogLevel.Info, message, null));
    public static void Warning(string message) => Write(new(LogLevel.Warning, message, null));
    public static void Error(string message) => Write(new(LogLevel.Error, message, null));

    public static void Exception(Exception exception, string? where = null) =>
        Write(new(LogLevel.Exception, where is null ? exception.Message : $"{where}: {exception.Message}", exception));

    /// <summary>Logs a warning once, for faults that show in every frame, such as a missing picture.</summary>
    public static void WarnOnce(string message)
    {
        if (_said.TryAdd(message, true)) Warning(message);
    }

    internal static void Reset()
    {
        _said.Clear();
        Written = null;
    }

    private static void Write(LogEntry entry)
    {
        var console = entry.Level >= LogLevel.Warning ? Console.Error : Console.Out;
        console.WriteLine(entry.Exception is null ? $"{entry.Level}: {entry.Message}" : $"{entry.Level}: {entry.Message}\n{entry.Exception}");
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            // A listener that fails must not bring down what it was told about, nor log itself for ever.
            try { listener(entry); }
            catch (Exception e) { Console.Error.WriteLine($"A log listener failed: {e}"); }
        }
    }
}
