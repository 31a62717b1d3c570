using ShipBattle;

/// <summary>A battle of a skirmish. Whoever gives it up has lost the run, and is back where the next one begins.</summary>
public sealed class SkirmishQuestContext(GameEvent gameEvent) : BattleContext
{
    public string ResignMessage => "ResignSkirmishShipBattle";

    /// <summary>The event as it is now. It may have been sent anew during the battle.</summary>
    private GameEvent Event => gameEvent.GetRefreshedSelf();

    public void Resume() => EventRewardsPanel.OpenStartSkirmishPanel(Event);

    public void OnCancel() => Resume();

    public void ShowRefusal(NetMsg.Response reply) => Event.ShowRefusal(reply);

    public void ShowEnd(BattleOutcome outcome) => EventRewardsPanel.OpenForSkirmish(outcome.HasWon, outcome.Answer.rewards?.loot, Event);
}
