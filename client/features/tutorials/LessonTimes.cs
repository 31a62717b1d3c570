using System.Globalization;
using Core.Serialization.SmallerJSON;

/// <summary>
/// Remembers who has shown the captain something, and when: two of them speak in an evening at most, and he plays between. What has to wait
/// comes later. It outlives the program.
/// </summary>
public static class LessonTimes
{
    private const int MostInAnEvening = 2;
    private const char Invitation = '?';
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

    /// <summary>Whoever spoke last may go on, and whoever has begun to show a screen tonight goes on there although somebody else has spoken meanwhile.</summary>
    /// <param name="invites">Whether it would call the player away from home. Where he goes by himself, nobody is silent because another one has called.</param>
    public static bool Allow(string tutorial, bool invites = false)
    {
        var tonight = Last.Where(lesson => (Clock.UtcNow - lesson.Value).Duration() < _evening && (invites || lesson.Key[^1] != Invitation))
            .OrderBy(static lesson => lesson.Value).Select(static lesson => (Tutorial: lesson.Key.TrimEnd(Invitation), lesson.Value)).ToList();
        return tonight.Count == 0 || (invites ? tonight[^1].Tutorial == tutorial : tonight.Exists(lesson => lesson.Tutorial == tutorial))
            || tonight.Select(static lesson => lesson.Tutorial).Distinct().Count(other => other != tutorial) < MostInAnEvening && (Clock.UtcNow - tonight[^1].Value).Duration() >= _playing;
    }

    /// <summary>Whether it has spoken since the start of the game.</summary>
    public static bool WasHeard(string tutorial) => _heard.Contains(tutorial);

    /// <summary>It was cut short, and may speak again before the next start.</summary>
    public static void Repeat(string tutorial) => _heard.Remove(tutorial);

    public static DateTime LastOf(string tutorial) => Last.Where(lesson => lesson.Key.TrimEnd(Invitation) == tutorial).Select(static lesson => lesson.Value).DefaultIfEmpty().Max();

    /// <summary>It speaks now.</summary>
    public static void Note(string tutorial, bool invites = false)
    {
        _heard.Add(tutorial);
        Last[invites ? tutorial + Invitation : tutorial] = Clock.UtcNow;
        Preferences.Set(Key, Json.Serialize(Last.ToDictionary(static lesson => lesson.Key, static lesson => lesson.Value.ToString("O", CultureInfo.InvariantCulture))));
    }

    private static Dictionary<string, DateTime> Read() => Json.Deserialize(Preferences.GetText(Key)) is not IDictionary<string, object?> kept ? []
        : kept.ToDictionary(static lesson => lesson.Key, static lesson => DateTime.TryParse(lesson.Value as string, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var time) ? time : default);
}
