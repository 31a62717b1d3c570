namespace Continuum;

/// <summary>How far the player is in the continuum mission.</summary>
public sealed class ContinuumMissionProgress : ISerializable
{
    private int _id;
    private int _uniqueID;
    private string? _state;
    private int[]? _claimed_chain_rewards;
    private int _currentQuestId;
    private int _resetCount;

    public int Id => _id;
    /// <summary>The id of the mission.</summary>
    public int UniqueID => _uniqueID;
    public string? State => _state;
    /// <summary>The mastery levels whose reward for the whole mission was claimed, counted from 1.</summary>
    public int[]? ClimedChainReward => _claimed_chain_rewards;
    public int CurrecntQuestId => _currentQuestId;
    public int ResetCount => _resetCount;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref _id);
        s.Serialize("mission_id", ref _uniqueID);
        s.Serialize("state", ref _state);
        s.SerializeArray("claimed_chain_rewards", ref _claimed_chain_rewards);
        s.Serialize("current_quest_id", ref _currentQuestId);
        s.Serialize("reset_count", ref _resetCount);
    }

    public bool IsMasteryChainRewarded(Quest.MasteryLevel mastery) => _claimed_chain_rewards?.Contains((int)mastery + 1) == true;
}
