/// <summary>Does what the back key does on the home screen, for those who look for it in the menu.</summary>
public sealed class LeaveHomeButton() : HomeButton(HomeArea.Menu, 60, "log_out", "QuitConfirm")
{
    public override void Open() => UIMgr.Instance.FindPanel<HUD>()?.AskToQuit();
}
