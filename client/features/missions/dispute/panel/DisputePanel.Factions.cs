using Core.Extensions;

/// <remarks>The factions of a running dispute, and the decision between them.</remarks>
public sealed partial class DisputePanel
{
    private readonly CanvasGroup factionRoot = null!;
    private readonly List<DisputeFactionItem> factionItems = [];
    private readonly List<TimelineResolutionItem> resolutionItems = [];
    private readonly List<ItemDisplay> rewardDisplays = [];

    private bool _skipConfirmOnResolve;

    /// <summary>The next decision needs no confirmation.</summary>
    public void SkipNextConfirmOnResolve() => _skipConfirmOnResolve = true;

    private void OpenOverview()
    {
        if (_dispute is not null) DisputeOverviewPopUp.Open(_dispute);
    }

    private void ShowDispute(Dispute dispute, Mission? first, Mission? resolution)
    {
        factionRoot.Object.SetActive(true);
        var completed = (int)(first?.PercentComplete ?? 0);
        for (var i = 0; i < factionItems.Count; i++)
        {
            var faction = dispute.factionDatas.ElementAtOrDefault(i);
            factionItems[i].Object.SetActive(faction is not null);
            resolutionItems[i].Set(faction?.name ?? "", completed, faction is not null && resolution is null && !dispute.HasQuest);
            if (faction is null) continue;
            factionItems[i].Set(dispute, faction);
            factionItems[i].AllowResolution = faction.CanResolve;
            factionItems[i].HasMissions = completed < 100;
            rewardDisplays[i].Set(faction.reward);
        }
        var winner = resolution is null ? null : dispute.factionDatas.FindLast(faction => faction.resolution_mission_id == resolution.id);
        ShowVictory(winner is null ? null : Character.Get.FindFactionById(winner.id));
        ShowTimeline(first, resolution);
    }

    private async void Resolve(int slot)
    {
        if (_dispute is not { } dispute || dispute.factionDatas.ElementAtOrDefault(slot) is not { } faction) return;
        if (dispute.HasQuest)
        {
            ConfirmationPopupPanel.Build().TTitle("DisputeResolveIncomplete").TMessage("DisputeResolveIncompleteMsg").UseBigConfirm(true).Show();
            return;
        }
        var isSure = _skipConfirmOnResolve;
        _skipConfirmOnResolve = false;
        if (isSure || await ConfirmationPopupPanel.Build().TTitle("DisputeResolveConfirm").TMessage("DisputeResolveConfirmMsg", faction.name).ShowAsync())
            StartResolution(dispute.id, faction.resolution_mission_id);
    }

    private async void StartResolution(int disputeId, int missionId)
    {
        Close();
        SectorMapPanel.instance?.open = false;
        var reply = await DisputeMessages.StartResolution(disputeId, missionId).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) Character.Get.GetMissionById(missionId)?.current_quest?.TravelAndResumeNoConfirm();
    }
}
