/*
 * Appends events and errors to a local log as they come, each stamped with the time and the
 * current user. User and keys live in memory only and describe the reports written after they were
 * set; the keys go out with errors, not with events.
 */
using System.Text.Json;

namespace Core.Reporting;

/// <summary>Keeps reports on this machine, one JSON object a line. The file starts anew when it has grown too long.</summary>
public sealed class ReportFile : IReporter
{
    /// <summary>
    /// 1 &lt;&lt; 20 is 1,048,576 bytes.
    /// </summary>
    private const long MaxLength = 1 << 20;

    private readonly Dictionary<string, string> _keys = [];
    private string? _user;

    private static string FilePath => Files.Data("reports.log");

    public void SetUser(string id) => _user = id;
    public void SetKey(string key, string value) => _keys[key] = value;

    public void Event(string name, params ReadOnlySpan<(string Key, object Value)> values)
    {
        var parameters = new Dictionary<string, object>();
        // When a name repeats, the last value wins.
        foreach (var (key, value) in values) parameters[key] = value;
        Write(new { time = Clock.UtcNow, user = _user, @event = name, parameters });
    }

    public void Error(Exception exception) => Write(new { time = Clock.UtcNow, user = _user, error = exception.ToString(), keys = _keys });

    private static void Write<T>(T report)
    {
        try
        {
            Directory.CreateDirectory(Files.DataFolder);
            // The length is checked before appending, so the file may pass the limit by one report
            // before the next one deletes it.
            if (new FileInfo(FilePath) is { Exists: true, Length: > MaxLength } old) old.Delete();
            File.AppendAllText(FilePath, JsonSerializer.Serialize(report) + "\n");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.WarnOnce($"Reports cannot be kept: {e.Message}");
        }
    }
}
