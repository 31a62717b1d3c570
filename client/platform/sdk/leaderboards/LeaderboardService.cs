using System.Globalization;

namespace Core.Platform.SDK.Leaderboards;

/// <summary>The platform's rankings, of players or of groups. Each is a board with an id.</summary>
public sealed class LeaderboardService(PlatformService platform, IPlatformRequester requester)
{
    private const long TTL_MS = 60 * 1000;

    private readonly Dictionary<string, UserDataCache<RankEntry>> caches = [];

    /// <summary>A part of a board.</summary>
    /// <param name="focus">Whose surroundings to show in place of the first places.</param>
    /// <param name="outlier">Who is shown as well, wherever he stands.</param>
    public Promise<LeaderBoardView> GetBoard(string boardId, int from, int max, long? focus = null, long? outlier = null)
    {
        var query = $"from={from}&max={max}" + (focus is null ? "" : $"&focus={focus}") + (outlier is null ? "" : $"&outlier={outlier}");
        return requester.Request<LeaderBoardV2ViewResponse>(Method.GET, $"{Path(boardId)}/view?{query}", null, true).Map(reply => reply.lb);
    }

    /// <summary>Where a player stands. Who is not on the board has rank 0.</summary>
    public Promise<RankEntry?> GetUser(string boardId, long gamerTag) => GetCache(boardId).Get(gamerTag);

    public Promise<EmptyResponse> SetScore(string boardId, double score) =>
        requester.Request<EmptyResponse>(Method.PUT, string.Create(CultureInfo.InvariantCulture, $"{Path(boardId)}/entry?id={platform.User.id}&score={score}"), null, true);

    public UserDataCache<RankEntry> GetCache(string boardId)
    {
        if (!caches.TryGetValue(boardId, out var cache)) caches[boardId] = cache = new("Leaderboard." + boardId, TTL_MS, ids => Resolve(boardId, ids));
        return cache;
    }

    private static string Path(string boardId) => $"/object/leaderboards/{Uri.EscapeDataString(boardId)}";

    private Promise<Dictionary<long, RankEntry>> Resolve(string boardId, List<long> ids)
    {
        // The list serves the next batch, too.
        long[] wanted = [.. ids];
        return requester.Request<LeaderBoardV2ViewResponse>(Method.GET, $"{Path(boardId)}/ranks?ids={string.Join(',', wanted)}", null, true).Map(reply =>
        {
            var ranks = reply.lb.ToDictionary();
            return wanted.Distinct().ToDictionary(id => id, id => ranks.GetValueOrDefault(id) ?? new() { gt = id });
        });
    }
}

public sealed class LeaderBoardV2ViewResponse
{
    public LeaderBoardView lb = new();
}

public sealed class LeaderBoardView
{
    public long boardsize;
    public RankEntry? rankgt;
    public List<RankEntry> rankings = [];

    public Dictionary<long, RankEntry> ToDictionary()
    {
        Dictionary<long, RankEntry> ranks = [];
        foreach (var entry in rankings) ranks[entry.gt] = entry;
        return ranks;
    }
}

public sealed class RankEntry
{
    /// <summary>The player or the group.</summary>
    public long gt;
    public long rank;
    public double score;
    public RankEntryStat[]? stats;
    public RankEntryColumns columns = new();

    public string? GetStat(string name) => stats?.FirstOrDefault(stat => stat.name == name)?.value;

    public double GetDoubleStat(string name, double fallback = 0) => double.TryParse(GetStat(name), CultureInfo.InvariantCulture, out var value) ? value : fallback;
}

public sealed class RankEntryStat
{
    public string name = "";
    public string value = "";
}

public sealed class RankEntryColumns
{
    public long score;
}
