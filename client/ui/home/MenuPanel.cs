/// <summary>The account menu at the top right of the home screen. It stands beside other panels, and a press beside it closes it.</summary>
public sealed class MenuPanel : UIPanel
{
    public override UIMgr.LayerNames Layer => UIMgr.LayerNames.Panel;

    protected override void OnEnter() => HUD.MenusChanged.Raise();
}
