/*
 * Describes scanning as a place on the home screen: its spot there, its task, its film and when it
 * draws attention. Open closes the panels before the location panel shows the scan.
 */
using Game.Scanning;

/// <summary>Scans are made on the home screen.</summary>
public sealed class ScanningPlace() : GamePlace(typeof(ScanningResultsPopupPanel), "radar", "HomeScan", "gf_scanning", "ScanningOpenErrorText")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Place, 10);
    public override IReadOnlyList<string> Tasks => ["scan"];

    /// <summary>A scan that costs nothing.</summary>
    public override bool HasShriek => ScanningRoot.Get.Status is { CurrentCost: 0 };
    public override VideoAds Film => VideoAds.qvm_rewarded_scan;
    /// <summary>
    /// HasShriek is worked out from this record's cost.
    /// </summary>
    public override ISignal?[] Changes => [Records<ScanningStatus>.Changed];

    public override void Open(Action? back)
    {
        UIMgr.Instance.CloseAll();
        LocationInfoPanel.Shown?.ShowScanning();
    }
}
