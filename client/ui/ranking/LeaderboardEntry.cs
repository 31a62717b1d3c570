/*
 * Carries one player's standing to and from a stream and shows it to lists through
 * IPlayerDisplayInfo. The properties only pass on fields, declared here or inherited, so they show
 * whatever Serialize last put there.
 */
namespace Leaderboard;

public sealed class LeaderboardEntry : PlayerBasic, IPlayerDisplayInfo
{
    public int rank;
    public int score;
    public ImageRef? background;
    public AssetBundleReference? material;

    public string? DisplayName => displayName;
    public int PlayerId => playerId;
    public int Level => level;
    public ImageRef? Avatar => avatar;
    public ImageRef? Background => background;
    public AssetBundleReference? Material => material;

    /// <summary>The text of a rank; "Unranked" below 1.</summary>
    public static string RankText(int rank) => rank < 1 ? LanguageManager.Get("Unranked") : FormatUtil.FormatAmount(rank);

    public string GetRankString() => RankText(rank);

    public override void Serialize(IStreamSerializer s)
    {
        // The inherited fields go first; passed by ref, a field can be filled as well as written
        // out.
        base.Serialize(s);
        s.Serialize("rank", ref rank);
        s.Serialize("score", ref score);
        s.Serialize("background", ref background);
        s.Serialize("material", ref material);
    }
}
