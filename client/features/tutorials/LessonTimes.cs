using System.Globalization;
using Core.Serialization.SmallerJSON;

/// <summary>
/// Remembers who has shown the captain something, and when: two of them speak in an evening at most, and he plays between. What has to wait
/// comes later. It outlives the program.
/// </summary>
public static class LessonTimes
{
    private const int MostInAnEvening = 2;
    private static readonly TimeSpan _evening = TimeSpan.FromHours(12), _playing = TimeSpan.FromMinutes(10);

    private static readonly HashSet<string> _heard = [];
    private static Dictionary<string, DateTime>? _last;

    private static Dictionary<string, DateTime> Last => _last ??= Read();

    private static string Key => $"lessons.{Account.Instance.id}";

    [ForgetsPlayer]
    public static void Reset()
    {
        _heard.Clear();
        _last = null;
    }

    /// <summary>Whoever spoke last may go on.</summary>
    public static bool Allow(string tutorial)
    {
        var tonight = Last.Where(static lesson => (Clock.UtcNow - lesson.Value).Duration() < _evening).OrderBy(static lesson => lesson.Value).ToList();
        return tonight.Count == 0 || tonight[^1].Key == tutorial
            || tonight.Count(lesson => lesson.Key != tutorial) < MostInAnEvening && (Clock.UtcNow - tonight[^1].Value).Duration() >= _playing;
    }

    /// <summary>Whether it has spoken since the start of the game.</summary>
    public static bool WasHeard(string tutorial) => _heard.Contains(tutorial);

    public static DateTime LastOf(string tutorial) => Last.GetValueOrDefault(tutorial);

    /// <summary>It speaks now.</summary>
    public static void Note(string tutorial)
    {
        _heard.Add(tutorial);
        Last[tutorial] = Clock.UtcNow;
        Preferences.Set(Key, Json.Serialize(Last.ToDictionary(static lesson => lesson.Key, static lesson => lesson.Value.ToString("O", CultureInfo.InvariantCulture))));
    }

    private static Dictionary<string, DateTime> Read() => Json.Deserialize(Preferences.GetText(Key)) is not IDictionary<string, object?> kept ? []
        : kept.ToDictionary(static lesson => lesson.Key, static lesson => DateTime.TryParse(lesson.Value as string, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time) ? time : default);
}
