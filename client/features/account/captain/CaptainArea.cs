/// <summary>
/// Gives NavigationArea the panel name CharacterPanel and the word "character".
/// </summary>
public sealed class CaptainArea() : NavigationArea("CharacterPanel", null, "character");
