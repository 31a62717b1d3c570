/// <summary>Who the player is: portrait, name, level and VIP level.</summary>
public sealed class PlayerInfoContainer : Component
{
    private Text txtPlayerName = null!;
    private Text txtPlayerLevel = null!;
    private ProgressBar sliderToNextLvl = null!;
    private CrewAvatarDisplay crewAvatarDisplay = null!;
    private FeatureUnlockDisplay profileLock = null!;
    private Button? vipBtn;

    protected override void OnCreated()
    {
        var captain = Character.Get;
        profileLock.SetFeatureUnlock("gf_captain_settings", () => UIMgr.Instance.GotoPanel<CharacterPanel>());
        this.Follow(ShowCaptain, captain.DisplayNameChanged, captain.CrewAvatarChanged);
        this.Follow(ShowLevel, captain.XpChanged, captain.LevelChanged);
        this.Follow(ShowVipLevel, Account.Instance.OnVipLevelChange);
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
        sliderToNextLvl.Value = needed > 0 ? (float)(captain.xp - captain.xp_for_current_level) / needed : 1;
    }

    private void ShowVipLevel() => vipBtn?.SetTextLocalized("VIPLevelLabel", Account.Instance.vipLevel);

    private void OpenVipPanel() => UIMgr.Instance.GotoPanel<VipPanel>();
}
