/// <summary>How a mission, battle or warp has ended, and what it has brought.</summary>
public sealed partial class RewardsPanel : UIPanelStyle
{
    private const double FollowUpDelay = 0.5;

    private RewardStage stage = null!;
    private Button secondaryBtn = null!;
    internal Button actionBtn = null!;

    private Builder _shown = Build();

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.HudPanel;

    /// <summary>A won conflict with loot of every kind.</summary>
    public override void OpenSample()
    {
        var captain = Character.Get;
        var crew = captain.crew.Where(member => member.level < 100 && member.xp > member.xpForCurrentLevel).Take(3).ToArray();
        foreach (var member in crew) (member.previousXpForCurrentLevel, member.previousXpForNextLevel) = (member.xpForCurrentLevel, member.xpForNextLevel);
        Build().Crew(crew).FromQuestType(Quest.QuestType.ConflictQuest)
            .Rewards(new() { character_xp = 120, crew_xp = [.. crew.Select(member => new Rewards.CrewXPReward { crew_id = member.id, xp = (member.xp - member.xpForCurrentLevel) / 2, stim_pack_xp = (member.xp - member.xpForCurrentLevel) / 8 })], loot = RewardSamples.Loot() })
            .MasteryProgress(new() { progress = new() { level = Quest.MasteryLevel.Elite, before = new(1, 3), after = new(3, 3) }, masteryUnlocked = Quest.MasteryLevel.Epic }, _ => { })
            .OnSecondaryConfirm(() => { })
            .Show();
    }

    /// <summary>What is to follow the results comes after a look into the shop, too.</summary>
    public override Action Resumer() => _shown.Show;

    /// <summary>What follows a result, or else the screen that the player was on: a new level of the captain's is shown first.</summary>
    public static void ShowLevelUpOrNext(Rewards? levelRewards, Action? next)
    {
        if (Character.Get.levelUpEventHappened) LevelUpPanel.Build().LevelRewards(levelRewards).OnConfirm(next).Show();
        else (next ?? UIMgr.Instance.GoBack)();
    }

    protected override PanelStyle CheckStyleContext() => _shown._isContinuum ? PanelStyle.Continuum : PanelStyle.Standart;

    protected override void OnEnter()
    {
        SpecialRewardPopup.Get()?.Stage = stage;
        if (_shown._success || _shown._isShuttleMission) stage.PortalOpen();
        RaiseWord();
        StartRoutine(Reveal());
        Follow(CheckAdChannel, VideoAds.qvm_rewarded_double_rewards.TimerReset);
    }

    protected override void OnExit()
    {
        StopRoutines();
        _starSetupSequence?.Kill();
        stage.Leave();
        crewCardRoot.ClearChildren();
        _shown = Build();
        Character.Get.ClearAllTiredCrew();
    }

    private void Show(Builder builder)
    {
        _shown = builder;
        // It would hide them.
        UIMgr.Instance.ClosePanel<ShuttleBayPanel>();
        UpdatePanelStyle();
        ShowOutcome();
        ShowMastery();
        ShowArena();
        secondaryBtn.Object.SetActive(false);
        ShowWarp();
        Open();
    }

    private void Confirm()
    {
        var (rewards, next) = (_shown._levelRewards, _shown._onConfirm);
        if (!_shown._isShuttleMission)
        {
            CloseAndGoOn(next);
            return;
        }
        CloseForGood();
        ShowLevelUpOrNext(rewards, () =>
        {
            next?.Invoke();
            // There the next mission waits, unless another shuttle has come home.
            if (_waiting.Count == 0) UIMgr.Instance.GotoPanel<ShuttleBayPanel>();
        });
    }

    private void ConfirmSecondary()
    {
        var (rewards, next) = (_shown._levelRewards, _shown._onSecondaryConfirm);
        CloseForGood();
        ShowLevelUpOrNext(rewards, next);
    }

    /// <summary>What follows waits a moment, in which nothing else is pressed, and comes although the panel has gone.</summary>
    private void CloseAndGoOn(Action? next)
    {
        var rewards = _shown._levelRewards;
        _isGoingOn = true;
        UIMgr.Instance.AddLock(this, fireEvent: false);
        CloseForGood();
        new Sequence().AppendInterval(FollowUpDelay).AppendCallback(() =>
        {
            _isGoingOn = false;
            UIMgr.Instance.RemoveLock(this);
            ShowLevelUpOrNext(rewards, next);
        }).For(UIMgr.Root);
    }
}
