/*
 * Holds the server's record of the current continuum mission: its slot costs, quests, rewards and
 * end time. Serialize fills the private fields and then notifies through EventBuffer, while
 * readers fetch the record with Get and use the read-only properties.
 */
using Core.GameServer.Net;

[assembly: NetMsg.ObjectType<Continuum.ContinuumInfo>]

namespace Continuum;

/// <summary>The continuum mission that can be played now, and what its points open.</summary>
public sealed class ContinuumInfo : NetMsg.RootObject, ISerializable
{
    public const string TypeSymbol = "continuum_mission";

    public int id;

    private MissionInfo? _missionInfo;
    private List<int>? _zentritCostBySlotIndex;
    private List<int>? _quest_ids;
    private DifficultyRewards? _chain_rewards;
    private int _zentrits_rewards;
    private int _character_xp;
    private bool _isActive;
    private Timestamp _end_time;

    public MissionInfo? MissionInfo => _missionInfo;
    /// <summary>
    /// Each slot has one entry in the cost list, so three costs mean three slots, and a list not
    /// yet loaded means 0.
    /// </summary>
    public int NumRelikitSlots => _zentritCostBySlotIndex?.Count ?? 0;
    public int ZentritsReward => _zentrits_rewards;
    public int CharacterXp => _character_xp;
    public Timestamp EndTime => _end_time;
    public DifficultyRewards? ChainReward => _chain_rewards;
    public bool IsActive => _isActive;
    /// <summary>
    /// Copies the list on each call, so a caller may change the array without touching the record.
    /// </summary>
    public int[] QuestIds => _quest_ids is null ? [] : [.. _quest_ids];

    public static ContinuumInfo Get() => NetMsg.GetFirstAvailableInstance<ContinuumInfo>(TypeSymbol);

    public static void Notify() => EventBuffer.TryNotify(typeof(ContinuumInfo));

    public override string GetObjectTypeName() => TypeSymbol;

    public void Serialize(IStreamSerializer s)
    {
        s.Serialize("id", ref id);
        s.Serialize("mission", ref _missionInfo);
        s.SerializeList("zentrit_cost_by_slot", ref _zentritCostBySlotIndex);
        s.SerializeList("quest_ids", ref _quest_ids);
        s.Serialize("chain_rewards", ref _chain_rewards);
        s.Serialize("zentrits_rewards", ref _zentrits_rewards);
        s.Serialize("character_xp", ref _character_xp);
        s.Serialize("active", ref _isActive);
        s.SerializeTimestamp("end_time", ref _end_time);
        // Comes last, so that whoever is notified finds all fields filled.
        Notify();
    }

    /// <summary>
    /// The list must be loaded and slotIndex must lie between 0 and NumRelikitSlots - 1; otherwise
    /// this throws.
    /// </summary>
    public int ZentritCostForSlot(int slotIndex) => _zentritCostBySlotIndex![slotIndex];

    /// <summary>Whether the reward is the one for playing the whole mission at a level.</summary>
    public bool IsChainReward(Reward reward, Quest.MasteryLevel level) =>
        _chain_rewards?.GetByMastery(level).FirstOrDefault()?.potentialRewards?.FirstOrDefault()?.symbol is { } symbol && symbol == reward.symbol;
}
