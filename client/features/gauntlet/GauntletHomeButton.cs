public sealed class GauntletHomeButton() : HomeButton(HomeArea.Doors, 50, "gauntlet", "HomeGauntlet", "gf_gauntlet", panel: "GauntletPanel");
