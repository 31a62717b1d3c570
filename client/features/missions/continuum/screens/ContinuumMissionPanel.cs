/*
 * Shows the current continuum mission with its chain rewards, countdown and container state, and
 * leads the player into it. OnEnter subscribes the update methods to changes and to the passing
 * seconds, then asks ContinuumService for missing data. UpdateUI copies the mission and its end
 * time from ContinuumInfo into fields, which the countdown and the narrative read later. The
 * narrative waits while a tutorial is unfinished, and OnFrame starts it once the tutorial has no
 * commands left. Engaging opens the DisputePanel, entering the mission first if need be.
 */
using Continuum;
using Core.GameServer.Net;
using Game.Continuum;
using Kelm.Scripts.UI.NarrativeInfo;

/// <summary>The road into the continuum: its present mission, and the three gates behind which the rewards of its levels hang.</summary>
public sealed class ContinuumMissionPanel : UIPanel
{
    private const string FirstTutorial = "continuum_mission_1", SecondTutorial = "continuum_mission_2";

    private readonly Text missionTxt = null!;
    private readonly Text descriptionTxt = null!;
    private readonly WebSprite narratorImg = null!;
    private readonly NarrativePlayer narrativePlayer = null!;
    private readonly SceneObject helpPopupTransform = null!;
    private readonly Text nextChallangeTime = null!;
    private readonly SceneObject nextChallangeGroup = null!;
    private readonly ItemDisplay[] itemDisplays = [];
    private readonly SceneObject rewardPanel = null!;
    private readonly Button engageBtn = null!;
    private readonly Text containersTxt = null!;

    private MissionInfo? _missionInfo;
    private Timestamp _endTime;
    /// <summary>
    /// True while the narrative is held back. It also keeps ShowMissionInfo from setting the
    /// portrait early, and ShowNarrative makes up for that.
    /// </summary>
    private bool _showNarrativeAfterTutorial;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private static ContinuumInfo Info => ContinuumInfo.Get();
    private static Mission? ActiveMission => ContinuumService.Instance?.GetActiveMission();

    protected override void OnEnter()
    {
        helpPopupTransform.SetActive(false);
        var isKnown = TutorialStateMachineManager.IsTutorialCompleted(FirstTutorial);
        // Whoever is being shown around listens to one voice at a time.
        _showNarrativeAfterTutorial = !isKnown || !TutorialStateMachineManager.IsTutorialCompleted(SecondTutorial);
        Follow(UpdateUI, Records<ContinuumInfo>.Changed, Character.Get.OnContinuumProgressChanged, Character.Get.MissionsChanged);
        Follow(ShowContainers, Character.Get.OnContainersChanged, Seconds.Passed);
        Follow(UpdateRefreshTimerWithDataRefresh, Seconds.Passed);
        // The callback runs after the requests have ended, even when they failed, so
        // TellIfThereIsNone judges the final state and not one still loading.
        ContinuumService.Instance?.RequestMissionInfo(TellIfThereIsNone);
        // The second tutorial is fired only when the first is completed and no commands are
        // pending; in other cases the event is the first one's.
        TutorialStateMachineManager.Instance.FireEvent(isKnown && !TutorialManager.instance.HasCommands ? SecondTutorial : FirstTutorial);
        narrativePlayer.Object.SetActive(!_showNarrativeAfterTutorial);
        if (!_showNarrativeAfterTutorial) ShowNarrative();
    }

    protected override void OnExit()
    {
        EnsureVoiceOverStopped();
        narratorImg.ImageRef = null;
    }

    protected override void OnFrame()
    {
        // Checked each frame, since the narrative may start only when the panel is active and the
        // tutorial's commands have run out. Lowering the flag below makes it start once per visit.
        if (!_showNarrativeAfterTutorial || !isActive || TutorialManager.instance.HasCommands) return;
        _showNarrativeAfterTutorial = false;
        ShowNarrative();
    }

    private void UpdateUI()
    {
        rewardPanel.SetActive(Info.IsActive);
        engageBtn.Interactable = Info.IsActive;
        // Without an active mission the rewards are hidden and the button is disabled, so the
        // texts below need no update.
        if (!Info.IsActive) return;
        ShowMissionInfo();
        UpdateRefreshTimerWithDataRefresh();
    }

