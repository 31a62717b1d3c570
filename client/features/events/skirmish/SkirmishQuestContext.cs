/// <summary>A battle of a skirmish. Whoever gives it up has lost the run, and is back where the next one begins.</summary>
public sealed class SkirmishQuestContext(GameEvent gameEvent) : QuestContext
{
    /// <summary>The event as it is now. It may have been sent anew during the battle.</summary>
    public GameEvent GameEvent => gameEvent.GetRefreshedSelf();

    public void Resume() => EventRewardsPanel.OpenStartSkirmishPanel(GameEvent);

    public void OnCancel() => Resume();
}
