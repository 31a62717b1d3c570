public sealed class ScanHomeButton() : HomeButton(HomeArea.Place, 10, "radar", "HomeScan", "gf_scanning", panel: "Game.Scanning.ScanningResultsPopupPanel");
