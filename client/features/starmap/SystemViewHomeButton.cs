/// <summary>
/// Closes the star map again. It is offered only in map mode, and does nothing when there is no map
/// instance.
/// </summary>
public sealed class SystemViewHomeButton() : HomeButton(HomeArea.Main, 20, "ship", "HomeSystemView", panel: "SectorMapUIPanel")
{
    public override bool IsOffered => base.IsOffered && HUD.IsMapMode;

    /// <summary>Who opens the map wants to go somewhere.</summary>
    public override bool IsQuiet => true;

    public override ISignal?[] Changes => [HUD.ModeChanged];

    public override void Open() => SectorMapPanel.instance?.open = false;
}
