/// <summary>Scans are made on the home screen.</summary>
public sealed class ScanningArea() : NavigationArea(null, "gf_scanning", "scan")
{
    protected override void Open(Action? returnAction)
    {
        UIMgr.Instance.CloseAll();
        LocationInfoPanel.Shown?.ShowScanning();
    }
}
