/// <summary>
/// Finds its panel by name, and isn't offered without it unless HomeParts.ShowsAll.
/// </summary>
public sealed class TheaterHomeButton() : HomeButton(HomeArea.Menu, 30, "video", "HomeTheater", panel: "Game.Hud.TheaterPanel");
