/*
 * Fills the dispute side of the panel and carries out the captain's choice. ShowDispute takes the
 * dispute with its first and its resolution mission: with no winner it shows the competing
 * factions, otherwise the victory, and then hands both missions to the timeline. A click on a
 * resolution item reaches Resolve with its slot, which checks and confirms before StartResolution
 * asks the server. Closing the panel clears _dispute, so whatever is needed afterwards is read
 * beforehand.
 */
using Core.Extensions;

/// <remarks>The factions of a running dispute, and the decision between them.</remarks>
public sealed partial class DisputePanel
{
    private readonly CanvasGroup factionRoot = null!;
    private readonly List<DisputeFactionItem> factionItems = [];
    private readonly List<TimelineResolutionItem> resolutionItems = [];
    private readonly List<ItemDisplay> rewardDisplays = [];
    private readonly TalkHall hall = null!;
    private readonly Button continueBtn = null!;
    private readonly SceneObject overviewBtn = null!;

    /// <summary>
    /// Good for one decision: Resolve clears it once it gets past the check for open quests. A
    /// refusal at that check leaves it set.
    /// </summary>
    private bool _skipConfirmOnResolve;

    /// <summary>The next decision needs no confirmation.</summary>
    public void SkipNextConfirmOnResolve() => _skipConfirmOnResolve = true;

    private void OpenOverview()
    {
        if (_dispute is not null) DisputeOverviewPopUp.Open(_dispute);
    }

    private void ShowDispute(Dispute dispute, Mission? first, Mission? resolution)
    {
        // The winner is the faction whose resolution mission this is. The index is -1 while there
        // is no such mission, and also when no faction matches it.
        var winner = resolution is null ? -1 : dispute.factionDatas.FindLastIndex(faction => faction.resolution_mission_id == resolution.id);
        // Only the last of several factions stands on the right. Of three, index 2 does, while 0
        // and 1 are shown on the left, as is a lone faction.
        var isOnRight = winner > 0 && winner == dispute.factionDatas.Count - 1;
        var sides = dispute.factionDatas.ConvertAll(faction => new TalkHall.Side(faction.portrait, FactionColors.Of(faction.icon)));
        if (winner < 0) hall.Show(sides);
        else hall.ShowWinner(sides[winner], isOnRight);
        // Between the first two cards.
        overviewBtn.Rect.AnchoredPosition = overviewBtn.Rect.AnchoredPosition with { X = dispute.factionDatas.Count > 2 ? -266 : 0 };
        // Once it is decided, nothing else counts.
        factionRoot.Object.SetActive(winner < 0);
        // The fraction is cut off, so 99.6 counts as 99 and the faction's missions stay on offer
        // until the full 100.
        var completed = (int)(first?.PercentComplete ?? 0);
        // The three lists run in parallel, one slot per faction. Slots beyond the factions are
        // hidden and emptied, and the rest of the loop is skipped for them.
        for (var i = 0; i < factionItems.Count; i++)
        {
            var faction = dispute.factionDatas.ElementAtOrDefault(i);
            factionItems[i].Object.SetActive(faction is not null);
            resolutionItems[i].Set(faction?.name ?? "", completed, faction is not null && resolution is null && !dispute.HasQuest);
            if (faction is null) continue;
            factionItems[i].Set(dispute, faction);
            factionItems[i].AllowResolution = faction.CanResolve;
            factionItems[i].HasMissions = completed < 100;
            resolutionItems[i].Color = FactionColors.Of(faction.icon);
            rewardDisplays[i].Set(faction.reward);
        }
        // Needs a resolution mission with a current quest that is not of a replayable type. Offer
        // hides the play button while this one is active, so it is set before the timeline.
        continueBtn.Object.SetActive(resolution is { current_quest.isReplayableType: false });
        var victor = winner < 0 ? null : Character.Get.FindFactionById(dispute.factionDatas[winner].id);
        ShowVictory(victor, isOnRight);
        ShowTimeline(first, resolution, victor);
    }

    /// <summary>Tells the rest of the story of the victory.</summary>
    private void GoOn()
    {
        // Fetched before closing, which clears _dispute.
        var resolution = _dispute?.GetResolutionMission();
        CloseForGood();
        SectorMapPanel.instance?.open = false;
        resolution?.Continue(null);
    }

    private async void Resolve(int slot)
    {
        if (_dispute is not { } dispute || dispute.factionDatas.ElementAtOrDefault(slot) is not { } faction) return;
        if (dispute.HasQuest)
        {
            ConfirmationPopupPanel.Build().TTitle("DisputeResolveIncomplete").TMessage("DisputeResolveIncompleteMsg").UseBigConfirm(true).Show();
            return;
        }
        // Copied and reset before the wait, so that a later decision asks again.
        var isSure = _skipConfirmOnResolve;
        _skipConfirmOnResolve = false;
        if (isSure || await ConfirmationPopupPanel.Build().TTitle("DisputeResolveConfirm").TMessage("DisputeResolveConfirmMsg", faction.name).TDeed("DisputeDecide").Warn().ShowAsync())
            StartResolution(dispute.id, faction.resolution_mission_id);
    }

    /// <summary>
    /// Takes ids and not the dispute, as the panel closes before the request is sent. The journey
    /// to the mission's current quest begins only if the reply holds no error.
    /// </summary>
    private async void StartResolution(int disputeId, int missionId)
    {
        CloseForGood();
        SectorMapPanel.instance?.open = false;
        var reply = await DisputeMessages.StartResolution(disputeId, missionId).SendAsync(lockUI: true);
        if (!ErrorPanel.TryHandleError(reply)) Character.Get.GetMissionById(missionId)?.current_quest?.TravelAndResumeNoConfirmAsync().Forget();
    }
}
