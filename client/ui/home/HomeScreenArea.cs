/// <summary>
/// Navigating here returns to the HUD; the return action is not used.
/// </summary>
public sealed class HomeScreenArea() : NavigationArea(null, null, "hud")
{
    protected override void Open(Action? returnAction) => UIMgr.Instance.ReturnToHUD();
}
