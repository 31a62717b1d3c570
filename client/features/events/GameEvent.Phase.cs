[assembly: NetMsg.ObjectType<GameEvent.Phase>]

public sealed partial class GameEvent
{
    public sealed class Phase : NetMsg.RootObject, ISerializable
    {
        public enum Status
        {
            pending,
            complete,
            calculating,
        }

        public int id;
        public ImageRef? splash_image;
        public Timestamp end_time;
        public List<PhaseGoal> goals = [];
        public Status status;
        /// <summary>The place of the phase in the event.</summary>
        public int index = -1;

        /// <summary>The phase has a single goal, which belongs to no faction.</summary>
        public bool NoGoalChoice => goals is [{ faction_id: -1 }];
        public bool HasGoalRewards => NoGoalChoice && goals[0].rewards is { Length: > 0 };
        public bool HasMultipleGoals => goals.Count > 1;
        public bool HasFactionWinner => HasMultipleGoals && goals.Exists(goal => goal is { faction: not null, winner_rewards: not null });

        /// <summary>What all captains get for their points together, if there is anything.</summary>
        public ThresholdRewardSource? CreateThresholdRewardSource() => HasGoalRewards ? new(goals[0]) : null;

        public override string GetObjectTypeName() => "event_phase";

        public void Serialize(IStreamSerializer s)
        {
            s.Serialize("id", ref id);
            s.Serialize("splash_image", ref splash_image);
            s.SerializeTimestamp("seconds_to_end", ref end_time);
            s.SerializeList("goals", ref goals);
            s.SerializeEnum("status", ref status);
            AfterLoad();
        }
    }
}
