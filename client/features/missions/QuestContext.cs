/// <summary>What a quest's screen does when the player comes back from it, or leaves it.</summary>
public interface QuestContext
{
    void Resume();

    /// <summary>Who doesn't play it after all is back where it was chosen.</summary>
    void OnCancel() => UIMgr.Instance.GoBack();
}

/// <summary>A quest that leads on to nothing: whoever has played it is back where it was chosen, too.</summary>
public sealed class RepeatedQuestContext : QuestContext
{
    public void Resume() => RewardsPanel.ShowLevelUpOrNext(null, UIMgr.Instance.GoBack);
}

/// <summary>Goes on with the mission of the quest.</summary>
public sealed class MissionQuestContext(Quest quest) : QuestContext
{
    /// <summary>The context of the mission that a quest belongs to.</summary>
    public static QuestContext ForQuest(Quest? quest)
    {
        if (quest is null) return NullQuestContext.Instance;
        if (quest.mission is not null) return new MissionQuestContext(quest);
        if (quest.IsContinuum) return new ContinuumReplayContext();
        return quest is Conflict.ConflictQuest conflict && conflict.FindMission() is { IsExpedition: true } mission
            ? new ExpeditionReplayContext(mission)
            : NullQuestContext.Instance;
    }

    public void Resume() => quest.ContinueIfImmediate();
}

/// <summary>Goes back to the mission of the continuum.</summary>
public sealed class ContinuumReplayContext : QuestContext
{
    public void Resume() => UIMgr.Instance.GotoPanel<ContinuumMissionPanel>();
}

/// <summary>Goes back to the expedition.</summary>
public sealed class ExpeditionReplayContext(Mission mission) : QuestContext
{
    public void Resume() => mission.Continue(null);
}

/// <summary>A quest that is no part of anything.</summary>
public sealed class NullQuestContext : QuestContext
{
    public static NullQuestContext Instance { get; } = new();

    public void Resume() => UIMgr.Instance.GoBack();
}
