/*
 * Offers scanning on the home screen, redraws when the scanning status changes, and opens the
 * scanning view only if a location panel is shown.
 */
using Game.Scanning;

public sealed class ScanHomeButton() : HomeButton(HomeArea.Place, 10, "radar", "HomeScan", "gf_scanning", panel: "Game.Scanning.ScanningResultsPopupPanel")
{
    /// <summary>A scan that costs nothing.</summary>
    public override bool HasShriek => ScanningRoot.Get.Status is { CurrentCost: 0 };
    public override VideoAds Film => VideoAds.qvm_rewarded_scan;
    public override ISignal?[] Changes => [Records<ScanningStatus>.Changed];

    public override void Open() => LocationInfoPanel.Shown?.ShowScanning();
}
