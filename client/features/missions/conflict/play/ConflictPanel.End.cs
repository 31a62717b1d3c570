using Conflict;
using Game;

/// <remarks>The end of a run: its rewards, and the way into the next one.</remarks>
public sealed partial class ConflictPanel
{
    private async void CompleteRun(NetMsg.Builder? request = null)
    {
        // The reply may change the run, and leaving the screen forgets it.
        var (run, after, hasWon, team) = (conflict, context, conflict.status == ConflictStatus.Succeeded, conflict.crew);
        request ??= MissionMessages.CompleteConflict(run.id, run.IsContinuum);
        var reply = await request.SendAsync(lockUI: true);
        if (reply.IsError)
        {
            // A finished run is never lost: the same request can be sent again.
            ErrorPanel.DoStandardError(reply, () => CompleteRun(request), null);
            return;
        }
        Close();
        var results = RewardsPanel.Build().NarrativeText(run.text).Crew(team).OnConfirm(after.Resume).FromQuestType(Quest.QuestType.ConflictQuest)
            .QuestId(run.id).SetContinuum(run.IsContinuum).Success(hasWon);
        if (run.CanRepeat) results.OnSecondaryConfirm(() => RestartAtMastery(run, after, run.mastery_level));
        if (!hasWon && !run.IsContinuum)
        {
            results.Show();
            return;
        }
        var answer = Ephemeral.DeserializeResponse<ConflictCompleteResponse>(reply);
        results.Rewards(answer.rewards);
        if (hasWon)
        {
            results.LevelRewards(answer.levelUpRewards).MasteryProgress(answer.masteryProgress, level => RestartAtMastery(run, after, level)).ConflictProgress(answer);
            AppsFlyerDelegate.TrackMissionCompleted(run.symbol ?? "");
        }
        foreach (var choice in answer.rewards?.loot?.FindAll(reward => reward.type == Reward.Type.behold) ?? []) await Game.BeholdPanel.OpenAsync(choice);
        results.Show();
    }

    private static async void RestartAtMastery(ConflictProgress run, QuestContext context, Quest.MasteryLevel masteryLevel)
    {
        int[] crew = [.. run.crewIds ?? []];
        var reply = await MissionMessages.ConflictInfo(run.id, run.IsContinuum, masteryLevel).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) ConflictCrewSelectPanel.Open(ConflictQuest.From(reply), context, masteryLevel, crew);
    }
}
