using System.Diagnostics;
using System.Globalization;

namespace CorvaneEngine;

/// <summary>News that the server pushes. The context tells of what kind.</summary>
public sealed class NotificationMsg(IDictionary<string, object?> message)
{
    public readonly string? locale = message.Text("locale");
    public readonly string? messageKey = message.Text("messageKey");
    public readonly List<string>? messageParams = message.Texts("messageParams");
    public readonly string? messageFull = message.Text("messageFull");
    public readonly string? context = message.Text("context");

    /// <summary>The first parameter; 0 when it is no number.</summary>
    public int NumberOrZero => int.TryParse(messageParams?.FirstOrDefault(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>Whether the program has been running since before the moment that the news name.</summary>
    public bool IsAboutThisRun
    {
        get
        {
            var moment = long.Parse(messageParams?.FirstOrDefault() ?? "", NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
            using var process = Process.GetCurrentProcess();
            return process.StartTime.ToUniversalTime() < DateTime.UnixEpoch.AddSeconds(moment);
        }
    }

    /// <summary>A parameter that the news can't do without.</summary>
    public int Number(int place) => int.Parse(messageParams?.ElementAtOrDefault(place) ?? "", NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
}
