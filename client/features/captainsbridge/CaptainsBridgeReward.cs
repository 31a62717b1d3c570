namespace Game.CaptainsBridge;

/// <summary>A reward at its place on a level's track.</summary>
public sealed record CaptainsBridgeReward(Reward Reward, bool IsLast, bool Locked, bool Claimed, float Progress)
{
    /// <summary>The rewards of a level, for a captain whose progress in it goes from 0 to 1.</summary>
    public static List<CaptainsBridgeReward> Track(IReadOnlyList<Reward> rewards, float progress, IReadOnlyCollection<int> claimed) =>
        [.. rewards.Select((reward, i) =>
        {
            var (from, to) = ((float)i / rewards.Count, (i + 1f) / rewards.Count);
            return new CaptainsBridgeReward(reward, i + 1 == rewards.Count, progress < to, claimed.Contains(i),
                progress >= to ? 1 : progress > from ? (progress - from) / (to - from) : 0);
        })];
}
