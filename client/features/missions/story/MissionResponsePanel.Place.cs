using KelmSpace;
using Space;

/// <remarks>What lies behind the talk: the place where the ship is. Over another screen it brings a view of its own.</remarks>
public sealed partial class MissionResponsePanel
{
    private readonly SceneObject elsewhere = null!;
    private readonly SpaceView view = null!;

    private void ShowPlace()
    {
        var isHome = !UIMgr.Instance.isCoveringWorld && UIMgr.Instance.FindPanel<HUD>() is { isEntered: true, isShown: true };
        CoversScreen = !isHome;
        elsewhere.SetActive(!isHome);
        if (!isHome) view.Ship = ShipModel.ClassOf(Character.Get.CurrentShip?.model, ShipClass.Cruiser);
    }
}
