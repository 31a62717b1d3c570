/// <summary>What a quest's screen does when the player comes back from it, or leaves it.</summary>
public interface QuestContext
{
    void Resume();
    void OnCancel() { }
}

/// <summary>As another context, for a quest that was chosen on a screen: who doesn't play it after all comes back there.</summary>
/// <param name="isRepeated">It leads on to nothing, so whoever has played it comes back there too.</param>
public sealed class ChosenQuestContext(QuestContext context, Action comeBack, bool isRepeated) : QuestContext
{
    public void Resume()
    {
        if (isRepeated) RewardsPanel.ShowLevelUpOrNext(null, comeBack);
        else context.Resume();
    }

    public void OnCancel() => comeBack();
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

/// <summary>A quest without a screen to go back to.</summary>
public sealed class NullQuestContext : QuestContext
{
    public static NullQuestContext Instance { get; } = new();

    public void Resume() { }
}
