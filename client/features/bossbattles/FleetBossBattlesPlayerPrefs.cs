using System.Globalization;
using Core.Serialization.SmallerJSON;
using Kelm.Scripts.Utility;

namespace Game.FleetBossBattles;

/// <summary>What this device remembers of the battles: which announcements the player has seen, and where he has attacked.</summary>
public static class FleetBossBattlesPlayerPrefs
{
    private const string StartsKey = "fbb_latest_starting_anumation_showed_key";
    private const string CombosKey = "fbb_combo_restart_key";

    /// <summary>The battles that the player has attacked, by the numbers of their status.</summary>
    public static PlayerPrefsList LatestAttacks { get; } = new("fbb_latest_attacks_key");

    /// <summary>The bosses whose end the player has seen already, since it was his blow.</summary>
    public static PlayerPrefsList KillingBlows { get; } = new("fbb_killing_blows_key");

    /// <summary>By the battle's symbol when its start was last announced, in seconds since 1970.</summary>
    public static Dictionary<string, long> GetLastStartingAnimationsShowedAt()
    {
        Dictionary<string, long> moments = [];
        foreach (var (symbol, value) in Read(StartsKey))
            if (TryConvertToLong(value, out var moment)) moments[symbol] = moment;
        return moments;
    }

    public static void SaveLastStartingAnimationsShowedAt(Dictionary<string, long> moments) => Write(StartsKey, moments);

    /// <summary>By the number of a battle's status how many closed chains have been announced.</summary>
    public static Dictionary<string, object?> GetSavedMap() => Read(CombosKey);

    public static void SaveMap(Dictionary<string, object?> map) => Write(CombosKey, map);

    public static void RemoveBattleById(int statusId)
    {
        var map = GetSavedMap();
        if (map.Remove(statusId.ToString(CultureInfo.InvariantCulture))) SaveMap(map);
    }

    public static bool TryConvertToLong(object? value, out long number)
    {
        number = value switch { long whole => whole, int whole => whole, double real => (long)real, float real => (long)real, _ => 0 };
        return value is long or int or double or float || value is string text && long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);
    }

    /// <summary>Another captain's battles may have the same numbers.</summary>
    public static void Clear()
    {
        (LatestAttacks.Value, KillingBlows.Value) = ([], []);
        Preferences.Delete(StartsKey);
        Preferences.Delete(CombosKey);
    }

    private static Dictionary<string, object?> Read(string key) =>
        Json.Deserialize(Preferences.GetText(key)) is IEnumerable<KeyValuePair<string, object?>> map ? new(map) : [];

    private static void Write(string key, object map)
    {
        Preferences.Set(key, Json.Serialize(map));
        Preferences.Save();
    }
}
