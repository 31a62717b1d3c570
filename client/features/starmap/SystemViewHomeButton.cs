public sealed class SystemViewHomeButton() : HomeButton(HomeArea.Main, 20, "ship", "HomeSystemView", panel: "SectorMapUIPanel")
{
    public override bool IsOffered => base.IsOffered && HUD.IsMapMode;

    public override ISignal?[] Changes => [HUD.ModeChanged];

    public override void Open() => SectorMapPanel.instance?.open = false;
}
