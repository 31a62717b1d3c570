/*
 * Ties a battle to the quest context that it was started from: resuming and cancelling go on to
 * that context, and the end of the battle becomes a screen of results. If the battle has a quest
 * id, the screen also offers a replay, which asks the server for the quest again and opens the
 * start panel with the same context.
 */
namespace ShipBattle;

/// <summary>A quest's battle, or one for developers, which has no quest.</summary>
public sealed class QuestBattleContext(QuestContext context, Quest.ShipBattleQuest? quest = null) : BattleContext
{
    public string ResignMessage => "ResignShipBattle";

    public void Resume() => context.Resume();

    public void OnCancel() => context.OnCancel();

    public void ShowEnd(BattleOutcome outcome)
    {
        var (battle, symbol) = (outcome.Battle, quest?.symbol ?? "");
        var results = outcome.BuildRewards(symbol).Crew(Character.Get.battleStations.ToArray()).OnConfirm(Resume);
        if (battle.questId != 0)
        {
            // Only the advice BetterCrew makes the start panel propose a crew as if all stations
            // were empty.
            results.QuestId(battle.questId).OnSecondaryConfirm(() => Replay(battle.questId, battle.masteryLevel, isCrewNew: outcome.Advice == BattleAdvice.BetterCrew));
            if (outcome.HasWon)
            {
                AppsFlyerDelegate.TrackMissionCompleted(symbol);
                results.MasteryProgress(outcome.Answer.masteryProgress, level => Replay(battle.questId, level));
            }
        }
        results.Show();
    }

    /// <summary>Opens the screen before the battle again, with the quest as it is now.</summary>
    private async void Replay(int questId, Quest.MasteryLevel level, bool isCrewNew = false)
    {
        var reply = await ShipBattleMessages.ReplayDescription(questId).SendAsync(lockUI: true);
        // TryHandleError returns true for a refused reply, and then no panel opens.
        if (!ErrorPanel.TryHandleError(reply)) ShipBattleStartPanel.OpenForQuest(Quest.From<Quest.ShipBattleQuest>(reply), context, autostart: false, level, isCrewNew);
    }
}
