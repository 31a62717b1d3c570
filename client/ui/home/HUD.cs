/// <summary>The home screen: the captain, what the captain owns, and the place where the ship is.</summary>
public sealed class HUD : UIPanel
{
    private WebSprite portrait = null!;
    private Text captainName = null!;
    private Text level = null!;
    private ProgressBar experience = null!;
    private Text place = null!;
    private Text system = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Hud;

    protected override void OnEnter()
    {
        var captain = Character.Get;
        Follow(ShowCaptain, captain.DisplayNameChanged, captain.CrewAvatarChanged);
        Follow(ShowLevel, captain.XpChanged, captain.LevelChanged);
        Follow(ShowPlace, captain.LocationChanged, captain.NavMapChanged);
    }

    private void ShowCaptain()
    {
        captainName.SetPlain(Character.Get.display_name);
        portrait.ImageRef = Character.Get.crewAvatar?.portrait;
    }

    private void ShowLevel()
    {
        var captain = Character.Get;
        level.SetTextLocalized("CaptainLevel", captain.level);
        var needed = captain.xp_for_next_level - captain.xp_for_current_level;
        experience.Value = needed > 0 ? (float)(captain.xp - captain.xp_for_current_level) / needed : 1;
    }

    private void ShowPlace()
    {
        var location = Character.Get.location;
        place.Value = location.FindPlace()?.displayName ?? "";
        system.Value = location.FindSystem()?.displayName ?? "";
    }
}
