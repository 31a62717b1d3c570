/*
 * Builds the row of nodes from what Set and SetMasteryTab have stored. Rebuild clears the row,
 * adds the quests of the mission, then the resolution of a dispute with any extra mission, or else
 * the phases to come. Last it marks the final quest node with what is left to do. Nodes must be
 * added in playing order, since StateOf and Add depend on what came before.
 */
using Timeline;

/// <remarks>The nodes, in the order in which they are played.</remarks>
public sealed partial class TimelineDisplay
{
    private void Rebuild()
    {
        Clear();
        // Reset before any StateOf, and shared by both missions, so that at most one quest becomes
        // current.
        _hasCurrent = false;
        var (dispute, mission, extra, expedition, _, winner) = _shown;
        var last = AddQuests(mission);
        if (extra is not null)
        {
            AddResolution(isReady: false, winner);
            // An extra mission without replayable quests leaves the last node of the first mission
            // in place.
            last = AddQuests(extra) ?? last;
        }
        else if (dispute is not null) AddResolution(dispute.IsVictoryAvailable, null);
        else if (expedition is not null) AddFuturePhases(expedition);

        // A mission can have a current quest that got no current node, for example one of a type
        // that is skipped. The last node then resumes it, the extra mission before the first.
        if (!_hasCurrent && (HasMore(extra) ? extra : HasMore(mission) ? mission : null) is { } open) last?.SetResumeMission(open);
        if (expedition is { hasVote: true } && mission?.current_quest is not null) last?.ShowVote();
        ShowLevel();
        // Measures the row, so it needs all nodes in place.
        FitView();
        Changed.Raise();
    }

    private static bool HasMore(Mission? mission) => mission is { state: not Mission.State.Completed, current_quest: not null };

    /// <returns>The last of them.</returns>
    private TimelineQuestItem? AddQuests(Mission? mission)
    {
        TimelineQuestItem? last = null;
        foreach (var quest in mission?.quests ?? [])
        {
            // A skipped quest gets no node and cannot take the place of the current one.
            if (!quest.isReplayableType()) continue;
            var state = StateOf(quest);
            last = Add<TimelineQuestItem>(NodeTemplate, state switch
            {
                TimelineQuestItem.QuestState.locked => TimelineLineItem.TimelineLineState.LOCKED,
                TimelineQuestItem.QuestState.current => TimelineLineItem.TimelineLineState.CURRENT,
                _ => TimelineLineItem.TimelineLineState.COMPLETED,
            });
            last.Set(quest, _level, state);
            if (state == TimelineQuestItem.QuestState.current && _shown.dispute is { IsStarted: false } dispute) last.SetStartDispute(dispute.id);
        }
        return last;
    }

    // The first quest that is still to be played is the current one, whatever comes behind it.
    private TimelineQuestItem.QuestState StateOf(ReplayableQuest quest)
    {
        // A missing level counts as locked. This returns before _hasCurrent is set, so a locked
        // level has no current quest.
        if (MasteryUtils.LevelLocked((int)_level) || quest.masteryLevels?.ElementAtOrDefault((int)_level) is not { locked: false }) return TimelineQuestItem.QuestState.locked;
        if (!quest.locked) return TimelineQuestItem.QuestState.complete;
        // Quests whose locked flags are false, true, true become complete, current, locked.
        if (_hasCurrent) return TimelineQuestItem.QuestState.locked;
        _hasCurrent = true;
        return TimelineQuestItem.QuestState.current;
    }

    /// <summary>
    /// A winner outweighs isReady.
    /// </summary>
    private void AddResolution(bool isReady, Faction? winner) =>
        Add<TimelineQuestItem>(NodeTemplate, winner is not null ? TimelineLineItem.TimelineLineState.COMPLETED
            : isReady ? TimelineLineItem.TimelineLineState.CURRENT : TimelineLineItem.TimelineLineState.LOCKED).SetResolution(isReady, winner);

    private void AddFuturePhases(GameEvent.ExpeditionContent expedition)
    {
        foreach (var phase in expedition.futurePhases)
        {
            // A quest_count of 3 gives three locks, only the third marked as last; 0 gives none.
            for (var i = 1; i <= phase.quest_count; i++)
                Add<TimelineLockItem>(LockTemplate, TimelineLineItem.TimelineLineState.LOCKED).Set(LanguageManager.Get("EventPhaseNumSingle", phase.phase + 1), i == phase.quest_count, phase.has_vote);
        }
    }

    /// <summary>Adds a node with the line that leads to it. Nothing leads to the first.</summary>
    private T Add<T>(string template, TimelineLineItem.TimelineLineState line) where T : Component, new()
    {
        // Counted before the node is created under the same root, or no node would be the first.
        var isFirst = questItemRoot.Children.Count == 0;
        var node = Templates.Create<T>(template, questItemRoot);
        node.Object.GetInChildren<TimelineLineItem>()!.SetState(isFirst ? TimelineLineItem.TimelineLineState.HIDDEN : line);
        return node;
    }
}
