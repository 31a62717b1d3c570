/// <summary>The sheet on the board on which one founds a fleet.</summary>
public sealed class FleetBlankNotice : Component
{
    private void Found() => UIMgr.Instance.FindPanel<FleetHubPanel>()!.ShowCreateGrp();
}
