/// <summary>
/// Ties CharacterPanel to a place with a feature key and lock text.
/// </summary>
public sealed class CaptainPlace() : GamePlace(typeof(CharacterPanel), feature: "gf_captain_settings", lockText: "CaptainSettingsOpenErrorText")
{
    public override IReadOnlyList<string> Tasks => ["character"];
}