    private void ShowMissionInfo()
    {
        (_missionInfo, _endTime) = (Info.MissionInfo, Info.EndTime);
        missionTxt.Value = _missionInfo?.Title ?? "";
        descriptionTxt.Value = _missionInfo?.Description ?? "";
        // While the narrative is held back, the narrator stays unseen as well.
        if (!_showNarrativeAfterTutorial) narratorImg.ImageRef = _missionInfo?.Portrait;
        // A mission already entered is continued, so the button's text follows the same test as
        // OnEngageClick.
        engageBtn.Key = ActiveMission is null ? "ContinuumEnter" : "ContinuumGoOn";
        if (Info.ChainReward is null) return;
        // Walks the mastery levels by their numeric order from Standard to Epic. The level's
        // number is also the tile's index, so itemDisplays needs a tile for each of them in that
        // order.
        for (var level = Quest.MasteryLevel.Standard; level <= Quest.MasteryLevel.Epic; level++) UpdateChainReward(level);
    }

    private void UpdateChainReward(Quest.MasteryLevel level)
    {
        var tile = itemDisplays[(int)level];
        // Shows only the first potential reward of the first entry for this level; if either is
        // missing, the tile is set to null.
        tile.Set(Info.ChainReward!.GetByMastery(level).FirstOrDefault()?.potentialRewards?.FirstOrDefault());
        // Claimed levels are counted from 1 on the server, which IsMasteryChainRewarded allows
        // for: the level with value 0 is claimed if the list contains 1. Without progress nothing
        // counts as claimed.
        tile.claimed = Character.Get.ContinuumMissionProgress?.IsMasteryChainRewarded(level) == true;
    }

    /// <summary>
    /// Redraws the countdown from the stored _endTime each second and asks the server for nothing.
    /// At 0 seconds left the group is hidden.
    /// </summary>
    private void UpdateRefreshTimerWithDataRefresh()
    {
        nextChallangeTime.Value = _endTime.FormatSecondsFromNow();
        nextChallangeGroup.SetActive(_endTime.SecondsFromNow > 0);
    }

    /// <summary>What it takes to get there is said before the player sets out.</summary>
    private void ShowContainers()
    {
        // Containers not yet loaded count as none full, so the waiting text is shown in the muted
        // colour.
        var full = Character.Get.continuumContainers?.FullCount ?? 0;
        containersTxt.SetTextLocalized(full > 0 ? "ContinuumContainersReady" : "ContinuumContainersWait", full);
        containersTxt.Color = Theme.Color(full > 0 ? "good" : "muted");
    }

    private void ShowNarrative()
    {
        // OnEnter switches this object off while a tutorial is pending, so it must be on again
        // before it plays.
        narrativePlayer.Object.SetActive(true);
        narrativePlayer.PlayRandom();
        // Null if the mission has not arrived yet; ShowMissionInfo then sets the portrait, as the
        // flag is down by now.
        narratorImg.ImageRef = _missionInfo?.Portrait;
    }

    private void EnsureVoiceOverStopped() => narrativePlayer.StopAudio();

    private void ShowHelpScreen() => helpPopupTransform.SetActive(true);

    private void HideHelpScreen() => helpPopupTransform.SetActive(false);

    private void OnEngageClick()
    {
        if (ActiveMission is { } mission) DisputePanel.Open(mission);
        else EnterMission();
    }

    private static async void EnterMission()
    {
        var reply = await MissionMessages.EnterContinuum().SendAsync(lockUI: true);
        // ActiveMission is looked up again after the reply, because entering is what makes the
        // mission available. An error is shown by the ErrorPanel and nothing opens.
        if (!ErrorPanel.TryHandleError(reply) && ActiveMission is { } mission) DisputePanel.Open(mission);
    }

    /// <summary>
    /// Without an active mission there is nothing to do here, so the message is given ReturnToHUD
    /// to lead the player back.
    /// </summary>
    private static void TellIfThereIsNone()
    {
        if (!Info.IsActive) ErrorPanel.DoStandardError(LanguageManager.Get("ContinuumMission"), LanguageManager.Get("ContinuumMissionNoMission"), UIMgr.Instance.ReturnToHUD);
    }
}
