using Conflict;
using Game;

/// <remarks>The end of a run: its rewards, and the way into the next one.</remarks>
public sealed partial class ConflictPanel
{
    private readonly Button endBtn = null!;
    // Sent again as it is, so that nothing is paid twice.
    private NetMsg.Builder? _completion;

    private async void CompleteRun()
    {
        endBtn.Object.SetActive(false);
        // Nobody can give up any more.
        UIMgr.Instance.ClosePanel<ConfirmationPopupPanel>();
        // The reply may change the run, and leaving the screen forgets it.
        var (run, after, hasWon, team, expedition) = (conflict, context, conflict.status == ConflictStatus.Succeeded, conflict.crew, FindExpedition());
        _completion ??= MissionMessages.CompleteConflict(run.id, run.IsContinuum);
        var reply = await _completion.SendAsync(lockUI: true);
        if (reply.IsError)
        {
            // A finished run is never lost: the player can ask again, or leave.
            ErrorPanel.DoStandardError(reply);
            endBtn.Object.SetActive(true);
            return;
        }
        // Until everything is known, the mission stays in view.
        var advice = hasWon ? null : await FindAdviceAsync(run, team);
        CloseForGood();
        var results = RewardsPanel.Build().NarrativeText(run.text).Crew(team).OnConfirm(after.Resume).FromQuestType(Quest.QuestType.ConflictQuest)
            .QuestId(run.id).SetContinuum(run.IsContinuum).Success(hasWon).Expedition(expedition);
        if (run.CanRepeat) results.OnSecondaryConfirm(() => RestartAtMastery(run, after, run.mastery_level, isTeamNew: advice is { WantsAnotherTeam: true }));
        if (advice is not null) results.Advice(advice.Key, advice.Who, advice.Values);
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

    /// <summary>The quest as it was before the run tells what the team could have done. Without an answer there is no advice.</summary>
    private static async Task<ConflictAdvice?> FindAdviceAsync(ConflictProgress run, IReadOnlyList<OwnedCrew?> team)
    {
        var reply = await MissionMessages.ConflictInfo(run.id, run.IsContinuum, run.mastery_level).SendAsync(lockUI: true);
        if (reply.IsError || team.Contains(null)) return null;
        return ConflictAdvice.For(ConflictQuest.From(reply), run.mastery_level, [.. team.OfType<Crew>()], run.results);
    }

    /// <param name="isTeamNew">The places are empty, so that each list proposes whom it would without the last team.</param>
    private static async void RestartAtMastery(ConflictProgress run, QuestContext context, Quest.MasteryLevel masteryLevel, bool isTeamNew = false)
    {
        int[] crew = isTeamNew ? [] : [.. run.crewIds ?? []];
        var reply = await MissionMessages.ConflictInfo(run.id, run.IsContinuum, masteryLevel).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) ConflictCrewSelectPanel.Open(ConflictQuest.From(reply), context, masteryLevel, crew);
    }
}
