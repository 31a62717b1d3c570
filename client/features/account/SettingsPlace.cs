/// <summary>
/// Ties SettingsPanel to a place in the Menu area, order 40.
/// </summary>
public sealed class SettingsPlace() : GamePlace(typeof(SettingsPanel), "settings", "HomeSettings")
{
    public override (HomeArea Area, int Order)? Home => (HomeArea.Menu, 40);
}
