/*
 * Shows the captain's new level, the features it opens and the loot it brings. The builder gathers
 * rewards and a follow-up action, then has the panel fill itself from them and from the level-up
 * state kept on the character, which is used up in doing so. Only then does the panel open, and
 * entering starts the stage and the fade-in. Leaving clears the contents and the action, so
 * confirming must pick up the action before it closes the panel.
 */
using Game;
using Kelm.Scripts.Utility;

/// <summary>Congratulates the captain on a new level, with what it opens and brings.</summary>
public sealed class LevelUpPanel : UIPanel
{
    private RewardStage stage = null!;
    private CanvasGroup levelUpInfo = null!;
    private Text levelUpNumber = null!;
    private SceneObject levelUpFeatureUnlockRoot = null!;
    private RewardScrollView levelUpRewards = null!;

    private Button levelSecondaryBtn = null!;
    internal Button levelActionBtn = null!;

    /// <summary>
    /// Held from Show until the panel is left; null means that confirming goes back instead.
    /// </summary>
    private Action? _onConfirm;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.HudPanel;
    public override bool IsOnce => true;

    public Sound? LevelUpSound { get; set; }

    public static Builder Build() => new();

    public override void OpenSample() => Build().LevelRewards(new() { loot = RewardSamples.Loot() }).Show();

    protected override void OnEnter()
    {
        stage.PortalOpen();
        stage.Jackpot();
        // These are the starting values of the tweens below: after 0.4 s the info fades in over
        // 0.4 s while it grows from 60% over 0.6 s, so all is done after 1 s.
        levelUpInfo.Alpha = 0;
        levelUpInfo.Transform.LocalScale = new(0.6f, 0.6f, 1);
        new Sequence().AppendInterval(0.4)
            .Append(levelUpInfo.TweenAlpha(1, 0.4)).Join(levelUpInfo.Transform.TweenScale(Vector3.One, 0.6).Ease(Ease.OutBack))
            .For(levelUpInfo);
    }

    protected override void OnExit()
    {
        _onConfirm = null;
        stage.Leave();
        levelUpFeatureUnlockRoot.ClearChildren();
        levelUpRewards.Reset();
        Swrve.SendCaptainLevelChangedEvent();
    }

    private void Show(Rewards? rewards, Action? onConfirm)
    {
        _onConfirm = onConfirm;
        var captain = Character.Get;
        // Somebody may have risen by several levels at once.
        var before = captain.levelUpEventHappened ? captain.LastCelebratedLevel : captain.level - 1;
        // Cleared only after it has been read above; a later Show without a new event then counts
        // from the level just below.
        captain.levelUpEventHappened = false;
        UISoundMgr.PlayClip(LevelUpSound);
        levelUpNumber.Value = $"{captain.level}";

        levelUpFeatureUnlockRoot.ClearChildren();
        // The lower bound is excluded and the upper included: a rise from 7 to 10 lists what opens
        // at 8, 9 and 10, not at 7.
        var opened = ConfigFromServer.Instance.featuresUnlockConfig.gameFeatures.Values
            .Where(feature => feature.characterUnlockLevel > before && feature.characterUnlockLevel <= captain.level).ToList();
        foreach (var feature in opened.Where(feature => FeatureUnlocks.FeatureIsEnabled(feature.symbol!)))
            Templates.Create<LevelRewardItem>("LevelReward", levelUpFeatureUnlockRoot).Set(feature);
        levelSecondaryBtn.Object.SetActive(opened.Exists(feature => feature.symbol == GamePlaces.Get<ShuttlesPlace>().Feature));

        // Loot stored on the captain takes precedence over the rewards passed in. The latter are
        // copied into a new list, so sorting leaves the caller's order alone.
        List<Reward> loot = captain.levelUpLoot.Count > 0 ? captain.levelUpLoot : [.. rewards?.loot ?? []];
        // A new list, not Clear: loot may be the very list that was stored, and clearing would
        // empty it before it is shown.
        captain.levelUpLoot = [];
        RewardsUtils.Sort(loot);
        levelUpRewards.Set(loot, doAni: true, preview: false);
        Open();
    }

    private void Confirm()
    {
        // Taken before closing, because OnExit sets the field to null.
        var next = _onConfirm ?? UIMgr.Instance.GoBack;
        CloseForGood();
        next();
    }

    /// <summary>To the shuttles, which the new level has opened.</summary>
    private void GoToShuttles()
    {
        // Unlike Confirm, this leaves the follow-up action uncalled.
        Close();
        UIMgr.Instance.GotoPanel<ShuttleBayPanel>();
    }

    public sealed class Builder
    {
        private Rewards? _levelRewards;
        private Action? _onConfirm;

        public Builder LevelRewards(Rewards? rewards)
        {
            _levelRewards = rewards;
            return this;
        }

        public Builder OnConfirm(Action? action)
        {
            _onConfirm = action;
            return this;
        }

        public void Show() => UIMgr.Instance.EnsurePanel<LevelUpPanel>(panel => panel.Show(_levelRewards, _onConfirm));
    }
}
