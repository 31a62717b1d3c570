using System.Diagnostics;
using System.Globalization;
using System.Text;

namespace Utility;

/// <summary>When named loads began and ended, and how much they brought. Look at <see cref="isOn"/> before you record.</summary>
public sealed class LoadProfile
{
    private static readonly DateTime _begin = Process.GetCurrentProcess().StartTime;

    private readonly OrderedDictionary<string, ProfileNode> events = [];

    public static LoadProfile instance { get; } = new();
    public static bool isOn { get; set; }

    private static float Now => (float)(DateTime.Now - _begin).TotalSeconds;

    /// <summary>An earlier load of the name stays in the table, with its start time behind its name.</summary>
    public void RecordStart(string op) => Start(op);

    public void RecordMiddle(string op) => NodeOf(op).middle = Now;

    public void RecordEnd(string op) => NodeOf(op).end = Now;

    public void RecordBytes(string op, ulong bytes) => NodeOf(op).bytes = bytes;

    public string GetLog()
    {
        var text = new StringBuilder("op\tstart\tmid\tend\tbytes\n");
        foreach (var (op, node) in events)
            text.Append(CultureInfo.InvariantCulture, $"{op}\t{node.start}\t{node.middle}\t{node.end}\t{node.bytes}\n");
        return text.ToString();
    }

    private ProfileNode NodeOf(string op) => events.TryGetValue(op, out var node) ? node : Start(op);

    private ProfileNode Start(string op)
    {
        if (events.TryGetValue(op, out var earlier)) events[string.Create(CultureInfo.InvariantCulture, $"{op}_{earlier.start}")] = earlier;
        var now = Now;
        return events[op] = new() { start = now, middle = now };
    }

    /// <summary>A load, with its times in seconds since the program began.</summary>
    private sealed class ProfileNode
    {
        public float start, middle, end;
        public ulong bytes;
    }
}
