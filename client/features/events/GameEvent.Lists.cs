/// <summary>What ranks and points win, as lists show it.</summary>
public sealed partial class GameEvent
{
    /// <summary>What the ranks of captains win, with the player's own marked; null when that can't be had, which the player is told.</summary>
    public async Task<RankBracketSource?> CreateRankBracketSourceAsync()
    {
        var reply = await EventMessages.Leaderboard(instance_id, 1, EventMessages.Centered).SendAsync(lockUI: false);
        // The error test must come before the reply is read as a leaderboard. After an error the
        // caller gets null; missing brackets alone give an empty list instead.
        return ErrorPanel.TryHandleError(reply) ? null : new(rankBrackets ?? [], Ephemeral.DeserializeResponse<Leaderboard.LeaderboardResponse>(reply).player_rank);
    }

    /// <summary>The same for squadrons. Without one there is no rank.</summary>
    public async Task<RankBracketSource?> CreateSquadronRankBracketSourceAsync()
    {
        // Without a squadron no request is sent. The brackets are still listed, with rank 0, which
        // lies below any bracket that starts at 1 and so marks none.
        if (Account.Instance.GetSquadId < 1) return new(squadronRankBrackets ?? [], 0);
        var reply = await EventMessages.SquadronRank(instance_id).SendAsync(lockUI: false);
        return ErrorPanel.TryHandleError(reply) ? null : new(squadronRankBrackets ?? [], Ephemeral.DeserializeResponse<Leaderboard.SquadronRankResponse>(reply).squadron_rank);
    }

    public ThresholdRewardSource CreateThresholdRewardSource() => new(this);

    public sealed class RankBracketSource(RankBracket[] brackets, int rank) : IRankingSource
    {
        public int Count => brackets.Length;
        /// <summary>
        /// Searches again at each access, and SetItem asks once per row. When no bracket holds the
        /// rank it is -1, which equals no row's index, so no row is marked as the player's own.
        /// </summary>
        public int OwnIndex => Array.FindIndex(brackets, bracket => bracket.ContainsRank(rank));

        public void SetItem(SceneObject view, int index) => view.Get<RankingTierRow>()!.Set(new(TitleOf(brackets[index]), brackets[index].rewards, index == OwnIndex ? TierState.Own : TierState.Other));

        /// <summary>
        /// The single rank is tested first: 1 to 1 names one rank, 101 to -1 is open-ended, and 2
        /// to 10 is a range.
        /// </summary>
        private static string TitleOf(RankBracket bracket) => bracket.first == bracket.last ? LanguageManager.Get("GameEventRankRewardSingular", bracket.first)
            : bracket.last == -1 ? LanguageManager.Get("GameEventRankRewardDefault", bracket.first)
            : LanguageManager.Get("GameEventRankRewardRange", bracket.first, bracket.last);
    }

    /// <summary>
    /// Serves the event's own thresholds and those of a phase goal alike, since both are a
    /// ThresholdRewardOwner.
    /// </summary>
    public sealed class ThresholdRewardSource(ThresholdRewardOwner owner) : VirtualList.IListSource
    {
        /// <summary>
        /// The array is taken once, while the points are read from the owner at each call. Progress
        /// therefore shows when a row is set again, but a new array given to the owner needs a new
        /// source.
        /// </summary>
        private readonly ThresholdReward[] _steps = owner.ThresholdRewards ?? [];

        public int Count => _steps.Length;

        /// <summary>The first step that has not been claimed.</summary>
        public int FindInterestingIndex() => Math.Max(0, Array.FindIndex(_steps, step => step.points > owner.ClaimedVictoryPoints));

        public void SetItem(SceneObject view, int index)
        {
            var step = _steps[index];
            // Claimed is tested before reached, because a claimed step is normally reached too.
            // With 100 claimed and 250 points, the steps at 100, 200 and 300 become Claimed,
            // Claimable and Other.
            var state = owner.ClaimedVictoryPoints >= step.points ? TierState.Claimed : owner.VictoryPoints >= step.points ? TierState.Claimable : TierState.Other;
            view.Get<RankingTierRow>()!.Set(new(FormatUtil.FormatAmount(step.points), step.rewards, state));
        }
    }
}
