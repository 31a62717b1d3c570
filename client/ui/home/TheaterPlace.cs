/// <summary>
/// Joins the account menu at order 30 through Home, which HomeParts reads.
/// </summary>
public sealed class TheaterPlace() : GamePlace(typeof(Game.Hud.TheaterPanel), "video", "HomeTheater")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Menu, 30);
}
