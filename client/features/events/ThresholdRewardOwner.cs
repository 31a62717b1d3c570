/// <summary>Something with a ladder of rewards that points lead up.</summary>
public interface ThresholdRewardOwner
{
    long VictoryPoints { get; }
    long ClaimedVictoryPoints { get; }
    GameEvent.ThresholdReward[]? ThresholdRewards { get; }
}
