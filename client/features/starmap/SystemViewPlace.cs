/// <remarks>The way back from the star map.</remarks>
public sealed class SystemViewPlace() : GamePlace(null, "ship", "HomeSystemView")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Main, 20);

    public override bool IsOffered => HUD.IsMapMode;

    /// <summary>Who opens the map wants to go somewhere.</summary>
    public override bool IsQuiet => true;

    public override ISignal?[] Changes => [HUD.ModeChanged];

    public override void Open(Action? back) => SectorMapPanel.instance?.open = false;
}
