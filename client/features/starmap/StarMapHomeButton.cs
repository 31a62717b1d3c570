public sealed class StarMapHomeButton() : HomeButton(HomeArea.Main, 10, "planet_core", "HomeStarMap", "gf_galaxy_map", panel: "SectorMapUIPanel")
{
    public override bool IsOffered => base.IsOffered && !HUD.IsMapMode;

    public override ISignal?[] Changes => [HUD.ModeChanged];
}
