/// <remarks>Who is in no fleet looks for one first.</remarks>
public sealed class StarbaseArea() : NavigationArea("StarbaseMainPanel", "gf_fleets", "starbase")
{
    protected override void Open(Action? returnAction)
    {
        if (Account.Instance.InFleet) base.Open(returnAction);
        else UIMgr.Instance.GotoPanel<FleetHubPanel>();
    }
}
