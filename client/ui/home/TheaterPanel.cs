namespace Game.Hud;

/// <summary>Lets the player see nothing but the ship and the place.</summary>
public sealed class TheaterPanel : Theater;
