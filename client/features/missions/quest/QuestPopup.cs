using Conflict;
using Timeline;

/// <summary>A quest that can be played again: its stars and rewards at a level, and the ways to play or repeat it.</summary>
public sealed partial class QuestPopup : UIPanelStyle
{
    private const float Width = 1150;
    private const float WidthWithVideo = 1670;
    /// <summary>The buttons of a quest in the continuum stand to the right.</summary>
    private const float ContinuumInset = 820;

    private readonly SceneObject questInfoRect = null!;
    private readonly WebSprite difficultyImg = null!;
    private readonly Text difficultyTxt = null!;
    private readonly WebSprite questPreview = null!;
    private readonly Text questNameTxt = null!;
    private readonly RewardScrollView rewardsView = null!;
    private readonly List<StarDisplay> starDisplays = [];
    private readonly Button closeBtn = null!;
    private readonly WarpButtons warpButtons = null!;
    private readonly Button actionBtn = null!;
    private readonly Text lockedTxt = null!;
    private readonly LayoutGroup buttonGroup = null!;
    private readonly TopHudBar topHudBar = null!;

    private ReplayableQuest _quest = null!;
    private Quest.MasteryLevel _masteryLevel;
    private TimelineQuestItem.QuestState _state;
    private Action<Quest?>? _callback;
    private Quest? _fullQuest;
    private WidgetColors _closeColors;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Popup;

    /// <summary>Of a quest that is still to be played, its mission tells what is needed.</summary>
    private bool NeedsFullQuest => !_quest.locked && _quest.isReplayableType();

    /// <summary>The quest with the most stars, or the next one.</summary>
    public override void OpenSample()
    {
        var quest = Character.Get.accepted_missions.SelectMany(mission => mission.quests ?? []).Where(quest => quest.isReplayableType() && quest.AllowWarp)
            .OrderBy(quest => quest.locked).ThenByDescending(quest => quest.Stars(Quest.MasteryLevel.Standard, starDisplays.Count)).First();
        Build().CurrentQuest(quest).State(quest.locked ? TimelineQuestItem.QuestState.current : TimelineQuestItem.QuestState.complete).OnWarp(Close).Show();
    }

    protected override PanelStyle CheckStyleContext() => _quest is { IsContinuum: true } ? PanelStyle.Continuum : PanelStyle.Standart;

    protected override void OnCreated()
    {
        base.OnCreated();
        _closeColors = closeBtn.Colors;
    }

    protected override void OnEnter()
    {
        topHudBar.balances = Balances.Usual | (_quest.GetMission() is { IsCadetChallenge: true } ? Balances.CadetTickets : Balances.Energy);
        topHudBar.UpdateVisibility();
        Follow(ShowAction, Character.Get.LocationChanged);
    }

    private void Show(bool isAdPrepared)
    {
        UpdatePanelStyle();
        if (_quest.IsContinuum) closeBtn.SetContinuumButtonStyle();
        else closeBtn.Colors = _closeColors;
        questInfoRect.Rect.Width = isAdPrepared ? WidthWithVideo : Width;
        buttonGroup.Padding = new(_quest.IsContinuum ? ContinuumInset : 0, 0, 0, 0);

        questNameTxt.Value = _quest.name ?? "";
        questPreview.ImageRef = _quest.timeline_icon;
        difficultyImg.ImageRef = MasteryUtils.ToIconRef((int)_masteryLevel);
        difficultyTxt.Key = MasteryUtils.KeyOf((int)_masteryLevel);
        var stars = _quest.Stars(_masteryLevel, starDisplays.Count);
        for (var i = 0; i < starDisplays.Count; i++) starDisplays[i].SetActive(i < stars);
        IEnumerable<Reward> rewards = [.. _quest.masteryLevels?.ElementAtOrDefault((int)_masteryLevel)?.AllRewards ?? [], .. _quest.GetMission()?.RewardsWith(_quest.id) ?? []];
        // The quest and its mission may both bring the same item, and one that could be won once doesn't hide that it still comes.
        rewardsView.Set([.. rewards.OrderBy(static reward => reward.claimed).Select(OneOfEach).DistinctBy(static reward => reward.type == Reward.Type.item ? reward.symbol : (object)reward)], doAni: false, preview: true);
        warpButtons.Show(isAdPrepared);

        _fullQuest = null;
        ShowAction();
        Open();
        if (NeedsFullQuest) FetchFullQuest().Forget();
    }

    /// <summary>Whoever plays may get an item or not, so its number would promise too much.</summary>
    private static Reward OneOfEach(Reward reward)
    {
        var shown = reward.ShallowCopy();
        if (shown.type == Reward.Type.item) shown.quantity = 1;
        if (shown is { type: Reward.Type.loot, potentialRewards: { } inside }) shown.potentialRewards = [.. inside.Select(OneOfEach)];
        return shown;
    }

    private async Task FetchFullQuest()
    {
        var (quest, level) = (_quest, _masteryLevel);
        var request = quest.questType switch
        {
            Quest.QuestType.ConflictQuest => MissionMessages.ConflictInfo(quest.id, quest.IsContinuum, level),
            Quest.QuestType.ShipBattleQuest => ShipBattleMessages.ReplayDescription(quest.id),
            _ => null,
        };
        if (request is null) return;
        var reply = await request.SendAsync(lockUI: true);
        if (ErrorPanel.TryHandleError(reply) || (_quest, _masteryLevel) != (quest, level) || !isEntered) return;
        _fullQuest = quest.questType == Quest.QuestType.ConflictQuest ? ConflictQuest.From(reply) : Quest.From<Quest.ShipBattleQuest>(reply);
        ShowAction();
    }

    private void ShowAction()
    {
        var isLocked = _state == TimelineQuestItem.QuestState.locked;
        actionBtn.Interactable = !isLocked;
        lockedTxt.Object.SetActive(isLocked);
        if (isLocked) lockedTxt.Value = FindLock();
        // What comes next in a mission is known already.
        var quest = _fullQuest ?? (_quest.GetMission()?.current_quest is { } current && current.id == _quest.id ? current : null);
        actionBtn.SetTextLocalized(quest is { IsHere: true } ? "Engage" : "Travel");
    }

    /// <summary>The level may be open, and the quest still wait for the one before it, which has a text of its own.</summary>
    private string FindLock()
    {
        var isLevelLocked = _masteryLevel > Quest.MasteryLevel.Standard && _quest.masteryLevels?.ElementAtOrDefault((int)_masteryLevel) is { locked: true };
        return MasteryUtils.LockReason((int)_masteryLevel, isLevelLocked) ?? (_quest.unlockText is { Length: > 0 } own ? own : LanguageManager.Get("QuestLockedMission"));
    }

    private async void OnActionClicked()
    {
        // The first request may have failed, and nobody could play without an answer.
        if (NeedsFullQuest && _fullQuest is null)
        {
            await FetchFullQuest();
            if (_fullQuest is null) return;
        }
        var (callback, quest) = (_callback, _fullQuest);
        CloseForGood();
        callback?.Invoke(quest);
    }
}
