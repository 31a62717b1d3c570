/// <summary>Something that gives rewards for reaching certain numbers of points.</summary>
public interface ThresholdRewardOwner
{
    long VictoryPoints { get; }
    long ClaimedVictoryPoints { get; }
    GameEvent.ThresholdReward[]? ThresholdRewards { get; }
}
