using Pvp;
using VirtualList;

/// <summary>What the ranks of a league win in a month, the best first.</summary>
public sealed class PvpRewards : Component
{
    private readonly RankingList tiers = null!;

    private Division? _division;

    /// <summary>How many months ahead; 0 for the one that runs.</summary>
    public int MonthOffset { get; set; }

    public void Open(Division division) => _division = division;

    public void Clear()
    {
        _division = null;
        tiers.RemoveSource();
    }

    public void PopulateRewardTiers()
    {
        if (_division?.RewardTiersWithMonthOffset(MonthOffset) is not { } known)
        {
            tiers.RemoveSource();
            return;
        }
        var (division, size, before) = (_division, _division.SizeForRewardCalculation, 0);
        var rungs = new List<RankingTier>();
        foreach (var tier in known)
        {
            var last = tier.PredictedRank(size);
            var isOwn = MonthOffset == 0 && before < division.rank && last >= division.rank;
            rungs.Add(new(tier.percentage < 100 ? LanguageManager.Get("PvpTopReward", tier.percentage) : LanguageManager.Get("ArenaEverybody"), tier.rewards, isOwn ? TierState.Own : TierState.Other) { Note = RanksOf(before + 1, last) });
            before = last;
        }
        tiers.SetSourceAndCenterOn(new SimpleSource<RankingTier, RankingTierRow>(rungs), Math.Max(0, rungs.FindIndex(rung => rung.State == TierState.Own)));
    }

    /// <summary>None when the league is too small for anybody to be among them.</summary>
    private static string RanksOf(int first, int last)
    {
        if (last < first) return "";
        return $"{LanguageManager.Get("PVPRankingsText")} {FormatUtil.Range(first, last)}";
    }
}
