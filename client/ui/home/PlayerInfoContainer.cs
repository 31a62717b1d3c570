/*
 * Keeps the captain's details on the home screen up to date. OnCreated ties each Show method to
 * the signals of the values it reads, so a change redraws only its own part. The portrait's lock
 * gets OpenProfile as its action, and the achievement count decides both the badge and where that
 * action leads.
 */
using Game.Activities;
using Game.Hud;

/// <summary>Who the player is: portrait, name, level and VIP level, and how many achievements wait at the portrait.</summary>
public sealed class PlayerInfoContainer : Component
{
    private Text txtPlayerName = null!;
    private Text txtPlayerLevel = null!;
    private ProgressBar sliderToNextLvl = null!;
    private CrewAvatarDisplay crewAvatarDisplay = null!;
    private FeatureUnlockDisplay profileLock = null!;
    private NotificationIcon achievementsNotification = null!;
    private Button? vipBtn;

    protected override void OnCreated()
    {
        var captain = Character.Get;
        profileLock.SetFeatureUnlock(GamePlaces.Get<CaptainPlace>().Feature, OpenProfile);
        this.Follow(ShowCaptain, captain.DisplayNameChanged, captain.CrewAvatarChanged);
        this.Follow(ShowLevel, captain.XpChanged, captain.LevelChanged);
        this.Follow(ShowVipLevel, Account.Instance.OnVipLevelChange);
        this.Follow(ShowAchievements, HuddyBadger.Get.BadgesUpdated);
    }

    private void ShowCaptain()
    {
        txtPlayerName.SetPlain(Character.Get.display_name);
        crewAvatarDisplay.CrewAvatar = Character.Get.crewAvatar;
    }

    private void ShowLevel()
    {
        var captain = Character.Get;
        txtPlayerLevel.SetTextLocalized("CaptainLevel", captain.level);
        var needed = captain.xp_for_next_level - captain.xp_for_current_level;
        // The share of the current level that is done: from 1000 to 1500 with xp 1200 it is 200 /
        // 500 = 0.4. The cast comes before the division, which keeps the fraction. When nothing is
        // needed the bar is full, and there is no division by zero.
        sliderToNextLvl.Value = needed > 0 ? (float)(captain.xp - captain.xp_for_current_level) / needed : 1;
    }

    /// <summary>
    /// The VIP button may be absent, and then nothing is written.
    /// </summary>
    private void ShowVipLevel() => vipBtn?.SetTextLocalized("VIPLevelLabel", Account.Instance.vipLevel);

    private void ShowAchievements() => achievementsNotification.SetCount(ActivitiesBadger.AchievementCount);

    private static void OpenProfile()
    {
        // Counted anew at the press, so the panel opens at the achievements only while some are
        // waiting.
        if (ActivitiesBadger.AchievementCount > 0) CharacterPanel.OpenToAchievements();
        else UIMgr.Instance.GotoPanel<CharacterPanel>();
    }

    private void OpenVipPanel() => UIMgr.Instance.GotoPanel<VipPanel>();
}
