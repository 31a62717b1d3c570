using System.Globalization;
using Core.Serialization.SmallerJSON;

namespace Game.Hud;

/// <summary>What has come by itself today, so that it comes once a day, however often the game begins.</summary>
/// <param name="lasts">Whether it has been seen on later days as well.</param>
public sealed class SeenToday(string key, bool lasts = false)
{
    // The player and the day come first: for others and on other days all is new.
    private HashSet<string> Seen => field ??= Json.Deserialize(Preferences.GetText(key)) is List<object?> kept && kept.FirstOrDefault() as string == Owner ? [.. kept.Skip(1).OfType<string>()] : [];

    private string Owner => lasts ? $"{Account.Instance.id}" : string.Create(CultureInfo.InvariantCulture, $"{Account.Instance.id} {Clock.UtcNow:yyyy-MM-dd}");

    public bool Contains(string thing) => Seen.Contains(thing);

    public void Add(string thing)
    {
        if (Seen.Add(thing)) Keep();
    }

    public void Clear()
    {
        Seen.Clear();
        Keep();
    }

    private void Keep() => Preferences.Set(key, Json.Serialize((List<string>)[Owner, .. Seen]));
}
