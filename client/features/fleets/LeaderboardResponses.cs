/*
 * Gives leaderboard replies a typed shape, for players and for squadrons. Each Serialize ties wire
 * keys to fields, passed by ref so that the serializer can fill them.
 */
namespace Leaderboard;

public sealed class LeaderboardResponse : ISerializable
{
    public List<LeaderboardEntry> entries = [];
    /// <summary>
    /// The player's own rank comes beside the entries, so nobody has to search the list for it.
    /// </summary>
    public int player_rank;
    public int player_score;

    public void Serialize(IStreamSerializer s)
    {
        s.SerializeList("leaderboard", ref entries);
        s.Serialize("player_rank", ref player_rank);
        s.Serialize("player_score", ref player_score);
    }
}

public sealed class SquadronLeaderboardEntry : ISerializable
{
    public long squad_id;
    public string? name;
    public int rank;
    public int score;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("squad_id", ref squad_id);
        s.Serialize("name", ref name);
        s.Serialize("rank", ref rank);
        s.Serialize("score", ref score);
    }
}

public sealed class SquadronLeaderboardResponse : ISerializable
{
    public List<SquadronLeaderboardEntry> entries = [];

    /// <summary>
    /// The wire key is "leaderboard", not the field's name; renaming the field is harmless,
    /// renaming the key isn't.
    /// </summary>
    public void Serialize(IStreamSerializer s) => s.SerializeList("leaderboard", ref entries);
}

public sealed class SquadronRankResponse : ISerializable
{
    public int squadron_rank;

    public void Serialize(IStreamSerializer s) => s.Serialize("squadron_rank", ref squadron_rank);
}
