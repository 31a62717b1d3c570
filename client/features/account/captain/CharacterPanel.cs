/*
 * Runs the captain's profile: OnCreated wires the tabs, OnEnter fills in captain, account and
 * unlock list, opens a tab and starts loading the avatars. ShowTab is where every tab's content is
 * switched and, once the panel is entered, refreshed. Callers that want a certain tab leave it in
 * _firstTab, which ShowFirstTab uses up. The portrait, name and account parts of the class keep
 * their own state, and AskToClose asks the first two whether anything is unsaved.
 */
using Game;
using Game.Activities;
using Game.Hud;
using VirtualList;

/// <summary>The captain's profile: name, portrait and account at the left, and at the right what the tabs lead to.</summary>
public sealed partial class CharacterPanel : UIPanel
{
    private Toggle avatarTabTgl = null!;
    private Toggle unlockTabTgl = null!;
    private Toggle activeBuffsTgl = null!;
    private Toggle achievementsTgl = null!;
    private SceneObject avatarObj = null!;
    private SceneObject unlockObj = null!;
    private SceneObject activeBuffsObj = null!;
    private ActiveBuffsSubPanel buffsSubPanel = null!;
    private AchievementsDisplay _achievementsDisplay = null!;
    private NotificationIcon achievementsNotif = null!;
    private VirtualGridList levelUnlockList = null!;
    private Text levelTxt = null!;
    /// <summary>
    /// Sorted by unlock level, which ShowTab relies on to find the first feature still locked. With
    /// levels 5, 10 and 20 and a captain at 10, it centres on index 2; when all are open, FindIndex
    /// gives -1 and the list starts at 0.
    /// </summary>
    private List<ConfigFromServer.FeaturesUnlockConfig.GameFeature> _openings = [];
    /// <summary>
    /// The tab wanted at the next showing; null means the avatar tab.
    /// </summary>
    private Toggle? _firstTab;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Fullscreen;

    private static Character Captain => Character.Get;

    public static void OpenToAchievements() => UIMgr.Instance.EnsurePanel<CharacterPanel>(panel =>
    {
        panel._firstTab = panel.achievementsTgl;
        // A panel that is already entered must be told directly, since the request is otherwise
        // read in OnEnter.
        if (panel.isEntered) panel.ShowFirstTab();
        else panel.Open();
    });

    /// <summary>With the same tab.</summary>
    public override Action Resumer()
    {
        // Read now, not when the returned action runs, because the tabs may have changed by then.
        // First throws if no tab is on.
        var tab = new[] { avatarTabTgl, unlockTabTgl, activeBuffsTgl, achievementsTgl }.First(static tab => tab.IsOn);
        return () =>
        {
            _firstTab = tab;
            Open();
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        avatarTabTgl.OnChanged.Add(isOn => ShowTab(avatarObj, isOn));
        unlockTabTgl.OnChanged.Add(isOn => ShowTab(unlockObj, isOn));
        activeBuffsTgl.OnChanged.Add(isOn => ShowTab(activeBuffsObj, isOn));
        achievementsTgl.OnChanged.Add(isOn => ShowTab(_achievementsDisplay.Object, isOn));
        _crewListFilter.OnChange.Add(PopulateAvatars);
    }

    protected override void OnEnter()
    {
        ShowAccount();
        ShowNameView();
        // The name and level are followed, so a rename or a new level shows while the panel is
        // open.
        Follow(ShowCaptain, Captain.DisplayNameChanged, Captain.LevelChanged);
        SetCurrentAvatar(Captain.crewAvatar);
        _openings = [.. ConfigFromServer.Instance.featuresUnlockConfig.gameFeatureList.Where(feature => FeatureUnlocks.FeatureIsEnabled(feature.symbol!)).OrderBy(feature => feature.characterUnlockLevel)];
        levelUnlockList.SetSource(new SimpleSource<ConfigFromServer.FeaturesUnlockConfig.GameFeature, LevelRewardItem>(_openings));
        Follow(ShowAchievementCount, HuddyBadger.Get.BadgesUpdated);
        ShowFirstTab();
        LoadAvatars();
    }

    protected override void OnExit()
    {
        // The manifest goes first: should clearing the filter report a change, PopulateAvatars
        // finds null and builds nothing.
        _avatarManifest = null;
        _crewListFilter.Clear();
    }

    private void ShowTab(SceneObject content, bool isOn)
    {
        content.SetActive(isOn);
        // Before the panel is entered, a toggle only switches visibility. ShowFirstTab does the
        // rest for the tab that is opened.
        if (!isOn || !isEntered) return;
        if (content == _achievementsDisplay.Object) _achievementsDisplay.Show();
        Entrance.Play(content);
        if (content == avatarObj) _crewListFilter.Open();
        if (content == activeBuffsObj) buffsSubPanel.DefaultFilter();
        // What is open already lies above.
        if (content == unlockObj) levelUnlockList.CenterOn(Math.Max(0, _openings.FindIndex(static feature => feature.characterUnlockLevel > Captain.level)));
    }

    private void ShowFirstTab()
    {
        var tab = _firstTab ?? avatarTabTgl;
        // Cleared so that the wish holds for one showing only.
        _firstTab = null;
        tab.IsOn = true;
        // Called directly as well, because a tab that was already on has no change to report and
        // its content would not be refreshed.
        ShowTab(tab == achievementsTgl ? _achievementsDisplay.Object : tab == unlockTabTgl ? unlockObj : tab == activeBuffsTgl ? activeBuffsObj : avatarObj, true);
    }

    private void ShowAchievementCount() => achievementsNotif.SetCount(ActivitiesBadger.AchievementCount);

    private void ShowCaptain()
    {
        captainName.SetPlain(Captain.display_name);
        levelTxt.SetTextLocalized("CaptainLevel", Captain.level);
        instructionsText.SetTextLocalized("captainSettingsHelpText", Account.Instance.MinimumCrewLevelForAvatar());
    }

    private async void AskToClose()
    {
        var hasUnsaved = IsUnsavedName || IsUnsavedAvatar;
        // The question is asked only when something is unsaved; refusing it keeps the panel open.
        if (!hasUnsaved || await ConfirmationPopupPanel.Build().TTitle("CloseWithOutSaving").TMessage("UnsavedChanges").TDeed("Leave").ShowAsync()) Return();
    }
}
