/// <summary>What the player has earned, and what there is still to win.</summary>
public sealed partial class GameEvent
{
    long ThresholdRewardOwner.VictoryPoints => victory_points;
    long ThresholdRewardOwner.ClaimedVictoryPoints => claimed_threshold_reward_points;
    ThresholdReward[]? ThresholdRewardOwner.ThresholdRewards => ThresholdRewards;

    /// <summary>How far the player is from the last threshold to the next.</summary>
    public float NormalizedThresholdProgress =>
        next_threshold_points == last_threshold_points ? 1
        : (float)(victory_points - last_threshold_points) / (next_threshold_points - last_threshold_points);

    public Reward? BestReward => FindRewardsForRank(1)?.FirstOrDefault();

    public List<Reward> AllUnclaimedRewards
    {
        get
        {
            var rewards = unclaimed_threshold_rewards.ToList();
            if (victory_points <= 0) return rewards;
            foreach (var phase in phases)
            {
                foreach (var goal in phase.goals) goal.FindUnclaimedRewards(rewards);
                if (phase.end_time.SecondsFromNow > 0) break;
            }
            return rewards;
        }
    }

    public Reward[]? FindRewardsForRank(int rank) => rankBrackets.RewardsForRank(rank);
}
