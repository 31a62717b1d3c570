/// <summary>The home screen: the captain, what the captain owns, and the place where the ship is.</summary>
public sealed class HUD : UIPanel
{
    private Text place = null!;
    private Text system = null!;

    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Hud;

    protected override void OnEnter()
    {
        Follow(ShowPlace, Character.Get.LocationChanged, Character.Get.NavMapChanged);
        // It is there for as long as the game is played.
        Account.Instance.OnVipLevelChange.Add(VipLevelUp.Show);
    }

    protected override void OnExit() => Account.Instance.OnVipLevelChange.Remove(VipLevelUp.Show);

    private void ShowPlace()
    {
        var location = Character.Get.location;
        place.Value = location.FindPlace()?.displayName ?? "";
        system.Value = location.FindSystem()?.displayName ?? "";
    }
}
