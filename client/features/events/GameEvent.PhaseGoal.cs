public sealed partial class GameEvent
{
    /// <summary>What is to be reached in a phase, often for one of several factions.</summary>
    public sealed class PhaseGoal : ThresholdRewardOwner, ISerializable
    {
        public int id;
        /// <summary>
        /// -1 stands for no faction; Phase.NoGoalChoice relies on it.
        /// </summary>
        public int faction_id;
        public string? flavor;
        public long victory_points;
        /// <summary>
        /// A mark on the same scale as victory_points, not a count of rewards: steps at or below it
        /// are claimed.
        /// </summary>
        public long claimed_reward_points;
        /// <summary>The rewards in the order of their points.</summary>
        public ThresholdReward[]? rewards;
        public Faction.EventWinnerRewards? winner_rewards;

        public Signal OnVictoryPointsChanged { get; } = new();

        public long VictoryPoints => victory_points;
        public long ClaimedVictoryPoints => claimed_reward_points;
        public ThresholdReward[]? ThresholdRewards => rewards;

        public Faction? faction => Character.Get.FindFactionById(faction_id);

        public Reward[]? CurrentRewards => CurrentStep?.rewards;
        public long CurrentRewardVictoryPoints => CurrentStep?.points ?? 0;
        /// <summary>
        /// Takes the highest step wherever it stands in the array, and 0 when there are no rewards.
        /// </summary>
        public long MaxVictoryPoints => rewards is { Length: > 0 } ? rewards.Max(step => step.points) : 0;
        public bool AllRewardsClaimed => victory_points >= MaxVictoryPoints;

        /// <summary>The step that the player works towards; the last one when all are reached.</summary>
        public int CurrentRewardIndex
        {
            get
            {
                // Looks for the step whose span, from the previous step's points up to but not
                // including its own, holds the player's points. With steps at 100, 200 and 300,
                // 150 points give index 1, and exactly 200 give index 2.
                var previous = 0L;
                for (var i = 0; i < (rewards?.Length ?? 0); i++)
                {
                    if (victory_points >= previous && victory_points < rewards![i].points) return i;
                    previous = rewards![i].points;
                }
                // Reached when no span matched. Points below zero lead to the first step, and
                // points at or past the highest to the last. Without rewards the result is 0,
                // which is no valid index.
                return victory_points < MaxVictoryPoints ? 0 : Math.Max(0, (rewards?.Length ?? 0) - 1);
            }
        }

        /// <summary>The last step that has been reached and not been claimed.</summary>
        public ThresholdReward? StepToClaim => rewards?.LastOrDefault(IsUnclaimed);

        /// <summary>
        /// The length test is needed because CurrentRewardIndex is 0 even for an empty array.
        /// </summary>
        private ThresholdReward? CurrentStep => rewards is { Length: > 0 } ? rewards[CurrentRewardIndex] : null;

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("faction_id", ref faction_id);
            s.Serialize("flavor", ref flavor);
            // The call below overwrites the field, so the old value is kept for comparison; a
            // record that repeats the same points raises no signal.
            var before = victory_points;
            if (s.Serialize("victory_points", ref victory_points) && victory_points != before) OnVictoryPointsChanged.Raise();
            s.Serialize("claimed_reward_points", ref claimed_reward_points);
            s.SerializeArray("rewards", ref rewards);
            s.Serialize("winner_rewards", ref winner_rewards);
        }

        /// <summary>
        /// Adds to the caller's list without clearing it, which lets AllUnclaimedRewards gather
        /// several goals into one.
        /// </summary>
        public void FindUnclaimedRewards(List<Reward> list)
        {
            foreach (var step in rewards ?? [])
                if (IsUnclaimed(step)) list.AddRange(step.rewards ?? []);
        }

        /// <summary>
        /// Reached includes the exact points, and claimed does too: with 500 claimed and 800
        /// points, a step at 500 is out and one at 800 is in.
        /// </summary>
        private bool IsUnclaimed(ThresholdReward step) => step.points <= victory_points && step.points > claimed_reward_points;
    }
}
