using Leaderboard;

/// <summary>A captain's place among those who take part in a dispute.</summary>
public sealed class DisputeLeaderboardItem : Component
{
    private readonly Text rankText = null!;
    private readonly Text nameText = null!;
    private readonly Text scoreText = null!;

    public void Init(LeaderboardEntry entry)
    {
        rankText.Value = $"{entry.rank}.";
        nameText.SetPlain(entry.DisplayName);
        scoreText.Value = FormatUtil.FormatAmount(entry.score);
    }
}
