/*
 * Holds a division's ranking as the server sends it, and remembers when it was last serialized so
 * that its age can be told. Each entry also serves as the display info of its player, handing its
 * own fields to whatever draws a player.
 */
using Leaderboard;

namespace Pvp;

/// <summary>The ranking of a division's players.</summary>
public sealed class PVPLeaderboard : ISerializable
{
    private const double FreshSeconds = 70;

    /// <summary>The id of the division.</summary>
    public int id;
    public LeaderboardEntry[] rankings = [];
    private double _lastSerializeTime;

    public double SecondsSinceSerialize => Clock.UnscaledTime - _lastSerializeTime;
    /// <summary>
    /// Strictly more than the limit: at exactly 70 seconds the ranking still counts as fresh.
    /// </summary>
    public bool ReasonablyStale => SecondsSinceSerialize > FreshSeconds;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.SerializeArray("rankings", ref rankings);
        // Unscaled time, so the age does not depend on the speed of the game.
        _lastSerializeTime = Clock.UnscaledTime;
    }
}

public sealed class LeaderboardEntry : ISerializable, IPlayerDisplayInfo
{
    /// <summary>The id of the player's character.</summary>
    public int id;
    /// <summary>
    /// Not interchangeable with id: LeaderboardListItem compares id with the player's own character
    /// and sends it to inspect a defender.
    /// </summary>
    public int playerId;
    public int rank;
    public int level;
    public string name = "";
    public ImageRef? icon;
    public ImageRef? background;
    public AssetBundleReference? material;

    public string DisplayName => name;
    public int PlayerId => playerId;
    public int Level => level;
    public ImageRef? Avatar => icon;
    public ImageRef? Background => background;
    public AssetBundleReference? Material => material;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("player_id", ref playerId);
        s.Serialize("rank", ref rank);
        s.Serialize("level", ref level);
        s.SerializeOrEmpty("name", ref name);
        s.Serialize("icon", ref icon);
        s.Serialize("background", ref background);
        s.Serialize("material", ref material);
    }
}
