/// <summary>Whose orders the player looks at, and the way back there from other screens.</summary>
public sealed class GatherPanelContext : QuestContext
{
    /// <summary>No faction has been chosen yet.</summary>
    public const int NoPool = 0;

    public int eventInstanceId;
    public int poolId = NoPool;

    public GameEvent? GameEvent => GameEvent.FindByInstanceId(eventInstanceId);

    public GameEvent.AdventurePool? AdventurePool => poolId == NoPool ? null : GameEvent?.GatherContent?.gather_pools.Find(pool => pool.id == poolId);

    public void Resume() => GatherQuestPanel.Open(this);

    public void OnCancel() => Resume();
}
