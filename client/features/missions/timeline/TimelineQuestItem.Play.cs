/// <remarks>Where a press leads.</remarks>
public sealed partial class TimelineQuestItem
{
    /// <summary>
    /// The order decides: a mission to resume wins over the popup, although SetResumeMission leaves
    /// Quest set. An item that has been given none of the three ignores the press.
    /// </summary>
    public void Press()
    {
        if (_isResolution) ExplainResolution();
        else if (_resumed is not null) ResumeMission(_resumed);
        else if (Quest is not null) ShowPopup();
    }

    /// <summary>
    /// The panel closes only if the mission has a current quest of a type that is not replayable;
    /// with no current quest, or a replayable one, it stays open while the mission goes on.
    /// </summary>
    private void ResumeMission(Mission mission)
    {
        // Only what is no node leads away by itself.
        if (mission.current_quest is { isReplayableType: false }) Leave(Object.GetInParents<UIPanel>());
        mission.Continue(null);
    }

    private static void Leave(UIPanel? panel)
    {
        panel?.Close();
        SectorMapPanel.instance?.open = false;
    }

    /// <summary>
    /// With a faction the dispute is already decided, so a press explains nothing more.
    /// </summary>
    private void ExplainResolution()
    {
        if (_faction is not null) return;
        ConfirmationPopupPanel.Build().TTitle("DisputeEpisodeVictory").TMessage(_isResolutionReady ? "DisputeVictoryReady" : "DisputeVictoryIncomplete").UseBigConfirm(true).Show();
    }

    private void ShowPopup()
    {
        // A reply may have replaced this node by the time the player has chosen.
        var (quest, level, disputeId, panel) = (Quest!, _mastery, _startDisputeId, Object.GetInParents<UIPanel>());
        // The cadets' challenge of a day leads on to nothing, either.
        var isRepeated = State == QuestState.complete || quest.GetMission() is { IsCadetChallenge: true };
        var popup = QuestPopup.Build().CurrentQuest(quest).MasteryLevel(level).State(State)
            .OnWarp(() =>
            {
                UIMgr.Instance.FindPanel<QuestPopup>()?.CloseForGood();
                panel?.Close();
            })
            .OnWarpComplete(UIMgr.Instance.GoBack);
        // A locked quest still gets its popup, but without a handler for the choice.
        if (State != QuestState.locked)
        {
            popup.OnSelected(full =>
            {
                // Zero means that no dispute is to be started, as Set resets the id. Starting the
                // dispute comes first, then beginning the mission at this quest; only a quest that
                // is not locked is replayed.
                if (disputeId != 0) StartDispute(disputeId);
                else if (quest.locked) StartQuest(quest.GetMission());
                else full?.AtItsPlace(() => Replay(full), () => Leave(panel));
            });
        }
        popup.Show();

        void StartQuest(Mission? mission)
        {
            Leave(panel);
            mission?.BeginWith(quest.symbol, level);
        }

        void Replay(Quest full)
        {
            // Checked before leaving, so that a refusal keeps the timeline open.
            if (!full.CanOpenUI(level)) return;
            Leave(panel);
            full.OpenUI(level, isRepeated);
        }

        async void StartDispute(int id)
        {
            Leave(panel);
            // The timeline is left before the reply comes. On an error, or if the dispute cannot
            // be found afterwards, no mission begins.
            var reply = await DisputeMessages.Accept(id).SendAsync(lockUI: true);
            if (!ErrorPanel.TryHandleError(reply) && Character.Get.FindDisputeById(id) is { } dispute) StartQuest(await dispute.FetchFirstMissionAsync());
        }
    }
}
