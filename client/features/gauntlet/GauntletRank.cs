/*
 * Fills the lines of the gauntlet's ranking. GauntletRankSource is asked by index and passes the
 * entry, the contest's reward for its rank and whether it is the player's to GauntletRank.Set. Set
 * writes all its fields on each call, so a line can be filled again without keeping anything of
 * the entry before.
 */
using Leaderboard;

/// <summary>A line on the gauntlet's board: a rank, who holds it, and the boxes that it brings.</summary>
public sealed class GauntletRank : Component
{
    private readonly Box back = null!;
    private readonly Text rankTxt = null!;
    private readonly CrewAvatarDisplay face = null!;
    private readonly Text nameTxt = null!;
    private readonly Text scoreTxt = null!;
    private readonly WebSprite box = null!;
    private readonly Text countTxt = null!;

    public void Set(LeaderboardEntry entry, RankReward? reward, bool isOwn)
    {
        (back.Color, back.Edge) = (isOwn ? Color.Parse("#6B4A14F2") : Color.Parse("#FFF3DC0D"), isOwn ? 2 : 0);
        rankTxt.Value = FormatUtil.FormatAmount(entry.rank);
        face.SetFromPlayerDisplayInfo(entry);
        nameTxt.SetPlain(entry.DisplayName);
        scoreTxt.Value = FormatUtil.FormatAmount(entry.score);
        // Ranks that bring nothing hide the box and get an empty count; a quantity of 3 reads
        // "×3".
        box.Object.SetActive(reward is not null);
        box.ImageRef = reward?.LootBoxImageRef;
        countTxt.Value = reward is null ? "" : $"×{reward.quantity}";
    }

    private void Explain() => ItemInfoPopup.ShowLootBoxes();
}

/// <summary>The lines of a part of the ranking.</summary>
internal sealed class GauntletRankSource(LeaderboardEntry[] entries, ContestData contest) : IRankingSource
{
    public int Count => entries.Length;

    /// <summary>
    /// Found once, when the source is made, and -1 if the player is not among these entries.
    /// </summary>
    public int OwnIndex { get; } = Array.FindIndex(entries, IsOwn);

    public void SetItem(SceneObject view, int index) =>
        view.Get<GauntletRank>()!.Set(entries[index], contest.GetRewardDescriptionForRank(entries[index].rank), IsOwn(entries[index]));

    private static bool IsOwn(LeaderboardEntry entry) => entry.kelmid == Account.Instance.kelmid;
}
