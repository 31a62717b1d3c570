using Engine;
using VirtualList;

namespace App;

/// <summary>Tiers of a ranking, one of them the captain's own; steps of points, of which he has claimed the first.</summary>
internal sealed class RankingTierSample : Sample
{
    protected override void Show()
    {
        var tiers = Add<RankingList>("RankingList", width: 760, height: 680);
        Classes.Add(nameof(RankingTierRow));
        (tiers.tilePrefab, tiers.cellSize, tiers.spacing) = ("RankingTier", 120, 16);
        Reward[] rewards = [.. Account.Instance.adaptiveOffer.items, .. Character.Get.BeholdRewardRolls.SelectMany(roll => roll.Options)];
        tiers.SetSource(new SimpleSource<RankingTier, RankingTierRow>(
        [
            new("Top 1 %", rewards, TierState.Other) { Note = "Rank 1–23" },
            new("Top 10 %", rewards[..3], TierState.Own) { Note = "Rank 24–231" },
            new("5,000", rewards[..2], TierState.Other),
            new("2,500", rewards[1..3], TierState.Claimable) { Note = "Reached" },
            new("1,000", rewards[..1], TierState.Claimed) { Note = "Claimed" },
        ]));
    }
}
