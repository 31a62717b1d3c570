/// <summary>A battle of a skirmish. Whoever gives it up has lost the run, and is back where the next one begins.</summary>
public sealed class SkirmishQuestContext(GameEvent gameEvent) : QuestContext
{
    public GameEvent GameEvent => gameEvent;

    public void Resume() => EventRewardsPanel.OpenStartSkirmishPanel(gameEvent);

    public void OnCancel() => Resume();
}
